namespace Tovlin.Core.Views;

/// <summary>A cell of a list that uses its cells again. Its subscriptions end each time it gets another row.</summary>
public class TableCellView : GameBehaviour, IListCell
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

/// <summary>A cell that shows items of one type.</summary>
public class UniversalTableCellView<T> : TableCellView
{
    public virtual void Fill(T item)
    {
    }
}
