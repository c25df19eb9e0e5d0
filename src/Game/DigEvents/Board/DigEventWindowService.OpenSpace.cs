namespace Tovlin.DigEvents.Board;

// What is dug open, and what can be reached from there.
public sealed partial class DigEventWindowService
{
    private const float OutOfReachAlpha = 0.2f;

    private static readonly (int Row, int Col)[] Neighbours = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    /// <summary>Something that still stands can be reached.</summary>
    private bool HasWayOn => ActiveRows().Any(row => row.Exists(cell => cell.IsClickable && !IsEmptyCell(cell)));

    private int[] Mask => _digEventDynamic.DestroyedCells ??= new int[DigEventContainer.Dynamic.MaskRows];

    public static bool IsEmptyCell(DigEventCellView? cell) => cell is { Lives: < 1 } or { Type: DigCodes.Empty };

    public static string PrintDestroyedCells(IEnumerable<(int Row, int Col)> cells) => string.Join(
        '\n', cells.Order().GroupBy(at => at.Row).Select(row => string.Join(' ', row.Select(at => $"[{at.Row},{at.Col}]"))));

    /// <summary>A line for each row: 1 stands, 0 is open.</summary>
    public string PrintRows() => string.Join('\n', _rows.Select(row => string.Concat(row.Select(cell => IsEmptyCell(cell) ? '0' : '1'))));

    /// <summary>Open space that hangs together with the top row can be tapped, and so can its walls. The rest lies in the dark.</summary>
    public void UpdateClickability()
    {
        Log.Info("UpdateClickability: _rows.Count={0}, _topOffsetRows={1}, Rows={2}".Format(_rows.Count, _topOffsetRows, Rows));
        _rows.ForEach(row => row.ForEach(cell => cell.IsClickable = false));
        var open = Enumerable.Range(0, Cols).Where(col => IsDestroyed(0, col)).SelectMany(col => FindConnectedEmptySpaces(0, col, 0));
        foreach (var (row, col) in open.ToHashSet())
        {
            MarkDestroyed(row, col);
            MarkClickable(row, col);
            foreach (var (down, right) in Neighbours.Where(step => !IsEmptyCell(CellAt(row + step.Row, col + step.Col))))
                MarkClickable(row + down, col + right);
        }

        UpdateAlphaByClickability();
    }

    /// <summary>The two lowest rows in sight are open in the same column.</summary>
    public bool IsLastAndPrelastConnected()
    {
        var last = _topOffsetRows + Rows - 1;
        return last < _rows.Count && _rows[last - 1].Zip(_rows[last]).Any(pair => pair is ({ Lives: < 1 }, { Lives: < 1 }));
    }

    private HashSet<(int Row, int Col)> FindConnectedEmptySpaces(int startRow, int startCol, int minRow)
    {
        HashSet<(int Row, int Col)> visited = [];
        Queue<(int Row, int Col)> waiting = new([(startRow, startCol)]);
        while (waiting.TryDequeue(out var at))
        {
            var canEnter = at.Row >= minRow && CellAt(at.Row, at.Col) is { } cell && (IsEmptyCell(cell) || IsDestroyed(at.Row, at.Col));
            if (!canEnter || !visited.Add(at))
                continue;
            foreach (var (down, right) in Neighbours)
                waiting.Enqueue((at.Row + down, at.Col + right));
        }

        visited.RemoveWhere(at => !IsEmptyCell(CellAt(at.Row, at.Col)));
        return visited;
    }

    /// <summary>A shaft that was lost on the way down begins again, as the first did. Who had come so far needs no first hint.</summary>
    private void LetWaterIn()
    {
        for (var row = 0; row < EMPTY_ROWS_COUNT; row++)
        {
            for (var col = 0; col < Cols; col++)
            {
                MarkDestroyed(row, col);
                FillCell(_rows[row][col], DigCodes.Empty);
            }
        }

        _digEventDynamic.WasFirstClick = true;
        UpdateClickability();
    }

    private void MarkClickable(int row, int col) => CellAt(row, col)?.IsClickable = true;

    private void UpdateAlphaByClickability()
    {
        foreach (var cell in _rows.SelectMany(row => row).Where(cell => cell.Lives > 0))
            cell.Icon.Alpha = cell.RewardText.Alpha = cell.IsClickable ? 1 : OutOfReachAlpha;
    }

    private void MarkDestroyed(int row, int col)
    {
        if (row < Mask.Length)
            Mask[row] |= 1 << col;
    }

    private bool IsDestroyed(int row, int col) => row < Mask.Length && (Mask[row] & (1 << col)) != 0;

    private void ShiftMarkersUp() => _digEventDynamic.DestroyedCells = [.. Mask.Skip(1), 0];
}
