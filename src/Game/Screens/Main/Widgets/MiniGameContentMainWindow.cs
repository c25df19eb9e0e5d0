using R3;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to the mini-games.</summary>
public sealed class MiniGameContentMainWindow : GameBehaviour
{
    private static readonly TimeSpan DebounceTime = TimeSpan.FromMilliseconds(100);

    public AlertView Alert = null!;
    public Placement LockContent = null!;
    public UIButton Button = null!;
    public bool Unlocked;

    private Action<bool>? _onClick;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        Alert.Construct(api, context);
    }

    /// <param name="context">The context of the game.</param>
    /// <param name="onClick">Runs at a tap. Gets whether the games are unlocked.</param>
    public void Binds(Context context, Action<bool> onClick)
    {
        Collector.Clear();
        _onClick = onClick;
        var events = context.Events;
        var changes = events.DigMiniGame.OnEnergyChanged.AsUnitObservable().Merge(events.GameTrigger.OnActivate.AsUnitObservable());
        Collector.Add(changes.Debounce(DebounceTime).Subscribe(_ => CheckAlert()));
        ReBindClick(Button, OnClick);
    }

    /// <summary>Does nothing. The introduction of the mini-games removes the lock.</summary>
    public void UpdateState(bool unlocked) => _ = unlocked;

    public void OnClick() => _onClick?.Invoke(true);

    public void CheckAlert() => Alert.Check(typeof(DigGameAlert));
}
