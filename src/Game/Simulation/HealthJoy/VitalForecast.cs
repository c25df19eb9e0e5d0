using R3;

namespace Tovlin.Simulation.HealthJoy;

/// <summary>
/// Keeps the displayed monthly change of health and joy equal to what the next month will bring. Works it out once at the end of a frame in
/// which something has changed.
/// </summary>
internal sealed class VitalForecast
{
    private readonly Context _context;

    public VitalForecast(Context context)
    {
        _context = context;
        context.Events.SaveLoad.BeforeGameStart += OnBeforeGameStart;
    }

    private void OnBeforeGameStart()
    {
        Update();
        var (data, events) = (_context.DynamicData, _context.Events);
        Observable.Merge(
                ChangesOf(data.Health, events.Health),
                ChangesOf(data.Joy, events.Joy),
                events.PlayerInfo.AgeChanged.AsUnitObservable(),
                events.Modifiers.ModifierAdded.AsUnitObservable(),
                events.Modifiers.ModifierRemoved.AsUnitObservable(),
                events.Properties.OnAnyPropertyChanged.AsUnitObservable(),
                events.Cycle.MonthObservable.AsUnitObservable())
            .ThrottleLastFrame(1)
            .Subscribe(_ => Update());
    }

    /// <summary>Joy comes first, as in the month itself, because the joy that is left then affects health.</summary>
    private void Update()
    {
        _context.Services.Joy.Foresee();
        _context.Services.Health.Foresee();
    }

    private static Observable<Unit> ChangesOf(VitalDynamic vital, VitalEvents events) => Observable.Merge(
        vital.Value.Skip(1).AsUnitObservable(), events.BonusAdd.AsUnitObservable(), events.BonusRemove.AsUnitObservable());
}
