using System.Collections.Concurrent;
using System.Text;

namespace Tovlin.Engine.Storage;

/// <summary>
/// The player's own folder. Names are relative paths with "/"; text is UTF-8 without a mark. Without a path everything is
/// kept in memory. Worker jobs may use it, too.
/// </summary>
public sealed class DataFolder(string? path) : IDisposable
{
    private readonly ConcurrentDictionary<string, byte[]> memory = new();

    public string? Path { get; } = path is null ? null : System.IO.Path.GetFullPath(path);

    public bool Exists(string name) => memory.ContainsKey(SafePath.Normalize(name));

    /// <summary>The whole file, or null when there is none.</summary>
    public byte[]? ReadBytes(string name) => memory.GetValueOrDefault(SafePath.Normalize(name));

    public string? ReadText(string name) => ReadBytes(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Replaces the whole file in one step: a reader finds the old content or the new one, never a part.</summary>
    public void WriteBytes(string name, ReadOnlySpan<byte> bytes) => memory[SafePath.Normalize(name)] = bytes.ToArray();

    public void WriteText(string name, string text) => WriteBytes(name, Encoding.UTF8.GetBytes(text));

    /// <summary>False when there was no such file.</summary>
    public bool Delete(string name) => memory.TryRemove(SafePath.Normalize(name), out _);

    /// <summary>All files in a folder and below it, in order; "" lists everything.</summary>
    public IReadOnlyList<string> List(string folder = "")
    {
        var start = folder.Length == 0 ? "" : SafePath.Normalize(folder) + "/";
        return [.. memory.Keys.Where(k => k.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    }

    public void Dispose()
    {
    }
}
