using System.Collections;
using R3;

namespace Tovlin.Tutorials.Views;

/// <summary>Shows one step of a tutorial, and ends with it.</summary>
public abstract class TutorialViewBase : InnerView<TutorialStepPrototype>
{
    /// <summary>Tells that the player has done what the step asks for.</summary>
    public readonly Subject<bool> Result = new();

    /// <summary>Only an original: each step works with a copy.</summary>
    public TutorialButtonHighlight TutorialButtonHighlight = null!;
    public TutorialBubbleText Bubble = null!;

    /// <summary>Swallows taps while it is switched on.</summary>
    public Graphic BlockImage = null!;
    public Color Shadow;

    protected TutorialButtonHighlight? _clone;

    /// <summary>For who begins to listen late: a result may come while the view is still being filled.</summary>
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

    /// <summary>What was lifted goes back before the view ends, or it would end with it.</summary>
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
