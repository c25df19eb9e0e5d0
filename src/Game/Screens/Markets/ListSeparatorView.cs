namespace Tovlin.Screens.Markets;

/// <summary>Parts a list, with a word in the middle.</summary>
public sealed class ListSeparatorView : ListCell
{
    public Label Text = null!;

    public int Height { get; set; }
}
