using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>The root of a tree of controls: a window if it has a title, otherwise an area. Later layers lie above earlier ones.</summary>
internal sealed class GuiLayer(Gui gui, Rect room, float scale) : GuiGroup(gui)
{
    private const float TitleHeight = 28;
    private const float Corner = 7;
    private const float SmallestWindowHeight = 140;

    private static readonly GuiFont TitleFont = new(13, GuiFontStyle.Bold, false);

    public Rect Room { get; set; } = room;

    public float Scale { get; } = Math.Max(0.1f, scale);

    public bool HasGround { get; init; }

    public string? Title { get; init; }

    public GuiLimit Limit { get; init; }

    public Rect Handle { get; set; }

    // A scrolling column keeps space for its bar at the right, so the padding on that side is small.
    private Insets Padding => HasGround ? new(GuiScroll.Lane, Title is null ? 4 : TitleHeight + 4, 2, 4) : default;

    public void Arrange()
    {
        var room = Room;
        if (Title is not null)
        {
            // Near the bottom of the screen a window gets lower, so that it doesn't leave the screen.
            var height = Math.Min(Limit.Height, Math.Max(SmallestWindowHeight, Gui.ScreenSize.Y / Scale - room.Y));
            room = room with { Width = Math.Min(Limit.Width, Limit.Expands ? Gui.ScreenSize.X / Scale : room.Width), Height = height };
        }

        // The given place of a window includes its padding. That of an area doesn't, so its ground extends beyond the place.
        var inside = Title is null ? room : Inside(room, Padding);
        inside = inside with { Height = Stack(inside) };
        if (Title is null && Children.Count > 0)
            inside = inside with { Width = Children.Max(child => child.Rect.Width) };
        Place(Inside(inside, new(-Padding.Left, -Padding.Top, -Padding.Right, -Padding.Bottom)));
    }

    public override float HeightAt(float width) => Rect.Height;

    public override void Paint(GuiMarks marks)
    {
        (marks.Scale, marks.Clip) = (Scale, new(0, 0, Gui.ScreenSize.X / Scale, Gui.ScreenSize.Y / Scale));
        if (HasGround)
            PaintGround(marks);
        base.Paint(marks);
    }

    public override GuiNode? At(Vector2 point) => HasGround ? base.At(point) : ChildAt(point) is { } node and not GuiRow ? node : null;

    public override bool TakesPress(Vector2 point) => Handle.Contains(point - Rect.Min);

    public override object? Drag(Vector2 point, Vector2 grab) => Vector2.Round(point - grab);

    protected override GuiWidths Measure() => new(Room.Width);

    private void PaintGround(GuiMarks marks)
    {
        marks.Box(Rect.Grow(3, 3) with { Y = Rect.Y - 1 }, new(0, 0, 0, 0.2f), Corner + 3);
        marks.Box(Rect, GuiSkin.Ground, Corner);
        if (Title is not null)
        {
            var (screen, bar) = (marks.Clip, Rect with { Height = TitleHeight });
            var text = Gui.Texts.Get(Title, TitleFont, bar.Width - 2 * Padding.Left, clips: true);
            marks.Clip = screen.Common(bar);
            marks.Box(Rect, GuiSkin.TitleBar, Corner);
            marks.Text(text, new(bar.X + Padding.Left, bar.Center.Y - text.Height / 2), GuiSkin.Ink);
            marks.Clip = screen;
        }

        marks.Frame(Rect, GuiSkin.Edge, Corner);
    }
}
