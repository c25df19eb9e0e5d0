using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>A text, a picture or both, on the background that the style defines.</summary>
internal class GuiLabel(Gui gui, GuiContent content, GuiStyle given, GuiLimit limit) : GuiNode(gui)
{
    /// <summary>A text may shrink to this width to leave room for its neighbours.</summary>
    private const float Narrowest = 110;

    private const float PictureInset = 3;
    private const float PictureBesideText = 18;

    // A copy, because the caller may change the style for its next control before this one is laid out.
    private readonly GuiStyle style = given with { };

    public GuiContent Content { get; } = content;

    public override Insets Margin => style.Margin;

    public override string? ToolTip => Content.ToolTip;

    private string Text => Content.Text ?? "";

    private bool IsPictureOnly => Content.Image is not null && Text.Length == 0;

    private bool HasBody => style.Normal.Body.A > 0;

    private float Indent => Content.Image is null ? 0 : PictureBesideText;

    private GuiText Unbroken => Gui.Texts.Unbroken(Text, style.Font);

    public override float HeightAt(float width)
    {
        if (style.FixedHeight > 0)
            return style.FixedHeight;
        if (IsPictureOnly)
            return limit.MaxHeight > 0 ? limit.MaxHeight : Content.Image!.Height + 2 * PictureInset;
        return Math.Min(limit.Height, Math.Max(1, TextIn(width).Height + style.Padding.Vertical));
    }

    public override void Paint(GuiMarks marks)
    {
        var look = (IsPressed ? style.Active : null) ?? (IsHovered ? style.Hover : null) ?? style.Normal;
        var body = Inside(Rect, new(-style.Overflow.Left, -style.Overflow.Top, -style.Overflow.Right, -style.Overflow.Bottom));
        marks.Box(body, Dyed(look.Body), body.Height > 2 * GuiSkin.Corner ? GuiSkin.Corner : 0);
        if (look.Background is { } background)
            marks.Picture(background, body, Dyed(Color.White));
        if (IsHovered && Shape == PointerShape.Hand)
            marks.Box(HasBody ? body : body.Grow(3, 0), GuiSkin.Shine, GuiSkin.Corner);

        if (IsPictureOnly)
            PaintPicture(marks, Inside(Rect, new(PictureInset)));
        else if (Text.Length > 0)
            PaintText(marks, look.Text * Tint);
    }

    protected override GuiWidths Measure()
    {
        if (IsPictureOnly)
            return new(limit.MaxWidth > 0 ? limit.MaxWidth : Content.Image!.Width + 2 * PictureInset);
        var around = style.Padding.Horizontal + Indent;
        var whole = Unbroken.Width + around;

        // Even if the limit is smaller, the longest word gets its width, up to the narrowest text, so that it isn't split.
        var most = style.WordWrap ? Math.Max(limit.Width, Math.Min(Unbroken.LongestWord + around, Narrowest)) : limit.Width;
        return new GuiWidths(HasBody ? whole : Math.Min(whole, Narrowest), whole, limit.Expands ? most : whole).Within(most);
    }

    /// <summary>
    /// The padding at the given width. If the text of a control with a body doesn't fit, the padding shrinks before the text is cut.
    /// </summary>
    private Insets PaddingAt(float width)
    {
        var isTight = HasBody && Unbroken.Width + Indent + style.Padding.Horizontal > width + 0.01f;
        return isTight ? style.Padding with { Left = 2, Right = 2 } : style.Padding;
    }

    private GuiText TextIn(float width)
    {
        var room = width - PaddingAt(width).Horizontal - Indent;
        return Unbroken.Width <= room + 0.01f && Unbroken.Layout.Lines.Count == 1
            ? Unbroken
            : Gui.Texts.Get(Text, style.Font, MathF.Floor(room), style.WordWrap, style.Clips, (TextAlign)((int)style.Alignment % 3));
    }

    private void PaintPicture(GuiMarks marks, Rect room)
    {
        var size = new Vector2(Content.Image!.Width, Content.Image.Height);
        if (size is { X: > 0, Y: > 0 })
            marks.Picture(Content.Image, Around(room.Center, size * Math.Min(room.Width / size.X, room.Height / size.Y)), Tint);
    }

    private void PaintText(GuiMarks marks, Color color)
    {
        var room = Inside(Rect, PaddingAt(Rect.Width));
        if (Content.Image is not null)
            PaintPicture(marks, room with { Width = PictureBesideText - PictureInset });
        room = Inside(room, new(Indent, 0, 0, 0));

        // An unbroken text is aligned here. The lines of any other text have been aligned by its layout.
        var text = TextIn(Rect.Width);
        var free = Vector2.Max(Vector2.Zero, new(text == Unbroken ? room.Width - text.Width : 0, room.Height - text.Height));
        var side = new Vector2((int)style.Alignment % 3, (int)style.Alignment / 3) / 2;
        marks.Text(text, room.Min + Vector2.Clamp(free * side + style.ContentOffset, Vector2.Zero, free), color);
    }
}

internal sealed class GuiButton(Gui gui, GuiContent content, GuiStyle style, GuiLimit limit) : GuiLabel(gui, content, style, limit)
{
    public override PointerShape Shape => PointerShape.Hand;

    public override bool TakesPress(Vector2 point) => true;

    public override object? Click() => true;
}
