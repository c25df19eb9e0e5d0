namespace Tovlin.App.Builds;

/// <summary>What the build brings along beside the game.</summary>
public sealed class PluginsSettings
{
    /// <summary>The template of the developer console.</summary>
    public string DeveloperConsole = "";

    /// <summary>The template of the notification manager.</summary>
    public string NotificationManager = "";
    public ValueByBuildType<bool> DeveloperConsoleEnabled = new();
}
