using Tovlin.Engine;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Desktop;

/// <summary>Writes the current picture of the window into a file, again and again, for machines without a screen.</summary>
internal sealed class FreshPicture(World world, string path)
{
    private const double Pause = 2;

    private double nextTime;
    private bool isStale = true;

    public void AfterDrawing() => isStale = true;

    public void AfterFrame()
    {
        if (!isStale || world.Clock.RealElapsed < nextTime)
            return;
        isStale = false;
        nextTime = world.Clock.RealElapsed + Pause;
        try
        {
            // Replaced in one step, so that nobody opens half a picture.
            world.Renderer.ToPng(path + ".new", 0.5f);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The picture {path} can't be written: {e.Message}");
        }
    }
}
