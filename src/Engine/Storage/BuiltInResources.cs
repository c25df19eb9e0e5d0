using Newtonsoft.Json;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Files that ship with the game, by path without ending: "PrototypesJson/works". The case of a file's name makes no
/// difference. What is missing gives null; the caller knows whether that is worth a line in the log.
/// </summary>
public sealed class BuiltInResources(string folder)
{
    private static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    private static readonly JsonSerializer ConfigReader = JsonSerializer.Create(new()
    {
        // Lists that have something in them by default would grow instead.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,
    });

    public string Folder { get; } = folder;

    /// <summary>Where the file lies, or null.</summary>
    /// <param name="path">The path without ending.</param>
    /// <param name="ending">".json", when files of one name differ in their ending.</param>
    public string? Find(string path, string ending = "")
    {
        var file = Path.Combine(Folder, SafePath.Normalize(path));
        var (place, name) = (Path.GetDirectoryName(file)!, Path.GetFileName(file));
        if (!Directory.Exists(place))
            return null;
        return Directory.EnumerateFiles(place, name + (ending.Length > 0 ? ending : ".*"), AnyCase)
            .Where(f => Path.GetFileNameWithoutExtension(f).Equals(name, StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal)
            .FirstOrDefault();
    }

    public string? Text(string path, string ending = "") => Find(path, ending) is { } file ? File.ReadAllText(file) : null;

    public byte[]? Bytes(string path, string ending = "") => Find(path, ending) is { } file ? File.ReadAllBytes(file) : null;

    public Task<string?> TextAsync(string path, string ending = "") => Flow.OnWorker(() => Text(path, ending));

    /// <summary>
    /// A configuration asset: "config/{name}.json" read into a new object. Null when there is no such file; a file that does
    /// not fit the class throws.
    /// </summary>
    public T? Config<T>(string name)
        where T : class => (T?)Config(name, typeof(T));

    public object? Config(string name, Type type)
    {
        if (Text("config/" + name, ".json") is not { } text)
            return null;
        using var reader = new JsonTextReader(new StringReader(text));
        return ConfigReader.Deserialize(reader, type);
    }
}
