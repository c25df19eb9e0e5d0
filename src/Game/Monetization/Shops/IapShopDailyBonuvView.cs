using R3;

namespace Tovlin.Monetization.Shops;

/// <summary>The card that leads from the shop to the daily reward. It shows when the next one is available.</summary>
public sealed class IapShopDailyBonuvView : RefreshingCell
{
    public Label Timer = null!;
    public AlertView Alert = null!;
    public UIButton Button = null!;

    private IDisposable? _watch;

    public void Setup(GameApi api, Context context)
    {
        Release();
        Alert.Construct(api, context);
        Button.ReBind(api.Ui.ShowDailyReward);
        var events = context.Events;
        _watch = Observable.Merge(
            events.DailyReward.OnDailyRewardClaimed.AsUnitObservable(),
            events.DailyReward.OnDailyRewardCanClaim,
            events.Lifecycle.OnSecondTick.AsUnitObservable()).Subscribe(_ => Redraw(api.UiTools, context.DynamicData.DailyReward));
        Redraw(api.UiTools, context.DynamicData.DailyReward);
    }

    public void Release() => _watch?.Dispose();

    /// <summary>The text to claim the reward, or the time until it is available.</summary>
    internal static string TimerText(DailyRewardDynamicContainer reward) =>
        reward.CanClaim ? Text("ui.button.claim") : (reward.NextClaim - GameClock.Now).ToTimer();

    protected override void OnEnded() => Release();

    private void Redraw(UiToolsHub tools, DailyRewardDynamicContainer reward)
    {
        Alert.Check(typeof(DailyRewardAlert));
        Timer.Text = TimerText(reward);
        if (reward.CanClaim)
            tools.ButtonGreen(Button);
        else
            tools.ButtonDisabled(Button);
    }
}
