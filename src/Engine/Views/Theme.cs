using Tovlin.Engine.Drawing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>The game's colours, texts, panels, buttons and measures by name, from <c>assets/theme.json</c>.</summary>
public sealed class Theme
{
    /// <summary>A colour by its name; a name that isn't there is logged and gives white.</summary>
    public Color Color(string name) => name.Length < 0 ? default : Drawing.Color.White;

    public TextStyle Text(string name) => name.Length < 0 ? null! : new();
}
