namespace Tovlin.Screens.Markets;

/// <summary>A cell that a screen fills. The screen also says how it is filled again.</summary>
public abstract class RefreshingCell : ListCell
{
    /// <summary>The height of its row.</summary>
    public int Height { get; set; }

    public Action? OnRefresh { get; set; }

    public override void RefreshCellView()
    {
        base.RefreshCellView();
        OnRefresh?.Invoke();
    }
}
