namespace Tovlin.Game.Tests.Support;

/// <summary>A temporary assets folder with the few files that a test writes.</summary>
internal sealed class AssetFolder : IDisposable
{
    public AssetFolder() => With("theme.json", "{}");

    public string Root { get; } = Directory.CreateTempSubdirectory("tovlin-assets-").FullName;

    public AssetFolder With(string file, string text)
    {
        var path = Path.Combine(Root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public void Dispose() => Directory.Delete(Root, true);
}
