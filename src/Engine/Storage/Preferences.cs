using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Small values by key, in one file that is replaced in one step. Changes are written after a short time; a failed write is repeated.
/// Nothing is written before <see cref="EndTrial"/>. An unreadable file is moved aside, never overwritten. Main thread only.
/// </summary>
public sealed partial class Preferences
{
    private const string FileName = "preferences.json";
    private const double SecondsUntilWritten = 2;
    private const double SecondsUntilRetried = 10;

    private static readonly JsonWriterOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Indented = true };

    private readonly DataFolder folder;
    private readonly Lock writeLock = new();
    private Dictionary<string, object> values = [];
    private long currentVersion;
    private long writtenVersion;
    private double secondsUntilWrite = SecondsUntilWritten;
    private Task runningWrite = Task.CompletedTask;

    /// <param name="folder">The folder of the file.</param>
    /// <param name="refused">Files with which an earlier start has failed. They count as unreadable.</param>
    /// <param name="wanted">A file that was moved aside at an earlier start, to be tried before the others.</param>
    public Preferences(DataFolder folder, IEnumerable<string>? refused = null, string? wanted = null)
    {
        (this.folder, this.refused) = (folder, [.. refused ?? []]);
        Load(wanted);
    }

    /// <summary>Whether the last write has failed.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Whether there are changes that must still be written. Never true in memory, where there is nothing to write.</summary>
    private bool IsWaiting => folder.Path is not null && !IsOnTrial && currentVersion != Interlocked.Read(ref writtenVersion);

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        int whole => whole,
        float fraction => (int)fraction,
        _ => otherwise,
    };

    public float GetFloat(string key, float otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        float fraction => fraction,
        int whole => whole,
        _ => otherwise,
    };

    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetFloat(string key, float value)
    {
        if (float.IsFinite(value))
            Set(key, value);
        else
            Log.Error($"The preference \"{key}\" can't become {value}; it stays as it was.");
    }

    public void SetText(string key, string value) => Set(key, value);

    public void Delete(string key)
    {
        if (values.Remove(key))
            currentVersion++;
    }

    /// <summary>Writes all changes now. Returns false if this fails; the log then says why, and the write is repeated later.</summary>
    public bool Flush() => !IsWaiting || HandleResult(Write(new(values), currentVersion));

    /// <summary>Starts writing now, on a worker thread.</summary>
    public Task FlushAsync() => IsWaiting ? runningWrite = WriteOnWorker(World.Current) : runningWrite;

    internal void Step(World world)
    {
        if (!IsWaiting || !runningWrite.IsCompleted)
            return;
        secondsUntilWrite -= world.Clock.UnscaledDelta;
        if (secondsUntilWrite <= 0)
            runningWrite = WriteOnWorker(world);
    }

    private void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        values[key] = value;
        currentVersion++;
    }

    private async Task WriteOnWorker(World world)
    {
        var (copy, version) = (new Dictionary<string, object>(values), currentVersion);
        HandleResult(await world.Flows.OnWorker(() => Write(copy, version)));
    }

    /// <summary>Writes the values. Returns the error, or null if there was none.</summary>
    private Exception? Write(Dictionary<string, object> content, long version)
    {
        lock (writeLock)
        {
            // A worker may be late, when a newer state has already been written.
            if (version <= writtenVersion)
                return null;
            try
            {
                WriteCopies();
                folder.WriteWithPrevious(FileName, ToJson(content), MoveFilesAside);
                Interlocked.Exchange(ref writtenVersion, version);
                return null;
            }
            catch (Exception e)
            {
                // Whatever the error is, the values are still in memory, and the write will be repeated.
                return e;
            }
        }
    }

    private bool HandleResult(Exception? failure)
    {
        secondsUntilWrite = failure is null ? SecondsUntilWritten : SecondsUntilRetried;
        if (failure is not null && !IsFailing)
            Log.Error($"The preferences could not be written ({failure.Message}). What changed is kept in memory and tried again.");
        IsFailing = failure is not null;
        return !IsFailing;
    }

    private static byte[] ToJson(Dictionary<string, object> content)
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, Format))
        {
            json.WriteStartObject();
            foreach (var (key, value) in content)
                WriteEntry(json, key, value);
            json.WriteEndObject();
        }

        return stream.ToArray();
    }

    private static void WriteEntry(Utf8JsonWriter json, string key, object value)
    {
        if (value is string text)
            json.WriteString(key, text);
        else if (value is int whole)
            json.WriteNumber(key, whole);
        else
            json.WriteNumber(key, (float)value);
    }

    private static Dictionary<string, object> FromJson(byte[] bytes)
    {
        using var json = JsonDocument.Parse(bytes);
        var read = new Dictionary<string, object>();
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            read[entry.Name] = entry.Value.ValueKind == JsonValueKind.String ? entry.Value.GetString()!
                : entry.Value.TryGetInt32(out var whole) ? whole
                : entry.Value.GetSingle() is var fraction && float.IsFinite(fraction) ? fraction
                : throw new JsonException($"\"{entry.Name}\" is too large a number");
        }

        return read;
    }
}
