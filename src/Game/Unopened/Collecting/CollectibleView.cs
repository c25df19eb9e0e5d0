namespace Tovlin.Unopened.Collecting;

/// <summary>A collectible item in a picture.</summary>
public sealed class CollectibleView : Component
{
    public Image Image = null!;

    public string Id { get; set; } = "";

    public CollectibleElement? Data { get; set; }
}
