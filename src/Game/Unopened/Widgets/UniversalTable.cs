using System.Collections;

namespace Tovlin.Unopened.Widgets;

/// <summary>A long list of data, which only has cells for the visible rows.</summary>
public class UniversalTable : Behaviour, IListSource
{
    /// <summary>The list; if the template sets none, that of this object.</summary>
    public RecyclingList? Scroller;

    private IGenericTableSource? _dataSource;

    /// <summary>The data. Setting it shows the new rows from the first one on.</summary>
    public IGenericTableSource? DataSource
    {
        get => _dataSource;
        set
        {
            _dataSource = value;
            ReloadData();
        }
    }

    private RecyclingList List => Scroller ??= Object.GetOrAdd<RecyclingList>();

    /// <param name="data">The items. The list isn't copied, so changes to it are shown after <see cref="ReloadData"/>.</param>
    /// <param name="cellTemplate">The template of a row.</param>
    /// <param name="fillFactory">Fills a cell with an item. The cell may have shown another item before.</param>
    /// <param name="cellSize">The size of each row by index; if null, that of the template.</param>
    public void Bind<T, U>(List<T> data, U cellTemplate, Action<T, U>? fillFactory, Func<int, float>? cellSize = null)
        where U : TableCellView =>
        DataSource =
            new GenericTableSource<T, U> { Data = data, CellTemplate = cellTemplate, fillFactory = fillFactory, getCellSize = cellSize };

    public void ReloadData() => List.Reload();

    /// <summary>Updates the visible rows after a short delay, when the view around the list has its final size.</summary>
    public void Refresh() => this.StartRoutine(UpdateLater());

    public int GetNumberOfCells(RecyclingList list) => _dataSource?.GetNumberOfCells(list) ?? 0;

    public virtual float GetCellViewSize(RecyclingList list, int dataIndex) => _dataSource!.GetCellViewSize(list, dataIndex);

    public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex) => _dataSource!.GetCellView(list, dataIndex, cellIndex);

    protected override void OnWake() => List.Source = this;

    protected override void OnEnabled()
    {
        if (_dataSource is not null)
            List.NormalizedPosition = 0;
    }

    private IEnumerator UpdateLater()
    {
        yield return Pause.Seconds(0.1);
        List.ScrollPosition += 0.01f;
    }
}

/// <summary>A table in which each item sets the size of its own row.</summary>
public sealed class UniversalTableDrivenSize : UniversalTable
{
    public void BindDrivenSize<T, U>(List<T> data, U cellTemplate, Action<T, U>? fillFactory)
        where T : IUniversalTableSize
        where U : TableCellView =>
        DataSource = new GenericTableSourceDrivenSize<T, U> { Data = data, CellTemplate = cellTemplate, fillFactory = fillFactory };
}
