namespace Tovlin.Ui.Widgets;

/// <summary>Shows a list in the cells that the template already has. Items without a cell aren't shown.</summary>
public sealed class FlexibleObjectList : Component
{
    /// <summary>The cells. If the template names none, all children are cells.</summary>
    public List<SceneObject> Elements = [];

    /// <summary>Returns the index of the cell for the item with this index.</summary>
    public delegate int MapIndex(int dataIndex);

    private List<SceneObject> Cells => Elements.Count > 0 ? Elements : Elements = [.. Object.Children];

    /// <param name="data">The items. If it is null, all cells are hidden.</param>
    /// <param name="fillFactory">Shows an item in a cell.</param>
    public void Bind<T>(IReadOnlyList<T>? data, Action<T, SceneObject> fillFactory) => Bind(data, null, fillFactory);

    /// <param name="data">The items. If it is null, all cells are hidden.</param>
    /// <param name="mapIndex">Returns the cell for each item. If two items get the same cell, it shows the later one.</param>
    /// <param name="fillFactory">Shows an item in a cell.</param>
    public void Bind<T>(IReadOnlyList<T>? data, MapIndex? mapIndex, Action<T, SceneObject> fillFactory)
    {
        if (data is null)
        {
            Reset();
            return;
        }

        var items = new Dictionary<int, T>();
        for (var i = 0; i < data.Count; i++)
            items[mapIndex?.Invoke(i) ?? i] = data[i];
        for (var i = 0; i < Cells.Count; i++)
        {
            if (!Cells[i].Exists())
            {
                Log.Error($"View element {i} of flexibe list {Object.Name} was destroyed", this);
                continue;
            }

            var isShown = items.TryGetValue(i, out var item);
            Cells[i].SetActive(isShown);
            if (isShown)
                fillFactory(item!, Cells[i]);
        }
    }

    public void Reset() => Cells.ForEach(cell => cell.SetActive(false));

    public float GetHeight() => Placement.SizeDelta.Y;
}
