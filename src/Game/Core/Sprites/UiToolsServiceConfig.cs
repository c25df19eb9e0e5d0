namespace Tovlin.Core.Sprites;

/// <summary>The looks of buttons, by name.</summary>
public sealed class UiToolsServiceConfig
{
    public List<UiToolsSprite> Sprites = [];
}

public sealed class UiToolsSprite
{
    public string Name = "";

    /// <summary>The name of a panel of the theme.</summary>
    public string Sprite = "";

    /// <summary>The colour of the text.</summary>
    public string Text = "white";
}
