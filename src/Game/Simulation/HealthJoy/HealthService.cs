/*
 * Plugs health into the rules of VitalService, which does the monthly sums, warnings and deaths.
 * The constructor hands health's state and events to that base, which also subscribes to loading
 * and saving. The base reads the overrides here whenever it calculates.
 */
namespace Tovlin.Simulation.HealthJoy;

public sealed class HealthService(Context context) : VitalService(context, context.DynamicData.Health, context.Events.Health)
{
    private readonly Context _context = context;
    private readonly StaticData _staticData = context.StaticData;
    private readonly RelationContainer.Dynamic _relation = context.DynamicData.Relation;

    /// <summary>
    /// Takes the first row, or Unchanging while the table is empty.
    /// </summary>
    protected override PersonalPropertyPrototype Prototype => _staticData.HealthJoy.HealthPrototype.List.FirstOrDefault(Unchanging);

    protected override DeathType DeathCause => DeathType.Health;

    protected override string Name => "health";

    protected override (string Name, VitalDynamic Vital) Other => ("joy", _context.DynamicData.Joy);

    /// <summary>The joy after the next month, because a month changes joy before health.</summary>
    protected override float OtherInNextMonth => _context.Services.Joy.GetNextValue();

    /// <summary>
    /// The comparison is strict: at exactly 50 a spent last chance stays spent.
    /// </summary>
    protected override int LastChanceReturnsAbove => 50;

    protected override float RelationBonus => _relation.Bonuses.Health;

    protected override float RelationMaxBonus => _relation.Bonuses.MaxHealth;

    /// <summary>Below this health, every month shortens the hero's life.</summary>
    internal override int GetLimit() => _staticData.GeneralSettings.LifetimeLowHealthBorder;

    protected override VitalPersistent SavedIn(PersistentData data) => data.Health;
}
