using System.Globalization;

namespace Tovlin.Unopened.Widgets;

/// <summary>The data of a <see cref="UniversalTable"/>.</summary>
public interface IGenericTableSource : IListSource;

/// <summary>An item that sets the size of its own row.</summary>
public interface IUniversalTableSize
{
    float SizeHeight { get; set; }

    float SizeWidth { get; set; }
}

/// <summary>Shows each item of a list in a copy of the same template.</summary>
public class GenericTableSource<T, U> : IGenericTableSource
    where U : TableCellView
{
    public Action<T, U>? fillFactory;
    public Func<int, float>? getCellSize;

    private U _cellTemplate = null!;
    private float cellHeight;
    private float cellWidth;

    public List<T> Data { get; set; } = [];

    public U CellTemplate
    {
        set
        {
            _cellTemplate = value;
            (cellWidth, cellHeight) = (value.Placement.Width, value.Placement.Height);
        }
    }

    public int GetNumberOfCells(RecyclingList list) => Data.Count;

    public virtual float GetCellViewSize(RecyclingList list, int dataIndex) =>
        getCellSize?.Invoke(dataIndex) ?? (list.IsHorizontal ? cellWidth : cellHeight);

    public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(_cellTemplate);
        cell.Object.Name = dataIndex.ToString(CultureInfo.InvariantCulture);
        cell.RefreshCellView();

        // The subscriptions belong to the item that the cell showed before.
        cell.Collector.Clear();
        fillFactory?.Invoke(Data[dataIndex], cell);
        return cell;
    }
}

/// <summary>Shows each item of a list in a copy of the same template. Each item sets the size of its own row.</summary>
public sealed class GenericTableSourceDrivenSize<T, U> : GenericTableSource<T, U>
    where T : IUniversalTableSize
    where U : TableCellView
{
    public override float GetCellViewSize(RecyclingList list, int dataIndex) =>
        list.IsHorizontal ? Data[dataIndex].SizeWidth : Data[dataIndex].SizeHeight;
}
