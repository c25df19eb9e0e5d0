namespace Tovlin.Engine.Views;

/// <summary>When a file was last written. Assets are often links, whose own date says nothing.</summary>
internal static class FileDate
{
    public static DateTime Of(string path) =>
        File.GetLastWriteTimeUtc(File.Exists(path) ? File.ResolveLinkTarget(path, true)?.FullName ?? path : path);
}
