namespace Tovlin.Engine.Storage;

/// <summary>The player's own folder. Without a path everything is kept in memory.</summary>
public sealed class DataFolder(string? path)
{
    public string? Path { get; } = path;
}

/// <summary>Small values by key, in one file that is replaced in one step.</summary>
public sealed class Preferences(DataFolder folder)
{
    public DataFolder Folder { get; } = folder;
}

/// <summary>Files that ship with the game, by path without ending.</summary>
public sealed class BuiltInResources(string folder)
{
    public string Folder { get; } = folder;
}

/// <summary>Assets by address, loaded in the background and counted.</summary>
public sealed class AssetStore(World world)
{
    public World World { get; } = world;
}
