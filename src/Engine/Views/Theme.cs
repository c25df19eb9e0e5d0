using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>What a button of a style is made of. Pressed and disabled faces come with the panel.</summary>
public sealed record ButtonStyle
{
    public PanelLook Panel { get; init; } = ThemeDefaults.Panel;

    public TextStyle Text { get; init; } = ThemeDefaults.Text;

    /// <summary>Colour of the text while the button is disabled; clear keeps that of the text.</summary>
    public Color DisabledText { get; init; } = Color.Clear;

    /// <summary>A picture that every button of the style shows, like the cross that closes; empty for none.</summary>
    public string Icon { get; init; } = "";

    public float IconSize { get; init; } = 60;

    /// <summary>Room round text and icon.</summary>
    public Insets Padding { get; init; } = new(32, 16);

    /// <summary>A button is never smaller than this.</summary>
    public float MinWidth { get; init; }

    public float MinHeight { get; init; }
}

/// <summary>What a bar is made of that shows a value, like health or progress.</summary>
public sealed record BarStyle
{
    public PanelLook Track { get; init; } = ThemeDefaults.Panel;

    public PanelLook Fill { get; init; } = ThemeDefaults.Panel;

    /// <summary>From the outside of the track to the fill.</summary>
    public Insets Inset { get; init; } = new(5);

    /// <summary>A knob to drag; null for a bar that only shows.</summary>
    public PanelLook? Handle { get; init; }

    public float HandleSize { get; init; } = 64;

    public float Height { get; init; } = 44;
}

/// <summary>Named things of one kind.</summary>
public sealed class ThemeSection<T>(string kind, T plain)
{
    private readonly Dictionary<string, T> entries = [];

    /// <summary>No theme could be read: every name gives the plain look, without a word.</summary>
    internal bool IsPlain { get; init; }

    /// <summary>The thing of that name. One that isn't there is logged, and the plain one stands in.</summary>
    public T this[string name]
    {
        get
        {
            if (entries.TryGetValue(name, out var found))
                return found;
            if (!IsPlain)
                Log.Error(Missing(name));
            return plain;
        }
    }

    public bool Has(string name) => entries.ContainsKey(name);

    internal void Add(string name, T value) => entries[name] = value;

    /// <summary>As the indexer, for those who tell the place of the mistake: the message of the exception is meant for people.</summary>
    internal T Find(string name)
    {
        if (entries.TryGetValue(name, out var found))
            return found;
        return IsPlain ? plain : throw new FormatException(Missing(name));
    }

    private string Missing(string name) => $"no {kind} \"{name}\" in theme.json{Names.Suggest(name, entries.Keys)}";
}

/// <summary>The game's colours, measures, texts, panels, buttons and bars by name, from <c>assets/theme.json</c>.</summary>
public sealed class Theme(bool isPlain = false)
{
    public ThemeSection<Color> Colors { get; } = new("colour", Color.White) { IsPlain = isPlain };

    /// <summary>Gaps, margins and radii.</summary>
    public ThemeSection<float> Sizes { get; } = new("measure", 16) { IsPlain = isPlain };

    public ThemeSection<TextStyle> Texts { get; } = new("text style", ThemeDefaults.Text) { IsPlain = isPlain };

    public ThemeSection<PanelLook> Panels { get; } = new("panel style", ThemeDefaults.Panel) { IsPlain = isPlain };

    public ThemeSection<ButtonStyle> Buttons { get; } = new("button style", new()) { IsPlain = isPlain };

    public ThemeSection<BarStyle> Bars { get; } = new("bar style", new()) { IsPlain = isPlain };
}

/// <summary>What everything looks like when the theme can't be read: plain, and readable.</summary>
internal static class ThemeDefaults
{
    public static readonly TextStyle Text = new() { Size = 30, Weight = 600, Color = Color.Parse("#3E2A52") };

    public static readonly PanelLook Panel = new()
    {
        Edge = Color.Parse("#C99B83"),
        FaceTop = Color.Parse("#FFF6E8"),
        Corner = 24,
        SideEdge = 4,
        TopEdge = 4,
        Lip = 8,
    };
}
