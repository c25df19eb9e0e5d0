using Tovlin.Engine.Drawing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Immediate;

/// <summary>The styles of controls that are given none: light text on a dark ground.</summary>
public sealed class GuiSkin
{
    internal const float Corner = 4;

    internal static readonly Color Ground = Color.Parse("#1D2029");
    internal static readonly Color TitleBar = Color.Parse("#2B303E");
    internal static readonly Color Edge = Color.Parse("#4A5268");
    internal static readonly Color Ink = Color.Parse("#E2E6EF");
    internal static readonly Color Accent = Color.Parse("#7FB0F5");
    internal static readonly Color Well = Color.Parse("#12141A");

    /// <summary>Drawn over a control that can be pressed while the pointer is on it, even if the control has no visible body.</summary>
    internal static readonly Color Shine = new(1, 1, 1, 0.08f);

    public GuiStyle Label { get; } = new()
    {
        Normal = new(Ink),
        FontSize = 13,
        WordWrap = true,
        Clips = true,
        Padding = new(0, 3),
        Margin = new(4, 2),
    };

    public GuiStyle Button { get; } = new()
    {
        Normal = new(Ink, Color.Parse("#384055")),
        Active = new(Color.White, Color.Parse("#2A3040")),
        Alignment = TextAlign.Center,
        Clips = true,
        Padding = new(7, 4.5f),
        Margin = new(4, 4),
    };

    public GuiStyle TextField { get; } = new() { Normal = new(Ink, Well), Padding = new(6, 4), Margin = new(4, 4) };

    public Texture White => field ??= PixelTexture.Filled(Color.White);

    public Texture LinearGrey => field ??= PixelTexture.Filled(new(0.5f, 0.5f, 0.5f));

    internal GuiStyle ChosenTab => Button with { Normal = new(Color.White, Color.Parse("#41699F")), Active = null };
}
