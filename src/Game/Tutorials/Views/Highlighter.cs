using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>A frame round what a step talks about, and the base of the other pointers.</summary>
public class Highlighter : Behaviour
{
    private const float FrameWidth = 28;

    /// <summary>Its own little motion, which the template starts.</summary>
    public ClipPlayer AnimationPlayer = null!;
    public Placement Area = null!;

    public virtual void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();
        HangOn(target);
        Area.Fill(-FrameWidth);
    }

    protected void HangOn(Placement target)
    {
        Object.GetOrAdd<LayoutItem>().Ignore = true;
        Object.SetParent(target.Object);
        Area.LocalScale = Vector3.One;
    }
}

/// <summary>A pointer that fades in after the delay of its step.</summary>
public abstract class FadingHighlighter : Highlighter
{
    public Group FadeGroup = null!;

    private Tween? _fadeTweener;

    protected void FadeIn(TutorialStepPrototype step, bool flipsX, bool flipsY)
    {
        _fadeTweener?.Kill();
        _fadeTweener = FadeGroup.FadeTo(1, 0.3f).After(step.HighlightDelay);
        Area.LocalScale = new(flipsX ? -1 : 1, flipsY ? -1 : 1, 1);
    }
}

/// <summary>A finger on the middle of the target, whose hand taps where the target looks like a button.</summary>
public sealed class FingerHighlighter : FadingHighlighter
{
    /// <summary>Holds the hand there, and turns it round its fingertip.</summary>
    public Placement Arm = null!;

    /// <summary>How far the hand reaches from the fingertip, to the right and down. Its sleeve may leave the screen.</summary>
    private static readonly Vector2 Reach = new(260, -300);

    private Placement? _target;

    public override void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();

        // What isn't lifted may move with its screen.
        if (!step.HasBlock)
            HangOn(target);
        _target = target;
        FadeIn(step, step.HorizontalMirror, step.VerticalMirror);
        Follow();
    }

    /// <summary>The layout of its page may still move it, or a list that scrolls.</summary>
    protected override void OnLateFrame() => Follow();

    /// <summary>The hand comes from the other side where the screen has no room for it, however the step has mirrored it.</summary>
    private void Follow()
    {
        if (!_target.Exists())
            return;
        Area.CanvasPosition = _target.ToCanvas(_target.Rect.Center);
        var spot = _target.Object.Get<TutorialTarget>()?.Spot ?? _target;
        Arm.CanvasPosition = spot.ToCanvas(spot.Rect.Center);
        var wrist = Arm.CanvasPosition + (Area.ToCanvas(Reach) - Area.CanvasPosition);
        var beyond = Vector2.Abs(wrist) - World.CanvasSize / 2;
        Arm.LocalScale = new(beyond.X > 0 ? -1 : 1, beyond.Y > 0 ? -1 : 1, 1);
    }
}

/// <summary>A finger that drags, where the template has it.</summary>
public sealed class ScrollHighlither : FadingHighlighter
{
    public override void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();
        FadeIn(step, step.VerticalMirror, step.HorizontalMirror);
    }
}
