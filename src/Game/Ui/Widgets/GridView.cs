using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>
/// Shows a list as cells of a row, column or grid, made from the template inside. Cells are reused in the same order, so a fill must set
/// everything that another fill may have set.
/// </summary>
public sealed class GridView : Component
{
    /// <summary>The template of a cell. If none is named, the first hidden child is the template.</summary>
    [Wired]
    private SceneObject? _prefab;

    /// <summary>The parent of new cells. If none is named, this object is the parent.</summary>
    [Wired]
    private LayoutGroup? _gridLayout;

    /// <summary>Cells that are already in the template. They are used before any copy is made.</summary>
    [Wired]
    private List<SceneObject> _exist = [];

    private List<SceneObject> _used = [];
    private Queue<SceneObject> _pool = [];

    public SceneObject Prefab =>
        FindPrefab() ?? throw new InvalidOperationException($"{this} has no template for its cells");

    /// <summary>The cells of the last bind, in its order.</summary>
    public IReadOnlyList<SceneObject> Active => _used;

    /// <summary>All cells: first the unused ones, then those in use.</summary>
    public IEnumerable<SceneObject> _all => _pool.Concat(_used);

    private SceneObject Holder => _gridLayout?.Object ?? Object;

    /// <summary>Shows these items and nothing else.</summary>
    /// <param name="data">The items. If it is null, all cells are hidden.</param>
    /// <param name="fillFactory">Shows an item in a cell.</param>
    public void Bind<T>(IEnumerable<T>? data, Action<T, SceneObject> fillFactory)
    {
        Reset();
        foreach (var item in data ?? [])
        {
            var cell = GetFromPool() ?? World.Views.Copy(Prefab, Holder);
            cell.Placement.LocalScale = Vector3.One;
            cell.SetActive(true);
            cell.MoveLast();
            _used.Add(cell);
            fillFactory(item, cell);
        }
    }

    /// <summary>Shows these items in cells whose template has a component of this type.</summary>
    public void Bind<T, TCell>(IEnumerable<T>? data, Action<T, TCell> fillFactory)
        where TCell : Component => Bind(data, (item, cell) => fillFactory(item, cell.Get<TCell>()!));

    /// <summary>Runs an action for each visible cell of the last bind.</summary>
    public void ForEachActive(Action<SceneObject> action) => _used.FindAll(cell => cell.ActiveSelf).ForEach(action);

    /// <summary>Takes the next unused cell out of the pool. Null if there is none.</summary>
    public SceneObject? GetFromPool() => _pool.TryDequeue(out var cell) ? cell : null;

    /// <summary>Hides all cells and returns them to the pool.</summary>
    public void Reset()
    {
        // Find the template first: hidden cells can't be told from it.
        FindPrefab();
        _pool = new([.. _used, .. _pool, .. _exist]);
        _exist.Clear();
        _used = [];
        foreach (var cell in _pool)
            cell.SetActive(false);
    }

    private SceneObject? FindPrefab() => _prefab ??= Holder.Children.Except(_exist).Except(_all).FirstOrDefault(child => !child.ActiveSelf);
}
