using SkiaSharp;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens;

/// <summary>Checks that the window looks the same whether it draws everything or only what has changed.</summary>
public sealed class RedrawTests : IDisposable
{
    /// <summary>This width leaves empty sides, as in nearly every real window.</summary>
    private const int Width = 283;
    private const int Height = 480;

    /// <summary>The largest difference (of 255) that is mere rounding: smoothed pictures differ when their rows begin elsewhere.</summary>
    private const int Rounding = 4;

    /// <summary>The largest difference that a few pixels may have: soft edges of curves change a little where a curve is cut.</summary>
    private const int SoftEdge = 48;
    private const int MostSoftValues = 36;

    private readonly WholeGame game = new WholeGame().UntilReady();
    private readonly SKBitmap kept = new(Width, Height);
    private readonly SKBitmap fresh = new(Width, Height);
    private readonly SKCanvas window;
    private readonly List<string> differences = [];
    private int frames;
    private long drawnPixels;

    public RedrawTests()
    {
        window = new(kept);
        game.World.PixelSize = new(Width, Height);
        game.World.FrameEnded += Draw;
    }

    public void Dispose()
    {
        window.Dispose();
        kept.Dispose();
        fresh.Dispose();
        game.End();
    }

    [Fact]
    public void Redrawing_only_the_changes_gives_the_same_picture_as_redrawing_everything()
    {
        var world = game.World;
        foreach (var market in new[] { PropertyType.Work, PropertyType.Home, PropertyType.Food, PropertyType.Clothes })
        {
            world.Run(6);
            game.Enter(market);
            world.Run(1);
            world.Drag(new(0, -400), new(0, 300));
            world.Run(2);
            world.Strike(Key.Escape);
            world.Run(2);
            game.Context.Services.SettingsWindow.ShowImpl();
            world.Run(2);
            world.Strike(Key.Escape);
            world.Run(2);
        }

        Findings.AssertNone(differences.Take(10));
    }

    [Fact]
    public void An_idle_game_redraws_only_a_small_part_of_its_window()
    {
        game.World.Run(5);
        (frames, drawnPixels) = (0, 0);
        game.World.Run(10);
        Assert.InRange(drawnPixels / (double)(frames * Width * Height), 0.001, 0.2);
    }

    private void Draw()
    {
        frames++;
        var renderer = game.World.Renderer;
        if (!game.World.NeedsDraw)
            return;
        foreach (var area in renderer.FindChanges())
            drawnPixels += area.Width * area.Height;
        renderer.DrawChanges(window);
        game.World.DrawDone();
        if (frames % 5 == 0)
            Compare();
    }

    private void Compare()
    {
        using var canvas = new SKCanvas(fresh);
        game.World.Renderer.DrawAll(canvas);
        ReadOnlySpan<byte> seen = kept.GetPixelSpan(), right = fresh.GetPixelSpan();
        var (soft, wrong) = (0, 0);
        for (var i = seen.CommonPrefixLength(right); i < seen.Length; i++)
        {
            var difference = Math.Abs(seen[i] - right[i]);
            soft += difference > Rounding ? 1 : 0;
            wrong += difference > SoftEdge ? 1 : 0;
        }

        if (wrong > 0 || soft > MostSoftValues)
            differences.Add($"frame {frames}: {soft} values differ, {wrong} of them much");
    }
}
