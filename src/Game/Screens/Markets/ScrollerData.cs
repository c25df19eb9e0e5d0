namespace Tovlin.Screens.Markets;

/// <summary>What one row of a long list shows.</summary>
public abstract class ScrollerDataEntity;

/// <summary>
/// Stands between the rows of a screen and its long list: the screen says how a row is shown and how high it is. The list sees
/// rows that come or go only after <see cref="Load"/> or <see cref="ReLoad()"/>.
/// </summary>
public sealed class ScrollerData<T> : IListSource
    where T : ScrollerDataEntity
{
    private readonly RecyclingList _scroller;
    private readonly List<T> _dataList;
    private readonly Func<T, IListCell> _getCellView;
    private readonly Func<T, float> _getCellViewSize;
    private readonly Action<T?>? _onRecicle;

    /// <param name="scroller">The list. From now on it tells this object about cells that it takes away.</param>
    /// <param name="dataList">The rows; the list is not copied.</param>
    /// <param name="getCellView">Takes a cell and shows the row in it.</param>
    /// <param name="getCellViewSize">The height of the row.</param>
    /// <param name="onRecicle">The cell of this row is about to show another one.</param>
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

    /// <summary>None while the row is out of sight.</summary>
    public TCell? CellOf<TCell>(T row)
        where TCell : class, IListCell => ActiveCellViews.FirstOrDefault(cell => ReferenceEquals(cell.RowData, row)) as TCell;

    /// <summary>Shows the rows from the start.</summary>
    public void Load() => _scroller.Load(this);

    /// <summary>Shows the rows anew, as far down the list as it is now.</summary>
    public void ReLoad() => _scroller.Load(this, _scroller.NormalizedPosition);

    /// <summary>Shows the rows anew after this one has got another height, with what is under the finger where it is.</summary>
    public void ReLoad(T changed) => _scroller.ReloadAround(_dataList.IndexOf(changed));

    /// <summary>Lets each cell in sight show its row again.</summary>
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

    /// <summary>A row of another kind is a mistake, which the list logs.</summary>
    public void OnRecicle(IListCell cell)
    {
        var row = (T?)cell.RowData;
        _onRecicle?.Invoke(row);
    }
}
