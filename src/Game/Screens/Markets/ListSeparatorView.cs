namespace Tovlin.Screens.Markets;

/// <summary>A row that separates parts of a list, with a text in the middle.</summary>
public sealed class ListSeparatorView : ListCell
{
    public Label Text = null!;

    public int Height { get; set; }
}
