namespace Tovlin.Engine.Views;

/// <summary>Returns when a file was last written. Assets are often links; the date is then that of the linked file.</summary>
internal static class FileDate
{
    public static DateTime Of(string path) =>
        File.GetLastWriteTimeUtc(File.Exists(path) ? File.ResolveLinkTarget(path, true)?.FullName ?? path : path);
}
