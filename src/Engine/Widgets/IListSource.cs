using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>Provides the rows of a <see cref="RecyclingList"/>.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecyclingList list);

    /// <summary>Returns the length of a row along the list: its height, or its width if the list is horizontal.</summary>
    float GetCellViewSize(RecyclingList list, int dataIndex);

    /// <summary>Returns a cell that shows the row. To be taken from <see cref="RecyclingList.TakeCell"/> and filled.</summary>
    IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex);
}

/// <summary>A component on the top object of a cell. The list sets all its properties; <see cref="RowData"/> it only clears.</summary>
public interface IListCell
{
    SceneObject Object { get; }

    /// <summary>The data of the row that the cell shows. The list's source may set it.</summary>
    object? RowData { get; set; }

    /// <summary>
    /// The kind of the cell. Cells with the same identifier replace each other. If the template has none, it gets its object's name.
    /// </summary>
    string CellIdentifier { get; set; }

    /// <summary>The cell's position among the cells that show a row now.</summary>
    int CellIndex { get; set; }

    int DataIndex { get; set; }

    /// <summary>Whether the cell shows a row at the moment.</summary>
    bool IsCellActive { get; set; }

    /// <summary>Called when the row's data have changed, to show them again.</summary>
    void RefreshCellView();
}

/// <summary>A cell without behaviour of its own.</summary>
public class ListCell : Behaviour, IListCell
{
    public object? RowData { get; set; }

    public string CellIdentifier { get; set; } = "";

    public int CellIndex { get; set; }

    public int DataIndex { get; set; }

    public bool IsCellActive { get; set; }

    public virtual void RefreshCellView()
    {
    }
}
