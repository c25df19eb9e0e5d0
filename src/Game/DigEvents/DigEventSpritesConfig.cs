namespace Tovlin.DigEvents;

/// <summary>Names and pictures of what lies in the ground, by number. The first match counts.</summary>
public sealed class DigEventSpritesConfig
{
    public List<DigEventSpriteItem> Items = [];
}

public sealed class DigEventSpriteItem
{
    public int Id;
    public string Name = "";

    /// <summary>The address of its picture.</summary>
    public string Sprite = "";
}
