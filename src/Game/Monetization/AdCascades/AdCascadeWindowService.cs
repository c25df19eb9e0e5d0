/*
 * Draws the advert cascade from the static step list and the player's current index, and keeps it
 * up to date. DoFill draws everything once, then subscribes to the second tick, cascade updates
 * and language changes. FillItems redraws the steps and picks _activeItem, so it must run before
 * FillButton, which works on that item.
 */
using R3;

namespace Tovlin.Monetization.AdCascades;

/// <summary>The window with the series of adverts. Its button shows how long the pause until the next step still lasts.</summary>
public sealed class AdCascadeWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<AdCascadeWindowView>(context, api, ui)
{
    private const float DoneAlpha = 0.5f;

    /// <summary>
    /// Null once the series is finished or if the view has no item for the current step; FillButton
    /// then does nothing.
    /// </summary>
    private AdCascadeItemView? _activeItem;
    /// <summary>
    /// What the button showed at its last redraw, so that OnSecond can notice a change.
    /// </summary>
    private bool _adAvailable;

    public override ViewType ViewType => TovlinViewType.AdCascadeWindowView;

    private AdCascadeService Cascade => _api.Services.AdCascade;

    public void Show() => _api.Executor.AddToQueueOnce(ShowAsyncInner);

    protected override Task DoFill(AdCascadeWindowView view)
    {
        Cascade.SuppressMainScreenAlert();
        FillRestTimer();
        FillItems();
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond()));
        _collector.Add(_context.Events.AdCascade.OnUpdated.Subscribe(_ => FillItems()));
        WhenLanguageChanges(FillItems);
        return Task.CompletedTask;
    }

    private void OnSecond()
    {
        FillRestTimer();
        // Skips the redraw only while the button already offers an advert and one is still ready.
        // Otherwise the countdown must move on or the button must change state.
        if (!_adAvailable || !Cascade.AdReady)
            FillButton();
    }

    private void FillRestTimer() =>
        _view.RenewText.Text = Text("ad_cascade.rest_time").Format((Midnight.Next - Time.LocalNow).ToTimer());

    private void FillItems()
    {
        // WatchAd also gets this method as its callback, so the view is checked first.
        if (!_view.Exists())
            return;
        var steps = _context.StaticData.AdCascade.Repository.List;
        var current = _dynamic.AdCascade.CurrentAdIndex;
        // With 5 steps, index 2 gives 2 / 4 = 0.5, and index 5, past the end, is capped at 1. The
        // lower bound 1f prevents division by zero for a single step and keeps the division
        // fractional.
        _view.ProgressSlider.Value = Math.Min(1, current / Math.Max(1f, steps.Count - 1));
        foreach (var (index, item) in _view.Items.Index())
        {
            item.Object.SetActive(index < steps.Count);
            if (index < steps.Count)
                FillItem(item, steps[index], index, current);
        }

        _activeItem = current < steps.Count ? _view.Items.ElementAtOrDefault(current) : null;
        FillButton();
    }

    private void FillItem(AdCascadeItemView item, AdCascadePrototype step, int index, int current)
    {
        // With current 2, items 0 and 1 are done, item 2 is neither, and items from 3 on are
        // locked.
        var (isLocked, isDone) = (index > current, index < current);
        item.Number.Bg.Sprite = isLocked ? _view.GrayNumberBg : _view.ActiveNumberBg;
        item.Number.EnabledText.Text = isLocked ? "" : $"{index + 1}";
        item.Number.DisabledText.Text = isLocked ? $"{index + 1}" : "";
        item.Rewards.Bind<IReward, AdCascadeItemReward>(_api.Reward.CreateRewards(step.Rewards), FillReward);
        item.CanvasGroup.Alpha = isDone ? DoneAlpha : 1;
        item.Lock.SetActive(isLocked);
        item.CheckBox.SetActive(isDone);
        item.ApplyButton.Object.SetActive(index == current);
    }

    private void FillReward(IReward reward, AdCascadeItemReward cell)
    {
        cell.CountText.Text = _api.UiTools.Caption(reward);
        _api.UiTools.SetSpriteImmediate(cell.Icon, reward.Info?.Icon ?? "");
    }

    private void FillButton()
    {
        if (_activeItem?.ApplyButton is not { } button)
            return;
        _adAvailable = Cascade.AdReady;
        if (_adAvailable)
        {
            _api.UiTools.ButtonAds(button, Text("ad_cascade.watch_ad"));
            button.ReBind(() => _api.AdCascade.WatchAd(FillItems));
            return;
        }

        _api.UiTools.ButtonWait(button, $"{"Clock".SpriteTag()} {(Cascade.NextAdTime - GameClock.Now).ToTimer()}");
        button.ReBind(null);
    }
}
