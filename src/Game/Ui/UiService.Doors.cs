namespace Tovlin.Ui;

/// <content>The windows of features.</content>
public sealed partial class UiService
{
    public void ShowBank() => _api.Services.BankScreen.Show().Forget("opening the bank");

    /// <summary>Locked as long as the career has not led there.</summary>
    public void ShowBusiness()
    {
        if (_api.Trigger.IsBusinessUnlocked())
            _api.Services.BusinessScreen.Show();
    }

    public void ShowDailyReward() => _api.Services.DailyRewardWindow.Show().Forget("opening the daily reward");

    public void ShowNameChangeView() => _api.Services.InputFieldDialog.ShowChangeName().Forget("asking for a name");

    /// <summary>The code that the player has typed; none when he has closed the dialog.</summary>
    public Task<string?> ShowSupportReward() => _api.Services.InputFieldDialog.ShowSupportReward();

    /// <summary>Money that was won, in large green figures.</summary>
    /// <param name="money">The amount.</param>
    /// <param name="action">Runs when the player takes it.</param>
    public Task ShowRewardMoneyPopup(double money, Action? action) => ShowConfirm(new()
    {
        Title = TextOf("slots.popup.reward.title"),
        Info = $"<size=50><color=#009D00>{_api.UiTools.MoneyRawText(money.ToStringWithSeparator())}</color></size>",
        OkText = TextOf("ui.button.claim"),
        OnOkAction = action,
        SetArt = art => art.Sprite = World.Current.Sprites.Find("slots/winnings"),
        StandsLow = true,
    });

    public void ShowShop(IapShopLotType lotType) => _api.Services.NewIapShopScreen.Show(lotType);

    /// <summary>Ends when the player has left it.</summary>
    public Task ShowShopAsync(IapShopLotType lotType) => _api.Services.NewIapShopScreen.ShowAsync(lotType);

    /// <summary>Does nothing: the settings have their own dialog for that.</summary>
    public Task ShowChangeLanguage(Dictionary<string, string> languages, string current) => Task.CompletedTask;
}
