namespace Tovlin.Ui;

/// <content>Opens the windows of features.</content>
public sealed partial class UiService
{
    public void ShowBank() => _api.Services.BankScreen.Show().Forget("opening the bank");

    /// <summary>Opens the businesses. Does nothing until the hero's career has unlocked them.</summary>
    public void ShowBusiness()
    {
        if (_api.Trigger.IsBusinessUnlocked())
            _api.Services.BusinessScreen.Show();
    }

    public void ShowDailyReward() => _api.Services.DailyRewardWindow.Show().Forget("opening the daily reward");

    public void ShowNameChangeView() => _api.Services.InputFieldDialog.ShowChangeName().Forget("asking for a name");

    /// <summary>Asks for a support code. Null if the player closes the dialog.</summary>
    public Task<string?> ShowSupportReward() => _api.Services.InputFieldDialog.ShowSupportReward();

    /// <summary>Shows an amount of money that the player has won, in large green figures.</summary>
    /// <param name="money">The amount.</param>
    /// <param name="action">Runs when the player presses the button.</param>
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

    /// <summary>Opens the shop. Ends when the player has left it.</summary>
    public Task ShowShopAsync(IapShopLotType lotType) => _api.Services.NewIapShopScreen.ShowAsync(lotType);

    /// <summary>Does nothing. The settings open the language dialog themselves.</summary>
    public Task ShowChangeLanguage(Dictionary<string, string> languages, string current) => Task.CompletedTask;
}
