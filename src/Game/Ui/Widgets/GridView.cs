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

    private List<SceneObject> _used = [];
    private Queue<SceneObject> _pool = [];

    public SceneObject Prefab =>
        _prefab ??= Object.Children.FirstOrDefault(child => !child.ActiveSelf)
            ?? throw new InvalidOperationException($"{this} has no template for its cells");

    /// <summary>The cells of the last bind, in its order.</summary>
    public IReadOnlyList<SceneObject> Active => _used;

    /// <summary>Shows these items and nothing else.</summary>
    /// <param name="data">Nothing hides all cells.</param>
    /// <param name="fillFactory">Shows an item in a cell.</param>
    public void Bind<T>(IEnumerable<T>? data, Action<T, SceneObject> fillFactory)
    {
        Reset();
        foreach (var item in data ?? [])
        {
            var cell = _pool.TryDequeue(out var old) ? old : World.Views.Copy(Prefab, Object);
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

    /// <summary>Hides all cells and keeps them.</summary>
    public void Reset()
    {
        _ = Prefab;
        _pool = new([.. _used, .. _pool]);
        _used = [];
        foreach (var cell in _pool)
            cell.SetActive(false);
    }
}
