/*
 * Starts, runs and ends the tutorials and records which ones are done. Setup has to come first,
 * because it builds the TutorialState objects that StartTutorial looks up by id. StartTutorial
 * then runs RunSteps as a routine, which for each step waits for its condition, shows a view and
 * executes it, until Complete or CancelTutorial clears the run state. That state is spread over
 * _tutorialRuns, _routine and the IsTutorialRun flag in _dynamic, which must change together. The
 * list of finished tutorials passes through OnLoad and OnSave to the save data.
 */
using System.Collections;
using R3;

namespace Tovlin.Tutorials;

/// <summary>
/// Runs the tutorials of the table, one at a time. Each step gets a new view. Any error ends the tutorial, because the back key is
/// disabled while it runs.
/// </summary>
public class TutorialService : IService
{
    private const float CheckPause = 0.1f;
    /// <summary>
    /// WaitForStart gives up at the 300th failed check, which comes after 299 pauses of 0.1
    /// seconds, so after about 30 seconds.
    /// </summary>
    private const int MostChecks = 300;

    /// <summary>The tutorials of the rich days before the fall.</summary>
    private static readonly string[] _richSteps =
        ["start", "rich_work_unavailable", "rich_cars", "rich_homes", "rich_work", "girl_event", "change_name"];

    /// <summary>The tutorials of the life after it.</summary>
    private static readonly string[] _usualSteps =
    [
        "home", "food", "clothes", "work", "casino", "goals", "happiness", "health", "education", "second_job", "side_job", "main_ad",
        "bank", "business", "stocks", "time_control",
    ];

    private readonly Dictionary<string, TutorialState> _tutorialsData = [];
    /// <summary>
    /// Contains the id of the running tutorial. CancelTutorial empties it, and that is how RunSteps
    /// notices after a wait that it must not go on.
    /// </summary>
    private readonly HashSet<string> _tutorialRuns = [];
    /// <summary>
    /// Emptied with Clear and not with Dispose, because a disposed CompositeDisposable would
    /// dispose every new subscription at once.
    /// </summary>
    private readonly CompositeDisposable _startWatches = [];
    private readonly TutorialStaticContainer _static;
    private readonly TutorialEventsContainer _events;
    private readonly TutorialDynamicContainer _dynamic;
    private readonly TutorialStepFactory _tutorialStepFactory;
    private readonly TutorialTriggerFactory _tutorialConditionFactory;
    private readonly GameTriggerService _triggerService;
    private readonly SaveService _saveService;
    private readonly Context _context;
    private readonly UIDynamicData _ui;

    private TutorialComponentRunner? _tutorialComponentRunner;
    private Routine? _routine;
    private TutorialViewBase? _currentTutorialView;

    public TutorialService(
        Context context,
        TutorialStepFactory tutorialStepFactory,
        TutorialTriggerFactory tutorialConditionFactory,
        GameTriggerService triggerService,
        SaveService saveService)
    {
        (_context, _triggerService, _saveService) = (context, triggerService, saveService);
        (_tutorialStepFactory, _tutorialConditionFactory) = (tutorialStepFactory, tutorialConditionFactory);
        (_static, _events, _dynamic) = (context.StaticData.Tutorial, context.Events.Tutorial, context.DynamicData.Tutorial);
        _ui = context.DynamicData.UI;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        // OnPlayerReload invokes the triggers for progress and money, so it is put off until
        // everything has loaded.
        context.Events.SaveLoad.LoadAfterDeath += data => context.Events.SaveLoad.WhenAllLoaded(() => OnPlayerReload(data));
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    private TutorialComponentRunner Runner =>
        _tutorialComponentRunner ??= new SceneObject(nameof(TutorialComponentRunner)).Add<TutorialComponentRunner>();

    /// <summary>Prepares the tutorials. Called at the start of the game and of every life.</summary>
    public virtual void Setup()
    {
        Runner.Activate();
        InitializeViews();
        FillTutorialData();
        _dynamic.IsFirstTutorialLaunch = false;
    }

    /// <summary>Starts a tutorial, even if it was done before. Refuses if another one is running.</summary>
    public void StartTutorial(string id)
    {
        if (ReasonToRefuse(id) is { } reason)
        {
            Log.Error(reason + id);
            return;
        }

        // CurrentTutorialStep receives the id of the whole tutorial, not of a step. The state is
        // set before the event is published, so subscribers already see the tutorial as running.
        _tutorialRuns.Add(id);
        (_dynamic.CurrentTutorialStep, _dynamic.IsTutorialRun) = (id, true);
        _events.TutorialRunSubject.OnNext(id);
        _routine?.Stop();
        var routine = Runner.StartRoutine(RunSteps(_tutorialsData[id]));
        // If the steps have already run to their end here, Complete has set _routine to null, and
        // its end event may even have started the next tutorial. Storing the ended routine would
        // then overwrite the new one.
        if (routine.IsRunning)
            _routine = routine;
        CancelIfItFails(routine).Forget("watching over a tutorial");
    }

    /// <summary>Ends the running tutorial without marking it as done.</summary>
    public void CancelTutorial()
    {
        _routine?.Stop();
        _routine = null;
        UnloadView(_currentTutorialView);
        _tutorialRuns.Clear();
        (_dynamic.CurrentTutorialStep, _dynamic.IsTutorialRun) = (null, false);
        // Published even if no tutorial was running, for example when Reset is called between two
        // tutorials.
        _events.TutorialCancelSubject.OnNext(Unit.Default);
    }

    public bool TutorialIsCompleted(string id) => _dynamic.TutorialsDone.Contains(id);

    public void ApplyTutorial(string id)
    {
        // Keeps an id from being added twice when a finished tutorial is repeated or skipped.
        if (!TutorialIsCompleted(id))
            _dynamic.TutorialsDone.Add(id);
    }

    /// <summary>Marks the tutorials that the player may skip as done, and ends the running one.</summary>
    public void SkipTutorial()
    {
        SkipRichTutorial(resetProgress: false);
        Array.ForEach(_usualSteps, ApplyTutorial);
        SetActive(false);
    }

    public void SkipRichTutorial(bool resetProgress)
    {
        Array.ForEach(_richSteps, ApplyTutorial);
        if (resetProgress)
        {
            _triggerService.Invoke(GameTriggers.ResetProgress, removeAfterInvoke: false);
            _triggerService.Invoke(GameTriggers.ResetMoney, removeAfterInvoke: false);
        }

        _triggerService.Invoke(GameTriggers.NameUnlocked, removeAfterInvoke: true);
        SetActive(false);
    }

    /// <summary>
    /// Only false has an effect. True doesn't bring back the start watches that Reset has cleared;
    /// BindTutorialTriggers does that.
    /// </summary>
    public void SetActive(bool active)
    {
        if (!active)
            Reset();
    }

    public void Reset()
    {
        // The watches go first, so that none of them can start a tutorial once the cancellation
        // has set IsTutorialRun to false.
        _startWatches.Clear();
        CancelTutorial();
    }

    [DeveloperEntry]
    public void CheatAddTutorial(string id)
    {
        if (_static.GetTutorialPrototype(id) is { } prototype)
            Build(prototype);
    }

    /// <summary>Reads the table again that is built into the game.</summary>
    [DeveloperEntry]
    public void CheatFillTutorialData()
    {
        Reload().Forget("reading the tutorials again");

        async Task Reload()
        {
            await _static.Repository.Load(TutorialStaticContainer.Path, new ResourcesPrototypeFileProvider());
            FillTutorialData();
        }
    }

    public void OnLoad(PersistentData data)
    {
        _dynamic.TutorialsDone = data.TutorialPlayer.TutorialsDone;
        _dynamic.IsFirstTutorialLaunch = data.TutorialPlayer.IsFirstTutorialLaunch;
    }

    public void OnSave(PersistentData data)
    {
        data.TutorialPlayer.TutorialsDone = _dynamic.TutorialsDone;
        data.TutorialPlayer.IsFirstTutorialLaunch = _dynamic.IsFirstTutorialLaunch;
    }

    public void OnPlayerReload(PersistentData data)
    {
        // The loaded list must be in place before SkipRichTutorial adds to it. Loaded afterwards,
        // it would replace those entries.
        OnLoad(data);
        Reset();
        SkipRichTutorial(resetProgress: true);
    }

    /// <summary>Lets tutorials start by their own conditions. The game doesn't use this; its scripts start them by id.</summary>
    public virtual void BindTutorialTriggers()
    {
        _startWatches.Clear();
        foreach (var state in _tutorialsData.Values)
        {
            // The end of another tutorial is a signal too. If a trigger of tutorial B fires while
            // A is running, MayStart refuses; when A ends, B's conditions are checked again, and B
            // starts if they hold then.
            var signals = state.StartCondition.Select(trigger => trigger.Bind()).Append(_events.TutorialEndSubject.AsUnitObservable());
            _startWatches.Add(signals.Merge().Where(_ => MayStart(state)).Subscribe(_ => StartTutorial(state.Prototype.ID)));
        }
    }

    protected virtual void InitializeViews()
    {
    }

    protected virtual void OnStepDone(TutorialState tutorial, ITutorialStep step)
    {
    }

    private static void UnloadView(TutorialViewBase? view)
    {
        // Hiding runs on the world's routines and not on Runner, so it is separate from _routine
        // and the next step needn't wait for it. The finally block destroys the view even if
        // OnHide throws.
        if (view.Exists())
            World.Current.Routines.Start(HideAndDestroy(view));

        static IEnumerator HideAndDestroy(TutorialViewBase view)
        {
            try
            {
                yield return view.OnHide();
            }
            finally
            {
                view.Object.Destroy();
            }
        }
    }

    private void FillTutorialData()
    {
        foreach (var prototype in _static.GetTutorialPrototypes())
            Build(prototype);
    }

    /// <summary>Creates a tutorial from its row. An error in the row only affects this tutorial.</summary>
    private void Build(TutorialPrototype prototype)
    {
        try
        {
            // The entry is only assigned if the constructor succeeds, so after an error an earlier
            // state with this id stays in use. Of two rows with the same id, the later one wins.
            _tutorialsData[prototype.ID] = new(_context, prototype, _tutorialStepFactory, _tutorialConditionFactory);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"reading the tutorial {prototype.ID}");
        }
    }

    /// <summary>
    /// The first matching reason counts. While "food" is running, a second start of "food" gives
    /// "already run", a start of "bank" gives "double tutorial", and an id without an entry gives
    /// "not exist". Null means that the start is allowed.
    /// </summary>
    private string? ReasonToRefuse(string id) =>
        !_tutorialsData.ContainsKey(id) ? "Tutorial not exist: "
        : _tutorialRuns.Contains(id) ? "Tutorial already run: "
        : _dynamic.IsTutorialRun ? "Try start double tutorial: "
        : null;

    /// <summary>
    /// A tutorial without triggers passes the last test, because TrueForAll is true for an empty
    /// list. StartTutorial doesn't ask this method, so a start by id ignores these conditions.
    /// </summary>
    private bool MayStart(TutorialState state) =>
        _dynamic is { TutorialAllowed: true, IsTutorialRun: false }
        && !state.IsDone
        && !TutorialIsCompleted(state.Prototype.ID)
        && state.StartCondition.TrueForAll(trigger => trigger.CheckStart());

    /// <summary>
    /// An exception in a step ends the routine before Complete can clear the run state. Without the
    /// cancellation here, IsTutorialRun would stay true and ReasonToRefuse would reject later
    /// starts.
    /// </summary>
    private async Task CancelIfItFails(Routine routine)
    {
        await Flow.While(() => routine.IsRunning);
        if (routine.Ended.IsFaulted)
            CancelTutorial();
    }

    private IEnumerator RunSteps(TutorialState tutorial)
    {
        for (var index = 0; index < tutorial.Steps.Count;)
        {
            var step = tutorial.Steps[index];
            yield return WaitForStart(tutorial, step);
            // WaitForStart can't return a result. After a timeout it has cancelled the tutorial,
            // which shows here as a missing id.
            if (!_tutorialRuns.Contains(tutorial.Prototype.ID))
                yield break;
            if (LoadTutorialView(step.Prototype.TutorialViewType) is not { } view)
            {
                GiveUp("LoadTutorialView failed.", tutorial, step);
                yield break;
            }

            view.Construct(_context.Api, _context);
            _currentTutorialView = view;
            step.OnEnter();
            yield return step.OnExecute(view);
            step.OnExit();
            OnStepDone(tutorial, step);
            // IsDone is read after OnExit and OnStepDone, so both can still affect it. If step 2
            // isn't done, the index stays and the loop runs step 2 again with a new view,
            // including its start condition.
            if (step.IsDone)
                index++;
            UnloadView(view);
        }

        Complete(tutorial);
    }

    private IEnumerator WaitForStart(TutorialState tutorial, ITutorialStep step)
    {
        for (var checks = 1; !step.CheckToStart(); checks++)
        {
            if (checks == MostChecks)
            {
                GiveUp("Tutorial step start timeout.", tutorial, step);
                yield break;
            }

            yield return Pause.Seconds(CheckPause);
        }
    }

    private void GiveUp(string reason, TutorialState tutorial, ITutorialStep step)
    {
        Log.Error($"{reason} tutorial: {tutorial.Prototype.ID}, step: {step.Prototype.Id}");
        CancelTutorial();
    }

    private TutorialViewBase? LoadTutorialView(TutorialViewType? type)
    {
        // The type only decides whether there is a view at all: the other types share one
        // template. A missing canvas also gives null, and RunSteps then gives up.
        if (TutorialViewType.None.Equals(type) || _ui.TutorialCanvas is not { } layer)
            return null;
        var built = World.Current.Views.Create("TutorialView", layer.Object);
        built.Placement.Fill();
        return built.Get<TutorialViewBase>();
    }

    private void Complete(TutorialState tutorial)
    {
        var id = tutorial.Prototype.ID;
        tutorial.IsDone = true;
        ApplyTutorial(id);
        (_dynamic.CurrentTutorialStep, _dynamic.IsTutorialRun) = (null, false);
        _tutorialRuns.Remove(id);
        _routine = null;
        // Saved after ApplyTutorial, so that OnSave finds the new id in the list.
        _saveService.Save();
        // Comes last because a subscriber may start the next tutorial at once. That needs
        // IsTutorialRun to be false, and clearing _routine afterwards would lose the new routine.
        _events.TutorialEndSubject.OnNext(id);
    }
}
