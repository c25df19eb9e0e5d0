namespace Tovlin.App.Data;

/// <summary>
/// The moments of loading and saving. Handlers run in the order in which they were added, which is the order in which the
/// services were created. None depends on its place: what looks at other features waits in <see cref="WhenAllLoaded"/>.
/// </summary>
public sealed class SaveLoadEvents
{
    private List<Action>? _putOff;

    /// <summary>At every save, on a fresh record that each feature fills with its part.</summary>
    public Action<PersistentData>? BeforeDataSave;

    /// <summary>Once at the start, with the saved life.</summary>
    public Action<PersistentData>? AfterDataLoaded;

    /// <summary>After a death, with the record of the new life.</summary>
    public Action<PersistentData>? LoadAfterDeath;

    /// <summary>Once, when the life is loaded and saving is armed.</summary>
    public Action? BeforeGameStart;

    /// <summary>At the start of the game and of every new life.</summary>
    public Action? OnGameStart;

    /// <summary>Hands the record to every feature, and then does what they have put off.</summary>
    /// <param name="hooks"><see cref="AfterDataLoaded"/> or <see cref="LoadAfterDeath"/>.</param>
    public void Load(Action<PersistentData>? hooks, PersistentData data) => Load(hooks, data, step => step());

    /// <summary>
    /// The same for a next life. The last one is over for good and saved so: if one feature that fails could keep the next from
    /// beginning, it would do so at every start.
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

    /// <summary>For whatever looks at other features while a life loads: they may not have loaded yet.</summary>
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
