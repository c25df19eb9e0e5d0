namespace Tovlin.DigEvents.Board;

/// <content>Which cells are open, and which ones the player can reach from there.</content>
public sealed partial class DigEventWindowService
{
    private const float OutOfReachAlpha = 0.2f;

    private static readonly (int Row, int Col)[] Neighbours = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    /// <summary>Whether the player can reach a cell that isn't open yet.</summary>
    private bool CanDigOn => ActiveRows().Any(row => row.Exists(cell => cell.IsClickable && !IsEmptyCell(cell)));

    private int[] Mask => _digEventDynamic.DestroyedCells ??= new int[DigEventContainer.Dynamic.MaskRows];

    public static bool IsEmptyCell(DigEventCellView? cell) => cell is { Lives: < 1 } or { Type: DigCodes.Empty };

    public static string PrintDestroyedCells(IEnumerable<(int Row, int Col)> cells) => string.Join(
        '\n', cells.Order().GroupBy(at => at.Row).Select(row => string.Join(' ', row.Select(at => $"[{at.Row},{at.Col}]"))));

    /// <summary>For developers: prints the rows, with 1 for a closed cell and 0 for an open one.</summary>
    public string PrintRows() => string.Join('\n', _rows.Select(row => string.Concat(row.Select(cell => IsEmptyCell(cell) ? '0' : '1'))));

    /// <summary>
    /// Makes the open cells that are connected to the top row clickable, and the closed cells next to them. All others are shown faded.
    /// </summary>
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

    /// <summary>Whether the two lowest visible rows are both open in one of the columns.</summary>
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

    /// <summary>
    /// Opens the top rows, as at the start of a level. This is needed when a loaded board has no cell that the player can reach. He has
    /// dug before, so the first hint is skipped.
    /// </summary>
    private void OpenTopRows()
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
