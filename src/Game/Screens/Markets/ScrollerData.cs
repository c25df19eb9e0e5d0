namespace Tovlin.Screens.Markets;

/// <summary>The base of the rows of a long list.</summary>
public abstract class ScrollerDataEntity;

/// <summary>
/// Connects the rows of a screen with its list. The screen supplies the cell and the height of each row. The list notices new or removed
/// rows only after <see cref="Load"/> or <see cref="ReLoad()"/>.
/// </summary>
public sealed class ScrollerData<T> : IListSource
    where T : ScrollerDataEntity
{
    private readonly RecyclingList _scroller;
    private readonly List<T> _dataList;
    private readonly Func<T, IListCell> _getCellView;
    private readonly Func<T, float> _getCellViewSize;
    private readonly Action<T?>? _onRecicle;

    /// <param name="scroller">The list. From now on, it reports to this object before it reuses a cell.</param>
    /// <param name="dataList">The rows. They are not copied.</param>
    /// <param name="getCellView">Takes a cell from the list and fills it for this row.</param>
    /// <param name="getCellViewSize">The height of the row.</param>
    /// <param name="onRecicle">Runs before the cell of this row is reused for another one.</param>
    public ScrollerData(
        RecyclingList scroller,
        List<T> dataList,
        Func<T, IListCell> getCellView,
        Func<T, float> getCellViewSize,
        Action<T?>? onRecicle = null)
    {
        (_scroller, _dataList) = (scroller, dataList);
        (_getCellView, _getCellViewSize, _onRecicle) = (getCellView, getCellViewSize, onRecicle);
        scroller.CellWillRecycle = OnRecicle;
    }

    public List<T> DataList => _dataList;

    public IListCell[] ActiveCellViews => _scroller.ActiveCells;

    /// <summary>Loads all rows and scrolls to the start.</summary>
    public void Load() => _scroller.Load(this);

    /// <summary>Loads all rows again. The scroll position stays.</summary>
    public void ReLoad() => _scroller.Load(this, _scroller.NormalizedPosition);

    /// <summary>Loads all rows again after the height of this one has changed. The visible rows stay where they are.</summary>
    public void ReLoad(T changed) => _scroller.ReloadAround(_dataList.IndexOf(changed));

    /// <summary>Refreshes all visible cells.</summary>
    public void ReFresh() => _scroller.RefreshActiveCells();

    public void RecycleAll() => _scroller.RecycleAll();

    public TCell GetNodeView<TCell>(TCell template, string name)
        where TCell : ListCell
    {
        var cell = _scroller.TakeCell(template);
        cell.Object.Name = name;
        return cell;
    }

    public int GetNumberOfCells(RecyclingList list) => _dataList.Count;

    public float GetCellViewSize(RecyclingList list, int dataIndex) => _getCellViewSize(_dataList[dataIndex]);

    public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var row = _dataList[dataIndex];
        var cell = _getCellView(row);
        cell.RowData = row;
        return cell;
    }

    /// <summary>Runs before a cell is reused. Throws if its row has another type; the list logs that.</summary>
    public void OnRecicle(IListCell cell)
    {
        var row = (T?)cell.RowData;
        _onRecicle?.Invoke(row);
    }
}
