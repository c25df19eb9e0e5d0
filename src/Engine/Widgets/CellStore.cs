using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>The cells of a list that show no row at the moment, by their identifiers.</summary>
internal sealed class CellStore
{
    private readonly Dictionary<string, List<IListCell>> unused = [];

    public void Add(IListCell cell)
    {
        if (!unused.TryGetValue(cell.CellIdentifier, out var list))
            unused[cell.CellIdentifier] = list = [];
        list.Add(cell);
    }

    /// <summary>
    /// Takes an unused cell, or returns null if there is none. If the cell that showed this row before is still here, it is preferred, so
    /// that nothing flickers.
    /// </summary>
    public T? Take<T>(string identifier, int row)
        where T : class, IListCell
    {
        if (!unused.TryGetValue(identifier, out var list))
            return null;
        list.RemoveAll(static c => !c.Object.Exists());
        var place = list.FindIndex(c => c.DataIndex == row && c is T);
        if (place < 0)
            place = list.FindLastIndex(static c => c is T);
        if (place < 0)
            return null;
        var cell = (T)list[place];
        list.RemoveAt(place);
        return cell;
    }

    /// <summary>
    /// Hides the unused cells. Called when the list is up to date, so that cells that were used again at once stay active.
    /// </summary>
    public void Hide()
    {
        foreach (var list in unused.Values)
        {
            foreach (var cell in list)
                cell.Object.SetActive(false);
        }
    }
}
