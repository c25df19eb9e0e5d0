/*
 * Supplies the JSON text of a table by its file name, from the game's resources, the player's data
 * folder or a single text in memory. The first two look under the same relative folder and hand
 * their file writes to a worker. A missing table gives null from the resources but an exception
 * from the data folder, so callers have to handle both.
 */
namespace Tovlin.Core.Tables;

/// <summary>Reads the tables that ship with the game.</summary>
public sealed class ResourcesPrototypeFileProvider : IPrototypeFileProvider
{
    public async Task<string?> GetFile(string fileName)
    {
        var path = PathOf(fileName);
        var text = await World.Current.Resources.TextAsync(path, ".json");
        if (text is null)
            Log.Error($"Failed to load TextAsset at {path}");
        return text;
    }

    /// <summary>For developers: replaces the table in the assets folder.</summary>
    public Task SaveFile(string fileName, string json)
    {
        var assets = World.Current.Resources.Folder;
        return Flow.OnWorker(
            () => File.WriteAllText(TwFile.Save.CreateDirectoryPath(assets, PrototypePaths.JsonFolderPath, fileName, ".json"), json));
    }

    private static string PathOf(string fileName) => $"{PrototypePaths.JsonFolderPath}/{fileName}";
}

/// <summary>Reads and writes the tables that the game server has sent, in the player's folder.</summary>
public sealed class PlayerDataPrototypeFileProvider : IPrototypeFileProvider
{
    public Task<string?> GetFile(string fileName)
    {
        // Taken before the worker starts, so the read stays with the world that was current at the
        // call.
        var files = World.Current.Files;
        var path = PathOf(fileName);
        return Flow.OnWorker<string?>(() => files.ReadText(path) ?? throw new FileNotFoundException($"{path} is not in the data folder"));
    }

    public Task SaveFile(string fileName, string json)
    {
        var files = World.Current.Files;
        return Flow.OnWorker(() => files.WriteText(PathOf(fileName), json));
    }

    /// <summary>
    /// Lets a caller check first, since GetFile throws for an absent table.
    /// </summary>
    public bool Exist(string fileName) => World.Current.Files.Exists(PathOf(fileName));

    private static string PathOf(string fileName) => $"{PrototypePaths.JsonFolderPath}/{fileName}";
}

/// <summary>Returns one text, whatever table is requested.</summary>
public sealed class JsonPrototypeProvider(string json) : IPrototypeFileProvider
{
    private string _json = json;

    public Task<string?> GetFile(string fileName) => Task.FromResult<string?>(_json);

    public Task SaveFile(string fileName, string json)
    {
        // The name is ignored: after saving "a", GetFile("b") returns this text too.
        _json = json;
        return Task.CompletedTask;
    }
}
