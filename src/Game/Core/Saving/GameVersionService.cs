namespace Tovlin.Core.Saving;

/// <summary>Knows which build ran here last, and updates saves of older builds before they are loaded.</summary>
public sealed class GameVersionService
{
    private const string _versionKey = "game_version";

    private readonly GameVersionContainer _versionContainer;
    private readonly MigrationManager _migrationManager;
    private readonly StaticData _contextStaticData;

    /// <summary>The builds that have changed saves. A save from a build after the last of them needs no migration.</summary>
    private readonly int[] _versionsToUpdate = [170, 339, 361, 365, 373, 385, 395];

    public GameVersionService(Context context, MigrationManager migrationManager)
    {
        _versionContainer = context.DynamicData.Version;
        _migrationManager = migrationManager;
        _contextStaticData = context.StaticData;
        LoadVersion();
    }

    /// <summary>Keeps a copy of a save from another build, and migrates it. Called once at the start, before the save is loaded.</summary>
    public async Task UpdateGame(SaveService saveService)
    {
        var previous = _versionContainer.Version;
        Log.Info($"Run UpdateGame from version {previous}");
        if (previous != CurrentBundleVersion.Version)
            World.Current.Preferences.KeepCopy($"version-{previous}", $"The save comes from version {previous}");
        try
        {
            if (NeedsMigration(previous))
                await Migrate(saveService, previous);
        }
        catch (Exception e)
        {
            Log.Error($"Migration failed: {e}");
        }

        SaveVersion();
    }

    private bool NeedsMigration(int previous) =>
        previous != CurrentBundleVersion.Version
        && previous <= _versionsToUpdate.Max()
        && _versionsToUpdate.Min() <= CurrentBundleVersion.Version;

    private async Task Migrate(SaveService saveService, int previous)
    {
        var data = await saveService.LoadPersistent();
        _migrationManager.Migrate(_contextStaticData, data, previous);
        saveService.Save(data);
    }

    private void LoadVersion() => _versionContainer.Version = World.Current.Preferences.GetInt(_versionKey);

    private void SaveVersion()
    {
        _versionContainer.Version = CurrentBundleVersion.Version;
        var preferences = World.Current.Preferences;
        preferences.SetInt(_versionKey, CurrentBundleVersion.Version);
        preferences.Flush();
    }
}
