using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>A style for buttons. The pressed and disabled looks are part of the panel.</summary>
public sealed record ButtonStyle
{
    public PanelLook Panel { get; init; } = ThemeDefaults.Panel;

    public TextStyle Text { get; init; } = ThemeDefaults.Text;

    /// <summary>The text colour while the button is disabled; a transparent one keeps the normal colour.</summary>
    public Color DisabledText { get; init; } = Color.Clear;

    /// <summary>A picture that all buttons of this style show, such as the cross of a close button; empty for none.</summary>
    public string Icon { get; init; } = "";

    public float IconSize { get; init; } = 60;

    /// <summary>The space around text and icon.</summary>
    public Insets Padding { get; init; } = new(32, 16);

    /// <summary>The least width of a button.</summary>
    public float MinWidth { get; init; }

    public float MinHeight { get; init; }
}

/// <summary>A style for bars that show a value, such as health or progress.</summary>
public sealed record BarStyle
{
    public PanelLook Track { get; init; } = ThemeDefaults.Panel;

    public PanelLook Fill { get; init; } = ThemeDefaults.Panel;

    /// <summary>The distance from the edges of the track to the fill.</summary>
    public Insets Inset { get; init; } = new(5);

    /// <summary>The handle to drag; null for a bar that only shows a value.</summary>
    public PanelLook? Handle { get; init; }

    public float HandleSize { get; init; } = 64;

    public float Height { get; init; } = 44;
}

/// <summary>The entries of one section of the theme, by name.</summary>
public sealed class ThemeSection<T>(string kind, T plain)
{
    private readonly Dictionary<string, T> entries = [];

    /// <summary>Whether the theme couldn't be read. Every name then gives the plain look, without a further log entry.</summary>
    internal bool IsPlain { get; init; }

    /// <summary>Returns the entry with this name. If it is missing, this is logged and the plain look is returned.</summary>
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

    /// <summary>
    /// Returns the entry with this name like the indexer, but throws if it is missing. The caller adds the place of the mistake to the
    /// message.
    /// </summary>
    internal T Find(string name)
    {
        if (entries.TryGetValue(name, out var found))
            return found;
        return IsPlain ? plain : throw new FormatException(Missing(name));
    }

    private string Missing(string name) => $"no {kind} \"{name}\" in theme.json{Names.Suggest(name, entries.Keys)}";
}

/// <summary>The colours, sizes, texts, panels, buttons and bars of the game by name, from <c>assets/theme.json</c>.</summary>
public sealed class Theme(bool isPlain = false)
{
    public ThemeSection<Color> Colors { get; } = new("colour", Color.White) { IsPlain = isPlain };

    /// <summary>Gaps, margins and corner radii.</summary>
    public ThemeSection<float> Sizes { get; } = new("measure", 16) { IsPlain = isPlain };

    public ThemeSection<TextStyle> Texts { get; } = new("text style", ThemeDefaults.Text) { IsPlain = isPlain };

    public ThemeSection<PanelLook> Panels { get; } = new("panel style", ThemeDefaults.Panel) { IsPlain = isPlain };

    public ThemeSection<ButtonStyle> Buttons { get; } = new("button style", new()) { IsPlain = isPlain };

    public ThemeSection<BarStyle> Bars { get; } = new("bar style", new()) { IsPlain = isPlain };
}

/// <summary>A plain but readable look, used if the theme can't be read.</summary>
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
