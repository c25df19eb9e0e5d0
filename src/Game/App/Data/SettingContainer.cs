using R3;

namespace Tovlin.App.Data;

public sealed class SettingsDynamicContainer
{
    /// <summary>Whether local notifications may be set up.</summary>
    public bool NotificationPermissionPassed;
}

public sealed class SettingsPersistantContainer
{
    public bool MuteMusic;
    public bool MuteSound;
    public bool MuteHaptic;
    public bool MuteNotifications;
    public bool NotificationPermissionPassed;
}

public sealed class SettingsEventsContainer
{
    public ReactiveProperty<bool> MuteHaptic = new(false);

    /// <summary>Set by the service that owns the setting, when it is created. So are the two below.</summary>
    public ReadOnlyReactiveProperty<bool> MuteMusic = null!;
    public ReadOnlyReactiveProperty<bool> MuteSound = null!;
    public ReadOnlyReactiveProperty<bool> MuteNotifications = null!;
}

/// <summary>Holds nothing: the settings have records of their own.</summary>
public static class SettingContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
