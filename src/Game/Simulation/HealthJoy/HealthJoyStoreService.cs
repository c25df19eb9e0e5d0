namespace Tovlin.Simulation.HealthJoy;

/// <summary>What the shop for health and joy sells: how much each thing gives, and when it can be had again.</summary>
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

    /// <summary>How much it gives at the player's age.</summary>
    public float GetValue(HealthJoyStorePrototype item) => ValueAt(_player.Age, item);

    /// <summary>What it did for him when he was young; the years make most things weaker.</summary>
    public float GetFirstValue(HealthJoyStorePrototype item) => ValueAt(0, item);

    public void AddRestoreCooldown(HealthJoyStorePrototype item) =>
        _dynamic.RestoreCooldown[item.ID] = _cycle.CurrentDate.AddDays(item.Cooldown);

    /// <summary>Time of the game's calendar until it can be had again; zero when it can be had now.</summary>
    public TimeSpan GetCooldownInterval(HealthJoyStorePrototype item) =>
        _dynamic.RestoreCooldown.TryGetValue(item.ID, out var end) && end > _cycle.CurrentDate ? end - _cycle.CurrentDate : TimeSpan.Zero;

    public void RemoveAllCooldowns() => _dynamic.RestoreCooldown.Clear();

    /// <summary>What is sold for health, or else for joy.</summary>
    public IReadOnlyList<HealthJoyStorePrototype> GetRestorePrototypes(PropertyType type) =>
        type == PropertyType.Health ? _tables.HealthStorePrototype.List : _tables.JoyStorePrototype.List;

    private static float ValueAt(int age, HealthJoyStorePrototype item) =>
        ExpressionSolver.Solve<float>(item.Modifiers, new Dictionary<string, object> { ["age"] = age });

    private void OnLoad(PersistentData data) => _dynamic.RestoreCooldown = data.Restore.RestoreCooldown;
}
