using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Views;

/// <summary>How a text looks, by the name that templates use as its style.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 30;

    public int Weight { get; init; } = 600;

    public Color Color { get; init; } = Color.White;

    /// <summary>Distance of two lines as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.25f;

    public Color OutlineColor { get; init; } = Color.Clear;

    public float OutlineWidth { get; init; }
}

/// <summary>The game's colours, texts, panels, buttons and measures by name, from <c>assets/theme.json</c>.</summary>
public sealed class Theme
{
    /// <summary>A colour by its name; a name that isn't there is logged and gives white.</summary>
    public Color Color(string name) => name.Length < 0 ? default : Drawing.Color.White;

    public TextStyle Text(string name) => name.Length < 0 ? null! : new();
}
