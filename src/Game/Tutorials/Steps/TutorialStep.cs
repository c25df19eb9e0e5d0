using System.Collections;
using System.Globalization;

namespace Tovlin.Tutorials.Steps;

/// <summary>The base of all steps. It waits for the conditions and activates the game triggers of the step.</summary>
public class TutorialStep : ITutorialStep
{
    protected Context _context = null!;

    private readonly List<ITutorialTrigger> _startCondition = [];
    private GameTriggerService _gameTriggerService = null!;

    public TutorialStepPrototype Prototype { get; private set; } = null!;

    public bool IsDone { get; protected set; }

    /// <summary>The visible targets of this step, in the order of their ids.</summary>
    protected List<TutorialTarget> Targets
    {
        get
        {
            var all = World.Current.Registry.FindAll<TutorialTarget>();
            return [.. Prototype.TargetIds.SelectMany(id => all.Where(target => target.TutorialId == id))];
        }
    }

    public virtual void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        (_context, _gameTriggerService, Prototype) = (context, context.Services.Trigger, prototype);
        _startCondition.AddRange(prototype.Triggers.Select(record => conditionFactory.Create(context, record)));
        if (prototype.WaitViewReady is { } view)
            _startCondition.Add(conditionFactory.Create(context, new() { Type = nameof(ViewReadyTutorialTrigger), Value = view.Name }));
    }

    public virtual bool CheckToStart() =>
        (Prototype.TargetIds.Count == 0 || Targets.Count > 0) && _startCondition.TrueForAll(trigger => trigger.CheckStart());

    public virtual void OnEnter()
    {
        Fire(Prototype.OnStartedEvent);
        IsDone = false;
    }

    public virtual IEnumerator OnExecute(TutorialViewBase view)
    {
        yield break;
    }

    public void OnExit()
    {
        Fire(Prototype.OnCompletedEvent);
        Exit();
    }

    protected virtual void Exit() => IsDone = true;

    /// <summary>Shows the step until the condition is met, then hides it.</summary>
    protected IEnumerator ShowUntil(TutorialViewBase view, Func<bool> isOver)
    {
        yield return view.FillAsync(Prototype);
        while (!isOver())
            yield return null;
        yield return view.OnHide();
    }

    /// <summary>The value of a parameter as text; null if the row doesn't have it.</summary>
    protected string? Parameter(string key) =>
        Prototype.AdditionalParameters.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    private void Fire(List<string> triggers) => triggers.ForEach(id => _gameTriggerService.Invoke(id, removeAfterInvoke: false));
}
