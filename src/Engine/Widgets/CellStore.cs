using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>Cells of a list that show no row at the moment, by their identifiers.</summary>
internal sealed class CellStore
{
    private readonly Dictionary<string, List<IListCell>> spares = [];

    public void Add(IListCell cell)
    {
        if (!spares.TryGetValue(cell.CellIdentifier, out var list))
            spares[cell.CellIdentifier] = list = [];
        list.Add(cell);
    }

    /// <summary>A spare cell; the one that showed this row before, when it is still there, so that nothing flickers.</summary>
    public T? Take<T>(string identifier, int row)
        where T : class, IListCell
    {
        if (!spares.TryGetValue(identifier, out var list))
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

    /// <summary>Called when the list has settled: cells that were used again at once never went out of sight.</summary>
    public void Hide()
    {
        foreach (var list in spares.Values)
        {
            foreach (var cell in list)
                cell.Object.SetActive(false);
        }
    }
}
