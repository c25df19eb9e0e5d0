/*
 * Looks up the scene's canvas layers and then its UI templates, and copies the named template
 * under the IDFA layer. A failed lookup ends the creation with null, so callers must check the
 * result before they wrap the screen. A created screen lives until it is handed to ReleaseDialog.
 */
namespace Tovlin.Monetization.Idfa;

/// <summary>Creates the screens about tracking in their layer. Returns null and logs an error if the scene lacks something.</summary>
public sealed class IdfaUiFactory
{
    public T? CreateDialog<T>(string name)
        where T : IdfaScreen
    {
        if (World.Current.Registry.Find<CanvasesComponent>(includeInactive: true) is not { } layers)
            Log.Error($"[IDFA] {nameof(CanvasesComponent)} was not found.");
        else if (!layers.IDFA.Exists())
            Log.Error("[IDFA] IDFA parent canvas is not configured.");
        else
            return CreateViaSceneLink<T>(name, layers.IDFA);
        return null;
    }

    public T? CreateViaSceneLink<T>(string name, Placement root)
        where T : IdfaScreen
    {
        if (World.Current.Registry.Find<UiPrefabs>(includeInactive: true) is not { } templates)
        {
            Log.Error($"[IDFA] {nameof(UiPrefabs)} not found.");
            return null;
        }

        var screen = World.Current.Views.Copy(templates.Get<T>(name), root.Object);
        screen.Activate();
        return screen;
    }

    /// <summary>
    /// Accepts null, so a cleanup also works after only one screen, or none, was created.
    /// </summary>
    public void ReleaseDialog(IdfaScreen? screen) => screen.OrNull()?.Object.Destroy();
}
