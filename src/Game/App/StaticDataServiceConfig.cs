namespace Tovlin.App;

/// <summary>Where newer tables come from.</summary>
public sealed class StaticDataServiceConfig
{
    public enum UrlType
    {
        Auto = 0,
        Develop = 1,
        Release = 2,
    }

    public enum PlatformType
    {
        Auto = 0,
        Android = 1,
        Ios = 2,
    }

    public string DevelopUrl = "";
    public string ReleaseUrl = "";
    public bool AutoUpdateInEditor;

    /// <summary>Whether the game asks the server at all.</summary>
    public bool AutoUpdateInBuild;
    public string Auth = "";

    /// <summary>A page that confirms the way to the internet; without one the system is believed.</summary>
    public string ReachabilityUrl = "";

    /// <summary>What the game runs on when it has not stored anything else.</summary>
    public BalanceContainer BuiltBalanceContainer = new();
    public int DevelopAppVersion;
    public UrlType UrlUsed;
    public PlatformType PlatformUsed;

    public string Url => UrlUsed is UrlType.Develop ? DevelopUrl : ReleaseUrl;

    public int AppVersion => UrlUsed is UrlType.Develop ? DevelopAppVersion : CurrentBundleVersion.Version;

    public string Platform => PlatformUsed switch
    {
        PlatformType.Ios => CurrentPlatform.PlatformString(Builds.PlatformType.Ios),
        PlatformType.Android => CurrentPlatform.PlatformString(Builds.PlatformType.Android),
        _ => CurrentPlatform.PlatformString(CurrentPlatform.Type),
    };

    public string BalanceUrl => "/api/v2/balance/" + Platform;

    public string HashUrl => BalanceUrl + "/hash";
}
