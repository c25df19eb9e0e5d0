using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Typography;

/// <summary>Shows a text, in which tags can set weight, size, colour and pictures.</summary>
public sealed class Label : Graphic
{
    private readonly List<(float MaxWidth, Vector2 Size)> measures = [];
    private TextStyle style = TextStyle.Default;
    private ShapedText? shaped;
    private TextLayout? layout;
    private TextRoom layoutRoom;
    private TextPainter? painter;

    /// <summary>The text, tags included. Setting null makes it empty.</summary>
    [AllowNull]
    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value)
                return;
            field = value;
            Reshape();
        }
    } = "";

    /// <summary>The whole style. The properties below change single values of it.</summary>
    public TextStyle Style
    {
        get => style with { Color = Color };
        set
        {
            Color = value.Color;
            ChangeStyle(value);
        }
    }

    public float FontSize
    {
        get => style.Size;
        set => ChangeStyle(style with { Size = value });
    }

    public int Weight
    {
        get => style.Weight;
        set => ChangeStyle(style with { Weight = value });
    }

    public float LineHeight
    {
        get => style.LineHeight;
        set => ChangeStyle(style with { LineHeight = value });
    }

    public float LineSpacing
    {
        get => style.LineSpacing;
        set => ChangeStyle(style with { LineSpacing = value });
    }

    public Color OutlineColor
    {
        get => style.OutlineColor;
        set => ChangeStyle(style with { OutlineColor = value });
    }

    public float OutlineWidth
    {
        get => style.OutlineWidth;
        set => ChangeStyle(style with { OutlineWidth = value });
    }

    public bool TabularNumbers
    {
        get => style.TabularNumbers;
        set => ChangeStyle(style with { TabularNumbers = value });
    }

    public TextAlign Align { get; set => Refit(ref field, value); }

    /// <summary>Whether lines break at the width of the rectangle.</summary>
    public bool Wraps { get; set => Refit(ref field, value); } = true;

    public TextOverflow Overflow { get; set => Refit(ref field, value); }

    /// <summary>The highest number of lines, beyond which text is left out; 0 for no limit.</summary>
    public int MaxLines { get; set => Refit(ref field, value); }

    /// <summary>
    /// Whether a text that is too large for its rectangle gets smaller, down to <see cref="SmallestFactor"/>. It breaks into lines only if
    /// that isn't enough.
    /// </summary>
    public bool ShrinkToFit { get; set => Refit(ref field, value); }

    public float SmallestFactor { get; set => Refit(ref field, value); } = 0.85f;

    /// <summary>Whether tags are read. False shows them as written, for texts that the player types.</summary>
    public bool ReadsTags
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = true;

    /// <summary>The lines as they lie in the present rectangle.</summary>
    public TextLayout Layout => LayoutIn(Placement.Size);

    /// <summary>Returns the position of the caret before a character, relative to the pivot. Its width is 0.</summary>
    public Rect CaretAt(int index)
    {
        var top = Layout.CaretAt(index);
        var height = Layout.Lines[Layout.LineAt(index)].Height;
        var rect = Placement.Rect;
        return new(rect.XMin + top.X, rect.YMax - top.Y - height, 0, height);
    }

    /// <summary>
    /// Returns the index of the character whose caret position is nearest to a point. The point is relative to the pivot.
    /// </summary>
    public int IndexAt(Vector2 local) => Layout.IndexAt(new(local.X - Placement.Rect.XMin, Placement.Rect.YMax - local.Y));

    /// <summary>Returns the size of the text at a width; an empty text has none.</summary>
    public override Vector2 Measure(float maxWidth)
    {
        foreach (var measure in measures)
        {
            if (measure.MaxWidth == maxWidth)
                return measure.Size;
        }

        // Only a few widths are in use at a time. Older ones come from an animated width.
        if (measures.Count == 4)
            measures.RemoveAt(0);
        var size = FindSize(maxWidth);
        measures.Add((maxWidth, size));
        return size;
    }

    internal void FontsChanged() => Reshape();

    /// <summary>Returns the area of the lines, with space for outlines, shadows and tall letters.</summary>
    internal override SKRect? Prepare(Vector2 size)
    {
        var reach = SKRect.Empty;
        var lines = Text.Length == 0 ? [] : LayoutIn(size).Lines;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            var box = SKRect.Inflate(SKRect.Create(line.X, line.Top, line.Width, line.Height), line.Height / 2, line.Height / 2);
            reach = i == 0 ? box : SKRect.Union(reach, box);
        }

        return reach;
    }

    protected internal override void Draw(in DrawContext context)
    {
        if (Text.Length == 0)
            return;
        var lines = LayoutIn(context.Size);
        painter ??= new(lines);
        var isClipped = Overflow == TextOverflow.Clip;
        if (isClipped)
        {
            context.Canvas.Save();
            context.Canvas.ClipRect(new(0, 0, context.Size.X, context.Size.Y), antialias: true);
        }

        painter.Draw(context, Color, style);
        if (isClipped)
            context.Canvas.Restore();
    }

    protected internal override void OnDetached() => DropLayout();

    private TextLayout LayoutIn(Vector2 size)
    {
        var room = RoomOf(size);
        if (layout is not null && room == layoutRoom)
            return layout;
        DropLayout();
        layoutRoom = room;
        return layout = new(Shape(), style, room, ShapeDots);
    }

    private TextRoom RoomOf(Vector2 size) => new(size, Align, Wraps, Overflow, MaxLines, ShrinkToFit ? SmallestFactor : 1);

    private Vector2 FindSize(float maxWidth) => Text.Length == 0
        ? Vector2.Zero
        : new TextLayout(Shape(), style, RoomOf(new(maxWidth, float.PositiveInfinity)), ShapeDots).Size;

    private ShapedText Shape() =>
        shaped ??= World.Fonts.Shaper.Shape(ReadsTags ? TagReader.Read(Text) : TagReader.AsWritten(Text), style);

    private ShapedText ShapeDots() => World.Fonts.Shaper.Shape(TagReader.AsWritten("…"), style);

    private void ChangeStyle(TextStyle value)
    {
        if (style == value)
            return;
        style = value;
        Reshape();
    }

    private void Refit<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        DropLayout();
        UpdateMeasures();
    }

    private void Reshape()
    {
        shaped = null;
        DropLayout();
        UpdateMeasures();
    }

    private void DropLayout()
    {
        layout = null;
        painter?.Dispose();
        painter = null;
    }

    /// <summary>Requests a new layout only if a size that was asked for before has changed.</summary>
    private void UpdateMeasures()
    {
        if (Object is null)
            return;
        Object.Changed();
        if (measures.TrueForAll(measure => Vector2.Distance(FindSize(measure.MaxWidth), measure.Size) < LineFitter.Tolerance))
            return;
        measures.Clear();
        Object.LayoutChanged();
    }
}
