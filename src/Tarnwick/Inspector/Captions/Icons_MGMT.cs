using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector.Captions;

/// <summary>Loads the pictures of the icons. Developer pages also work if these are missing.</summary>
public static class Icons_MGMT
{
    public const string FOLDER_NAME = "Inspector Icons";

    internal static readonly Icon[] Channels = [Icon.Red, Icon.Green, Icon.Blue, Icon.Alpha];

    private static Texture White => World.Current.Gui.Skin.White;

    /// <summary>Returns the picture of an icon. If it is missing, the first call returns null and later calls return plain white.</summary>
    public static Texture? GetIcon(this Icon icon)
    {
        if (Array.IndexOf(Channels, icon) is >= 0 and var channel)
            return ColorIcon(channel);
        var known = World.Current.Slot<Cache>()._managementIcons;
        if (known[(int)icon] is { } texture)
            return texture;
        var loaded = Load(icon);
        known[(int)icon] = loaded ?? White;
        return loaded;
    }

    public static bool TryGetTexture(this Icon icon, [NotNullWhen(true)] out Texture? tex) =>
        (tex = icon.GetIcon()) is not null && tex != White;

    public static Texture? GetIcon(this ColorChanel icon) => ColorIcon((int)icon);

    public static Texture? GetIcon(this ColorMask icon) => TwMath.ToColorChannel(icon).GetIcon();

    /// <summary>
    /// Returns the picture of a colour channel. Numbers above that of alpha mean alpha. A missing picture is searched for again each time.
    /// </summary>
    public static Texture? ColorIcon(int ind) =>
        World.Current.Slot<Cache>()._painterIcons[ind] ??= Load(Channels[Math.Min(ind, Channels.Length - 1)]);

    private static Texture? Load(Icon icon)
    {
        var (sprites, address) = (World.Current.Sprites, $"{FOLDER_NAME}/{icon}");
        return sprites.Has(address) ? sprites.Find(address)?.Texture : null;
    }

    private sealed class Cache
    {
        public readonly Countless<Texture> _managementIcons = new();
        public readonly Countless<Texture> _painterIcons = new();
    }
}
