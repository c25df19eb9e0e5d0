using System.Collections;
using R3;

namespace Tovlin.Tutorials.Views;

/// <summary>The view of a single tutorial step. It is destroyed after the step.</summary>
public abstract class TutorialViewBase : InnerView<TutorialStepPrototype>
{
    /// <summary>Fires when the player has done what the step asks for.</summary>
    public readonly Subject<bool> Result = new();

    /// <summary>Only a template; each step uses a copy.</summary>
    public TutorialButtonHighlight TutorialButtonHighlight = null!;
    public TutorialBubbleText Bubble = null!;

    /// <summary>Blocks taps while it is active.</summary>
    public Graphic BlockImage = null!;
    public Color Shadow;

    protected TutorialButtonHighlight? _clone;

    /// <summary>Whether <see cref="Result"/> has fired. That may happen before a step has subscribed to it.</summary>
    public bool HasResult { get; private set; }

    public virtual IEnumerator OnHide()
    {
        yield break;
    }

    protected void Report()
    {
        HasResult = true;
        Result.OnNext(true);
    }

    protected TutorialButtonHighlight MakeClone()
    {
        _clone = World.Views.Copy(TutorialButtonHighlight, TutorialButtonHighlight.Object);
        Collector.Add(_clone.Result.Subscribe(_ => Report()));
        return _clone;
    }

    /// <summary>Moves the targets back before the view is destroyed, because otherwise they would be destroyed with it.</summary>
    protected IEnumerator DropClone()
    {
        if (_clone.OrNull() is not { } clone)
            yield break;
        clone.Reset();
        TutorialButtonHighlight.OrNull()?.Reset();
        Bubble.Hide();
        yield return Pause.EndOfFrame;
        clone.Object.Destroy();
    }
}
