namespace Tovlin.Core.Views;

/// <summary>
/// Collects the changes of a frame and redraws once for all of them. A change that comes while a gate is closed causes no redraw later, so
/// the code that opens the gate calls <see cref="SetDirty"/>.
/// </summary>
public sealed partial class HubCollector : IDisposable
{
    private readonly List<Func<bool>> _reactionGates = [];
    private readonly List<Action> _onDataChanged = [];
    private readonly Gate.Integer _viewVersion = new();

    /// <summary>What was added when the owner was shown or filled before, and hasn't been added again yet.</summary>
    private readonly List<Delegate> _inherited = [];

    private int _dataVersion;

    public void SetDirty() => _dataVersion++;

    /// <summary>Adds a condition for redraws. Nothing is redrawn unless all of them return true.</summary>
    public void AddGate(Func<bool> gate) => Add(_reactionGates, gate);

    /// <summary>Adds an action that runs at the next redraw and at every later one.</summary>
    public void AddReaction(Action? action)
    {
        if (action is null)
            return;
        Add(_onDataChanged, action);
        SetDirty();
    }

    /// <summary>
    /// Called when the owner is shown or filled again. What it adds again from now on replaces the earlier version, so nothing runs twice.
    /// </summary>
    public void BeginAgain()
    {
        _inherited.Clear();
        _inherited.AddRange(_reactionGates);
        _inherited.AddRange(_onDataChanged);
    }

    /// <summary>
    /// Whether all gates are open. A gate that throws counts as open, because a needless redraw is better than a view that never changes.
    /// </summary>
    public bool CanUpdate(SceneObject? target)
    {
        foreach (var gate in _reactionGates)
        {
            try
            {
                if (!gate())
                    return false;
            }
            catch (Exception e)
            {
                Log.Exception(e, $"asking whether {target} may be redrawn", target.OrNull());
            }
        }

        return true;
    }

    /// <summary>Redraws once if anything has changed. Called late in every frame. Changes during the redraw cause no other one.</summary>
    public void ManagedUpdate(SceneObject? target)
    {
        if (!_viewVersion.TryChange(_dataVersion) || !CanUpdate(target))
            return;

        // Read by index, because a reaction may end its own view, which empties the list.
        for (var i = 0; i < _onDataChanged.Count; i++)
        {
            try
            {
                _onDataChanged[i]();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"redrawing {target}", target.OrNull());
            }
        }

        _viewVersion.TryChange(_dataVersion);
    }

    public void Dispose()
    {
        _reactionGates.Clear();
        _onDataChanged.Clear();
        _inherited.Clear();
    }

    private void Add<T>(List<T> list, T added)
        where T : Delegate
    {
        if (_inherited.Find(old => old.Method == added.Method) is T older && _inherited.Remove(older))
            list.Remove(older);
        list.Add(added);
    }
}
