namespace Tovlin.Core.Saving;

/// <summary>Brings a save of an older build up to date, step by step.</summary>
public sealed class MigrationManager
{
    /// <summary>In the order of their builds. So far no step has anything to change; the next one that has gets its action here.</summary>
    private static readonly Step[] Steps =
    [
        new(340, 339),
        new(346, 345),
        new(361, 359),
        new(365, 364),
        new(373, 372),
        new(385, 384),
        new(395, 394),
    ];

    public void Migrate(StaticData currentStaticData, PersistentData persistent, int previousVersion)
    {
        foreach (var step in Steps.Where(step => previousVersion <= step.LastBefore))
        {
            Log.Info($"Migration from version {step.Version}");
            step.Change?.Invoke(currentStaticData, persistent);
        }
    }

    /// <param name="Version">The build that brought the change.</param>
    /// <param name="LastBefore">The newest build whose saves still need it.</param>
    /// <param name="Change">What it does to a save.</param>
    private sealed record Step(int Version, int LastBefore, Action<StaticData, PersistentData>? Change = null);
}
