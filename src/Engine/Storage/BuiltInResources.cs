using Newtonsoft.Json;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Reads files that ship with the game, by path without extension: "PrototypesJson/works". Upper and lower case make no difference in file
/// names. A missing file gives null and no line in the log.
/// </summary>
public sealed class BuiltInResources(string folder)
{
    private static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    private static readonly JsonSerializer ConfigReader = JsonSerializer.Create(new()
    {
        // Otherwise, lists with default items would keep these and only get the new ones added.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,
    });

    public string Folder { get; } = folder;

    /// <summary>Returns the full path of a file, or null if it doesn't exist.</summary>
    /// <param name="path">The path without extension.</param>
    /// <param name="ending">The extension, such as ".json", if several files have this name.</param>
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
    /// Reads a configuration asset, "config/{name}.json", into a new object. Returns null if there is no such file, and throws if the file
    /// doesn't fit the class.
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
