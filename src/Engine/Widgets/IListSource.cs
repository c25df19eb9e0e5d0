using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>Tells a <see cref="RecyclingList"/> what it shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecyclingList list);

    /// <summary>Length of a row along the list: its height, or its width when the list runs sideways.</summary>
    float GetCellViewSize(RecyclingList list, int dataIndex);

    /// <summary>Takes a cell with <see cref="RecyclingList.TakeCell"/>, fills it and hands it back.</summary>
    IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex);
}

/// <summary>A component on the top object of a cell. The list writes everything but the row's data.</summary>
public interface IListCell
{
    SceneObject Object { get; }

    /// <summary>The row that this cell shows, for whoever fills it.</summary>
    object? RowData { get; set; }

    /// <summary>Cells with the same identifier are used for each other. The list makes one up for a template without.</summary>
    string CellIdentifier { get; set; }

    /// <summary>The place among the cells in sight.</summary>
    int CellIndex { get; set; }

    int DataIndex { get; set; }

    /// <summary>Shows a row at the moment.</summary>
    bool IsCellActive { get; set; }

    /// <summary>The row's data have changed; show them again.</summary>
    void RefreshCellView();
}

/// <summary>A plain cell.</summary>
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
