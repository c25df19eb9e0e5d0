/*
 * Keeps a flag for each trigger id, which is saved, and the subscribed actions, which live only in
 * memory. Invoke sets the flag, calls the actions and then announces the id through OnActivate,
 * while Set skips the actions. Loading replaces the flags but keeps the subscriptions, so
 * InvokeCompletedEvents can call the actions that belong to the loaded flags.
 */
namespace Tovlin.Simulation.Triggers;

public sealed class GameTriggerService : IGameTriggerService
{
    private readonly Dictionary<string, List<Action>> _eventActions = [];
    private readonly GameTriggerContainer.Dynamic _dynamic;
    private readonly GameTriggerContainer.Events _events;

    public GameTriggerService(Context context)
    {
        _dynamic = context.DynamicData.GameTrigger;
        _events = context.Events.GameTrigger;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    public IDisposable Subscribe(GameTriggerType type, Action action)
    {
        var id = type.ID;
        // Even after this call the action is added below, so it runs again if the trigger fires
        // again.
        if (IsActivatedRAW(id))
            action();
        if (!_eventActions.TryGetValue(id, out var actions))
            _eventActions[id] = actions = [];
        actions.Add(action);
        // Looks the list up again, because Unsubscribe or Invoke may have removed it by then.
        return new DisposableAction(() => _eventActions.GetValueOrDefault(id)?.Remove(action));
    }

    public void Unsubscribe(GameTriggerType type) => _eventActions.Remove(type.ID);

    public void Invoke(GameTriggerType type, bool removeAfterInvoke) => Invoke(type.ID, removeAfterInvoke);

    public void Invoke(string id, bool removeAfterInvoke)
    {
        try
        {
            // Set before the actions run, so the flag stays true even if one of them throws.
            _dynamic.Events[id] = true;
            // Loops over a copy, because an action may unsubscribe.
            foreach (var action in _eventActions.GetValueOrDefault(id)?.ToArray() ?? [])
                action();
            _events.OnActivate.OnNext(id);
        }
        catch (Exception e)
        {
            // An exception skips the remaining actions and OnActivate, but the removal below still
            // happens.
            Log.Error($"{nameof(GameTriggerService)} Invoking event {id} caused error {e}");
        }

        // Comes after the loop, so actions that were added during it are dropped too.
        if (removeAfterInvoke)
            _eventActions.Remove(id);
    }

    /// <summary>For developers: fires the trigger and removes its subscribers.</summary>
    public void _Invoke(string id) => Invoke(id, removeAfterInvoke: true);

    /// <inheritdoc cref="InvokeCompletedEvents"/>
    public void OnGameReady() => InvokeCompletedEvents();

    /// <summary>
    /// Calls the subscribers of all triggers that have fired, once again. Some of them reset the life, so this must not be called when a
    /// game starts.
    /// </summary>
    public void InvokeCompletedEvents()
    {
        // The list is complete before the first call, because an action may subscribe or
        // unsubscribe and so change the collections.
        foreach (var action in _eventActions.Where(entry => IsActivatedRAW(entry.Key)).SelectMany(entry => entry.Value).ToList())
            action();
    }

    /// <summary>
    /// The copy keeps later triggers from changing data already handed to the save. Null gives an
    /// empty dictionary.
    /// </summary>
    public static Dictionary<string, bool> SnapshotEvents(Dictionary<string, bool>? events) => new(events ?? []);

    public void Set(GameTriggerType type, bool activated)
    {
        _dynamic.Events[type.ID] = activated;
        _events.OnActivate.OnNext(type.ID);
    }

    public bool IsActivated(GameTriggerType type) => IsActivatedRAW(type.ID);

    public bool IsActivatedRAW(string id) => _dynamic.IsActivate(id);

    private void OnLoad(PersistentData data) => _dynamic.Events = data.GameTriggers.Events;

    private void OnSave(PersistentData data) => data.GameTriggers.Events = SnapshotEvents(_dynamic.Events);
}
