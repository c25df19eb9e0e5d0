namespace Tovlin.Core.Sprites;

/// <summary>
/// Large pictures that are not drawn yet: a similar one takes their place. <c>assets/config/StandInPictures.json</c> says from
/// which number of a kind on which picture that is. When all are drawn, this class and the file can go.
/// </summary>
public static class StandInPictures
{
    /// <summary>The key itself when there is such a picture, else the address of one that can be shown; empty when nothing fits.</summary>
    public static string For(string key)
    {
        if (World.Current.Sprites.Has(PictureKeys.AddressOf(key)))
            return key;
        var name = key.Split('.')[0];
        var end = name.LastIndexOf('_');
        if (end < 0 || !int.TryParse(name[(end + 1)..], out var number))
            return key;
        return World.Current.Slot<Known>().ByKind.TryGetValue(name[..end], out var pictures)
            ? pictures.Where(picture => picture.Key <= number).OrderBy(picture => picture.Key).LastOrDefault().Value ?? ""
            : key;
    }

    private sealed class Known
    {
        public Dictionary<string, Dictionary<int, string>> ByKind { get; } =
            World.Current.Resources.Config<Dictionary<string, Dictionary<int, string>>>("StandInPictures") ?? [];
    }
}
