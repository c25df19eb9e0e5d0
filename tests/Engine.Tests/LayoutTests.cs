/*
 * Tests the layout groups by building small trees, letting the world arrange them in a step and
 * comparing the resulting rectangles. The trees are described by Maker functions, which Box, Text,
 * Of and With create and combine; nothing is built before a Maker is called, so the descriptions
 * can exist before there is a world. Rectangles then turns the result into text. Further tests
 * cover changes after the first layout, tweens on arranged children, the fit of the canvas to the
 * window, and content that never settles.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests;

public class LayoutTests
{
    /// <summary>A text of letters that are 10 wide and 20 high; breaks anywhere.</summary>
    private sealed class Letters : Component, IMeasured
    {
        public int Count { get; set; }

        /// <summary>
        /// Counts the calls of Measure, so a test can tell which texts a change has reached.
        /// </summary>
        public int Measures { get; private set; }

        /// <summary>
        /// Fits as many letters into a line as the width allows, at least one, and rounds the
        /// number of lines up. 60 letters in a width of 290 give 29 in a line and (60 + 28) / 29 =
        /// 3 lines, so 290 by 60. The smaller value is taken before the cast, so an unlimited width
        /// doesn't overflow the integer.
        /// </summary>
        public Vector2 Measure(float maxWidth)
        {
            Measures++;
            var inLine = Math.Max((int)MathF.Min(maxWidth / 10, Count), 1);
            return new(inLine * 10, 20 * ((Count + inLine - 1) / inLine));
        }
    }

    /// <summary>
    /// Builds an object with its children below the given parent. A null parent is for the top of a
    /// tree.
    /// </summary>
    private delegate SceneObject Maker(SceneObject? parent);

    private static Maker Box(float width, float height) => parent =>
    {
        var box = new SceneObject("box", parent);
        box.Placement.SizeDelta = new(width, height);
        return box;
    };

    private static Maker Text(int letters) => parent =>
    {
        var text = new SceneObject("text", parent);
        text.Add<Letters>().Count = letters;
        return text;
    };

    /// <summary>
    /// Sets the layout's options before the children are added, then calls their makers with the
    /// new group as parent. The order of the children is their order in the layout.
    /// </summary>
    private static Maker Of<T>(Action<T>? set, params Maker[] children)
        where T : LayoutGroup, new() => parent =>
    {
        var group = new SceneObject(typeof(T).Name, parent);
        var layout = group.Add<T>();
        set?.Invoke(layout);
        foreach (var child in children)
            child(group);
        return group;
    };

    /// <summary>
    /// Adds the layout wishes to the object that another maker has built, so it works for boxes,
    /// texts and whole groups.
    /// </summary>
    private static Maker With(Maker maker, Action<LayoutItem> set) => parent =>
    {
        var o = maker(parent);
        set(o.Add<LayoutItem>());
        return o;
    };

    /// <summary>Left, top, width and height of every child below, seen from its parent's upper left corner.</summary>
    private static string Rectangles(SceneObject o) => string.Join(" | ", Below(o).Select(Rectangle));

    /// <summary>
    /// Lists each child directly before its own descendants, so nested rectangles follow that of
    /// their parent.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject o) => o.Children.SelectMany(c => Below(c).Prepend(c));

    /// <summary>
    /// Placements count upwards from a pivot, the text counts down from the parent's upper left
    /// corner. A child of 290 by 60 at (55, 0) in a parent of 400 by 100 has its left edge at 55 -
    /// 145 + 200 = 110 and its top at 50 - 0 - 30 = 20.
    /// </summary>
    private static string Rectangle(SceneObject o)
    {
        var inner = o.Placement.Rect;
        var outer = o.Parent!.Placement.Rect;
        var at = o.Placement.LocalPosition;
        return $"{at.X + inner.XMin - outer.XMin:0.#} {outer.YMax - at.Y - inner.YMax:0.#} {inner.Width:0.#} {inner.Height:0.#}";
    }

    /// <summary>
    /// Each tree gets 400 by 100. For the shares 1 to 3, the fixed 80 and two gaps of 10 leave 300,
    /// so 75 and 225. With limits, an equal share of 133 is raised to 200 and cut to 50, and the
    /// third child gets the remaining 150. In the first grid three cells and two gaps fill 400
    /// exactly, so the fourth is centred alone at (400 - 120) / 2 = 140. Maker is private, so the
    /// public signature passes it as object.
    /// </summary>
    public static TheoryData<string, object, string> Layouts()
    {
        var noFlex = new Action<RowLayout>(r => r.Gap = 10);
        return new()
        {
            { "text wraps beside a fixed picture", Of(noFlex, Box(100, 100), Text(60)), "0 0 100 100 | 110 20 290 60" },
            { "short text keeps its width, long ones share", Of(noFlex, Text(3), Text(40), Text(60)),
                "0 40 30 20 | 40 20 175 60 | 225 10 175 80" },
            {
                "flexible ones share what is left 1 to 3",
                Of(noFlex, Box(80, 20), With(Box(5, 20), i => i.FlexWidth = 1), With(Box(300, 20), i => i.FlexWidth = 3)),
                "0 40 80 20 | 90 40 75 20 | 175 40 225 20"
            },
            {
                "a share stops at its limits and the rest goes to the others",
                Of<RowLayout>(
                    null,
                    With(Box(5, 20), i => (i.FlexWidth, i.MinWidth) = (1, 200)),
                    With(Box(5, 20), i => (i.FlexWidth, i.MaxWidth) = (1, 50)),
                    With(Box(5, 20), i => i.FlexWidth = 1)),
                "0 40 200 20 | 200 40 50 20 | 250 40 150 20"
            },
            {
                "a row stretched both ways, less its padding",
                Of<RowLayout>(
                    r => (r.AlignX, r.AlignY, r.Padding) = (Alignment.Stretch, Alignment.Stretch, new(10, 5, 20, 15)),
                    Box(5, 5),
                    With(Box(5, 5), i => (i.PreferredWidth, i.PreferredHeight) = (70, 40))),
                "10 5 300 80 | 310 25 70 40"
            },
            {
                "a row at the lower right",
                Of<RowLayout>(r => (r.AlignX, r.AlignY) = (Alignment.End, Alignment.End), Box(50, 30), Box(20, 10)),
                "330 70 50 30 | 380 90 20 10"
            },
            {
                "a column gives its width and takes the height that follows",
                Of<ColumnLayout>(c => c.Gap = 10, Text(50), With(Box(60, 30), i => i.PreferredWidth = 60)),
                "0 0 400 40 | 170 50 60 30"
            },
            {
                "nested content carries its height up through two layouts",
                Of<ColumnLayout>(null, Of<RowLayout>(r => r.Padding = new(5), Box(100, 30), Of<ColumnLayout>(null, Text(58))), Box(9, 10)),
                "0 0 400 50 | 5 10 100 30 | 105 5 290 40 | 0 0 290 40 | 0 50 400 10"
            },
            {
                "a column's flexible child takes the height that is left",
                Of<ColumnLayout>(null, Box(9, 30), With(Box(9, 500), i => i.FlexHeight = 1), Box(9, 20)),
                "0 0 400 30 | 0 30 400 50 | 0 80 400 20"
            },
            {
                "a grid breaks its lines where they are full, each one centred",
                Of<GridLayout>(g => (g.CellSize, g.Gap, g.LineGap, g.AlignX) = (new(120, 30), 20, 5, Alignment.Center), Box(1, 1),
                    Box(1, 1), Box(1, 1), Box(1, 1)),
                "0 0 120 30 | 140 0 120 30 | 280 0 120 30 | 140 35 120 30"
            },
            {
                "a grid of three columns shares width and finds its heights",
                Of<GridLayout>(g => (g.CellSize, g.Columns, g.Gap) = (default, 3, 5), Text(1), Text(30), Text(1), Text(1)),
                "0 0 130 60 | 135 0 130 60 | 270 0 130 60 | 0 65 130 20"
            },
        };
    }

    [Theory]
    [MemberData(nameof(Layouts))]
    public void Layouts_place_their_children(string what, object layout, string expected)
    {
        using var world = new World();
        var group = ((Maker)layout)(null);
        group.Placement.SizeDelta = new(400, 100);
        world.Step();
        // The name of the case is part of both sides, so that a failure shows which one it was.
        Assert.Equal((what, expected), (what, Rectangles(group)));
    }

    [Fact]
    public void An_object_fits_its_content_even_if_that_changes_deep_inside()
    {
        using var world = new World();
        var bubble = Of<ColumnLayout>(c => c.Padding = new(10), Of<RowLayout>(null, Text(5), Box(30, 30)))(null);
        (bubble.Add<FitContent>().Width, bubble.Add<LayoutItem>().MaxWidth) = (true, 200);
        // The edge is no part of the content: the layout ignores it, and it reaches 5 beyond the
        // bubble on each side, whatever size that gets.
        var edge = new SceneObject("edge", bubble);
        edge.Add<LayoutItem>().Ignore = true;
        edge.Placement.Fill(-5);
        world.Step();
        // The text of 50 and the box of 30 with 10 of padding on each side make 100; the higher
        // box gives 30 + 20 = 50.
        Assert.Equal(new Vector2(100, 50), bubble.Placement.Size);

        var text = bubble.GetInChildren<Letters>()!;
        text.Count = 45;
        // Count is a plain property that tells nobody, so the layout has to be told of the new
        // content.
        text.Object.LayoutChanged();
        world.Step();
        // 45 letters would need 500 in width, but the limit is 200. Less padding and box, 150 are
        // left for the text: three lines of 15 letters, 60 high, and 20 of padding.
        Assert.Equal(new Vector2(200, 80), bubble.Placement.Size);
        Assert.Equal(new Vector2(210, 90), edge.Placement.Size);

        text.Object.SetActive(false);
        // Arranges at once, without a step. Only the box of 30 and the padding are left.
        world.Layout.RebuildNow(bubble);
        Assert.Equal(new Vector2(50, 50), bubble.Placement.Size);
    }

    [Fact]
    public void A_layout_follows_the_size_of_its_stretched_parents()
    {
        using var world = new World();
        var window = new SceneObject("window");
        window.Placement.Fill(100);
        var column = Of<ColumnLayout>(null, Text(100))(window);
        column.Placement.Fill();
        world.Step();
        // The canvas of 1080 by 1920 less 100 on each side leaves 880 by 1720. 88 letters fit in a
        // line there, so 100 letters need two lines; at 480 they need three.
        Assert.Equal("0 0 880 1720 | 0 0 880 40", Rectangles(window));
        window.Placement.Fill(300);
        world.Step();
        Assert.Equal("0 0 480 1320 | 0 0 480 60", Rectangles(window));
    }

    [Fact]
    public void A_change_measures_only_what_depends_on_it()
    {
        using var world = new World();
        var list = Of<ColumnLayout>(null, Of<RowLayout>(null, Text(5), Text(6)), Of<RowLayout>(null, Text(7), Text(8)))(null);
        var other = Of<ColumnLayout>(null, Text(9))(null);
        list.Placement.SizeDelta = new(400, 400);
        world.Step();
        var texts = list.GetAllInChildren<Letters>().Concat(other.GetAllInChildren<Letters>()).ToArray();
        var before = texts.Select(t => t.Measures).ToArray();
        texts[0].Count = 6;
        texts[0].Object.LayoutChanged();
        world.Step();
        // The first text's neighbour is measured again as well, since both share the width of one
        // row. The other row and the separate column keep their results.
        Assert.Equal([true, true, false, false, false], texts.Select((t, i) => t.Measures > before[i]));
        Assert.Equal(60, texts[0].Placement.Width);
    }

    /// <summary>
    /// Tweens act as an offset from the place in the layout. "From below" is halfway after a
    /// quarter second, so 70 + 50 = 120; with its delay of 0.3 it is still the full 100 away.
    /// "Away" goes from -75 to -275, 200 in all, hence 170 and 270. The endless one is at its top,
    /// 100 higher, at both moments. A position that code sets without a tween is replaced by the
    /// layout.
    /// </summary>
    public static TheoryData<string, Action<Placement>, float, float> Motions() => new()
    {
        // The numbers say how far below the top the second of two boxes is, after a quarter and after three quarters of a second.
        // Its place in the column is at 50, and from the first of these moments on at 70, because the upper box has grown by 20.
        { "at rest", _ => { }, 70, 70 },
        { "put aside by code", p => p.AnchoredPosition += new Vector2(0, 30), 70, 70 },
        { "from below", p => p.MoveTo(new(0, -100), 0.5f, Ease.Linear).Relative().FromThere(), 120, 70 },
        { "from below, later", p => p.MoveTo(new(0, -100), 0.2f).Relative().FromThere().After(0.3), 170, 70 },
        { "away", p => p.MoveY(-275, 0.5f, Ease.Linear), 170, 270 },
        { "on the screen", p => p.MoveWorldY(p.Position.Y - 2, 0.5f, Ease.Linear), 170, 270 },
        { "up and down for ever", p => p.MoveY(100, 0.25f).Relative().ThereAndBack(Tween.Endless), -30, -30 },
    };

    [Theory]
    [MemberData(nameof(Motions))]
    public void A_moving_child_follows_when_its_place_in_the_layout_changes(string what, Action<Placement> move, float early, float late)
    {
        using var world = new World();
        var column = Of<ColumnLayout>(null, Box(1, 50), Box(1, 50))(null);
        // Arranges the column without letting time pass, so the motion starts from the child's
        // place in the layout.
        world.Step(0);
        var (first, second) = (column.Children[0].Placement, column.Children[1].Placement);
        move(second);
        world.Step(0.125);
        // The upper box grows in the middle of the motion, which moves the place that the tween is
        // relative to.
        first.SizeDelta = first.SizeDelta with { Y = 70 };
        world.Step(0.125);
        var seen = Top();
        world.Run(0.5, 0.125);
        Assert.Equal((what, early, late), (what, seen, Top()));

        // Measures from the column's upper edge down to the upper edge of the second box.
        float Top() => MathF.Round(column.Placement.Rect.YMax - second.LocalPosition.Y - second.Rect.YMax, 1);
    }

    [Fact]
    public void A_new_child_that_slides_in_ends_in_its_place()
    {
        using var world = new World();
        var column = Of<ColumnLayout>(null, Box(1, 50), Box(1, 50))(null);
        var second = column.Children[1].Placement;
        // The tween is ordered before the column was ever arranged, so the place it leads to isn't
        // known yet.
        second.MoveTo(new(0, -100), 0.5f, Ease.Linear).Relative().FromThere();
        world.Step(0);
        // The place is at -75, the middle of the second box of 50, and the tween starts 100 below
        // it.
        Assert.Equal(-175, second.AnchoredPosition.Y, 0.1f);
        world.Run(0.6);
        Assert.Equal(new Vector2(50, -75), second.AnchoredPosition);

        column.Children[1].SetActive(false);
        second.AnchoredPosition = Vector2.Zero;
        // A position set while the child was switched off doesn't count as a wish to be elsewhere:
        // the layout puts it back into its place.
        column.Children[1].SetActive(true);
        world.Step();
        Assert.Equal(new Vector2(50, -75), second.AnchoredPosition);
    }

    [Fact]
    public void A_child_has_its_own_size_again_after_it_was_stretched()
    {
        using var world = new World();
        var row = Of<RowLayout>(null, Box(100, 30))(null);
        row.Placement.SizeDelta = new(400, 100);
        var layout = row.Get<RowLayout>()!;
        layout.AlignX = layout.AlignY = Alignment.Stretch;
        world.Step();
        Assert.Equal("0 0 400 100", Rectangles(row));
        // Set while the child is stretched to 400 by 100. The width equals the stretched one and
        // so doesn't count as a change, while the height of 60 does. Afterwards the child has its
        // old width of 100 and the new height.
        row.Children[0].Placement.SizeDelta = new(400, 60);
        layout.AlignX = layout.AlignY = Alignment.Start;
        world.Step();
        Assert.Equal("0 0 100 60", Rectangles(row));
    }

    /// <summary>
    /// The scene is designed for 1080 by 1920. Without a match it fits in as a whole: a window of
    /// 1920 by 1080 has the scale 1080 / 1920 = 0.5625, so the canvas is 3413.3 wide and the scene
    /// stays at 1080. A match of 0 goes by the width, 1 by the height, and 0.5 takes the geometric
    /// mean of both scales, about 1.23 for 1536 by 2048.
    /// </summary>
    [Theory]
    [InlineData(540, 960, null, 1080, 1920, 1080)]
    [InlineData(1080, 2400, null, 1080, 2400, 1080)]
    [InlineData(1920, 1080, null, 3413.3f, 1920, 1080)]
    [InlineData(1536, 2048, 0f, 1080, 1440, 1080)]
    [InlineData(1536, 2048, 1f, 1440, 1920, 1440)]
    [InlineData(1536, 2048, 0.5f, 1247.1f, 1662.8f, 1247.1f)]
    public void The_canvas_fits_the_window(float pixelWidth, float pixelHeight, float? match, float width, float height, float scene)
    {
        using var world = new World(new() { PixelSize = new(pixelWidth, pixelHeight) });
        world.CanvasFit.Match = match;
        Assert.Equal((width, height), (MathF.Round(world.CanvasSize.X, 1), MathF.Round(world.CanvasSize.Y, 1)));
        Assert.Equal(scene, world.Root.Placement.Width, 1);
        Assert.Equal(match is null ? 1920 : height, world.Root.Placement.Height, 1);
        // The mask is on just when the canvas is larger than the scene, so nothing shows in the
        // borders beside or above it.
        Assert.Equal(scene < width || height > 1920, world.Root.Get<Mask>() is { Enabled: true });
        // The middle of the canvas is its origin, while pixels count from a corner.
        Assert.Equal(new(pixelWidth / 2, pixelHeight / 2), world.CanvasToPixel(Vector2.Zero));
    }

    [Fact]
    public void Nothing_can_be_hit_in_the_empty_sides_of_a_wide_window()
    {
        using var world = new World();
        var wide = new SceneObject("wide");
        wide.Placement.SizeDelta = new(3000, 100);
        wide.Add<TapTarget>();
        Assert.Equal([wide], world.Input.ObjectsAt(new(530, 0)));
        world.PixelSize = new(1920, 1080);
        // The scene reaches 540 to each side of the middle. The box is wider and the canvas too,
        // but beyond 540 it can't be hit.
        Assert.Equal([wide], world.Input.ObjectsAt(new(530, 0)));
        Assert.Empty(world.Input.ObjectsAt(new(550, 0)));
    }

    /// <summary>
    /// Grows by one unit each time it is arranged, so its layout never comes to rest.
    /// </summary>
    private sealed class Restless : Component, IArranged
    {
        public int Calls { get; private set; }

        public void OnArrange()
        {
            Calls++;
            Placement.SizeDelta += Vector2.One;
        }
    }

    [Fact]
    public void Content_that_always_changes_its_size_does_not_block_the_frame()
    {
        using var world = new World();
        var restless = new SceneObject("restless").Add<Restless>();
        world.Step();
        // It has to be arranged at least once, but the step must give up after a limited number of
        // rounds instead of going on until the size is stable.
        Assert.InRange(restless.Calls, 1, 20);
    }
}
