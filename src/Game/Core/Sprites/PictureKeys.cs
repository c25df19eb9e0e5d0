namespace Tovlin.Core.Sprites;

/// <summary>
/// Finds the address of a picture by its key. The part before the first "_" or "." is the folder: "home_7" is "home/7", "work_4_2" is
/// "work/4_2", "home_7.main_screen" is "home/7.main_screen". A single word, such as "Star", is an icon. Files are in small letters.
/// </summary>
public static class PictureKeys
{
    /// <summary>The address for <see cref="SpriteLibrary"/>. An empty key, or one that is an address already, stays as it is.</summary>
    public static string AddressOf(string key)
    {
        if (World.Current.Slot<Known>().Pictures.TryGetValue(key, out var address))
            return address;
        if (key.Length == 0 || key.Contains('/'))
            return key;
        key = key.ToLowerInvariant();
        var end = key.AsSpan().IndexOfAny('_', '.');
        return end > 0 ? $"{key[..end]}/{key[(end + 1)..]}" : $"icons/{key}";
    }

    private sealed class Known
    {
        /// <summary>The addresses of keys that don't follow this rule.</summary>
        public Dictionary<string, string> Pictures { get; } =
            World.Current.Resources.Config<Dictionary<string, string>>("PictureKeys") ?? [];
    }
}
