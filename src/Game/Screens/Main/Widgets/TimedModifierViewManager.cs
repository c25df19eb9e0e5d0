/*
 * Keeps a row of boost icons in step with the game's state, and runs the bubble that explains
 * them. Each Update first collects the running boosts into _data and their order into _places,
 * then rebuilds the grid only if that order differs from _cashedKeys, and finally writes fresh
 * times into the cells in _views. Taps take a separate path: they fire the boost's trigger once
 * and then open, move or close the single bubble, whose current animation is held in _infoTween.
 */
using System.Numerics;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>Shows an icon with the remaining time for each active boost. A tap on an icon explains the boost in a bubble.</summary>
public sealed class TimedModifierViewManager
{
    private const float BubbleTime = 0.3f;
    private const float BubbleStayTime = 3;

    private readonly Context _context;
    private readonly DynamicData _dynamic;
    private readonly TimedModifiersPanelView _view;
    private readonly GameTriggerService _triggerService;

    private readonly Dictionary<TimedModifierType, TimedModifierViewData> _data = [];

    /// <summary>
    /// The boosts in the order of their icons; null where a boost has ended. The next new boost takes that place, so no other icon moves.
    /// </summary>
    private readonly List<TimedModifierType?> _places = [];
    /// <summary>
    /// Indices of the nulls in _places. The place freed last is filled first.
    /// </summary>
    private readonly Stack<int> _gaps = [];

    /// <summary>The boosts whose icons are shown.</summary>
    private readonly List<TimedModifierType> _cashedKeys = [];
    private readonly List<TimedModifierIconView> _views = [];
    private Tween? _infoTween;

    public TimedModifierViewManager(Context context, TimedModifiersPanelView view)
    {
        (_context, _dynamic, _view) = (context, context.DynamicData, view);
        _triggerService = context.Services.Trigger;
        // Starting from zero lets the first tap grow the bubble from nothing, and being inactive
        // keeps that tap from counting as the one that closes it.
        view.TextBubble.Placement.LocalScale = Vector3.Zero;
        view.TextBubble.SetActive(false);
    }

    /// <summary>Adds and removes icons, and updates their remaining times. Called once a second.</summary>
    public void Update()
    {
        // Must run first, since the checks below compare its results with what is shown.
        FillModidifiers();
        if (_data.Count == 0)
            HideAll();
        else if (!_places.OfType<TimedModifierType>().SequenceEqual(_cashedKeys))
            Rebuild();
        foreach (var cell in _views)
        {
            // Cells are matched by the type of boost, not by position. After HideAll the list is
            // empty and nothing happens here.
            if (cell.Data is { } shown && _data.TryGetValue(shown.Type, out var fresh))
                UpdateView(cell, fresh);
        }
    }

    private static void UpdateView(TimedModifierIconView cell, TimedModifierViewData data)
    {
        cell.Data = data;
        cell.TimerText.Text = data.SpanText;
    }

    private void HideAll()
    {
        _cashedKeys.Clear();
        _views.Clear();
        _view.GridView.Object.SetActive(false);
    }

    private void Rebuild()
    {
        _views.Clear();
        _view.GridView.Object.SetActive(true);
        _cashedKeys.Clear();
        // Gaps are left out. With places Salary, NoAds, Manager, the end of NoAds leaves Salary,
        // null, Manager and two icons; if Autotap starts next, it is shown between them.
        _cashedKeys.AddRange(_places.OfType<TimedModifierType>());
        _view.GridView.Bind<TimedModifierViewData, TimedModifierIconView>(_cashedKeys.Select(type => _data[type]), (data, cell) =>
        {
            // Not awaited, because only the picture takes time. The part before the first await
            // runs at once, so the cell has its data and text before it joins _views.
            FillView(cell, data).Forget("showing a boost");
            _views.Add(cell);
        });
    }

    private void FillModidifiers()
    {
        var time = _dynamic.TimeManagement;
        Set(TimedModifierType.TimeControl, time.TimeFeature == TimeFeature.AvailableTimeLimited, () => new()
        {
            Type = TimedModifierType.TimeControl,
            Icon = "TimeControl",
            WarningText = "timed_modifier_time_control_warning",
            Span = TimeSpan.FromSeconds(time.AvailableTime),
            Trigger = GameTriggers.TimeControlTimedModifierClicked,
        });
        SetBoost(TimedModifierType.Salary, FindBoost(ModifierType.SalaryX2, eternalToo: false), "X2Salary",
            "timed_modifier_salary_elixir_warning", GameTriggers.SalaryElixirTimedModifierClicked);
        SetBoost(TimedModifierType.Invulnerable, FindBoost(ModifierType.Elixir, eternalToo: false), "elixir",
            "timed_modifier_life_elixir_warning", GameTriggers.LifeElixirTimedModifierClicked);
        Set(TimedModifierType.NoAds, _dynamic.Ad.NoAdsType.Contains(ENoAdsType.NoRewardAdsTimed), () => new()
        {
            Type = TimedModifierType.NoAds,
            Icon = "adsInactive",
            WarningText = "timed_modifier_no_reward_ads_warning",
            Span = TimeUntil(_dynamic.Ad.NoRewardAdsTimerEnd),
            Trigger = GameTriggers.NoRewardAdsTimedModifierClicked,
        });
        SetManager();
        // Autotap also counts when it is eternal and then shows ∞, while eternal salary and elixir
        // boosts get no icon.
        SetBoost(TimedModifierType.Autotap, FindBoost(ModifierType.AutoTap, eternalToo: true), "AutoTap",
            "reward.description.autotap", GameTriggers.AutotapClicked);
    }

    private void SetManager()
    {
        var business = _dynamic.Business;
        var isEndless = business.GlobalManagerState == BusinessContainer.EGlobalManagerState.Endless;
        // An endless manager has no end to count down to, so GlobalManagerTimeEnd isn't read;
        // SpanText prefers the non-empty CustomSpan.
        Set(TimedModifierType.Manager, business.GlobalManagerState != BusinessContainer.EGlobalManagerState.None, () => new()
        {
            Type = TimedModifierType.Manager,
            Icon = "ManagerIcon",
            WarningText = "timed_modifier_global_manager_warning",
            CustomSpan = isEndless ? "∞" : "",
            Span = isEndless ? default : TimeUntil(business.GlobalManagerTimeEnd),
            Trigger = GameTriggers.GlobalManagerTimedModifierClicked,
        });
    }

    /// <summary>
    /// The boost may be null here, because Set calls the factory only if the boost runs.
    /// </summary>
    private void SetBoost(TimedModifierType type, ModifierDynamic? boost, string icon, string warning, GameTriggerType trigger) =>
        Set(type, boost is not null, () => new()
        {
            Type = type,
            Icon = icon,
            WarningText = warning,
            CustomSpan = boost!.Eternal ? "∞" : "",
            Span = boost.End - GameClock.Now,
            Trigger = trigger,
        });

    /// <summary>
    /// Keeps _data and _places in agreement: a type has an entry in one exactly when it has a place
    /// in the other. Stopping a boost that wasn't running changes nothing, so no gap is recorded
    /// twice.
    /// </summary>
    private void Set(TimedModifierType type, bool runs, Func<TimedModifierViewData> create)
    {
        if (runs)
        {
            if (!_data.ContainsKey(type))
                AddPlace(type);
            // Replaced on each update, so that the remaining time is calculated anew.
            _data[type] = create();
        }
        else if (_data.Remove(type))
        {
            var gap = _places.IndexOf(type);
            _places[gap] = null;
            _gaps.Push(gap);
        }
    }

    private void AddPlace(TimedModifierType type)
    {
        if (_gaps.TryPop(out var gap))
            _places[gap] = type;
        else
            _places.Add(type);
    }

    /// <summary>
    /// Takes the first match in the list; null if the type has no entry or only eternal boosts that
    /// the caller doesn't want.
    /// </summary>
    private ModifierDynamic? FindBoost(ModifierType type, bool eternalToo) =>
        _dynamic.Modifiers.All.GetValueOrDefault(type)?.Find(boost => eternalToo || !boost.Eternal);

    /// <summary>
    /// The moment is in Unix seconds: 90 seconds ahead of now gives 1:30, and a moment that has
    /// passed gives a negative span.
    /// </summary>
    private static TimeSpan TimeUntil(long moment) => TimeSpan.FromSeconds(moment - GameClock.Now.GetUnixTime());

    private async Task FillView(TimedModifierIconView cell, TimedModifierViewData data)
    {
        cell.Activate();
        cell.Collector.Clear();
        UpdateView(cell, data);
        cell.WantsAttention = () => !_triggerService.IsActivated(data.Trigger);
        cell.ReBindClick(cell.Button, () => OnTap(cell, data.Trigger));
        await _context.Services.Sprites.SetSprite(cell.Icon, data.Icon);
        // The cell may have been destroyed while the sprite was loading, so it is checked before
        // the icon is touched again.
        if (cell.Exists())
            cell.Icon.Color = Color.White;
    }

    private void OnTap(TimedModifierIconView cell, GameTriggerType trigger)
    {
        // Only the first tap stops the pulse and fires the trigger; each tap goes on to the
        // bubble.
        if (!_triggerService.IsActivated(trigger))
        {
            cell.Animation.Stop();
            _triggerService.Invoke(trigger, removeAfterInvoke: true);
        }

        OnClick(cell);
    }

    /// <summary>Explains an icon in the bubble. A second tap on the icon closes the bubble.</summary>
    private void OnClick(TimedModifierIconView cell)
    {
        // Without this, a shrink still waiting from an earlier tap could close the bubble that is
        // about to open.
        _infoTween?.Kill();
        var bubble = _view.TextBubble;
        var text = Text(cell.Data!.WarningText);
        // The open bubble is recognised by its text, so a tap on an icon with another text moves
        // it there instead of closing it. It stays active until it has shrunk, so tapping the same
        // icon meanwhile restarts the shrinking.
        if (bubble.ActiveSelf && _view.InfoBubbleText.Text == text)
        {
            ShrinkBubble(0);
            return;
        }

        _view.InfoBubbleText.Text = text;
        bubble.Placement.Position = cell.InfoView.Position;
        bubble.SetActive(true);
        // Left alone, the bubble grows for 0.3 seconds, stays for 3 and shrinks for 0.3, about 3.6
        // in total.
        _infoTween = bubble.Placement.ScaleTo(1, BubbleTime, Ease.OutBack).OnComplete(() => ShrinkBubble(BubbleStayTime));
    }

    private void ShrinkBubble(float delay)
    {
        var bubble = _view.TextBubble;
        // Stored even while it waits, so that the next tap can cancel it.
        _infoTween = bubble.Placement.ScaleTo(0, BubbleTime, Ease.InBack).After(delay).OnComplete(() => bubble.SetActive(false));
    }
}
