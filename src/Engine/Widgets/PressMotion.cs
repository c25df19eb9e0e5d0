using System.Numerics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// Animates a pressed button. It goes down quickly and comes back up with a slight overshoot. Its layout and scale stay unchanged.
/// </summary>
internal sealed class PressMotion
{
    private const float DownTime = 0.08f;
    private const float UpTime = 0.16f;
    private const float Overshoot = 0.04f;

    /// <summary>How much a button shrinks if it has no edge that it could be pressed into.</summary>
    private const float Squeeze = 0.06f;

    private float depth;
    private float upProgress;

    /// <summary>Whether the way down must be finished, so that even the shortest tap is visible.</summary>
    private bool isGoingDown;

    public void Press()
    {
        isGoingDown = true;
        upProgress = 0;
    }

    public void Step(Button button)
    {
        var isHeld = button.State == ButtonState.Pressed;
        if (depth == 0 && upProgress == 0 && !isGoingDown || isHeld && depth == 1)
            return;

        var seconds = (float)button.World.Clock.UnscaledDelta;
        button.World.StayLively();
        if (isGoingDown || isHeld)
            GoDown(seconds);
        else
            ComeUp(seconds);
        Show(button);
    }

    /// <summary>Ends the motion at once.</summary>
    public void End(Button button)
    {
        isGoingDown = false;
        depth = upProgress = 0;
        Show(button);
    }

    private void GoDown(float seconds)
    {
        depth = Math.Min(1, depth + seconds / DownTime);
        if (depth == 1)
            isGoingDown = false;
    }

    private void ComeUp(float seconds)
    {
        upProgress = Math.Min(1, upProgress + seconds / UpTime);
        depth = Math.Max(0, 1 - upProgress * 2);
        if (upProgress == 1)
            upProgress = 0;
    }

    private void Show(Button button)
    {
        var panel = button.Face as Panel;
        var pressDepth = panel?.Look?.PressDepth ?? 0;
        if (panel is not null)
            panel.Pressed = depth;
        button.Placement.ContentShift = new Vector2(0, -depth * pressDepth);

        var change = Overshoot * MathF.Sin(upProgress * MathF.PI) - (pressDepth > 0 ? 0 : Squeeze * depth);
        button.Placement.Swell = 1 + change * SizeFactor(button);
    }

    /// <summary>
    /// Returns the factor for the change of size. It is smaller for wide buttons, which would otherwise touch their neighbours.
    /// </summary>
    private static float SizeFactor(Button button) => Math.Min(1, 400 / Math.Max(1, button.Placement.Width));
}
