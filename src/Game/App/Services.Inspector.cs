namespace Tovlin.App;

/// <content>The page of the developer window.</content>
public sealed partial class Services
{
    private const int InspectorLoadStep = 4;

    public void OnLoadStep(int step)
    {
        if (step == InspectorLoadStep)
            BindInspector();
    }

    /// <summary>Gives the developer window its page. For players the window is inactive, and a scene without it works, too.</summary>
    public void BindInspector() => World.Current.Registry.Find<ServiceInspector>(includeInactive: true)?.Load(new InspectorMainPage());
}
