using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Small values by key, in one file that is replaced in one step. What changes is written soon by itself; a write that fails
/// is tried again, but nothing before <see cref="EndTrial"/>. An unreadable file is set aside and never overwritten. Main thread only.
/// </summary>
public sealed partial class Preferences
{
    private const string FileName = "preferences.json";
    private const double SecondsUntilWritten = 2;
    private const double SecondsUntilRetried = 10;

    private static readonly JsonWriterOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Indented = true };

    private readonly DataFolder folder;
    private readonly Lock writing = new();
    private Dictionary<string, object> values = [];
    private long changes;
    private long written;
    private double dueIn = SecondsUntilWritten;
    private Task running = Task.CompletedTask;

    /// <param name="folder">Where the file lies.</param>
    /// <param name="refused">Files that an earlier start has tried in vain; they count as unreadable.</param>
    /// <param name="wanted">A file that was set aside once, to be tried before the others.</param>
    public Preferences(DataFolder folder, IEnumerable<string>? refused = null, string? wanted = null)
    {
        (this.folder, this.refused) = (folder, [.. refused ?? []]);
        Load(wanted);
    }

    /// <summary>The last write went wrong.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Something has changed that is not on the disk yet. In memory there is nothing to write.</summary>
    private bool IsWaiting => folder.Path is not null && !IsOnTrial && changes != Interlocked.Read(ref written);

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
            changes++;
    }

    /// <summary>Everything is on the disk when this returns true. Else the log says why, and it is tried again later.</summary>
    public bool Flush() => !IsWaiting || Heed(Write(new(values), changes));

    /// <summary>Begins to write now, beside the game.</summary>
    public Task FlushAsync() => IsWaiting ? running = WriteBeside(World.Current) : running;

    internal void Step(World world)
    {
        if (!IsWaiting || !running.IsCompleted)
            return;
        dueIn -= world.Clock.UnscaledDelta;
        if (dueIn <= 0)
            running = WriteBeside(world);
    }

    private void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        values[key] = value;
        changes++;
    }

    private async Task WriteBeside(World world)
    {
        var (copy, version) = (new Dictionary<string, object>(values), changes);
        Heed(await world.Flows.OnWorker(() => Write(copy, version)));
    }

    /// <summary>Answers what went wrong, if anything did.</summary>
    private Exception? Write(Dictionary<string, object> content, long version)
    {
        lock (writing)
        {
            // A worker may come late with what has been overtaken by a newer state.
            if (version <= written)
                return null;
            try
            {
                WriteCopies();
                folder.WriteWithPrevious(FileName, ToJson(content), ClearTheWay);
                Interlocked.Exchange(ref written, version);
                return null;
            }
            catch (Exception e)
            {
                // Whatever it was, the values are still here, and the next try comes.
                return e;
            }
        }
    }

    private bool Heed(Exception? failure)
    {
        dueIn = failure is null ? SecondsUntilWritten : SecondsUntilRetried;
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
