namespace Tovlin.Core.Views;

/// <summary>
/// Gathers the changes of a frame and answers them with one redraw. A change that comes while a gate is closed is used up;
/// whoever opens the gate calls <see cref="SetDirty"/>.
/// </summary>
public sealed partial class HubCollector : IDisposable
{
    private readonly List<Func<bool>> _reactionGates = [];
    private readonly List<Action> _onDataChanged = [];
    private readonly Gate.Integer _viewVersion = new();

    /// <summary>What earlier shows or fills have added, and the present one has not added again yet.</summary>
    private readonly List<Delegate> _inherited = [];

    private int _dataVersion;

    public void SetDirty() => _dataVersion++;

    /// <summary>All gates must answer true, or nothing is redrawn.</summary>
    public void AddGate(Func<bool> gate) => Add(_reactionGates, gate);

    /// <summary>It runs at the next redraw, and at every one after it.</summary>
    public void AddReaction(Action? action)
    {
        if (action is null)
            return;
        Add(_onDataChanged, action);
        SetDirty();
    }

    /// <summary>The owner is shown or filled anew. What it adds again from now on replaces its older self, so nothing piles up.</summary>
    public void BeginAgain()
    {
        _inherited.Clear();
        _inherited.AddRange(_reactionGates);
        _inherited.AddRange(_onDataChanged);
    }

    /// <summary>A gate that fails counts as open: better one redraw too many than a view that stands still.</summary>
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

    /// <summary>Late in every frame: redraws once if anything has changed. What the redraw itself changes asks for no other.</summary>
    public void ManagedUpdate(SceneObject? target)
    {
        if (!_viewVersion.TryChange(_dataVersion) || !CanUpdate(target))
            return;

        // A reaction may end its own view, and the lists with it.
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
