namespace Tovlin.Tutorials.Windows;

/// <summary>Two things side by side. There is no way out but to take one.</summary>
public sealed class ChooseTwoPropertyWindowView : BaseScreenWindowView, IPointerClick
{
    public PropertyView First = null!;
    public PropertyView Second = null!;

    /// <summary>Told of taps beside the cards.</summary>
    public Action? OnTap;

    public override ViewType Type => TovlinViewType.ChooseTwoPropertyWindowView;

    void IPointerClick.OnPointerClick(PointerEvent e) => OnTap?.Invoke();
}

/// <summary>One of the two cards.</summary>
public sealed class PropertyView : Component
{
    public Placement Root = null!;
    public UIButton Button = null!;
    public Label Cost = null!;
    public Label Text = null!;
    public Image Icon = null!;
}
