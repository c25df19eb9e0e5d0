namespace Tovlin.Engine.Services;

/// <summary>
/// Everything that a shop or a phone would bring along. Each one is a local stand-in until a real one is put in its place.
/// </summary>
public sealed class OutsideServices
{
    public IHaptics Haptics { get; set; } = new NoHaptics();

    public INotifications Notifications { get; set; } = new LocalNotifications();

    public IPlatformAccount Account { get; set; } = new LocalPlatformAccount();

    public IAttribution Attribution { get; set; } = new LoggedAttribution();

    /// <summary>None until the game puts one here.</summary>
    public IAdverts? Adverts { get; set; }

    public IAnalytics Analytics { get; set; } = new LoggedAnalytics();

    public ISocialAnalytics Social { get; set; } = new LoggedSocialAnalytics();

    public ICrashReports CrashReports { get; set; } = new LoggedCrashReports();
}
