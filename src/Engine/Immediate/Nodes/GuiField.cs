/*
 * Turns points and keys into positions in the text, which GuiTyping applies to its editor. Nodes
 * are created again in each pass, so the caret, selection and scroll shift are kept in GuiTyping.
 * A press reaches Grab, which focuses the field, and then Drag, which extends the selection.
 * Changed text is delivered by GuiTyping, so Drag returns null.
 */
using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>An editable text. <see cref="GuiTyping"/> manages the caret and the selection.</summary>
internal sealed class GuiField(Gui gui, GuiLimit limit, bool isMultiline) : GuiNode(gui)
{
    public string Text { get; set; } = "";

    public string Name { get; init; } = "";

    public bool IsMultiline { get; } = isMultiline;

    public override Insets Margin => Style.Margin;

    public override PointerShape Shape => PointerShape.Beam;

    /// <summary>
    /// The text as it is drawn. The fonts have no tab, so a single wide space replaces it, and all positions of the caret stay the same.
    /// </summary>
    private string Shown => Text.Replace('\t', '\u2003');

    private GuiStyle Style => Gui.Skin.TextField;

    private GuiTyping Typing => Gui.Typing;

    /// <summary>
    /// Compares nodes, not ids; this works because GuiTyping.Follow replaces its field with the
    /// node of the current pass.
    /// </summary>
    private bool IsFocused => Typing.Field == this;

    private Rect Room => Inside(Rect, Style.Padding);

    private TextLayout Layout => TextIn(Rect.Width).Layout;

    private Vector2 Origin => Room.Min - (IsFocused ? Typing.Shift : default);

    public override float HeightAt(float width)
    {
        var line = Gui.Texts.Unbroken("", Style.Font).Height;
        // With lines of 15 and a vertical padding of 8, an empty multiline field is 38 high; a
        // limit of 30 makes it 30, but a limit of 10 still leaves 23 for one line.
        return IsMultiline
            ? Math.Max(
                line + Style.Padding.Vertical, Math.Min(limit.Height, Math.Max(2 * line, TextIn(width).Height) + Style.Padding.Vertical))
            : line + Style.Padding.Vertical;
    }

    public override bool TakesPress(Vector2 point) => true;

    public override Vector2 Grab(Vector2 point)
    {
        Typing.Press(this, Layout.IndexAt(point - Origin));
        return point;
    }

    public override object? Drag(Vector2 point, Vector2 grab)
    {
        // Gui.Press calls Drag right after Grab with the same point, which must not move the caret
        // or change a selected word.
        if (IsFocused && point != grab)
            Typing.DragTo(Layout.IndexAt(point - Origin));
        return null;
    }

    public override bool Scroll(float distance)
    {
        // On false, Gui.ScrollAt offers the wheel to the parent, so a field whose text fits
        // doesn't block the scrolling around it.
        if (!IsFocused || Layout.Size.Y <= Room.Height + 1)
            return false;
        (Typing.Shift, Typing.FollowsCaret) = (Typing.Shift + new Vector2(0, distance), false);
        return true;
    }

    /// <summary>Where the keys Home, End, Up and Down move the caret.</summary>
    public int IndexAfter(KeyPress press, int caret)
    {
        var (lines, at) = (Layout.Lines, Layout.LineAt(caret));
        // Up from the first line leads to the start of the text and Down from the last line to its
        // end; otherwise the caret keeps its horizontal position.
        var next = press.Key == Key.Up ? at - 1 : at + 1;
        return press.Key switch
        {
            Key.Home => press.Control ? 0 : lines[at].Start,
            Key.End => press.Control ? Text.Length : lines[at].End,
            _ when next < 0 => 0,
            _ when next >= lines.Count => Text.Length,
            _ => Layout.IndexAt(new(Layout.CaretAt(caret).X, lines[next].Top + 1)),
        };
    }

    public override void Paint(GuiMarks marks)
    {
        marks.Box(Rect, Dyed(Style.Normal.Body), GuiSkin.Corner);
        marks.Frame(Rect, (IsFocused ? GuiSkin.Accent : GuiSkin.Edge) * Tint, GuiSkin.Corner);
        if (!Rect.Overlaps(marks.Clip))
            return;
        var outer = marks.Clip;
        marks.Clip = outer.Common(Room.Grow(2, 2));
        // Must come before the text: it updates the shift that Origin reads, and the selection
        // belongs beneath the letters.
        if (IsFocused)
            PaintCaret(marks);
        marks.Text(TextIn(Rect.Width), Origin, Style.Normal.Text * Tint);
        // Later nodes paint with the same marks, so the clip has to be put back.
        marks.Clip = outer;
    }

    // The width doesn't depend on the text; otherwise the row would change while the user types.
    protected override GuiWidths Measure() =>
        new GuiWidths(IsMultiline ? 160 : 44, IsMultiline ? 160 : 90, limit.Width).Within(limit.Width);

    private GuiText TextIn(float width) => IsMultiline
        ? Gui.Texts.Get(Shown.ReplaceLineEndings("\n"), Style.Font, MathF.Floor(width - Style.Padding.Horizontal), wraps: true)
        : Gui.Texts.Unbroken(Shown.ReplaceLineEndings(" "), Style.Font);

    private void PaintCaret(GuiMarks marks)
    {
        var (editor, layout) = (Typing.Editor, Layout);
        var (caret, size) = (layout.CaretAt(editor.Caret), new Vector2(1, layout.Lines[0].Height));
        // Moves the shift only as far as the caret needs: in a room 80 wide, a caret at 100 raises
        // a shift of 0 to 21, and a caret at 10 then lowers it to 10.
        var shift = Typing.FollowsCaret ? Vector2.Max(Vector2.Min(Typing.Shift, caret), caret + size - Room.Size) : Typing.Shift;
        // Also limits what Scroll has added unchecked; text that fits goes back to zero. The extra
        // unit leaves room for a caret at the end.
        Typing.Shift = Vector2.Clamp(shift, Vector2.Zero, Vector2.Max(Vector2.Zero, layout.Size + Vector2.UnitX - Room.Size));

        foreach (var line in layout.Lines.Where(line => line.End > editor.Start && line.Start < editor.End && editor.Start < editor.End))
        {
            // A line in which the selection doesn't start or end is marked up to its own edge on
            // that side.
            var left = editor.Start > line.Start ? layout.CaretAt(editor.Start).X : line.X;
            var right = editor.End < line.End ? layout.CaretAt(editor.End).X : line.X + line.Width;
            marks.Box(new(Origin.X + left, Origin.Y + line.Top, right - left, line.Height), GuiSkin.Accent.WithAlpha(0.35f));
        }

        marks.Box(Rect.FromCorners(Origin + caret, Origin + caret + size), GuiSkin.Ink);
    }
}
