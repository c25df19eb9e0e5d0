using System.Text.Json;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Storage;

/// <summary>Which file the values come from, and what is rescued before the first write goes over it.</summary>
public sealed partial class Preferences
{
    private readonly HashSet<string> refused;
    private readonly Queue<(string Name, string Aside)> toSetAside = [];
    private readonly Queue<(string Name, byte[] Content)> toCopy = [];
    private readonly List<string> setAside = [];
    private byte[] found = [];

    /// <summary>The file that the values were read from; none when there was no readable one.</summary>
    public string? Source { get; private set; }

    public bool IsFromPrevious => Source == DataFolder.PreviousOf(FileName);

    /// <summary>
    /// Nobody knows yet whether the game can start with these values, or start at all. Until then no file is written or moved.
    /// </summary>
    public bool IsOnTrial { get; private set; } = true;

    /// <summary>
    /// Where the newest file will lie that may be sound: it could be read, but not be played, so perhaps the game was to blame, or it
    /// was out of reach.
    /// </summary>
    public string? Refused { get; private set; }

    /// <summary>The disk or its rights kept a file from being read, which may be over at the next start.</summary>
    public bool IsOutOfReach { get; private set; }

    /// <summary>Where the files lie now that could not be read at this start.</summary>
    public IReadOnlyList<string> Unreadable
    {
        get
        {
            lock (writing)
                return [.. setAside, .. toSetAside.Select(file => folder.PlaceOf(file.Name))];
        }
    }

    /// <summary>The values are good. They are written at once, so a disk that takes nothing is noticed before anything is played.</summary>
    public void EndTrial()
    {
        IsOnTrial = false;
        changes++;
        Flush();
    }

    /// <summary>Nothing is written until the file, as it was found, lies beside it with this word in its name.</summary>
    /// <param name="word">Tells this copy from others; an older one with the same word is replaced.</param>
    /// <param name="why">For the log.</param>
    public void KeepCopy(string word, string why)
    {
        if (Source is null)
            return;
        KeepCopy(Path.ChangeExtension(FileName, $"{word}.json"), found, why);
    }

    private void KeepCopy(string name, byte[] content, string why)
    {
        lock (writing)
            toCopy.Enqueue((name, content));
        Log.Warn($"{why}. The save as it was will be kept as {folder.PlaceOf(name)}");
    }

    private void Load(string? wanted)
    {
        foreach (var name in ((string?[])[wanted, FileName, DataFolder.PreviousOf(FileName)]).OfType<string>().Where(folder.Exists))
        {
            if (!refused.Contains(name) && TryRead(name))
                break;
            if (name == wanted)
            {
                setAside.Add(folder.PlaceOf(name));
                continue;
            }

            var aside = folder.FreeName(name, "unreadable");
            toSetAside.Enqueue((name, aside));
            if (refused.Contains(name) || IsOutOfReach)
                Refused ??= aside;
        }

        if (IsFromPrevious)
            KeepCopy("restored", "The preferences were taken from the copy before the last one");
        else if (Source is not null && Source == wanted && folder.ReadBytes(FileName) is { } present)
            KeepCopy(folder.FreeName(FileName, "replaced"), present, $"The player goes on with {wanted}");
    }

    private bool TryRead(string name)
    {
        try
        {
            var bytes = folder.ReadBytes(name) ?? [];
            (values, found, Source) = (FromJson(bytes), bytes, name);
            return true;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException || DataFolder.IsDiskTrouble(e))
        {
            Log.Error($"{name} could not be read ({e.Message})");
            IsOutOfReach |= DataFolder.IsDiskTrouble(e);
            return false;
        }
    }

    /// <summary>What fails here stays to be done, and holds up the write.</summary>
    private void WriteCopies()
    {
        for (; toCopy.TryPeek(out var copy); toCopy.Dequeue())
            folder.WriteBytes(copy.Name, copy.Content);
    }

    /// <summary>Only for what is on the disk already: on a full one the old life would be gone, and no new one be there.</summary>
    private void ClearTheWay()
    {
        for (; toSetAside.TryPeek(out var file); toSetAside.Dequeue())
        {
            if (!folder.Exists(file.Name))
                continue;
            folder.Move(file.Name, file.Aside);
            setAside.Add(folder.PlaceOf(file.Aside));
            Log.Error($"The unreadable {file.Name} now lies at {setAside[^1]}");
        }
    }
}
