using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>A frame round what a step talks about, and the base of the other pointers.</summary>
public class Highlighter : Component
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

/// <summary>A finger on the middle of the target.</summary>
public sealed class FingerHighlighter : FadingHighlighter
{
    public override void Highlight(Placement target, TutorialStepPrototype step)
    {
        this.Activate();

        // What isn't lifted may move with its screen.
        if (!step.HasBlock)
            HangOn(target);
        Area.CanvasPosition = target.ToCanvas(target.Rect.Center);
        FadeIn(step, step.HorizontalMirror, step.VerticalMirror);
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
