using R3;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to the small games.</summary>
public sealed class MiniGameContentMainWindow : GameBehaviour
{
    private static readonly TimeSpan Quiet = TimeSpan.FromMilliseconds(100);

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

    /// <param name="context">Whose games they are.</param>
    /// <param name="onClick">Learns whether the games are open.</param>
    public void Binds(Context context, Action<bool> onClick)
    {
        Collector.Clear();
        _onClick = onClick;
        var events = context.Events;
        var changes = events.DigMiniGame.OnEnergyChanged.AsUnitObservable().Merge(events.GameTrigger.OnActivate.AsUnitObservable());
        Collector.Add(changes.Debounce(Quiet).Subscribe(_ => CheckAlert()));
        ReBindClick(Button, OnClick);
    }

    /// <summary>The lock is opened by the introduction of the games, not from here.</summary>
    public void UpdateState(bool unlocked) => _ = unlocked;

    public void OnClick() => _onClick?.Invoke(true);

    public void CheckAlert() => Alert.Check(typeof(DigGameAlert));
}
