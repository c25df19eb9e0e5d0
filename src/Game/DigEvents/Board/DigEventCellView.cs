namespace Tovlin.DigEvents.Board;

/// <summary>A cell of the board: what it looks like, and what is left of it. Cells are used again further down.</summary>
public sealed class DigEventCellView : Behaviour
{
    public Placement? Root;
    public Image Icon = null!;
    public Label RewardText = null!;
    public Label DebugText = null!;
    public Graphic? ToolHighlight;
    public Group? FadeGroup;

    /// <summary>The earth of its layer, behind whatever lies in it.</summary>
    public Image Earth = null!;

    public int Type { get; set; }

    public int Amount { get; set; }

    /// <summary>Hits that it still takes; below 1 it is open.</summary>
    public int Lives { get; set; }

    public int ChestIndex { get; set; }

    public bool HasReward { get; set; }

    public bool IsClickable { get; set; }

    /// <summary>Its number among all cells of the sea bed, row by row; none while it is not on the board.</summary>
    public int? Place { get; set; }

    protected override void OnWake() => Root ??= Placement;
}
