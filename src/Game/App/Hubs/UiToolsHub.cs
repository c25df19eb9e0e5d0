namespace Tovlin.App.Hubs;

/// <summary>
/// Common tools for screens: texts with pictures in them, looks of buttons, and the way to the shop when the player lacks something.
/// </summary>
public sealed partial class UiToolsHub : IHub
{
    private const float WarningHoldTime = 0.3f;
    private const int WarningMs = 720;
    private const int PauseMs = 300;
    private const int AlertPauseSeconds = 60;

    private readonly Dictionary<string, int> _cooldowns = [];
    private UiToolsService _uiTools = null!;
    private UiService _ui = null!;
    private GameApi _api = null!;

    public void Init(Context context)
    {
        _api = context.Api;
        _ui = context.Services.Ui;
        _uiTools = context.Services.UiTools;
    }

    /// <summary>Shows a short text that floats by. Ends when the text has disappeared.</summary>
    public async Task ShowWarning(string text)
    {
        _ui.ShowWarningText(text, WarningHoldTime);
        await Flow.Delay(WarningMs);
    }

    /// <summary>Tells the player that he has too little money, but doesn't open the shop.</summary>
    public void ShowIapAlert() => WarnOfLowMoney().Forget("warning of low money");

    public void GoToTimeControlOfferWithAlert()
    {
        PlayForbidden();
        _ui.ShowConfirm(new()
        {
            Title = Text("alert_title_warning"),
            Info = Text("time_control.alert"),
            OkText = Text("ui.button.ok"),
            OnOkAction = () => _ui.ShowShop(IapShopLotType.TimeControl),
        }).Forget("telling that time control isn't there yet");
    }

    public Task DigEventNoToolsAlert()
    {
        PlayForbidden();
        return ShowMessage("dig_event.not_enough_tools_warning");
    }

    // The letter before "lock" is the Cyrillic one in all text tables.
    public Task ClockNotOpenedAlert() => AlertWithCooldown("warning.not_opened.collection.\u0441lock", AlertPauseSeconds);

    public Task CardsNotOpenedAlert() => AlertWithCooldown("collection.card.not_opened.warning", AlertPauseSeconds);

    /// <summary>Shows the text in a dialog, but only once while the program runs, whatever the cooldown.</summary>
    public Task AlertWithCooldown(string textId, int cooldown) => SetCooldown(textId, cooldown) ? ShowMessage(textId) : Task.CompletedTask;

    /// <summary>Remembers the text. Returns whether it is new.</summary>
    public bool SetCooldown(string textId, int seconds)
    {
        var isNew = !_cooldowns.ContainsKey(textId);
        _cooldowns[textId] = seconds;
        return isNew;
    }

    /// <summary>Warns that there is too little money and opens the shop. Ends when the player has left the shop.</summary>
    public async Task GoToIapShopWithAlertAsync()
    {
        PlayForbidden();
        await WarnOfLowMoney();
        await _ui.ShowShopAsync(IapShopLotType.Money);
    }

    public void GoToIapShopWithAlert(Action? cbHide = null) =>
        GoToShop("warning.low.money", IapShopLotType.Money, cbHide).Forget("going to the shop for money");

    public void GoToIapShop(Action? cbHide = null) => GoToIapShopWithAlert(cbHide);

    public void GoToIapShopWithTicketAlert(Action? cbHide = null, Action? cbHide2 = null) =>
        GoToShop("warning.low.tickets", IapShopLotType.Tickets, cbHide, cbHide2).Forget("going to the shop for tickets");

    public void HiglightRequirement(Component? view) => _uiTools.HiglightRequirement(view);

    /// <summary>Says what the player lacks, opens the shop, and closes the windows below it one after another.</summary>
    private async Task GoToShop(string warning, IapShopLotType lotType, params Action?[] hides)
    {
        PlayForbidden();
        await ShowWarning(Text(warning));
        _ui.ShowShop(lotType);
        foreach (var hide in hides)
        {
            await Flow.Delay(PauseMs);
            hide?.Invoke();
        }
    }

    private Task WarnOfLowMoney() => ShowWarning(Text("warning.low.money"));

    private Task ShowMessage(string textId) =>
        _ui.ShowConfirmRaw("", Text(textId), Text("ui.button.ok"));

    private void PlayForbidden() => _api.Audio.Play("ForbiddenAction", 0.6f);
}
