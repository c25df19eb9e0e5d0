using System.Collections;

namespace Tovlin.Unopened.Widgets;

/// <summary>A long list of data: it has cells for the rows in sight only.</summary>
public class UniversalTable : Behaviour, IListSource
{
    /// <summary>The one on the same object when the template names none.</summary>
    public RecyclingList? Scroller;

    private IGenericTableSource? _dataSource;

    /// <summary>Setting it shows the new rows from the start.</summary>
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

    /// <param name="data">The rows. The list is not copied; later changes show after a reload.</param>
    /// <param name="cellTemplate">What a row looks like.</param>
    /// <param name="fillFactory">Shows a row in a cell, which may have shown another one before.</param>
    /// <param name="cellSize">Length of each row; without it all are as long as the template.</param>
    public void Bind<T, U>(List<T> data, U cellTemplate, Action<T, U>? fillFactory, Func<int, float>? cellSize = null)
        where U : TableCellView =>
        DataSource =
            new GenericTableSource<T, U> { Data = data, CellTemplate = cellTemplate, fillFactory = fillFactory, getCellSize = cellSize };

    public void ReloadData() => List.Reload();

    /// <summary>Has the list look again at what is in sight, when the view round it has settled.</summary>
    public void Refresh() => this.StartRoutine(Nudge());

    public int GetNumberOfCells(RecyclingList list) => _dataSource?.GetNumberOfCells(list) ?? 0;

    public virtual float GetCellViewSize(RecyclingList list, int dataIndex) => _dataSource!.GetCellViewSize(list, dataIndex);

    public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex) => _dataSource!.GetCellView(list, dataIndex, cellIndex);

    protected override void OnWake() => List.Source = this;

    protected override void OnEnabled()
    {
        if (_dataSource is not null)
            List.NormalizedPosition = 0;
    }

    private IEnumerator Nudge()
    {
        yield return Pause.Seconds(0.1);
        List.ScrollPosition += 0.01f;
    }
}

/// <summary>A table whose rows say themselves how long they are.</summary>
public sealed class UniversalTableDrivenSize : UniversalTable
{
    public void BindDrivenSize<T, U>(List<T> data, U cellTemplate, Action<T, U>? fillFactory)
        where T : IUniversalTableSize
        where U : TableCellView =>
        DataSource = new GenericTableSourceDrivenSize<T, U> { Data = data, CellTemplate = cellTemplate, fillFactory = fillFactory };
}
