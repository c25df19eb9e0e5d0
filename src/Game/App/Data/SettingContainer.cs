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

    /// <summary>Whether the music is muted. The music service sets this stream when it is created.</summary>
    public ReadOnlyReactiveProperty<bool> MuteMusic = null!;

    /// <summary>Whether the sounds are muted. The sound service sets this stream when it is created.</summary>
    public ReadOnlyReactiveProperty<bool> MuteSound = null!;

    /// <summary>Whether notifications are off. The notification service sets this stream when it is created.</summary>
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
