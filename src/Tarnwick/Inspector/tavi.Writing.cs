/*
 * Turns strings into labels and draws them into the current row. The `TaviLabel` overloads only
 * build a `TextLabel`; nothing appears until `Write`, `Nl`, `WriteBig` or another writer is called
 * on it. Plain writers go through the label's `TryWrite`, while warnings and hints draw straight
 * through `InRow`. Whether a row is open is state shared with the rest of the class, so a writer
 * that ends the row decides where the next control lands.
 */
namespace Tarnwick.Inspector;

// Draws labels and texts.
public static partial class tavi
{
    public static readonly TextToken TEXT_TOK = new();

    public static TextLabel TaviLabel(this string? label, string? toolTip = null, int width = -1, TaviGuiStyle? style = null) =>
        new(label, toolTip, width, style);

    /// <summary>
    /// The type of the number selects the overload: `1` is a width of one unit, but `1f` is the
    /// whole width of the screen.
    /// </summary>
    public static TextLabel TaviLabel(this string? label, int width) => new(label, width: width);

    public static TextLabel TaviLabel(this string? label, TaviGuiStyle? style) => new(label, style: style);

    public static TextLabel TaviLabel(this string? label, float widthFraction) => new(label, width: PartOfScreen(widthFraction));

    public static TextLabel TaviLabel(this string? label, string? toolTip, float widthFraction, TaviGuiStyle? style = null) =>
        new(label, toolTip, PartOfScreen(widthFraction), style);

    public static TextToken Write(this TextLabel label) => label.TryWrite();

    /// <param name="defaultWidth">The width for a label that has none, as a share of the screen's width.</param>
    public static TextToken Write(this TextLabel label, float defaultWidth) =>
        (label with { FallbackWidthFraction = defaultWidth }).TryWrite();

    public static void Nl(this TextLabel value) => value.TryWrite().Nl();

    /// <summary>
    /// Ignores the token; it's there so that a row can be ended in the same expression that drew
    /// into it.
    /// </summary>
    public static void Nl(this TextToken value) => Nl();

    /// <summary>
    /// `with` makes a copy, so the caller's label keeps its own style. The row is ended too, so the
    /// next control starts below the text.
    /// </summary>
    public static TextToken WriteBig(this TextLabel text)
    {
        (text with { style = Styles.OverflowText }).Nl();
        return TEXT_TOK;
    }

    public static TextToken WriteBig(this TextLabel text, TextLabel contents)
    {
        text.Nl();
        return contents.WriteBig();
    }

    public static TextToken WriteWarning(this TextLabel text) => WriteAlone(text, Styles.WarningText, endsRow: true);

    public static TextToken WriteHint(this TextLabel text, bool startNewLineAfter = true) =>
        WriteAlone(text, Styles.HintText, startNewLineAfter);

    /// <summary>
    /// Shows the progress as text, rounded down and not clamped: 0.256 gives 25%, and 1.5 gives
    /// 150%.
    /// </summary>
    public static TextToken DrawProgressBar(this TextLabel text, float value)
    {
        CheckLine();
        return (text with { label = TwGeneral.F("{0}: {1}%", text, (int)MathF.Floor(value * 100)) }).TryWrite();
    }

    public static GuiContent TextAndTip(TextLabel text) => new(text.label, ToolTip: text.TooltipOrLabel);

    public static GuiContent TextAndTip(string? text) => new(text, ToolTip: text);

    public static GuiContent ImageAndTip(Texture? tex, string? toolTip) => new(null, tex, toolTip);

    /// <summary>
    /// Takes only the string from the label; its tooltip, width and style are ignored. A row that
    /// is already open is continued, not ended first.
    /// </summary>
    private static TextToken WriteAlone(TextLabel text, TaviGuiStyle style, bool endsRow)
    {
        InRow.Label(new(text.label), style.Current, Utils.GuiMaxWidthOption);
        if (endsRow)
            Nl();
        return TEXT_TOK;
    }

    /// <summary>Lets a field follow its label in the same expression.</summary>
    private static ChangesToken Then(this TextToken label, ChangesToken field) => field;
}
