/*
 * Keeps the daily reward's button up to date. Construct subscribes to the unlocking, claiming and
 * availability of the reward, which refresh the alert and the timer, and to the second tick, which
 * refreshes only the timer.
 */
using R3;

namespace Tovlin.Unopened.Shops;

/// <summary>A button that opens the daily reward and shows when it is available. After <see cref="Construct"/> it updates itself.</summary>
public sealed class DialyRewardShopView : GameBehaviour
{
    public new Label Timer = null!;
    public AlertView Alert = null!;
    public UIButton Button = null!;

    private DailyRewardDynamicContainer _dynamicContainer = null!;

    public override void Construct(GameApi api, Context context)
    {
        // Drops earlier subscriptions, so that a repeated Construct doesn't double them.
        Collector.Clear();
        Alert.Construct(api, context);
        _dynamicContainer = context.DynamicData.DailyReward;
        var events = context.Events;
        Subscribe(events.GameTrigger.OnActivate.Where(id => id == GameTriggers.DailyRewardUnlocked.ID), UpdateView);
        // This also calls UpdateView at once, so the alert and the container must be ready by now.
        Subscribe(events.DailyReward.OnDailyRewardClaimed, UpdateView, andInvoke: true);
        Subscribe(events.DailyReward.OnDailyRewardCanClaim, UpdateView);
        Subscribe(events.Lifecycle.OnSecondTick, UpdateTimer);
        ReBindClick(Button, api.Ui.ShowDailyReward);
    }

    public void UpdateView()
    {
        Alert.Check(typeof(DailyRewardAlert));
        UpdateTimer();
    }

    public void UpdateTimer() => Timer.Text = IapShopDailyBonuvView.TimerText(_dynamicContainer);
}
