namespace Tarnwick.Inspector.Values;

/// <summary>
/// A named style with four variants: for the game's window or an authoring tool, each inside or outside the rows of a collection.
/// </summary>
/// <param name="generator">Creates the style. Called once for each variant, when it is first used.</param>
public sealed class TaviGuiStyle(TaviGuiStyle.CreateGUI generator) : ITAVI
{
    private readonly tavi.EnterExitContext _inspectedProperty = new();
    private GuiStyle? editorGui;
    private GuiStyle? playtime;
    private GuiStyle? editorGuiInList;
    private GuiStyle? playtimeInList;

    public delegate GuiStyle CreateGUI();

    public GuiStyle Current => (tavi.Styles.InGameView, tavi.Styles.InList) switch
    {
        (true, true) => playtimeInList ??= generator(),
        (true, false) => playtime ??= generator(),
        (false, true) => editorGuiInList ??= generator(),
        (false, false) => editorGui ??= generator(),
    };

    public void Inspect()
    {
        using var context = _inspectedProperty.StartContext();
        var style = Current;
        var (alignment, fontSize) = (style.Alignment, style.FontSize);
        if ("Allignment".TaviLabel(90).Edit_Enum(ref alignment).Nl())
            style.Alignment = alignment;
        if ("Font Size".TaviLabel(90).Edit(ref fontSize).Nl())
            style.FontSize = fontSize;
        style.Padding = Tune("Padding", style.Padding);
        style.Margin = Tune("Margins", style.Margin);
    }

    private static Insets Tune(string name, Insets sides)
    {
        if (name.TaviLabel().IsFoldout().Nl())
            tavi.Edit(ref sides, -15, 15).Nl();
        return sides;
    }
}
