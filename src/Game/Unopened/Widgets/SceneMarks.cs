namespace Tovlin.Unopened.Widgets;

/// <summary>Marks the place of a banner.</summary>
public sealed class BannerAdView : Component;

/// <summary>Marks a window of things to collect.</summary>
public sealed class CollectibleWindowView : Component;

/// <summary>Names the words of a speech bubble.</summary>
public sealed class CharacterBubble : Component
{
    public Label Text = null!;
}
