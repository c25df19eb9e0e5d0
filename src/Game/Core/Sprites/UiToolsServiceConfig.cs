namespace Tovlin.Core.Sprites;

/// <summary>The looks that code gives to buttons, by name.</summary>
public sealed class UiToolsServiceConfig
{
    public List<UiToolsSprite> Sprites = [];
}

public sealed class UiToolsSprite
{
    public string Name = "";

    /// <summary>A panel of the theme.</summary>
    public string Sprite = "";

    /// <summary>The colour of the words.</summary>
    public string Text = "white";
}
