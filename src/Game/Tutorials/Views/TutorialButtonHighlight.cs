using System.Collections;
using System.Numerics;
using R3;

namespace Tovlin.Tutorials.Views;

/// <summary>
/// Highlights the targets of a step. It can move them above the shadow, reports when the player uses the first one, and moves them back.
/// </summary>
public class TutorialButtonHighlight : InnerView<TutorialStepPrototype>
{
    /// <summary>Fires when the player has used the target, or when this object is destroyed.</summary>
    public readonly Subject<Unit> Result = new();

    public Highlighter HighlighterFinger = null!;

    /// <summary>The highlight with a simple frame.</summary>
    public Highlighter HighlighterNone = null!;
    public Group FadeGroup = null!;

    private readonly List<TutorialTarget> _objects = [];
    private readonly List<(Placement Content, CachedOriginalTransform Home)> _originalParents = [];
    private readonly List<SceneObject> _objectForDestroy = [];
    private readonly List<CustomTutorialAnimation> _cachedAnimations = [];

    public TutorialStepPrototype? StepPrototype { get; private set; }

    public override IEnumerator FillAsync(TutorialStepPrototype data)
    {
        yield return base.FillAsync(data);
        _objectForDestroy.AddRange([HighlighterFinger.Object, HighlighterNone.Object]);
        Placement.LocalScale = Vector3.One;
        StepPrototype = data;
        FindTargets(data.TargetIds);
        foreach (var target in _objects)
            TakeTarget(target, isLifted: data.HasBlock);
        FadeGroup.FadeTo(1, 0.25f);
        if (_objects is not [var first, .. var others])
            yield break;
        if (RoutineFor(first, data.Type) is { } routine)
            this.StartRoutine(routine);
        foreach (var other in others.Where(target => !data.NonHighlightedIds.Contains(target.TutorialId)))
            this.StartRoutine(HighlightEmpty(other));
    }

    /// <summary>Destroys the highlights.</summary>
    public override void Hide()
    {
        _objectForDestroy.ForEach(pointer => pointer.Destroy());
        _objectForDestroy.Clear();
    }

    /// <summary>
    /// Moves all targets back. Skips destroyed ones, because the others must not stay here and be destroyed with this view.
    /// </summary>
    public virtual void Reset()
    {
        foreach (var (content, home) in Enumerable.Reverse(_originalParents))
        {
            if (content.Object.Exists())
                home.PutBack(content);
            else
                Log.Warn("Content transform component of object  is null, ending Reset method");
        }

        Park(HighlighterNone);
        Park(HighlighterFinger);
        Placement.LocalScale = Vector3.One;
        EndAnimations();
    }

    /// <summary>Highlights the target and waits until the player presses it.</summary>
    public IEnumerator HighlightButton(TutorialTarget target)
    {
        yield return HighlightButton2(target);
        if (target.Get<Button>() is { } button)
        {
            BindClick(button, OnResult);
            button.Interactable = true;
        }
        else if (target.Get<Toggle>() is { } toggle)
        {
            Collector.Add(
                Observable.FromEvent<bool>(h => toggle.ValueChanged += h, h => toggle.ValueChanged -= h).Subscribe(_ => OnResult()));
        }
        else if (StepPrototype is { HasApplyButton: false })
        {
            OnResult();
        }
    }

    /// <summary>Highlights the target without waiting for a press.</summary>
    public IEnumerator HighlightButton2(TutorialTarget target)
    {
        Animate(target);
        FillRect(target);
        yield break;
    }

    /// <summary>Plays only the target's own animation.</summary>
    public IEnumerator HighlightEmpty(TutorialTarget target)
    {
        yield return Pause.Seconds(0.1);
        Animate(target);
    }

    /// <summary>
    /// Shows the highlight at the target. If there is none of this kind, the step continues without one, because it could never end
    /// otherwise.
    /// </summary>
    public void FillRect(TutorialTarget target)
    {
        try
        {
            var pointer = GetHighlighter(StepPrototype!);
            pointer.Highlight(target.ViewContent, StepPrototype!);
            _objectForDestroy.Add(pointer.Object);
        }
        catch (ArgumentOutOfRangeException e)
        {
            Log.Exception(e, $"pointing at {target.TutorialId}");
        }
    }

    public void OnResult()
    {
        Reset();
        Hide();
        Result.OnNext(Unit.Default);
    }

    /// <summary>Sets the position again at the end of the frame, because the layout may have changed it.</summary>
    public static IEnumerator AdjustTransInTheEndOfFrame(Placement element, Vector3 position)
    {
        yield return Pause.EndOfFrame;
        element.Position = position;
    }

    protected virtual Highlighter GetHighlighter(TutorialStepPrototype step) => step.HighlighterType switch
    {
        HighlightTypeEnum.empty => HighlighterNone,
        HighlightTypeEnum.finger => HighlighterFinger,
        _ => throw new ArgumentOutOfRangeException(nameof(step), step.HighlighterType, "There is no such pointer"),
    };

    protected void Park(Highlighter? pointer)
    {
        if (!this.Exists() || !pointer.Exists())
            return;
        pointer.Object.SetParent(Object);
        pointer.Deactivate();
    }

    protected override void OnDestroyed()
    {
        // The highlight may be a child of the target by now.
        HighlighterFinger.Object.Destroy();
        Result.OnNext(Unit.Default);
    }

    private void FindTargets(List<string> ids)
    {
        var all = World.Registry.FindAll<TutorialTarget>();
        foreach (var id in ids)
        {
            if (all.FindLast(target => target.TutorialId == id) is { } target)
                _objects.Add(target);
            else
                Log.Error("Couldn't find Tutorial Target " + id);
        }
    }

    private void TakeTarget(TutorialTarget target, bool isLifted)
    {
        if (!target.Exists() || target.ViewContent is not { Object: { IsDestroyed: false, Parent: { } parent } } content)
        {
            Log.Error("Tutorial obj is null");
            return;
        }

        var home = new CachedOriginalTransform(parent, content.Object.SiblingIndex, content.LocalPosition);
        _originalParents.Add((content, home));
        if (!isLifted)
            return;
        Log.Info(target.TutorialId);
        home.Lift(content, Object.Parent!);
        this.StartRoutine(AdjustTransInTheEndOfFrame(content, content.Position));
    }

    private IEnumerator? RoutineFor(TutorialTarget first, string stepType) => stepType switch
    {
        nameof(PushButtonTutorialStep) => HighlightButton(first),
        nameof(HighlightObjectTutorialStep) => HighlightButton2(first),
        nameof(EmptyTutorialStep) or nameof(WaitQuestComplete) => HighlightEmpty(first),
        _ => null,
    };

    private void Animate(TutorialTarget target)
    {
        if (target.OrNull()?.Get<CustomTutorialAnimation>() is not { } animation)
            return;
        animation.OnStart();
        _cachedAnimations.Add(animation);
    }

    private void EndAnimations()
    {
        _cachedAnimations.ForEach(animation => animation.OnEnd());
        _cachedAnimations.Clear();
    }
}
