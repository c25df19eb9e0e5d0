using Tovlin.Engine.Services;

namespace Tovlin.Analytics;

/// <summary>
/// A server of the maker, as a part of the scene. Address and credential come from the configuration file that is named like the
/// class; as the game is delivered both are empty.
/// </summary>
public abstract class Endpoint : Behaviour
{
    public ValueByBuildType<string> UrlByBuildType { get; set; } = new();

    /// <summary>User name and password, as they stand in the header.</summary>
    public string Auth { get; set; } = "";

    public string Url => UrlByBuildType.Value ?? "";

    public WebRequest Post(string json)
    {
        World.Web.IsEnabled = true;
        var request = World.Web.PostJson(Url, json);
        request.Headers["Authorization"] = $"Basic {Auth}";
        return request;
    }

    protected override void OnWake()
    {
        if (World.Resources.Config<Settings>(GetType().Name) is { } settings)
            (UrlByBuildType, Auth) = (settings.UrlByBuildType, settings.Auth);
    }

    public sealed class Settings
    {
        public ValueByBuildType<string> UrlByBuildType = new();
        public string Auth = "";
    }
}
