/*
 * Lets the player choose a tool, aim it and use it. Pressing with the harpoon or bomb starts a
 * routine that highlights the targets under the pointer; the release checks the aim and reports
 * the tap to the hub. OnTap uses the tool, and its hits go through ApplyHit and OnDamage.
 * Targeting, damage and the button looks all read _tool, so it must stay the same until the hits
 * of one use are applied.
 */
using System.Collections;
using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <content>Choosing, aiming and using a tool.</content>
public sealed partial class DigEventWindowService
{
    private const int KnifeStrikeMs = 240;
    private const float KnifeLift = 0.3f;

    /// <summary>
    /// Row and column offsets from the aimed cell. They form a diamond of 13 cells, at most 2 steps
    /// away with rows and columns added: (1, 1) is in, (2, 1) is not.
    /// </summary>
    private static readonly (int Row, int Col)[] BombPattern =
        [(0, 0), (-1, 0), (-2, 0), (1, 0), (2, 0), (0, -1), (0, -2), (0, 1), (0, 2), (-1, -1), (1, -1), (1, 1), (-1, 1)];

    private readonly List<DigEventCellView> _highlighted = [];
    private ToolType _tool;
    /// <summary>
    /// True from press to release. HighlightRoutine runs while it is set, and DoRelease clears it
    /// when the window closes during a press.
    /// </summary>
    private bool _isPressing;
    private Routine? _highlightRoutine;
    private Tween? _knifeAnimationTween;

    public enum ToolType
    {
        Knife = 0,
        Harpoon = 1,
        Bomb = 2,
    }

    public Vector3 PickIconPosition => _view.OrNull()?.Pick.Placement.Position ?? Vector3.Zero;

    private Vector2 Pointer => _view.World.Input.Position;

    public static Vector3 GetCellCenterPosition(DigEventCellView cell) => cell.Placement.ToWorld(new(cell.Placement.Rect.Center, 0));

    /// <summary>Uses the chosen tool on the cell. Ends before the effects of the hits do.</summary>
    public async Task OnTap(DigEventCellView cell, int cellRow, int cellCol)
    {
        if (_tool != ToolType.Knife)
        {
            UseHarpoonOrBomb(cell);
            return;
        }

        // Tapping an open cell costs no knife and doesn't count as the first click.
        if (IsEmptyCell(cell))
            return;
        OnFirstClick();
        if (cell.Type != DigCodes.Chest)
            Spend(DigCodes.Knife);
        // The data changes before the wait, so a tap during the strike already meets the reduced
        // lives.
        var hit = ApplyHit(cell, cellRow, cellCol);
        await PlayKnifeAnimation(GetCellCenterPosition(cell));
        // Takes the type from the hit, because the view may stand for another cell after the
        // strike.
        _api.Audio.Play(hit.Type switch { DigCodes.HardRock => "DiveRock", DigCodes.Chest => "DiveChest", _ => "DiveSand" }, 0.8f);
        OnDamage(hit).Forget("hitting a cell");
    }

    private static void SetActive(DigEventToolButtonView button, bool active, DigEventWindowView view) =>
        button.Bg.Look = active ? view.ActiveSprite : view.InactiveSprite;

    private void BindTools()
    {
        foreach (var tool in Enum.GetValues<ToolType>())
            ButtonOf(tool).Button.ReBind(() => Choose(tool));
        foreach (var add in new[] { _view.PickAddButton, _view.DrillAddButton, _view.BombAddButton })
            add.ReBind(Hub.ShowToolsOffer);
        if (_view.TapArea is { } area)
            (area.OnDown, area.OnClick) = (OnPressStart, OnPressEnd);
        Choose(ToolType.Knife);
    }

    /// <summary>The button of a tool. The view calls the harpoon a drill, and the knife a pick.</summary>
    private DigEventToolButtonView ButtonOf(ToolType tool) =>
        tool switch { ToolType.Harpoon => _view.Drill, ToolType.Bomb => _view.Bomb, _ => _view.Pick };

    private void Choose(ToolType tool)
    {
        // Until the first click only the knife can be chosen; any other choice leaves the tool as
        // it is. UseHarpoonOrBomb therefore doesn't need OnFirstClick.
        if (tool == ToolType.Knife || _digEventDynamic.WasFirstClick)
            _tool = tool;
        UpdateToolButtonsVisual();
    }

    private void UpdateToolButtonsVisual()
    {
        foreach (var tool in Enum.GetValues<ToolType>())
            SetActive(ButtonOf(tool), tool == _tool, _view);
    }

    private void OnPressStart()
    {
        _isPressing = true;
        if (_tool == ToolType.Knife)
            return;
        // Stops a routine left from an earlier press, or two would run side by side.
        _highlightRoutine?.Stop();
        _highlightRoutine = _view.StartRoutine(HighlightRoutine());
    }

    private void OnPressEnd()
    {
        // A release over the chosen tool's own button uses nothing, even if a cell lies beneath
        // it.
        if (!IsPointerOverSelectedToolButton() && GetCellUnderPointer(Pointer) is ({ } cell, var row, var col)
            && IsAllowedTap(cell, row, col, _tool))
        {
            Hub.OnTap(cell, row, col, _tool);
        }

        ClearHighlight();
        _isPressing = false;
    }

    private IEnumerator HighlightRoutine()
    {
        while (_isPressing)
        {
            UpdateHighlightUnderPointer();
            yield return null;
        }
    }

    private void UpdateHighlightUnderPointer()
    {
        var (aimed, row, col) = GetCellUnderPointer(Pointer);
        var allowed = aimed is not null && IsAllowedTap(aimed, row, col, _tool);
        List<DigEventCellView> cells = aimed is null ? [] : [.. Targets(row, col).Select(target => target.Cell)];
        // Cells that are no longer targets are switched off before the list is refilled, which
        // would forget them.
        foreach (var cell in _highlighted.Except(cells))
            SetCellHighlight(cell, on: false);
        _highlighted.Clear();
        _highlighted.AddRange(cells);
        cells.ForEach(cell => SetCellHighlight(cell, on: true, allowed));
    }

    private void ClearHighlight()
    {
        _highlightRoutine?.Stop();
        _highlightRoutine = null;
        _highlighted.ForEach(cell => SetCellHighlight(cell, on: false));
        _highlighted.Clear();
    }

    private void SetCellHighlight(DigEventCellView cell, bool on, bool allowed = true)
    {
        if (on)
            cell.ToolHighlight?.Color = allowed ? _view.AllowedColor : _view.ForbiddenColor;
        cell.ToolHighlight?.Object.SetActive(on);
    }

    private bool IsPointerOverSelectedToolButton() => ButtonOf(_tool).Placement.CanvasBounds().Contains(Pointer);

    private (DigEventCellView? Cell, int Row, int Col) GetCellUnderPointer(Vector2 point)
    {
        var cell = _rows.SelectMany(row => row).FirstOrDefault(cell => cell.Placement.CanvasBounds().Contains(point));
        // Without a cell the indices are 0 and 0, which look like a real position, so callers test
        // the cell first.
        return TryGetIndices(cell) is (true, var row, var col) ? (cell, row, col) : (null, 0, 0);
    }

    /// <summary>
    /// The harpoon needs only a suitable column, whatever the aimed cell is. The bomb needs an open
    /// cell in reach, the knife a closed one. A negative row is refused for each tool.
    /// </summary>
    private bool IsAllowedTap(DigEventCellView cell, int cellRow, int cellCol, ToolType tool) => cellRow >= 0 && tool switch
    {
        ToolType.Harpoon => AnyInRawClickable(cellCol),
        ToolType.Bomb => cell.IsClickable && IsEmptyCell(cell),
        _ => cell.IsClickable && !IsEmptyCell(cell),
    };

    /// <summary>Whether the player can reach an open cell in the column, so that the harpoon can be used there.</summary>
    private bool AnyInRawClickable(int cellCol) => ActiveRows().Any(row => row[cellCol].IsClickable && IsEmptyCell(row[cellCol]));

    private IEnumerable<(DigEventCellView Cell, int Row, int Col)> Targets(int row, int col) => _tool switch
    {
        ToolType.Harpoon => GetDrillCells(col).Select(target => (target.Cell, target.Row, col)),
        ToolType.Bomb => GetBombCells(row, col),
        _ => [(_rows[row][col], row, col)],
    };

    /// <summary>
    /// The row is an index into _rows, as MarkDestroyed expects, not a count from the first active
    /// row: with _topOffsetRows at 1, the third active row is 3.
    /// </summary>
    private IEnumerable<(DigEventCellView Cell, int Row)> GetDrillCells(int col) =>
        col is < 0 or >= Cols ? [] : ActiveRows().Select((row, i) => (row[col], _topOffsetRows + i));

    private IEnumerable<(DigEventCellView Cell, int Row, int Col)> GetBombCells(int baseRow, int baseCol)
    {
        foreach (var (down, right) in BombPattern)
        {
            if (CellAt(baseRow + down, baseCol + right) is { } cell)
                yield return (cell, baseRow + down, baseCol + right);
        }
    }

    /// <summary>
    /// A chest loses 1 life to any tool, because TakeFind pays one item per hit and a loss of 2
    /// would skip one. Other cells lose 2 to the harpoon or bomb, and ApplyHit stops at 0.
    /// </summary>
    private int GetDamage(DigEventCellView cell) => _tool == ToolType.Knife || cell.Type == DigCodes.Chest ? 1 : 2;

    private void Spend(int tool)
    {
        Hub.AddResource(tool, -1);
        UpdateCounters();
    }

    /// <summary>Uses the harpoon or the bomb, then chooses the knife again.</summary>
    private void UseHarpoonOrBomb(DigEventCellView aimed)
    {
        var isBomb = _tool == ToolType.Bomb;
        Spend(isBomb ? DigCodes.Bomb : DigCodes.Harpoon);
        _api.Audio.Play(isBomb ? "DiveBomb" : "DiveHarpoon", 0.8f);
        _api.PlayHaptic(HapticType.Medium);
        if (TryGetIndices(aimed) is (true, var row, var col))
        {
            foreach (var target in Targets(row, col).Where(target => target.Cell.Lives > 0))
                OnDamage(ApplyHit(target.Cell, target.Row, target.Col)).Forget("blasting a cell");
        }

        // Must come after the loop: GetDamage reads _tool for each target, and with the knife it
        // would return 1 instead of 2.
        Choose(ToolType.Knife);
    }

    /// <summary>
    /// Ends after the strike time, when the caller shows the hit, and not with the animation.
    /// Without a knife in the view it ends at once.
    /// </summary>
    private async Task PlayKnifeAnimation(Vector3 tapPosition)
    {
        if (_view.KnifePlayable is not { } knife)
            return;
        // Cancels the hiding planned by the previous strike, which could otherwise remove the
        // knife during this one.
        _knifeAnimationTween?.Kill();
        knife.Placement.Position = tapPosition + new Vector3(0, KnifeLift, 0);
        knife.Object.SetActive(true);
        _knifeAnimationTween = Tween.Later(knife.Play(), () =>
        {
            knife.Object.SetActive(false);
            _knifeAnimationTween = null;
        }).Unscaled();
        await Flow.Delay(KnifeStrikeMs);
    }
}
