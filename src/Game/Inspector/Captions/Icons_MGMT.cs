using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Inspector.Captions;

/// <summary>The pictures of the icons. The toolkit works without any of them.</summary>
public static class Icons_MGMT
{
    public const string FOLDER_NAME = "Inspector Icons";

    private static Texture White => World.Current.Gui.Skin.White;

    /// <summary>A missing picture is looked for once: it gives null then, and plain white ever after.</summary>
    public static Texture? GetIcon(this Icon icon)
    {
        var known = World.Current.Slot<Cache>()._managementIcons;
        if (known[(int)icon] is { } texture)
            return texture;
        var (sprites, address) = (World.Current.Sprites, $"{FOLDER_NAME}/{icon}");
        var loaded = sprites.Has(address) ? sprites.Find(address)?.Texture : null;
        known[(int)icon] = loaded ?? White;
        return loaded;
    }

    public static bool TryGetTexture(this Icon icon, [NotNullWhen(true)] out Texture? tex) =>
        (tex = icon.GetIcon()) is not null && tex != White;

    public static Texture? GetIcon(this ColorChanel icon) => ColorIcon((int)icon);

    public static Texture? GetIcon(this ColorMask icon) => TwMath.ToColorChannel(icon).GetIcon();

    public static Texture? ColorIcon(int ind) =>
        (ind switch { 0 => Icon.Red, 1 => Icon.Green, 2 => Icon.Blue, _ => Icon.Alpha }).TryGetTexture(out var texture) ? texture : null;

    private sealed class Cache
    {
        public readonly Countless<Texture> _managementIcons = new();
    }
}
