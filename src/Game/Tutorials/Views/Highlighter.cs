using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>A frame around the target of a step, and the base of the other ways to highlight it.</summary>
public class Highlighter : Behaviour
{
    private const float FrameWidth = 28;

    /// <summary>The highlight's own animation, which the template starts.</summary>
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

/// <summary>A highlight that fades in after the step's delay.</summary>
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

/// <summary>A finger that points at the target.</summary>
public sealed class FingerHighlighter : FadingHighlighter
{
    /// <summary>Holds the hand at the fingertip's position, and mirrors it around that point.</summary>
    public Placement Arm = null!;

    /// <summary>
    /// How far the hand extends from the fingertip, to the right and down. The sleeve isn't included, because it may leave the screen.
    /// </summary>
    private static readonly Vector2 HandSize = new(260, -300);

    private Placement? _target;

    public override void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();

        // Without a block, the target stays in its own view and may move with it.
        if (!step.HasBlock)
            HangOn(target);
        _target = target;
        FadeIn(step, step.HorizontalMirror, step.VerticalMirror);
        Follow();
    }

    /// <summary>Follows the target, which its layout or a scrolling list may still move.</summary>
    protected override void OnLateFrame() => Follow();

    /// <summary>Mirrors the hand if there is no room for it on the screen, regardless of the step's own settings.</summary>
    private void Follow()
    {
        if (!_target.Exists())
            return;
        Area.CanvasPosition = _target.ToCanvas(_target.Rect.Center);
        var spot = _target.Object.Get<TutorialTarget>()?.Spot ?? _target;
        Arm.CanvasPosition = spot.ToCanvas(spot.Rect.Center);
        var wrist = Arm.CanvasPosition + (Area.ToCanvas(HandSize) - Area.CanvasPosition);
        var beyond = Vector2.Abs(wrist) - World.CanvasSize / 2;
        Arm.LocalScale = new(beyond.X > 0 ? -1 : 1, beyond.Y > 0 ? -1 : 1, 1);
    }
}

/// <summary>A finger that shows how to drag. Its position is that of the template.</summary>
public sealed class ScrollHighlither : FadingHighlighter
{
    public override void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();
        FadeIn(step, step.VerticalMirror, step.HorizontalMirror);
    }
}
