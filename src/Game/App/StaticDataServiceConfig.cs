namespace Tovlin.App;

/// <summary>Where and how the game asks for newer tables.</summary>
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

    /// <summary>A page that confirms the internet connection. If it is empty, the game relies on what the system reports.</summary>
    public string ReachabilityUrl = "";

    /// <summary>The record of the tables in use, as long as the game hasn't stored another one.</summary>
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
