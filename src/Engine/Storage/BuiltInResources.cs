using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Files that ship with the game, by path without ending: "PrototypesJson/works". Case makes no difference. What is missing
/// gives null; the caller knows whether that is worth a line in the log.
/// </summary>
public sealed class BuiltInResources(string folder)
{
    public string Folder { get; } = folder;

    /// <summary>Where the file lies, or null.</summary>
    /// <param name="path">The path without ending.</param>
    /// <param name="ending">".json", when files of one name differ in their ending.</param>
    public string? Find(string path, string ending = "")
    {
        var file = Path.Combine(Folder, SafePath.Normalize(path));
        return Directory.Exists(Path.GetDirectoryName(file)!)
            ? Directory.EnumerateFiles(Path.GetDirectoryName(file)!, Path.GetFileName(file) + (ending.Length > 0 ? ending : ".*")).FirstOrDefault()
            : null;
    }

    public string? Text(string path, string ending = "") => Find(path, ending) is { } file ? File.ReadAllText(file) : null;

    public byte[]? Bytes(string path, string ending = "") => Find(path, ending) is { } file ? File.ReadAllBytes(file) : null;

    public Task<string?> TextAsync(string path, string ending = "") => Flow.OnWorker(() => Text(path, ending));

    public Task<byte[]?> BytesAsync(string path, string ending = "") => Flow.OnWorker(() => Bytes(path, ending));

    /// <summary>A configuration asset: "config/{name}.json" read into a new object. Null when there is no such file.</summary>
    public T? Config<T>(string name)
        where T : class => Text("config/" + name, ".json") is { } json ? Newtonsoft.Json.JsonConvert.DeserializeObject<T>(json) : null;
}
