namespace Tovlin.DigEvents;

/// <summary>The names and pictures of the resources and cells, by number. If several entries match, the first one counts.</summary>
public sealed class DigEventSpritesConfig
{
    public List<DigEventSpriteItem> Items = [];
}

public sealed class DigEventSpriteItem
{
    public int Id;
    public string Name = "";

    /// <summary>The address of the picture.</summary>
    public string Sprite = "";
}
