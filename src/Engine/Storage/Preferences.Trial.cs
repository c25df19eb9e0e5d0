using System.Text.Json;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Storage;

/// <summary>Chooses the file to load, and saves copies of files before the first write replaces them.</summary>
public sealed partial class Preferences
{
    private readonly HashSet<string> refused;
    private readonly Queue<(string Name, string Aside)> filesToMove = [];
    private readonly Queue<(string Name, byte[] Content)> copiesToWrite = [];
    private readonly List<string> movedFiles = [];
    private byte[] originalContent = [];

    /// <summary>The file from which the values were read; null if no file could be read.</summary>
    public string? Source { get; private set; }

    public bool IsFromPrevious => Source == DataFolder.PreviousOf(FileName);

    /// <summary>Whether it is still unknown if the game can start with these values. Until then no file is written or moved.</summary>
    public bool IsOnTrial { get; private set; } = true;

    /// <summary>
    /// The path to which the newest refused file is moved, if its content may still be good: the game couldn't start with it, which may be
    /// the game's own fault, or the disk didn't let the game read it.
    /// </summary>
    public string? Refused { get; private set; }

    /// <summary>Whether a file could not be read because of the disk or its access rights. The next start may succeed.</summary>
    public bool IsOutOfReach { get; private set; }

    /// <summary>The paths of the files that could not be read at this start.</summary>
    public IReadOnlyList<string> Unreadable
    {
        get
        {
            lock (writeLock)
                return [.. movedFiles, .. filesToMove.Select(file => folder.PlaceOf(file.Name))];
        }
    }

    /// <summary>Accepts the values and writes them at once, so that a problem with the disk shows before anything is played.</summary>
    public void EndTrial()
    {
        IsOnTrial = false;
        currentVersion++;
        Flush();
    }

    /// <summary>Keeps a copy of the file as it was found. It is made before the next write, with this word in its name.</summary>
    /// <param name="word">Distinguishes this copy from others. An older copy with the same word is replaced.</param>
    /// <param name="why">The reason, for the log.</param>
    public void KeepCopy(string word, string why)
    {
        if (Source is null)
            return;
        KeepCopy(Path.ChangeExtension(FileName, $"{word}.json"), originalContent, why);
    }

    private void KeepCopy(string name, byte[] content, string why)
    {
        lock (writeLock)
            copiesToWrite.Enqueue((name, content));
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
                movedFiles.Add(folder.PlaceOf(name));
                continue;
            }

            var aside = folder.FreeName(name, "unreadable");
            filesToMove.Enqueue((name, aside));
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
            (values, originalContent, Source) = (FromJson(bytes), bytes, name);
            return true;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException || DataFolder.IsDiskTrouble(e))
        {
            Log.Error($"{name} could not be read ({e.Message})");
            IsOutOfReach |= DataFolder.IsDiskTrouble(e);
            return false;
        }
    }

    /// <summary>Writes the waiting copies. If one fails, it stays in the queue, and the preferences aren't written either.</summary>
    private void WriteCopies()
    {
        for (; copiesToWrite.TryPeek(out var copy); copiesToWrite.Dequeue())
            folder.WriteBytes(copy.Name, copy.Content);
    }

    /// <summary>
    /// Moves unreadable files aside. Called only when the new content is on the disk: otherwise a full disk could leave neither the old
    /// life nor a new one.
    /// </summary>
    private void MoveFilesAside()
    {
        for (; filesToMove.TryPeek(out var file); filesToMove.Dequeue())
        {
            if (!folder.Exists(file.Name))
                continue;
            folder.Move(file.Name, file.Aside);
            movedFiles.Add(folder.PlaceOf(file.Aside));
            Log.Error($"The unreadable {file.Name} now lies at {movedFiles[^1]}");
        }
    }
}
