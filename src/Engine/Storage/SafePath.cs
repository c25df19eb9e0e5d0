namespace Tovlin.Engine.Storage;

/// <summary>Checks relative paths, so that they can't lead out of their folder. They have "/" on every system.</summary>
internal static class SafePath
{
    /// <summary>Simplifies a path: "a//b/./c" becomes "a/b/c". Throws if the path could lead out of the folder.</summary>
    public static string Normalize(string path)
    {
        var parts = path.Replace('\\', '/').Split('/').Where(p => p is not ("" or ".")).ToArray();
        var isRooted = path.StartsWith('/') || path.StartsWith('\\') || path.Contains(':');
        if (parts.Length == 0 || isRooted || parts.Contains("..") || path.Contains('\0'))
            throw new ArgumentException($"\"{path}\" does not name a file inside the folder");
        return string.Join('/', parts);
    }
}
