namespace Tovlin.Core.Saving;

/// <summary>Brings a save of an older build up to date, step by step.</summary>
public sealed class MigrationManager
{
    /// <summary>The migrations in the order of their builds.</summary>
    private static readonly Step[] Steps =
    [
        new(340, 339, () => new MigrationToVersion340()),
        new(346, 345, () => new MigrationToVersion346()),
        new(361, 359, () => new MigrationToVersion361()),
        new(365, 364, () => new MigrationToVersion365()),
        new(373, 372, () => new MigrationToVersion373()),
        new(385, 384, () => new MigrationToVersion385()),
        new(395, 394, () => new MigrationToVersion395()),
    ];

    public void Migrate(StaticData currentStaticData, PersistentData persistent, int previousVersion)
    {
        foreach (var step in Steps.Where(step => previousVersion <= step.LastBefore))
        {
            Log.Info($"Migration from version {step.Version}");
            step.Create().Migrate(currentStaticData, persistent);
        }
    }

    /// <param name="Version">The build that brought the change.</param>
    /// <param name="LastBefore">The newest build whose saves still need it.</param>
    /// <param name="Create">Creates the migration.</param>
    private sealed record Step(int Version, int LastBefore, Func<Migration> Create);
}
