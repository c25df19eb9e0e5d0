using System.Collections.Concurrent;
using System.Text;
using System.Threading;

namespace Tovlin.Engine.Storage;

/// <summary>
/// The folder for the player's files. Names are relative paths with "/"; text is UTF-8 without a byte order mark. Without a path,
/// everything is kept in memory. Worker threads may use it too. The first game that opens a folder locks it until the game ends; a second
/// one can only read.
/// </summary>
public sealed class DataFolder : IDisposable
{
    private const string LockName = "running.lock";
    private const string UnfinishedEnding = ".new";
    private const string PreviousEnding = ".previous";

    private readonly ConcurrentDictionary<string, byte[]> memory = new();
    private readonly Lock writeLock = new();
    private FileStream? heldLock;

    public DataFolder(string? path)
    {
        if (path is null)
            return;
        Path = System.IO.Path.GetFullPath(path);
        try
        {
            LockFolder();
        }
        catch (Exception e) when (IsDiskTrouble(e))
        {
            // A folder that can't be written to can still be read. The first write then reports the problem.
        }
    }

    public string? Path { get; }

    /// <summary>Whether another running game uses this folder.</summary>
    public bool IsHeldElsewhere { get; private set; }

    /// <summary>
    /// Returns the folder in which a game of this name keeps its files: ~/.local/share/name on Linux ($XDG_DATA_HOME if set),
    /// %LOCALAPPDATA%\Name on Windows, ~/Library/Application Support/Name on macOS.
    /// </summary>
    public static string DefaultPath(string game)
    {
        var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return System.IO.Path.Combine(data, OperatingSystem.IsLinux() ? game.ToLowerInvariant() : game);
    }

    public bool Exists(string name) => Path is null ? memory.ContainsKey(SafePath.Normalize(name)) : File.Exists(FullPath(name));

    /// <summary>Returns where a person finds the file, for messages.</summary>
    public string PlaceOf(string name) => Path is null ? name : FullPath(name);

    /// <summary>Reads the whole file. Returns null if it doesn't exist.</summary>
    public byte[]? ReadBytes(string name)
    {
        if (Path is null)
            return memory.GetValueOrDefault(SafePath.Normalize(name));
        var file = FullPath(name);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    public string? ReadText(string name)
    {
        if (ReadBytes(name) is not { } bytes)
            return null;

        // Files that a person has edited may begin with a byte order mark.
        var text = Encoding.UTF8.GetString(bytes);
        return text.StartsWith('\uFEFF') ? text[1..] : text;
    }

    /// <summary>Replaces the whole file in one step, so that a reader finds either the old content or the new one, never a part.</summary>
    public void WriteBytes(string name, ReadOnlySpan<byte> bytes) => Write(name, bytes, keepsPrevious: false);

    public void WriteText(string name, string text) => WriteBytes(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Deletes a file. Returns false if it doesn't exist.</summary>
    public bool Delete(string name)
    {
        if (Path is null)
            return memory.TryRemove(SafePath.Normalize(name), out _);
        if (!Exists(name))
            return false;
        lock (writeLock)
        {
            LockFolder();
            File.Delete(FullPath(name));
        }

        return true;
    }

    /// <summary>Lists all files in a folder and its subfolders, sorted; "" lists everything.</summary>
    public IReadOnlyList<string> List(string folder = "")
    {
        var start = folder.Length == 0 ? "" : SafePath.Normalize(folder) + "/";
        var names = Path is null ? memory.Keys.Where(n => n.StartsWith(start, StringComparison.Ordinal)) : NamesOnDisk(Path, start);
        return [.. names.Order(StringComparer.Ordinal)];
    }

    /// <summary>Lists the names of the folders directly inside a folder, sorted.</summary>
    public IReadOnlyList<string> ListFolders(string folder = "")
    {
        var depth = folder.Length == 0 ? 0 : SafePath.Normalize(folder).Split('/').Length;
        if (Path is null)
            return [.. List(folder).Select(name => name.Split('/')).Where(steps => steps.Length > depth + 1)
                .Select(steps => steps[depth]).Distinct()];
        var top = new DirectoryInfo(depth == 0 ? Path : FullPath(folder));
        return top.Exists ? [.. top.EnumerateDirectories().Select(below => below.Name).Order(StringComparer.Ordinal)] : [];
    }

    /// <summary>Deletes a folder. Returns false if it doesn't exist, and throws if it has content that may not be deleted.</summary>
    public bool DeleteFolder(string folder, bool withContent)
    {
        var files = List(SafePath.Normalize(folder));
        if (files.Count > 0 && !withContent)
            throw new IOException($"{folder} is not empty");
        foreach (var file in files)
            Delete(file);
        if (Path is null || !Directory.Exists(FullPath(folder)))
            return files.Count > 0;
        lock (writeLock)
        {
            LockFolder();
            Directory.Delete(FullPath(folder), withContent);
        }

        return true;
    }

    /// <summary>Returns where the file lies on the disk, or its plain name if everything is kept in memory.</summary>
    public string FullPath(string name) => System.IO.Path.Combine(Path ?? "", SafePath.Normalize(name));

    public void Dispose()
    {
        heldLock?.Dispose();
        heldLock = null;
    }

    /// <summary>Returns the name of the copy that <see cref="WriteWithPrevious"/> has made of a file's former content.</summary>
    internal static string PreviousOf(string name) => name + PreviousEnding;

    /// <summary>Writes a file like <see cref="WriteBytes"/>, and keeps its former content beside it.</summary>
    /// <param name="name">The name of the file.</param>
    /// <param name="bytes">The new content of the file.</param>
    /// <param name="beforeReplacing">Called when the content is safely on the disk, just before the file is replaced.</param>
    internal void WriteWithPrevious(string name, ReadOnlySpan<byte> bytes, Action beforeReplacing) =>
        Write(name, bytes, keepsPrevious: true, beforeReplacing);

    /// <summary>Returns a name similar to the given one that no file has yet.</summary>
    /// <param name="name">A name such as "preferences.json".</param>
    /// <param name="word">The word to insert: "old" gives "preferences.old-1.json".</param>
    internal string FreeName(string name, string word)
    {
        var (stem, ending) = (System.IO.Path.ChangeExtension(name, null), System.IO.Path.GetExtension(name));
        var number = 1;
        while (Exists($"{stem}.{word}-{number}{ending}"))
            number++;
        return $"{stem}.{word}-{number}{ending}";
    }

    internal void Move(string name, string newName)
    {
        if (Path is null)
        {
            memory[newName] = memory[name];
            memory.TryRemove(name, out _);
            return;
        }

        lock (writeLock)
        {
            LockFolder();
            File.Move(FullPath(name), FullPath(newName));
        }
    }

    /// <summary>Whether the error comes from the disk or its access rights, not from the program.</summary>
    internal static bool IsDiskTrouble(Exception e) => e is IOException or UnauthorizedAccessException or System.Security.SecurityException;

    private static IEnumerable<string> NamesOnDisk(string root, string start)
    {
        var top = System.IO.Path.Combine(root, start);
        if (!Directory.Exists(top))
            return [];
        return Directory.EnumerateFiles(top, "*", SearchOption.AllDirectories)
            .Select(f => System.IO.Path.GetRelativePath(root, f).Replace('\\', '/'))
            .Where(n => n != LockName && !n.EndsWith(UnfinishedEnding, StringComparison.Ordinal));
    }

    private void Write(string name, ReadOnlySpan<byte> bytes, bool keepsPrevious, Action? beforeReplacing = null)
    {
        if (Path is null)
        {
            beforeReplacing?.Invoke();
            memory[SafePath.Normalize(name)] = bytes.ToArray();
            return;
        }

        var file = FullPath(name);
        lock (writeLock)
        {
            LockFolder();
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
            WriteFlushed(file + UnfinishedEnding, bytes);
            beforeReplacing?.Invoke();
            if (keepsPrevious && File.Exists(file))
                File.Replace(file + UnfinishedEnding, file, file + PreviousEnding);
            else
                File.Move(file + UnfinishedEnding, file, true);
        }
    }

    private static void WriteFlushed(string file, ReadOnlySpan<byte> bytes)
    {
        try
        {
            using var stream = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None, 0);
            stream.Write(bytes);
            stream.Flush(true);
        }
        catch (IOException)
        {
            // On a full disk, the half-written file would take the last free space.
            File.Delete(file);
            throw;
        }
    }

    /// <summary>Locks the folder for this game. The system removes the lock when the process ends, even after a crash.</summary>
    private void LockFolder()
    {
        if (heldLock is not null)
            return;
        if (IsHeldElsewhere)
            throw new IOException($"another running game uses {Path}");
        Directory.CreateDirectory(Path!);
        try
        {
            heldLock = new(System.IO.Path.Combine(Path!, LockName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsSharingViolation(e))
        {
            IsHeldElsewhere = true;
            throw;
        }
    }

    private static bool IsSharingViolation(IOException e)
    {
        const int windowsSharing = 32;
        const int windowsLock = 33;
        const int linuxWouldBlock = 11;
        const int macWouldBlock = 35;
        var code = e.HResult & 0xFFFF;
        return OperatingSystem.IsWindows() ? code is windowsSharing or windowsLock
            : code == (OperatingSystem.IsMacOS() ? macWouldBlock : linuxWouldBlock);
    }
}
