namespace Tovlin.Screens.Markets;

/// <summary>A list cell that a screen fills. The screen sets <see cref="OnRefresh"/> to fill it again.</summary>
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
