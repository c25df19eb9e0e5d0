using System.Collections;

namespace Tovlin.Ui.Diagnostics;

/// <summary>For tests: every few seconds, presses all buttons under a random point, even those that are switched off.</summary>
[DeveloperEntry]
public sealed class RandomScreenClick : Behaviour
{
    public float minDelay = 1;
    public float maxDelay = 3;

    [DeveloperEntry]
    public void Simulate() => this.StartRoutine(TapForEver());

    /// <summary>Presses all buttons at a pixel of the window.</summary>
    public void SimulateTouch(int x, int y)
    {
        try
        {
            foreach (var hit in World.Input.ObjectsAt(World.PixelToCanvas(new(x, y))))
                hit.Get<Button>()?.Press();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"tapping at {x}, {y}");
        }
    }

    private IEnumerator TapForEver()
    {
        while (true)
        {
            yield return Pause.Seconds(World.Chance.Between(minDelay, maxDelay));
            SimulateTouch(World.Chance.Next((int)World.PixelSize.X), World.Chance.Next((int)World.PixelSize.Y));
        }
    }
}
