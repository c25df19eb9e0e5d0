using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>
/// Shows a list as cells of a row, column or grid. Cells are kept and used again in the same order, so a fill must set
/// everything that another fill may have set. The cell's look is the template in it.
/// </summary>
public sealed class GridView : Component
{
    /// <summary>The template of a cell; the first one inside when none is named.</summary>
    [Wired]
    private SceneObject? _prefab;

    /// <summary>What new cells are put into; this object when none is named.</summary>
    [Wired]
    private LayoutGroup? _gridLayout;

    /// <summary>Cells that stand in the template already. They are used before any copy is made.</summary>
    [Wired]
    private List<SceneObject> _exist = [];

    private List<SceneObject> _used = [];
    private Queue<SceneObject> _pool = [];

    public SceneObject Prefab =>
        FindPrefab() ?? throw new InvalidOperationException($"{this} has no template for its cells");

    /// <summary>The cells of the last bind, in its order.</summary>
    public IReadOnlyList<SceneObject> Active => _used;

    /// <summary>The cells that wait, then those in use.</summary>
    public IEnumerable<SceneObject> _all => _pool.Concat(_used);

    private SceneObject Holder => _gridLayout?.Object ?? Object;

    /// <summary>Shows these items and nothing else.</summary>
    /// <param name="data">Nothing hides all cells.</param>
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

    /// <summary>As the other, for cells whose template has a class.</summary>
    public void Bind<T, TCell>(IEnumerable<T>? data, Action<T, TCell> fillFactory)
        where TCell : Component => Bind(data, (item, cell) => fillFactory(item, cell.Get<TCell>()!));

    /// <summary>The cells of the last bind that nobody has switched off since.</summary>
    public void ForEachActive(Action<SceneObject> action) => _used.FindAll(cell => cell.ActiveSelf).ForEach(action);

    /// <summary>Takes out the cell that would be used next.</summary>
    public SceneObject? GetFromPool() => _pool.TryDequeue(out var cell) ? cell : null;

    /// <summary>Hides all cells and keeps them.</summary>
    public void Reset()
    {
        // Once cells are hidden, the template can't be told from them.
        FindPrefab();
        _pool = new([.. _used, .. _pool, .. _exist]);
        _exist.Clear();
        _used = [];
        foreach (var cell in _pool)
            cell.SetActive(false);
    }

    private SceneObject? FindPrefab() => _prefab ??= Holder.Children.Except(_exist).Except(_all).FirstOrDefault(child => !child.ActiveSelf);
}
