namespace Tovlin.Screens.Money;

/// <summary>What the hero has earned while the game was closed.</summary>
public sealed class OfflineIncomeDialogData
{
    public TimeSpan OfflineTime;
    public double OfflineIncome;

    /// <summary>Pays the income. True doubles it. Only the first call counts.</summary>
    public Action<bool>? OnClose;
}

/// <summary>
/// Shows the income from the time when the game was closed. The player can double it with an advert. It is paid however the dialog closes.
/// </summary>
public sealed class OfflineIncomeDialogService : BaseDialogService<OfflineIncomeDialogView>
{
    private const float CountTime = 0.9f;

    private OfflineIncomeDialogData _viewData = new();
    private bool _invoked;

    public OfflineIncomeDialogService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) =>
        context.Events.OfflineIncome.Welcome = (time, income, pay) =>
            Show(new() { OfflineTime = time, OfflineIncome = income, OnClose = pay });

    public override ViewType ViewType => TovlinViewType.OfflineIncomeDialogView;

    /// <summary>Shows the dialog and ends when it has closed.</summary>
    public Task Show(OfflineIncomeDialogData data)
    {
        if (IsViewActive)
            return Task.CompletedTask;
        (_viewData, _invoked) = (data, false);
        return ShowAndWait();
    }

    protected override Task DoFill(OfflineIncomeDialogView view)
    {
        view.Info.Text = Text("ui.offline.income.message").Format(Math.Round(_viewData.OfflineTime.TotalHours));
        Tween.Value(0, _viewData.OfflineIncome, CountTime, ShowSum).BoundTo(view);
        _api.UiTools.ButtonText(view.ClaimButton, Text("ui.offline.income.collect"));
        _api.UiTools.ButtonText(view.AdButton, _api.UiTools.AdText("ui.offline.income.ad"));
        view.AdButton.ReBind(() => _api.Ad.ShowAd(AdRewardPlacement.offline_income, () => FinishAndGetReward(isDoubled: true)));
        view.ClaimButton.ReBind(() => FinishAndGetReward(isDoubled: false));
        view.CloseButton.ReBind(() => FinishAndGetReward(isDoubled: false));
        return Task.CompletedTask;

        void ShowSum(double sum) => view.OfflineIncome.Text = _api.UiTools.MoneyRawText(sum.ToReadableString(whole: false));
    }

    protected override void DoRelease() => Pay(isDoubled: false);

    private void FinishAndGetReward(bool isDoubled)
    {
        Pay(isDoubled);
        Hide();
    }

    private void Pay(bool isDoubled)
    {
        if (_invoked)
            return;
        _invoked = true;
        _viewData.OnClose?.Invoke(isDoubled);
    }
}
