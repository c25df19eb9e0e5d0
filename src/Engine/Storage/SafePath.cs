namespace Tovlin.Engine.Storage;

/// <summary>Paths that stay inside one folder, written with "/" on every system.</summary>
internal static class SafePath
{
    /// <summary>The same path in its plain form: "a//b/./c" becomes "a/b/c". Whatever could lead outside is refused.</summary>
    public static string Normalize(string path)
    {
        var parts = path.Replace('\\', '/').Split('/').Where(p => p is not ("" or ".")).ToArray();
        var isRooted = path.StartsWith('/') || path.StartsWith('\\') || path.Contains(':');
        if (parts.Length == 0 || isRooted || parts.Contains("..") || path.Contains('\0'))
            throw new ArgumentException($"\"{path}\" does not name a file inside the folder");
        return string.Join('/', parts);
    }
}
