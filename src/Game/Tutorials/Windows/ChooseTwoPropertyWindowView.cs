namespace Tovlin.Tutorials.Windows;

/// <summary>The window with two items. The player must choose one of them to close it.</summary>
public sealed class ChooseTwoPropertyWindowView : BaseScreenWindowView, IPointerClick
{
    public PropertyView First = null!;
    public PropertyView Second = null!;

    /// <summary>Called when the player taps beside the cards.</summary>
    public Action? OnTap;

    public override ViewType Type => TovlinViewType.ChooseTwoPropertyWindowView;

    void IPointerClick.OnPointerClick(PointerEvent e) => OnTap?.Invoke();
}

/// <summary>The card of an item.</summary>
public sealed class PropertyView : Component
{
    public Placement Root = null!;
    public UIButton Button = null!;
    public Label Cost = null!;
    public Label Text = null!;
    public Image Icon = null!;
}
