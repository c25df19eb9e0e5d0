/*
 * Builds the rows of the board from the level's numbers and uses their cells again through a pool.
 * BuildInitialField lays open water while _nextRowConfigIndex is negative, then level rows in
 * which cells already dug are empty; NextRow later adds one row at the bottom. Cell numbers, earth
 * colours, labels and the depth all follow from _nextRowConfigIndex, so it may only advance once a
 * row is complete. _config needs at least one row before level rows are built, because the index
 * is taken modulo its count.
 */
using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <content>The rows of the board, and how they are created from the level.</content>
public sealed partial class DigEventWindowService
{
    public const int Rows = 8;
    public const int Cols = 6;
    /// <summary>
    /// Rows kept ready below the visible ones, so the first build makes at least 8 + 4 = 12 rows.
    /// </summary>
    public const int HiddenBufferRows = 4;

    private const int EMPTY_ROWS_COUNT = 6;
    private const float CellW = 132;
    private const float CellH = 132;
    private const float SpacingX = 8;
    private const float SpacingY = 8;
    private const float Pitch = CellH + SpacingY;
    /// <summary>
    /// The thousands of a code are the type and the rest is the amount: 3025 means type 3, amount
    /// 25.
    /// </summary>
    private const int CodeBase = 1000;
    private const int MetresBetweenLabels = 5;

    private readonly List<List<DigEventCellView>> _rows = [];
    private readonly Stack<DigEventCellView> _pool = [];
    private List<List<int>> _config = [];
    private List<List<int>> _chestRewards = [];

    /// <summary>The row of the level that is created next. Negative while the open water above the level is still to be created.</summary>
    private int _nextRowConfigIndex;
    private int _chestRewardIndex;

    /// <summary>
    /// How many rows at the start of <see cref="_rows"/> have already left the board. 1 while the board moves, otherwise 0.
    /// </summary>
    private int _topOffsetRows;

    /// <summary>The lowest visible row of the level, which the player sees as his depth.</summary>
    public int Depth => _nextRowConfigIndex - HiddenBufferRows - 1;

    /// <summary>Splits a number from the level into the type of the cell and the amount in it.</summary>
    public static (int Type, int Amount) ParseCode(int code) => ((int)MathF.Floor((float)code / CodeBase), code % CodeBase);

    /// <summary>
    /// While the board moves, the row that has left is skipped, so rows 1 to 8 are returned instead
    /// of 0 to 7.
    /// </summary>
    public IEnumerable<List<DigEventCellView>> ActiveRows() => _rows.Skip(_topOffsetRows).Take(Rows);

    /// <summary>
    /// The row counts from the start of _rows, so a row that has already left the board is
    /// included. A null or unknown cell gives -1 for both numbers.
    /// </summary>
    public (bool Found, int Row, int Col) TryGetIndices(DigEventCellView? cell)
    {
        var row = cell is null ? -1 : _rows.FindIndex(cells => cells.Contains(cell));
        return row < 0 ? (false, -1, -1) : (true, row, _rows[row].IndexOf(cell!));
    }

    /// <summary>
    /// The level starts over after its last row: with 50 rows, index 52 reads row 2, while the
    /// index itself keeps growing.
    /// </summary>
    public void NextRow() => AppendLevelRow(RowCodes(_nextRowConfigIndex % _config.Count));

    private static void PositionCellAtY(DigEventCellView cell, int col, float y)
    {
        var place = cell.Placement;
        // Measured from the top left corner, so lower rows have a negative y. With no offset, row
        // 2, column 1 lies at (140, -280).
        place.Pivot = place.AnchorMin = place.AnchorMax = new(0, 1);
        place.SizeDelta = new(CellW, CellH);
        place.AnchoredPosition = new(col * (CellW + SpacingX), y);
    }

    private static void EnableCell(DigEventCellView cell, bool enable)
    {
        // A cell from the pool may still be shrunk or faded by its last use.
        cell.Icon.Placement.LocalScale = Vector3.One;
        cell.Icon.Alpha = 1;
        cell.Icon.Object.SetActive(enable);
        SetRewardActive(cell, enable);
    }

    private static void SetRewardActive(DigEventCellView cell, bool active) => cell.RewardText.Object.SetActive(active);

    private static Sprite? LogIfMissing(Sprite? sprite, string complaint)
    {
        if (sprite is null)
            Log.Error(complaint);
        return sprite;
    }

    private Sprite? SpriteByName(string name) => LogIfMissing(Hub.SpriteByName(name), "ICON NOT FOUND: " + name);

    private Sprite? SpriteByType(int type) => LogIfMissing(Hub.SpriteById(type), "ICON NOT FOUND: {0}".Format(type));

    /// <summary>
    /// With an offset of 1, row 1 lies at 0 and row 0 at 140, just above the board.
    /// </summary>
    private float YOfRow(int row) => -(row - _topOffsetRows) * Pitch;

    private DigEventCellView? CellAt(int row, int col) => _rows.ElementAtOrDefault(row)?.ElementAtOrDefault(col);

    /// <summary>
    /// Chests take the reward lists in turn and start over after the last one. The list of lists
    /// must not be empty, or the modulo fails.
    /// </summary>
    private List<int> ContentsOf(DigEventCellView chest) => _chestRewards[chest.ChestIndex % _chestRewards.Count];

    private void BuildInitialField()
    {
        _rows.ForEach(ReturnRowToPool);
        _rows.Clear();
        _topOffsetRows = 0;
        // Brings the index up to 0 first, because a negative index would give a negative remainder
        // below, which is no row of the level.
        if (_nextRowConfigIndex < 0)
            BuildOpenWater();
        while (_rows.Count < Rows + HiddenBufferRows)
            AppendLevelRow(InitialRowCodes(_nextRowConfigIndex % _config.Count, _rows.Count));
        UpdateClickability();
        if (!CanDigOn)
            OpenTopRows();
    }

    private void BuildOpenWater()
    {
        // From index -6 this makes six rows and stops at 0. These rows bypass AppendLevelRow, so
        // they get no depth label and don't change LastRowIndex.
        for (; _nextRowConfigIndex < 0; _nextRowConfigIndex++)
            _rows.Add(CreateRowViewsAtY(YOfRow(_rows.Count), [.. new int[Cols]]));
        // The mask and the open water can differ in length, so only rows that both have are
        // marked.
        var marked = Math.Min(_rows.Count, Mask.Length);
        Log.Info("[BuildInitialField] firstRowIndex {0}, max {1}. Do not pre-mark empty rows as destroyed."
            .Format(_rows.Count - Mask.Length, marked));
        // Walks through the cells row by row: cell 13 is row 2, column 1.
        for (var cell = 0; cell < marked * Cols; cell++)
            MarkDestroyed(cell / Cols, cell % Cols);
    }

    private void AppendLevelRow(List<int> codes)
    {
        var y = YOfRow(_rows.Count);
        _rows.Add(CreateRowViewsAtY(y, codes));
        // Rows 5, 10, 15 and so on get a label; row 0 gets none.
        if (_nextRowConfigIndex > 0 && _nextRowConfigIndex % MetresBetweenLabels == 0)
            CreateDepthLabel(_nextRowConfigIndex, y);
        // Advanced last, because the cells and the label above use the index of the row being
        // made. The stored value is thus the next row to create.
        _digEventDynamic.LastRowIndex = ++_nextRowConfigIndex;
    }

    /// <summary>
    /// A level row that is too short is filled up with 0, and numbers beyond the sixth are ignored.
    /// </summary>
    private List<int> RowCodes(int rowIndex) => [.. Enumerable.Range(0, Cols).Select(col => _config[rowIndex].ElementAtOrDefault(col))];

    /// <summary>
    /// The destroyed cells are looked up by the row on the board, not in the level: below six rows
    /// of open water, level row 0 is checked as row 6.
    /// </summary>
    private List<int> InitialRowCodes(int configRowIndex, int visibleRow) =>
        [.. RowCodes(configRowIndex).Select((code, col) => IsDestroyed(visibleRow, col) ? DigCodes.Empty : code)];

    private List<DigEventCellView> CreateRowViewsAtY(float yBase, List<int> codes)
    {
        List<DigEventCellView> row = [];
        foreach (var (col, code) in codes.Index())
        {
            var cell = GetCell($"{code}");
            // Row 3, column 2 gets 3 * 6 + 2 = 20. Set before FillCell, because a chest looks up
            // its hits by this number.
            cell.Place = _nextRowConfigIndex * Cols + col;
            PositionCellAtY(cell, col, yBase);
            FillCell(cell, code);
            row.Add(cell);
        }

        return row;
    }

    private DigEventCellView GetCell(string name)
    {
        // A pooled cell whose object no longer exists is discarded and replaced by a new copy.
        if (!_pool.TryPop(out var cell) || !cell.Exists())
            cell = _view.World.Views.Copy(_view.CellTemplate, _view.FieldContainer.Object);
        cell.Object.SetActive(true);
        cell.Object.Name = name;
        (cell.Type, cell.Amount, cell.Lives, cell.ChestIndex, cell.HasReward, cell.IsClickable) = (0, 0, 0, 0, false, false);
        return cell;
    }

    private void ReturnRowToPool(List<DigEventCellView> row) => row.ForEach(ReturnCell);

    private void ReturnCell(DigEventCellView cell)
    {
        // Cleared even if the object is gone, so that a cell off the board has no number.
        cell.Place = null;
        if (!cell.Exists())
            return;

        // A fade that is still running would hide the cell's next content.
        cell.Object.StopAnimations();
        cell.Icon.Object.StopAnimations();
        SetCellHighlight(cell, on: false);
        cell.Object.SetActive(false);
        _pool.Push(cell);
    }

    private void FillCell(DigEventCellView cell, int code)
    {
        (cell.Type, cell.Amount) = ParseCode(code);
        cell.Lives = cell.Type switch { DigCodes.Empty => 0, DigCodes.HardRock => 2, _ => 1 };
        cell.HasReward = cell is { Amount: >= 1, Type: >= DigCodes.FirstFind and not DigCodes.Chest };
        cell.DebugText.Text = "";
        SetCellHighlight(cell, on: false);
        EnableCell(cell, true);
        cell.Icon.Sprite = cell.Type switch
        {
            DigCodes.Empty => null,
            DigCodes.Pearl => SpriteByName("PearlField"),
            _ => SpriteByType(cell.Type),
        };
        // Hides the picture of an empty cell, and also one whose sprite wasn't found.
        cell.Icon.IsVisible = cell.Icon.Sprite is not null;
        cell.RewardText.Text = cell.HasReward ? $"{cell.Amount}" : "";
        // Must follow EnableCell, which switches the reward text on for all cells.
        SetRewardActive(cell, cell.HasReward);
        cell.Earth.Color = _view.EarthAt(_nextRowConfigIndex);
        cell.Earth.IsVisible = cell.Lives > 0;
        if (cell.Type == DigCodes.Chest)
            FillChest(cell);
    }

    private void FillChest(DigEventCellView cell)
    {
        // Counts chests in the order they are created, row by row and from left to right, which
        // decides the list each one gets.
        cell.ChestIndex = _chestRewardIndex++;
        var hits = _digEventDynamic.ChestHits.GetValueOrDefault(cell.Place!.Value);
        // A chest with 3 rewards and 1 stored hit has 2 lives left. At least 1 remains, even if
        // the hits reach the number of rewards.
        cell.Lives = Math.Max(1, ContentsOf(cell).Count - hits);
        if (hits > 0)
            cell.Icon.Sprite = SpriteByType(DigCodes.ChestHit);
    }
}
