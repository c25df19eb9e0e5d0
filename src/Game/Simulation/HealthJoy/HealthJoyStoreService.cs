namespace Tovlin.Simulation.HealthJoy;

/// <summary>The things that give health and joy: how much each gives, and when it can be bought again.</summary>
public sealed class HealthJoyStoreService : IService
{
    private readonly HealthJoyContainer.Static _tables;
    private readonly HealthJoyContainer.Dynamic _dynamic;
    private readonly PlayerInfoContainer.Dynamic _player;
    private readonly CycleContainer.Dynamic _cycle;

    public HealthJoyStoreService(Context context)
    {
        _tables = context.StaticData.HealthJoy;
        _dynamic = context.DynamicData.Restore;
        _player = context.DynamicData.PlayerInfo;
        _cycle = context.DynamicData.Cycle;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += data => data.Restore.RestoreCooldown = _dynamic.RestoreCooldown;
    }

    /// <summary>How much the thing gives at the hero's present age.</summary>
    public float GetValue(HealthJoyStorePrototype item) => ValueAt(_player.Age, item);

    /// <summary>How much the thing gave when the hero was young. Most things give less with age.</summary>
    public float GetFirstValue(HealthJoyStorePrototype item) => ValueAt(0, item);

    public void AddRestoreCooldown(HealthJoyStorePrototype item) =>
        _dynamic.RestoreCooldown[item.ID] = _cycle.CurrentDate.AddDays(item.Cooldown);

    /// <summary>How long the thing can't be bought, in time of the game's calendar; zero if it can be bought now.</summary>
    public TimeSpan GetCooldownInterval(HealthJoyStorePrototype item) =>
        _dynamic.RestoreCooldown.TryGetValue(item.ID, out var end) && end > _cycle.CurrentDate ? end - _cycle.CurrentDate : TimeSpan.Zero;

    public void RemoveAllCooldowns() => _dynamic.RestoreCooldown.Clear();

    /// <summary>The things that give health if that is the type, otherwise those that give joy.</summary>
    public IReadOnlyList<HealthJoyStorePrototype> GetRestorePrototypes(PropertyType type) =>
        type == PropertyType.Health ? _tables.HealthStorePrototype.List : _tables.JoyStorePrototype.List;

    private static float ValueAt(int age, HealthJoyStorePrototype item) =>
        ExpressionSolver.Solve<float>(item.Modifiers, new Dictionary<string, object> { ["age"] = age });

    private void OnLoad(PersistentData data) => _dynamic.RestoreCooldown = data.Restore.RestoreCooldown;
}
