using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <content>Creates, fills and reuses the cells.</content>
public sealed partial class RecyclingList
{
    /// <summary>How far beyond the visible area rows already get their cells, so that none appears late during a quick scroll.</summary>
    private const float LookAhead = 80;

    // The cells of consecutive rows. Null stands for a row without a length, or one whose cell failed.
    private readonly List<IListCell?> cells = [];
    private readonly CellStore unused = new();
    private int firstRow;
    private int requestedRow = -1;
    private IListCell? takenCell;

    /// <summary>Creates a cell from a template; null leaves this to the view library.</summary>
    public Func<SceneObject, SceneObject>? CopyTemplate { get; set; }

    /// <summary>Called for each cell that is about to stop showing its row.</summary>
    public Action<IListCell>? CellWillRecycle { get; set; }

    /// <summary>The cells that show a row, in order. The caller may change the array.</summary>
    public IListCell[] ActiveCells => [.. cells.OfType<IListCell>().Where(static c => c.Object.Exists())];

    /// <summary>Returns an unused cell of this template, or a new copy. Only for use in <see cref="IListSource.GetCellView"/>.</summary>
    public T TakeCell<T>(T template)
        where T : class, IListCell
    {
        if (requestedRow < 0)
            throw new InvalidOperationException($"{Object.Name} gives cells only while it asks for one.");
        if (template.CellIdentifier.Length == 0)
            template.CellIdentifier = template.Object.Name;
        template.Object.SetActive(false);
        PutBackTaken();
        var cell = unused.Take<T>(template.CellIdentifier, requestedRow) ?? Copy(template);
        if (cell.DataIndex != requestedRow)
            ResetMotion(cell.Object.Placement);
        cell.DataIndex = requestedRow;
        cell.IsCellActive = true;
        cell.Object.SetActive(true);
        takenCell = cell;
        return cell;
    }

    private T Copy<T>(T template)
        where T : class, IListCell
    {
        var made = CopyTemplate?.Invoke(template.Object) ?? World.Views.Copy(template.Object, Scroll.Content);
        made.SetParent(Scroll.Content, keepWorld: false);
        var cell = made.Get<T>() ?? throw new InvalidOperationException($"The copy of {template.Object.Name} has no {typeof(T).Name}.");
        cell.CellIdentifier = template.CellIdentifier;

        // The length of a row comes from the source, not from its content.
        made.Get<FitContent>()?.Destroy();
        return cell;
    }

    private void ShowRowsInSight()
    {
        if (isBusy || !Object.IsActive)
            return;
        isBusy = true;
        try
        {
            var (first, end) = RowsInSight();
            RecycleOutside(first, end);
            if (cells.Count == 0)
                firstRow = first;
            while (firstRow > first)
                cells.Insert(0, Show(--firstRow, 0));
            while (firstRow + cells.Count < end)
                cells.Add(Show(firstRow + cells.Count, cells.Count));
            for (var i = 0; i < cells.Count; i++)
            {
                if (cells[i] is { } cell)
                    cell.CellIndex = i;
            }

            unused.Hide();
        }
        finally
        {
            isBusy = false;
        }
    }

    private (int First, int End) RowsInSight()
    {
        var (from, to) = (ScrollPosition - LookAhead, ScrollPosition + ViewLength + LookAhead);
        if (rows.Count == 0 || ViewLength <= 0 || to <= 0 || from >= rows.TotalLength)
            return (0, 0);
        return (rows.At(from), rows.At(to) + 1);
    }

    private void RecycleOutside(int first, int end)
    {
        while (cells.Count > 0 && (firstRow < first || firstRow >= end))
        {
            Recycle(cells[0]);
            cells.RemoveAt(0);
            firstRow++;
        }

        while (cells.Count > 0 && firstRow + cells.Count > end)
        {
            Recycle(cells[^1]);
            cells.RemoveAt(cells.Count - 1);
        }
    }

    private void RecycleCells()
    {
        foreach (var cell in cells)
            Recycle(cell);
        cells.Clear();
    }

    private void Recycle(IListCell? cell)
    {
        if (!cell.Exists() || !cell.Object.Exists())
            return;
        try
        {
            CellWillRecycle?.Invoke(cell);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"letting go of row {cell.DataIndex} of {Object.Name}", cell.Object);
        }

        PutBack(cell);
    }

    private void PutBack(IListCell cell)
    {
        cell.IsCellActive = false;
        cell.RowData = null;
        unused.Add(cell);
    }

    /// <summary>Puts back a cell that was taken but not returned, because its row failed or returned another one.</summary>
    private void PutBackTaken()
    {
        if (takenCell is not null)
            PutBack(takenCell);
        takenCell = null;
    }

    private IListCell? Show(int row, int cellIndex)
    {
        if (source is null || rows.LengthOf(row) <= 0)
            return null;
        requestedRow = row;
        try
        {
            var cell = source.GetCellView(this, row, cellIndex);
            takenCell = null;
            Place(cell.Object.Placement, row);
            cell.Object.SiblingIndex = cellIndex == 0 ? 0 : int.MaxValue;
            return cell;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"showing row {row} of {Object.Name}", Object);
            PutBackTaken();
            return null;
        }
        finally
        {
            requestedRow = -1;
        }
    }

    /// <summary>Ends the animations that the cell has kept from another row.</summary>
    private static void ResetMotion(Placement place)
    {
        place.StopAnimations();
        place.LocalScale = Vector3.One;
        place.ComeIn();
    }

    /// <summary>Places a cell at its row. Across the list it fills the width, except for the padding.</summary>
    private void Place(Placement place, int row)
    {
        var (start, length) = (rows.StartOf(row), rows.LengthOf(row));
        var lowerLeft = IsHorizontal ? new Vector2(start, Padding.Bottom) : new(Padding.Left, -start - length);
        var upperRight = IsHorizontal ? new Vector2(start + length, -Padding.Top) : new(-Padding.Right, -start);
        place.AnchorMin = new(0, IsHorizontal ? 0 : 1);
        place.AnchorMax = new(IsHorizontal ? 0 : 1, 1);
        place.SizeDelta = upperRight - lowerLeft;
        place.StandAt(lowerLeft + place.SizeDelta * place.Pivot);
    }
}
