namespace Tovlin.App.Builds;

/// <summary>The templates of the developer console and the notification manager that belong to this build.</summary>
public sealed class PluginsSettings
{
    /// <summary>The template of the developer console.</summary>
    public string DeveloperConsole = "";

    /// <summary>The template of the notification manager.</summary>
    public string NotificationManager = "";
    public ValueByBuildType<bool> DeveloperConsoleEnabled = new();
}
