using Tovlin.Engine.Services;

namespace Tovlin.Analytics;

/// <summary>
/// A server of the game's developer. Its address and password come from a configuration file with the name of the class. In the delivered
/// game, both are empty.
/// </summary>
public abstract class Endpoint : Behaviour
{
    public ValueByBuildType<string> UrlByBuildType { get; set; } = new();

    /// <summary>The user name and password, encoded for the request's header.</summary>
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
