/*
 * Shows text in edit fields from which it can be selected, with optional buttons that put it on
 * the clipboard. The Write_ForCopy methods draw the fields and send copies through
 * SetCopyPasteBuffer, while the big variants share BigView, which shortens long text in the game
 * view. A returned change means that the user typed in the field, not that the caller's text
 * differs.
 */
namespace Tarnwick.Inspector;

// Draws texts that can be copied. Their fields edit a copy, so the original text never changes.
public static partial class tavi
{
    private const string CopyText = "Copy text to clipboard";

    public static string CopyPasteBuffer
    {
        get => World.Current.Input.Clipboard.Text;
        set => World.Current.Input.Clipboard.Text = value;
    }

    /// <summary>
    /// Null is stored as an empty string. The hint is put in front of the notification, to tell
    /// what was copied.
    /// </summary>
    public static void SetCopyPasteBuffer(string? value, string hint = "", bool sendNotificationIn3Dview = true)
    {
        CopyPasteBuffer = value ?? "";
        if (sendNotificationIn3Dview)
            GameView.ShowNotification(TwGeneral.F("{0} Copied to clipboard", hint));
    }

    public static ChangesToken Write_ForCopy(this TextLabel text, bool showCopyButton = false, bool writeAsEditField = false)
    {
        var copy = text.label;
        var changed = Edit(ref copy);
        // Copies the text that was passed in, without anything typed into the field.
        if (showCopyButton && Icon.Copy.Click(CopyText))
            SetCopyPasteBuffer(text.label);
        return changed;
    }

    public static ChangesToken Write_ForCopy(this TextLabel text, int width, bool showCopyButton = false) =>
        text.Write_ForCopy(showCopyButton);

    public static ChangesToken Write_ForCopy(this TextLabel label, string? value, bool showCopyButton = false)
    {
        label.Write(FieldLabelShare);
        // The parameter itself is edited, so the button below copies what the field now holds.
        var changed = Edit(ref value);
        if (showCopyButton && Icon.Copy.Click(TwGeneral.F("Copy {0} to clipboard", label)))
            SetCopyPasteBuffer(value, BufferName(label));
        return changed;
    }

    public static ChangesToken Write_ForCopy_Big(this TextLabel value, bool showCopyButton = false, int lines = 5)
    {
        if (showCopyButton && CopyText.TaviLabel().Click().Nl())
            SetCopyPasteBuffer(value.label);
        return BigView(value.label, lines);
    }

    public static ChangesToken Write_ForCopy_Big(this TextLabel label, string? value, bool showCopyButton = false, int lines = 5)
    {
        label.Write(FieldLabelShare);
        if (showCopyButton && Icon.Copy.Click(CopyText))
            SetCopyPasteBuffer(value, BufferName(label));
        Nl();
        return BigView(value, lines);
    }

    /// <summary>
    /// Null text counts as empty and gives false. An occurances value below 1 is treated as 1, so
    /// the symbol must always appear.
    /// </summary>
    public static bool ContainsAtLeast(string? text, char symbols = '\n', int occurances = 1) =>
        text.AsSpan().Count(symbols) >= Math.Max(1, occurances);

    public static TextToken Write(Exception ex)
    {
        Icon.Warning.Draw();
        ex.ToString().TaviLabel().Write_ForCopy(showCopyButton: true);
        "Log".TaviLabel().Click(() => Log.Exception(ex)).Nl();
        return TEXT_TOK;
    }

    private static string BufferName(TextLabel label) => label.TryGetLabel(out var text) ? text : "Unlabeled buffer";

    private static ChangesToken BigView(string? text, int lines)
    {
        // Five line breaks, that is six lines, are enough to reduce the text to its first line in
        // the game view. Null text never gets that far, as it has no line breaks.
        if (!PaintingGameViewUI || !ContainsAtLeast(text, '\n', 5))
            return EditBig(ref text, lines * TEXT_LINE_HEIGHT);
        TwGeneral.F(".....   Big Text Has Many Lines: {0}", TwGeneral.FirstLine(text!)).TaviLabel().Write();
        return ChangesToken.False;
    }
}
