namespace Tovlin.Engine.Services;

/// <summary>The services of a shop or a phone. Each is a local stand-in until a real one replaces it.</summary>
public sealed class OutsideServices
{
    public IHaptics Haptics { get; set; } = new NoHaptics();

    public INotifications Notifications { get; set; } = new LocalNotifications();

    public IPlatformAccount Account { get; set; } = new LocalPlatformAccount();

    public IAttribution Attribution { get; set; } = new LoggedAttribution();

    /// <summary>The advert service; null until the game sets one.</summary>
    public IAdverts? Adverts { get; set; }

    public IAnalytics Analytics { get; set; } = new LoggedAnalytics();

    public ISocialAnalytics Social { get; set; } = new LoggedSocialAnalytics();

    public ICrashReports CrashReports { get; set; } = new LoggedCrashReports();
}
