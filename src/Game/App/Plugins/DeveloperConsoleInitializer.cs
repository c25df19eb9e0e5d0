namespace Tovlin.App.Plugins;

/// <summary>Puts the developer console into the scene, if the build has one.</summary>
public static class DeveloperConsoleInitializer
{
    public static SceneObject? Instance => Current.Instance.OrNull();

    /// <summary>Whether the console is there, or isn't wanted.</summary>
    public static bool Initialized => Current.Initialized;

    private static State Current => World.Current.Slot<State>();

    public static void Start(string template, bool enabled)
    {
        var views = World.Current.Views;
        if (enabled && template.Length > 0 && views.Has(template))
            Current.Instance = views.Create(template);
        Current.Initialized = !enabled || Instance is not null;
    }

    private sealed class State
    {
        public SceneObject? Instance;
        public bool Initialized;
    }
}
