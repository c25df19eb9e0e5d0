using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>Draws the scene of a world, on the screen or in memory.</summary>
public sealed class Renderer(World world) : IDisposable
{
    /// <summary>Draws the whole scene. The canvas is as large as the window, in pixels.</summary>
    public void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Black);
        Draw(canvas, canvas.TotalMatrix, world.Root, 1);
    }

    /// <summary>A picture of the scene as it stands now.</summary>
    /// <param name="scale">Its size compared with the window.</param>
    public Snapshot TakeSnapshot(float scale = 1)
    {
        var width = Math.Max(1, (int)MathF.Round(world.PixelSize.X * scale));
        var height = Math.Max(1, (int)MathF.Round(world.PixelSize.Y * scale));
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(width / world.PixelSize.X, height / world.PixelSize.Y);
        Draw(surface.Canvas);
        return new(surface.Snapshot());
    }

    /// <summary>Writes what a player would see into a PNG file. Works without a window.</summary>
    public void ToPng(string path, float scale = 1)
    {
        world.Layout.Run();
        using var snapshot = TakeSnapshot(scale);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(path, snapshot.ToPng());
    }

    public void Dispose()
    {
    }

    private void Draw(SKCanvas canvas, SKMatrix outer, SceneObject thing, float alpha)
    {
        if (!thing.ActiveSelf)
            return;
        alpha *= thing.Get<Group>()?.Alpha ?? 1;
        if (alpha <= 0)
            return;
        foreach (var component in thing.Components)
        {
            if (component is Graphic { IsVisible: true } graphic)
                Draw(canvas, outer, graphic, alpha);
        }

        foreach (var child in thing.Children)
            Draw(canvas, outer, child, alpha);
    }

    private void Draw(SKCanvas canvas, SKMatrix outer, Graphic graphic, float alpha)
    {
        var place = graphic.Placement;
        var pixels = world.PixelsPerUnit;
        var matrix = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(place.Rect.XMin, place.Rect.YMax)
            * place.ToCanvasMatrix
            * Matrix3x2.CreateTranslation(world.CanvasSize / 2) * Matrix3x2.CreateScale(pixels, -pixels)
            * Matrix3x2.CreateTranslation(0, world.PixelSize.Y);
        var scale = MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
        var saved = canvas.Save();
        try
        {
            canvas.SetMatrix(outer.PreConcat(new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1)));
            graphic.Draw(new(canvas, place.Size, alpha, scale));
        }
        catch (Exception e)
        {
            Log.Exception(e, $"drawing {graphic}", graphic.Object);
        }
        finally
        {
            canvas.RestoreToCount(saved);
        }
    }
}
