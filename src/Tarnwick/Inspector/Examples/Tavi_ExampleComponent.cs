/*
 * Draws a page with two menus, one inside the other. Inspect starts the outer context and shows
 * the manual or the examples; InspectExamples starts the inner one and leads to the window
 * settings or to the nested page. OnGui draws the page in the game's window as well while
 * showInspectorInTheGameView is set, and InspectWindow edits that flag.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>An example page with a menu, the manual, a separate window and a page inside a page.</summary>
public sealed class Tavi_ExampleComponent : Behaviour, ITAVI
{
    public bool showInspectorInTheGameView;
    public Tavi_ExampleNested? someOtherScript;

    private readonly tavi.EnterExitContext _menuContext = new();
    private readonly tavi.EnterExitContext _examplesSubContext = new();

    /// <summary>
    /// Comes from the world's slot and not from a field, so components in one world share the
    /// window and its Upscale.
    /// </summary>
    private tavi.GameView.Window GuiPassWindow => World.Slot<Shared>().Window;

    public void Inspect()
    {
        tavi.Nl();
        // Stays open until Inspect returns, also through the early return below.
        using var menu = _menuContext.StartContext();
        "Documentation".TaviLabel().IsEntered().Nl().If_Entered(Tavi_Documentation.Inspect);
        if (!"Example".TaviLabel().IsEntered().Nl())
            return;
        InspectExamples();

        // This entry isn't drawn, because another entry of its menu is open.
        "I will not be seen".TaviLabel().IsEntered().Nl();
    }

    protected override void OnGui()
    {
        if (showInspectorInTheGameView)
            GuiPassWindow.Render(this);
    }

    private void InspectExamples()
    {
        using var examples = _examplesSubContext.StartContext();
        // The introduction makes way as soon as an entry of this menu is open.
        if (!_examplesSubContext.IsAnyEntered)
        {
            Icon.Debug.Draw(26);
            " - in an editor, this icon switches to its own inspector".TaviLabel().Nl();
            "Open this script to learn how what code to use to display the elements.".TaviLabel().WriteHint();
        }

        "Inspector in the game view".TaviLabel().IsEntered().Nl().If_Entered(InspectWindow);
        "Nested Inspect".TaviLabel().IsEntered().Nl().If_Entered(InspectNested);
    }

    private void InspectWindow()
    {
        "Inspector visible in the game view".TaviLabel().Toggle(ref showInspectorInTheGameView).Nl();
        // Upscale is a property and can't be passed by ref, so a copy is edited and written back
        // only after a change. With the flag off, && skips the slider altogether.
        var size = GuiPassWindow.Upscale;
        if (showInspectorInTheGameView && "Inspector size".TaviLabel(70).Edit(ref size, 1, 3).Nl())
            GuiPassWindow.Upscale = size;
    }

    private void InspectNested()
    {
        if (someOtherScript.Exists())
        {
            someOtherScript.Nested_Inspect().Nl();
            return;
        }

        "Nested component not found".TaviLabel().WriteWarning().Nl();
        // The search runs only after a click, because && skips the assignment in all other
        // drawings.
        if ("Search for Component".TaviLabel().Click().Nl() && (someOtherScript = Get<Tavi_ExampleNested>()) is null)
            Log.Info("One is not attached. Please click Create");
        if ("Attach component".TaviLabel().Click().Nl())
            someOtherScript = Object.Add<Tavi_ExampleNested>();
    }

    private sealed class Shared
    {
        public tavi.GameView.Window Window { get; } = new();
    }
}
