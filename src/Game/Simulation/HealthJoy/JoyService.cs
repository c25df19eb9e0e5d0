namespace Tovlin.Simulation.HealthJoy;

/// <summary>The hero's joy. It falls faster if he owns less than he should by now.</summary>
public sealed partial class JoyService(GameApi api, Context context) : VitalService(context, context.DynamicData.Joy, context.Events.Joy)
{
    private readonly DynamicData _dynamicData = context.DynamicData;
    private readonly StaticData _staticData = context.StaticData;
    private readonly List<PenaltyPrototype> _penalties = [];

    protected override PersonalPropertyPrototype Prototype => _staticData.HealthJoy.JoyPrototype.List.FirstOrDefault(Unchanging);

    protected override DeathType DeathCause => DeathType.Joy;

    protected override string Name => "joy";

    protected override (string Name, VitalDynamic Vital) Other => ("health", _dynamicData.Health);

    protected override int LastChanceReturnsAbove => 30;

    protected override float RelationBonus => _dynamicData.Relation.Bonuses.Joy;

    protected override float RelationMaxBonus => _dynamicData.Relation.Bonuses.MaxJoy;

    /// <summary>The belongings that the hero should have and hasn't, as found by the last check.</summary>
    public IReadOnlyList<PenaltyPrototype> Penalties => _penalties;

    /// <summary>Sets joy directly. Below 0 the hero dies without a last chance. <see cref="VitalEvents.OnChanged"/> isn't sent.</summary>
    public void SetValue(float value)
    {
        var joy = _dynamicData.Joy;
        var rounded = Math.Min(value.RoundTo(2), joy.MaxValue);
        if (rounded < 0)
            _dynamicData.PlayerInfo.Dead = DeathType.Joy;
        joy.Value.Value = Math.Max(rounded, 0);
    }

    public float GetRateWithPenalties() => GetRate() * FactorOf(GetPenalties());

    /// <summary>
    /// How many times faster joy falls because of what the hero lacks; 0 if he lacks nothing. The months that he has lived decide what he
    /// should have. For each kind, only the latest demand counts.
    /// </summary>
    public float GetPenalties()
    {
        _penalties.Clear();
        _penalties.AddRange(GetPenaltiesAfter(_dynamicData.Cycle.MonthCount));
        return _penalties.Sum(penalty => penalty.Penalty);
    }

    /// <summary>Every day: lists what the hero should have at his age and hasn't.</summary>
    public void CheckPenalties()
    {
        _penalties.Clear();
        foreach (var set in _staticData.HealthJoy.JoyPenaltiesPrototype.List)
        {
            if (set.Age <= _dynamicData.PlayerInfo.Age)
                _penalties.AddRange(set.Penalties.Where(IsBelow));
        }
    }

    protected override float GetMonthlyRate() => GetRateWithPenalties();

    protected override float GetRateFactor(int months) => FactorOf(GetPenaltiesAfter(months).Sum(penalty => penalty.Penalty));

    /// <summary>Below this joy, the hero's health falls faster.</summary>
    internal override int GetLimit() => api.Services.Health.GetLimitOfOther();

    protected override VitalPersistent SavedIn(PersistentData data) => data.Joy;

    private static float FactorOf(float penalties) => penalties == 0 ? 1 : penalties;

    private IEnumerable<PenaltyPrototype> GetPenaltiesAfter(int months) => _staticData.HealthJoy.JoyPenaltiesPrototype.List
        .Where(set => set.Months <= months)
        .OrderByDescending(set => set.Months)
        .SelectMany(set => set.Penalties)
        .Where(IsBelow)
        .DistinctBy(penalty => penalty.Type);

    private bool IsBelow(PenaltyPrototype penalty) =>
        api.Services.TypedPrototypeProvider.GetCurrentPrototype(penalty.Type) is { } current && current.Level < penalty.Level;
}
