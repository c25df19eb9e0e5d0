namespace Tovlin.App.Data;

/// <summary>
/// The events of loading and saving. Handlers run in the order in which the services were created, but none may rely on it: code that looks
/// at other features waits in <see cref="WhenAllLoaded"/>.
/// </summary>
public sealed class SaveLoadEvents
{
    private List<Action>? _putOff;

    /// <summary>Called at every save with a fresh record. Each feature fills in its part.</summary>
    public Action<PersistentData>? BeforeDataSave;

    /// <summary>Called once at the start, with the saved life.</summary>
    public Action<PersistentData>? AfterDataLoaded;

    /// <summary>Called after a death, with the record of the new life.</summary>
    public Action<PersistentData>? LoadAfterDeath;

    /// <summary>Called once, when the life is loaded and saving is set up.</summary>
    public Action? BeforeGameStart;

    /// <summary>Called at the start of the game and of every new life.</summary>
    public Action? OnGameStart;

    /// <summary>Hands the record to every feature, then runs what they have passed to <see cref="WhenAllLoaded"/>.</summary>
    /// <param name="hooks"><see cref="AfterDataLoaded"/> or <see cref="LoadAfterDeath"/>.</param>
    public void Load(Action<PersistentData>? hooks, PersistentData data) => Load(hooks, data, step => step());

    /// <summary>
    /// Loads the record of a next life in the same way, but logs the failure of a feature and goes on. The old life is saved as ended, so a
    /// failure that stopped the next one would do so at every start.
    /// </summary>
    public void LoadNextLife(PersistentData data) => Load(LoadAfterDeath, data, step =>
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e, "beginning a next life");
        }
    });

    /// <summary>
    /// Runs the work when all features have loaded, or at once if none is loading. For work that looks at other features.
    /// </summary>
    public void WhenAllLoaded(Action work)
    {
        if (_putOff is { } putOff)
            putOff.Add(work);
        else
            work();
    }

    private void Load(Action<PersistentData>? hooks, PersistentData data, Action<Action> run)
    {
        List<Action> putOff = _putOff = [];
        try
        {
            foreach (var hook in Delegate.EnumerateInvocationList(hooks))
                run(() => hook(data));
        }
        finally
        {
            _putOff = null;
        }

        putOff.ForEach(run);
    }
}
