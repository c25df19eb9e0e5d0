namespace Tovlin.Unopened.Widgets;

/// <summary>Marks the place of a banner.</summary>
public sealed class BannerAdView : Component;

/// <summary>Marks a window with collectible items.</summary>
public sealed class CollectibleWindowView : Component;

/// <summary>Holds the label of a speech bubble.</summary>
public sealed class CharacterBubble : Component
{
    public Label Text = null!;
}
