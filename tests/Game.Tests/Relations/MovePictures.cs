/*
 * Lays out figures in a grid on one tall canvas and saves each grid as a picture for the eye;
 * nothing is asserted. One test shows the moves of hero or partner at three moments each, the
 * other shows three moves in many outfits for each figure of the hero. Both count a running place
 * upwards and hand it to Add, which turns it into a cell and stops the figure partway through its
 * move.
 */
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Relations;

/// <summary>Three moments of every move of hero and partner, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class MovePictures
{
    /// <summary>
    /// Fifteen cells hold five moves of three moments, so a move is not split over two rows. It is
    /// also the number of outfits in the other test, which gives each figure and move a row of its
    /// own; change them together.
    /// </summary>
    private const int Columns = 15;
    private const float Width = 1080f / Columns;
    /// <summary>
    /// Fourteen rows make 210 cells, enough for 70 moves at three moments.
    /// </summary>
    private const float Height = 1920f / 14;

    /// <summary>
    /// Shares of a move's length, not seconds.
    /// </summary>
    private static readonly float[] Moments = [0.2f, 0.45f, 0.72f];

    [Theory]
    [InlineData("hero")]
    [InlineData("partner")]
    public void Moves(string who)
    {
        using var world = new World(new() { PixelSize = new(1620, 2880) });
        var back = new SceneObject("back").Add<Panel>();
        back.Placement.Fill();
        back.Look = new() { FaceTop = Color.Parse("#B9E0D4") };
        var partner = HeroLooks.Loaded.Partner;
        List<string> outfits = who == "hero" ? ["casual neutral", "navy neutral", "jumper neutral"] : partner.AnimationContainer[0].Skins;
        var moves = who == "hero"
            ? world.Figures.Find("hero")!.Animations.Keys
                .Except(["breathe", "blink", "kick", "climb", "box", "row", "row-left", "row-right", "walk"])
            : partner.Idles.Values.SelectMany(list => list).Concat(partner.Actions).Select(move => move.Animation)
                .Concat(partner.Emotions.Select(emotion => "emotions/" + emotion));
        var place = 0;
        foreach (var (index, move) in moves.Index())
        {
            // The outfit depends on the move's index and not on the place, so the three moments of
            // one move wear the same clothes.
            foreach (var moment in Moments)
                Add(place++, outfits[index % outfits.Count], move, moment);
        }

        world.Save("moves-" + who);
    }

    [Fact]
    public void Whoever_he_is_in_his_lives()
    {
        string[] outfits =
        [
            "rags neutral", "barrel sad", "hoodie happy", "overalls surprised", "shirt content", "reporter neutral", "linen content",
            "monogram neutral", "cape sad", "captain happy", "gala content", "pyjamas sad", "space happy", "velvet neutral silver",
            "casual sad silver",
        ];
        string[] moves = ["idle", "joy", "emotions/cry"];
        using var world = new World(new() { PixelSize = new(1620, 2880) });
        var back = new SceneObject("back").Add<Panel>();
        back.Placement.Fill();
        back.Look = new() { FaceTop = Color.Parse("#B9E0D4") };
        var place = 0;
        foreach (var figure in HeroLooks.Loaded.Figures)
        {
            foreach (var move in moves)
            {
                foreach (var outfit in outfits)
                    Add(place++, outfit, move, Moments[1], figure);
            }
        }

        world.Save("hero-lives");
    }

    /// <summary>
    /// Places run from left to right and then down. Place 17 is column 2 of row 1, so its middle
    /// lies 2.5 * 72 = 180 from the left edge; subtracting half the canvas turns that into a
    /// distance from the centre, with y pointing up.
    /// </summary>
    private static void Add(int place, string outfit, string move, float moment, string source = "hero")
    {
        var figure = new SceneObject(move).Add<Figure>();
        (figure.Source, figure.Outfit) = (source, outfit);
        var middle = figure.World.CanvasSize / 2;
        figure.Placement.SizeDelta = new(Width, Height * 0.88f);
        figure.Placement.AnchoredPosition =
            new((place % Columns + 0.5f) * Width - middle.X, middle.Y - (place / Columns + 0.6f) * Height);
        // The move has to be started before time is added to it. A move of 2 seconds at moment
        // 0.45 is then shown as it looks after 0.9 seconds.
        figure.Play(move);
        figure.UpdateNow(figure.Data!.Animations[move].Seconds * moment);
    }
}
