using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Widgets;

/// <summary>The visible part of a text field: the text with its caret and selection, moved so that the caret stays visible.</summary>
internal sealed class TextFieldPage
{
    private const double BlinkTime = 0.53;

    /// <summary>The visible part. Its mask hides the rest of the text.</summary>
    private readonly SceneObject window;

    /// <summary>The object with the text and its marks. It is moved so that the caret stays visible.</summary>
    private readonly SceneObject paper;

    private readonly TextMarks marks;
    private readonly Label text;
    private readonly Label hint;
    private double secondsSinceBlink;

    public TextFieldPage(SceneObject field)
    {
        window = new(field.World, "Window", field, true);
        window.Add<Mask>();
        paper = new(field.World, "Paper", window, true);
        marks = Add<TextMarks>("Marks");
        text = Add<Label>("Text");
        text.ReadsTags = false;
        marks.Text = text;
        hint = Add<Label>("Placeholder");
    }

    public void Dress(TextField field)
    {
        var window = this.window.Placement;
        window.Fill();
        window.OffsetMin = new(field.Padding.Left, field.Padding.Bottom);
        window.OffsetMax = new(-field.Padding.Right, -field.Padding.Top);
        paper.Placement.Fill();
        paper.Placement.Pivot = new(0, 1);

        text.Style = field.Style;
        hint.Style = field.Style with { Color = Color.Parse("#7C6A8E"), Weight = 600 };
        hint.Text = field.Placeholder;
        foreach (var label in new[] { text, hint })
            (label.Wraps, label.Align) = (field.IsMultiline, field.IsMultiline ? TextAlign.TopLeft : TextAlign.Left);
    }

    public void Show(TextEditor editor, bool isFocused)
    {
        text.Text = editor.Text;
        hint.IsVisible = editor.Text.Length == 0;
        (marks.Start, marks.End, marks.Caret) = (editor.Start, editor.End, editor.Caret);
        marks.IsShown = isFocused;
        marks.HasCaret = true;
        secondsSinceBlink = 0;
        marks.Object.Changed();
        KeepInSight(isFocused ? editor.Caret : 0);
    }

    public void Blink(double seconds)
    {
        secondsSinceBlink += seconds;
        if (secondsSinceBlink < BlinkTime)
            return;
        secondsSinceBlink = 0;
        marks.HasCaret = !marks.HasCaret;
        marks.Object.Changed();
    }

    public TextLine LineAt(int index) => text.Layout.Lines[text.Layout.LineAt(index)];

    public int IndexAt(Vector2 canvasPoint) => text.IndexAt(text.Placement.FromCanvas(canvasPoint));

    public float ColumnOf(int index) => text.CaretAt(index).X;

    /// <summary>
    /// Returns the position in the next or previous line that is nearest to a column. Beyond the first or last line, it is the start or end
    /// of the text.
    /// </summary>
    public int IndexInNextLine(int index, int direction, float column)
    {
        var line = text.Layout.LineAt(index) + direction;
        if (line < 0)
            return 0;
        if (line >= text.Layout.Lines.Count)
            return text.Text.Length;
        var next = text.Layout.Lines[line];
        return text.IndexAt(new(column, text.Placement.Rect.YMax - next.Top - next.Height / 2));
    }

    public Rect CaretBounds(int index)
    {
        var caret = text.CaretAt(index);
        return Rect.FromCorners(text.Placement.ToCanvas(caret.Min), text.Placement.ToCanvas(caret.Max));
    }

    private T Add<T>(string name)
        where T : Graphic, new()
    {
        var part = new SceneObject(paper.World, name, paper, true);
        part.Placement.Fill();
        var graphic = part.Add<T>();
        graphic.CatchesPointer = false;
        return graphic;
    }

    private void KeepInSight(int index)
    {
        const float CaretWidth = 4;
        var room = window.Placement.Size;
        if (room.X <= 0 || room.Y <= 0)
            return;

        // The position of the caret, measured from the upper left corner of the text, and how much larger than the window the text is.
        var rect = text.Placement.Rect;
        var caret = text.CaretAt(index);
        var (left, top) = (caret.X - rect.XMin, rect.YMax - caret.YMax);
        var excess = Vector2.Max(text.Layout.Size + new Vector2(CaretWidth, 0) - room, Vector2.Zero);
        excess = text.Wraps ? excess with { X = 0 } : excess with { Y = 0 };
        var scrolled = paper.Placement.AnchoredPosition * new Vector2(-1, 1);
        scrolled = Vector2.Max(Vector2.Min(scrolled, new(left, top)), new(left + CaretWidth - room.X, top + caret.Height - room.Y));
        scrolled = Vector2.Clamp(scrolled, Vector2.Zero, excess);

        // The paper must be as large as the text. Otherwise, the parts that hang over would be treated as invisible.
        paper.Placement.SizeDelta = excess;
        paper.Placement.AnchoredPosition = scrolled * new Vector2(-1, 1);
    }
}
