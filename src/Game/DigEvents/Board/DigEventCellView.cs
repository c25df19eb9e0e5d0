namespace Tovlin.DigEvents.Board;

/// <summary>A cell of the board and its state. Cells that leave the board at the top are used again for new rows.</summary>
public sealed class DigEventCellView : Behaviour
{
    public Placement? Root;
    public Image Icon = null!;
    public Label RewardText = null!;
    public Label DebugText = null!;
    public Graphic? ToolHighlight;
    public Group? FadeGroup;

    /// <summary>The ground behind the cell's content, in the colour of its layer.</summary>
    public Image Earth = null!;

    public int Type { get; set; }

    public int Amount { get; set; }

    /// <summary>How many hits the cell still takes; below 1 it is open.</summary>
    public int Lives { get; set; }

    public int ChestIndex { get; set; }

    public bool HasReward { get; set; }

    public bool IsClickable { get; set; }

    /// <summary>The cell's number in the level, counted row by row; null while the cell is in the pool.</summary>
    public int? Place { get; set; }

    protected override void OnWake() => Root ??= Placement;
}
