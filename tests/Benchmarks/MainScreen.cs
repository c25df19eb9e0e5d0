/*
 * Builds a fixed imitation of a busy screen from panels, images, labels and one figure. The
 * constructor places everything once, backgrounds before the things on them, through `Box`, `Show`
 * and `Write`, which all rely on `At`. Positions are counted from the top left corner, with y
 * growing downwards, on an area of 1080 × 1920. Bars and counters are also collected in two lists,
 * and `Move` changes just those from frame to frame.
 */
using System.Numerics;
using Tovlin.Engine;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Benchmarks;

/// <summary>As much as the game's main screen shows, in the same places: a home, a person in parts, bars, tiles, texts.</summary>
sealed class MainScreen
{
    /// <summary>
    /// The order matters: `AddTiles` takes the first nine and `AddBottomSheet` the last six.
    /// </summary>
    private static readonly string[] Icons =
        ["gift", "trophy", "calendar", "star", "ticket", "bank", "slots", "gym", "shovel", "food", "clothes", "home", "education",
            "transport", "relations"];

    /// <summary>
    /// A world must already be current when this object is created.
    /// </summary>
    private readonly World world = World.Current;
    private readonly List<Panel> fills = [];
    private readonly List<Label> numbers = [];

    public MainScreen()
    {
        Show("homes/rented-room", 0, 130, 1080, 1400);
        Show("cars/bicycle", 640, 1200, 410, 230).KeepAspect = true;
        var hero = At<Figure>(360, 682, 361, 774);
        hero.Data = world.Figures.Find("hero");
        hero.SetSkin("casual");
        AddTopBar();
        AddTiles();
        AddBottomSheet();
    }

    /// <summary>What moves on a busy screen besides the person, who breathes by himself: bars and counters.</summary>
    public void Move(int frame)
    {
        // Widths run from 120 to 218 and jump back after 50 frames, each bar 20 ahead of the one
        // before. For bar 1 in frame 45, (90 + 20) % 100 = 10 gives 130. Even the widest bar stays
        // inside the shortest track, which is 236 wide.
        for (var i = 0; i < fills.Count; i++)
            fills[i].Placement.SizeDelta = new(120 + (frame * 2 + i * 20) % 100, fills[i].Placement.Height);
        // Adds 7 a frame, so the counters get a different text each time and can't be drawn from
        // an unchanged one.
        foreach (var number in numbers)
            number.Text = (12480 + frame * 7).ToString("N0");
    }

    private void AddTopBar()
    {
        Box("night-top", 0, 0, 1080, 232);
        // The icon sticks out 30 to the left of its counter, and the sum is centred in what
        // remains to the right of x + 50.
        foreach (var (x, width, icon) in new[] { (56, 268, "money"), (392, 212, "ticket"), (670, 268, "calendar") })
        {
            Box("counter", x, 30, width, 64);
            Show("icons/" + icon, x - 30, 20, 84, 84);
            numbers.Add(Write("12 480", "sum", x + 50, 30, width - 50, 64));
        }

        foreach (var (x, icon, fill) in new[] { (56, "health", "fill-red"), (416, "joy", "fill-yellow") })
        {
            Box("counter", x, 130, 236, 56);
            // Inset by 5, so that the track shows as a border around the bar. The width of 185
            // lasts only until the first `Move`.
            fills.Add(Box(fill, x + 5, 135, 185, 46));
            Show("icons/" + icon, x - 28, 118, 80, 80);
            Write("82", "on-bar", x, 130, 236, 56);
        }

        Box("button-green", 756, 128, 296, 62);
        Write("+$1.2k / mo", "button-small", 756, 128, 296, 56);
        Show("icons/settings", 970, 22, 80, 80);
        Box("card", 166, 256, 748, 104);
        Show("icons/star", 184, 266, 84, 84);
        Write("Buy a bicycle helmet", "card-title", 286, 262, 480, 50);
        Box("track-pale", 286, 312, 474, 28);
        fills.Add(Box("fill-blue", 291, 317, 280, 19));
    }

    private void AddTiles()
    {
        for (var i = 0; i < 9; i++)
        {
            // Five tiles go down the left edge and four down the right. Tile 6 is the second on
            // the right, at (940, 540).
            var (x, y) = (i < 5 ? 24 : 940, 394 + i % 5 * 146);
            Box("tile", x, y, 116, 118);
            Show("icons/" + Icons[i], x + 13, y + 11, 90, 90);
            // Alternates the extras: even tiles get a badge that overhangs the top right corner by
            // 16, odd ones a remaining time.
            if (i % 2 == 0)
                Box("badge", x + 78, y - 16, 54, 54);
            else
                Write("5d 12h", "caption", x, y + 92, 116, 36);
        }
    }

    private void AddBottomSheet()
    {
        Box("night-sheet", 0, 1520, 1080, 400);
        Write("Courier", "sum", 36, 1546, 160, 52);
        Write("payday in 17 days", "date", 174, 1548, 260, 52);
        Box("track", 36, 1602, 664, 48);
        fills.Add(Box("fill-green", 41, 1607, 300, 38));
        Write("14 / 31", "on-bar", 36, 1602, 664, 48);
        for (var i = 0; i < 3; i++)
            Box(i == 1 ? "button-blue" : "night-tile", 728 + i * 108, 1556, 100, 96);
        for (var i = 0; i < 6; i++)
        {
            // The extra 230 leaves a gap in the middle for the larger work icon. Tile 2 ends at
            // 418 and tile 3 starts at 654; the icon fills 470 to 610.
            var x = 22 + i * 134 + (i > 2 ? 230 : 0);
            Box("night-tile", x, 1688, 128, 184);
            Show("icons/" + Icons[9 + i], x + 12, 1700, 104, 104);
            // The caption is 10 wider than its tile on both sides.
            Write("Transport", "caption", x - 10, 1810, 148, 50);
        }

        Show("icons/work", 470, 1690, 140, 140);
    }

    /// <summary>
    /// `look` must be a key of the theme's panels. The panel is returned so that callers can keep
    /// the bars that move.
    /// </summary>
    private Panel Box(string look, float x, float y, float width, float height)
    {
        var panel = At<Panel>(x, y, width, height);
        panel.Look = world.Views.Theme.Panels[look];
        return panel;
    }

    private Image Show(string address, float x, float y, float width, float height)
    {
        var image = At<Image>(x, y, width, height);
        image.Sprite = world.Sprites.Get(address);
        return image;
    }

    private Label Write(string text, string style, float x, float y, float width, float height)
    {
        var label = At<Label>(x, y, width, height);
        (label.Style, label.Align, label.Text) = (world.Views.Theme.Texts[style], TextAlign.Center, text);
        return label;
    }

    private static T At<T>(float x, float y, float width, float height)
        where T : Component, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        var place = thing.Placement;
        // Both anchors are the parent's top left corner, so `SizeDelta` is the size itself and
        // doesn't depend on the parent's.
        place.AnchorMin = place.AnchorMax = new Vector2(0, 1);
        place.Pivot = new(0, 1);
        place.SizeDelta = new(width, height);
        // The engine's y axis points up, so y is negated: 130 becomes -130, which is 130 below the
        // top.
        place.AnchoredPosition = new(x, -y);
        return thing.Add<T>();
    }
}
