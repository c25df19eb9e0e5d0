/*
 * Builds a StuckTrigger from each readable row of the hint table when data is loaded, also after a
 * death. Several game events and each new month ask for an update, and requests that come close
 * together end in one Update. That pass pushes the story of each hint that isn't done and whose
 * conditions all hold. A hint is done if its IsTriggered flag is set or its id is in
 * CompletedTriggers, which FinishTrigger fills and the save keeps.
 */
using R3;

namespace Tovlin.Simulation.Triggers;

/// <summary>Notices when the player makes no progress, and starts a story with a hint. Each hint comes once in a life.</summary>
public sealed class StuckHelperService : IService
{
    /// <summary>
    /// How long it must be quiet before Update runs. Requests at 0, 60 and 120 ms lead to one
    /// Update at about 220 ms.
    /// </summary>
    private static readonly TimeSpan UpdateDelay = TimeSpan.FromMilliseconds(100);

    private readonly Subject<Unit> _accumulatedUpdate = new();
    private readonly StuckConditionsFabric _stuckConditionsFabric = new();
    private readonly StuckHelperDynamicContainer _dynamicContainer;
    private readonly Context _context;
    private readonly List<StuckTrigger> _triggers = [];

    public StuckHelperService(Context context)
    {
        _context = context;
        _dynamicContainer = context.DynamicData.StuckHelper;
        var events = context.Events;
        events.SaveLoad.AfterDataLoaded += OnLoad;
        events.SaveLoad.LoadAfterDeath += OnLoad;
        events.SaveLoad.BeforeDataSave += data => data.StuckHelper.CompletedTriggers = [.. _dynamicContainer.CompletedTriggers];

        events.Education.OnEducationChange.Subscribe(_ => AskForUpdate());
        events.MoneyGun.OnCollect.Subscribe(_ => AskForUpdate());
        events.Business.OnChange.Subscribe(_ => AskForUpdate());
        events.Business.OnHireManager.Subscribe(_ => AskForUpdate());
        events.Cycle.MonthObservable.Subscribe(_ => AskForUpdate());
        _accumulatedUpdate.Debounce(UpdateDelay).Subscribe(_ => Update());
    }

    internal IReadOnlyList<StuckTrigger> Triggers => _triggers;

    public void Update()
    {
        // A request that arrives too early is dropped here, so a later event has to ask again.
        if (!_context.DynamicData.Ftue.Completed)
            return;
        foreach (var trigger in _triggers)
        {
            var isDone = trigger.IsTriggered || _dynamicContainer.CompletedTriggers.Contains(trigger.Prototype.ID);
            // TrueForAll is true for an empty list, so a hint without conditions starts at the
            // first Update that gets this far.
            if (isDone || !trigger.Conditions.TrueForAll(condition => condition.CheckCondition()))
                continue;
            // This flag isn't saved, and OnLoad builds new objects with it unset. After a load,
            // only an id in CompletedTriggers holds the hint back.
            trigger.IsTriggered = true;
            _context.Services.Story.Push(trigger.Prototype.ActivateEvent, saveOther: false);
        }
    }

    /// <summary>Marks a hint as not needed again in this life.</summary>
    public void FinishTrigger(string triggerId) => _dynamicContainer.CompletedTriggers.Add(triggerId);

    private void AskForUpdate() => _accumulatedUpdate.OnNext(Unit.Default);

    private void OnLoad(PersistentData data)
    {
        _triggers.Clear();
        _dynamicContainer.CompletedTriggers = [.. data.StuckHelper.CompletedTriggers];
        var table = _context.StaticData.StuckTriggerPrototype;
        // While the table isn't loaded, the life simply has no hints.
        foreach (var prototype in table.IsLoaded ? table.List : [])
        {
            try
            {
                _triggers.Add(new(prototype, ReadConditions(prototype)));
            }
            catch (Exception e)
            {
                // With a bad row only this hint is missing. The life still loads.
                Log.Exception(e, $"reading the conditions of the help \"{prototype.ID}\"");
            }
        }
    }

    private List<ICondition> ReadConditions(StuckTriggerPrototype prototype)
    {
        var conditions = new List<ICondition>();
        foreach (var row in prototype.Conditions)
        {
            // A row for which the fabric returns null is left out, and the hint then depends on
            // its other conditions alone.
            if (_stuckConditionsFabric.Create(row) is not { } condition)
                continue;
            condition.Init(_context, row.Value);
            conditions.Add(condition);
        }

        return conditions;
    }

    internal sealed class StuckTrigger(StuckTriggerPrototype prototype, List<ICondition> conditions)
    {
        /// <summary>Whether the hint was given since the program started.</summary>
        public bool IsTriggered;
        public readonly StuckTriggerPrototype Prototype = prototype;
        public readonly List<ICondition> Conditions = conditions;
    }
}

public sealed class StuckConditionsFabric : FactoryGeneric<ICondition>
{
    public ICondition? Create(ConditionPrototypeBase row) => Create(row.Type);
}
