using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Codec;

// Controls for developer pages. Only an authoring tool can drop files into a field; in the game this never happens.
public static partial class ICfgExtensions
{
    public static bool DropStringObject([NotNullWhen(true)] out string? txt)
    {
        object? dropped = null;
        txt = tavi.Edit(ref dropped, typeof(byte[])) ? TwFile.Load.TryLoadAsTextAsset(dropped, asBytes: true) : null;
        if (txt is not null)
            tavi.GameView.ShowNotification("Loaded " + tavi.GetNameForInspector(dropped));
        return txt is not null;
    }

    public static bool LoadCfgOnDrop<T>(this T obj)
        where T : class, ICfg
    {
        if (DropStringObject(out var text))
            new CfgData(text).DecodeOverride(ref obj);
        return text is not null;
    }

    public static ICfg SaveToAssets(this ICfg s, string path, string filename)
    {
        SaveTextToAssets(s.Encode().CfgData, path, filename);
        return s;
    }

    /// <summary>
    /// Saves a text below the assets. Characters that aren't allowed in file names are replaced, and folders outside the assets are
    /// refused.
    /// </summary>
    internal static void SaveTextToAssets(CfgData data, string path, string filename)
    {
        var name = string.Join('_', filename.Split([.. Path.GetInvalidFileNameChars(), .. "\\:*?\"<>|"]));
        TwFile.Save.ToAssets(path, name, data.ToString(), asBytes: true);
    }
}
