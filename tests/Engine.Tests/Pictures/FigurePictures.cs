/*
 * Draws one contact sheet called `hero`: first the hero in each outfit and the other people, then
 * a row of eight moments for each animation. `Hero` counts the rows first, because the world's
 * pixel height depends on them, and then walks the grid cell by cell. `Add` places a figure with
 * its caption, and `Moment` builds on it by playing an animation and moving the figure to one
 * point in time. Nothing is asserted, so the test fails only by an exception.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>
/// The hero in each outfit, the people round him, and eight moments of each animation in changing clothes, to be looked at.
/// </summary>
public class FigurePictures
{
    private const int Columns = 8;
    /// <summary>
    /// The grid is 1080 units wide, which gives 135 for a column. `Hero` asks for 1620 pixels, so a
    /// unit becomes 1.5 pixels in both directions; change these numbers together.
    /// </summary>
    private const float Width = 1080f / Columns;
    private const float Height = 250;

    private static readonly string[] Outfits =
    [
        "rags", "hoodie", "casual", "overalls", "shirt", "shoes", "raincoat", "jumper",
        "blazer", "reporter", "tie", "linen", "grey", "scarf", "navy", "monogram", "coat", "tweed",
        "cape", "sash", "velvet", "captain", "vintage", "pyjamas", "restored", "space", "gala",
    ];

    private static readonly string[] Others = ["robin", "celestine", "dot"];
    private static readonly string[] Moods = ["neutral", "happy", "sad", "surprised"];

    [Fact]
    [Trait("Category", "Pictures")]
    public void Hero()
    {
        // The 27 outfits and 3 others make four rows, the last with only 6 entries, hence the
        // length check in the loop. Moods go round by index, so the second entry is "hoodie
        // happy".
        var clothes = Outfits.Select((o, i) => $"{o} {Moods[i % Moods.Length]}").Concat(Others).Chunk(Columns).ToArray();
        var animations = Animations();
        var rows = clothes.Length + animations.Length;
        using var world = new World(new() { PixelSize = new(1620, (int)(1.5f * Height * rows)) });
        var back = new SceneObject("back").Add<Panel>();
        back.Placement.Fill();
        back.Look = new() { FaceTop = Color.Parse("#B9E0D4"), FaceBottom = Color.Parse("#A4D2C4") };
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (row >= clothes.Length)
                    Moment(row, column, animations[row - clothes.Length]);
                else if (column < clothes[row].Length)
                    Add(row, column, clothes[row][column], clothes[row][column]);
            }
        }

        world.Save("hero");
    }

    /// <summary>
    /// Needs a world of its own, since the animations must be counted before the picture's world
    /// can get its size.
    /// </summary>
    private static FigureAnimation[] Animations()
    {
        using var world = new World();
        return [.. world.Figures.Find("hero")!.Animations.Values.Where(a => a.Name != "breathe")];
    }

    private static void Moment(int row, int column, FigureAnimation animation)
    {
        // Dividing by 7 makes the first column the start and the last one the very end: for 1.4
        // seconds, column 3 shows 0.60.
        var time = animation.Seconds * column / (Columns - 1);
        var figure = Add(row, column, Outfits[(row * Columns + column) % Outfits.Length], column == 0 ? animation.Name : $"{time:0.00}");
        figure.Play(animation.Name);
        figure.UpdateNow(time);
    }

    private static Figure Add(int row, int column, string outfit, string caption)
    {
        var figure = new SceneObject(outfit).Add<Figure>();
        figure.Source = "hero";
        figure.Outfit = outfit;
        var middle = figure.World.CanvasSize / 2;
        figure.Placement.SizeDelta = new(Width, Height * 0.78f);
        // Columns count from the left and rows from the top, while the position counts from the
        // canvas middle with y upwards.
        figure.Placement.AnchoredPosition = new((column + 0.5f) * Width - middle.X, middle.Y - (row + 0.56f) * Height);

        var label = new SceneObject("caption").Add<Label>();
        label.Text = caption;
        label.FontSize = 13;
        label.Color = Color.Parse("#3E2A52");
        label.Align = TextAlign.Center;
        label.Placement.SizeDelta = new(Width, 20);
        label.Placement.AnchoredPosition = figure.Placement.AnchoredPosition - new Vector2(0, Height * 0.42f);
        return figure;
    }
}
