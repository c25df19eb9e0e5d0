/*
 * Extends the button highlight with steps that end when the player finishes a drag. FillAsync
 * prepares the step, GetHighlighter picks the frame, finger or scroll highlight, and OnDragEnds
 * reports the result.
 */
using System.Collections;

namespace Tovlin.Tutorials.Views;

/// <summary>Highlights the targets of a step. It can also ask the player to drag.</summary>
public sealed class TVTutorialButtonHighlight : TutorialButtonHighlight, IDrag
{
    public Highlighter HighlighterScroller = null!;

    private bool IsScrollStep => StepPrototype?.Type == nameof(ScrollTutorialStep);

    public override IEnumerator FillAsync(TutorialStepPrototype data)
    {
        yield return base.FillAsync(data);
        // Runs after the base has filled the view. Only the first target id counts, and nothing is
        // started if its target isn't found.
        if (IsScrollStep && data.TargetIds is [var id, ..] && FtueHub.FindTutorialTarget(id) is { } target)
            this.StartRoutine(HighlightScroll(target));
    }

    public override void Hide()
    {
        HighlighterScroller.Object.Destroy();
        base.Hide();
    }

    public override void Reset()
    {
        base.Reset();
        Park(HighlighterScroller);
    }

    public IEnumerator HighlightScroll(TutorialTarget target)
    {
        FillRect(target);
        yield break;
    }

    public void OnDragEnds()
    {
        if (IsScrollStep)
            OnResult();
    }

    void IDrag.OnDragPrepared(PointerEvent e)
    {
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
    }

    void IDrag.OnDrag(PointerEvent e)
    {
    }

    void IDrag.OnDragEnd(PointerEvent e) => OnDragEnds();

    /// <summary>
    /// Depends on HighlighterType, whereas IsScrollStep depends on the step's class, so a table row
    /// has to set both for a drag step with the scrolling finger.
    /// </summary>
    protected override Highlighter GetHighlighter(TutorialStepPrototype step) =>
        step.HighlighterType == HighlightTypeEnum.scroll ? HighlighterScroller : base.GetHighlighter(step);

    protected override void OnDestroyed()
    {
        HighlighterScroller.Object.Destroy();
        base.OnDestroyed();
    }
}
