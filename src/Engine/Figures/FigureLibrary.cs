using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// Loads the game's figures by name: the folder below <c>assets/figures</c>, which may be followed by a colour variant, as in
/// <c>hero.blond</c>.
/// </summary>
public sealed class FigureLibrary(World world)
{
    private readonly Dictionary<string, FigureData?> figures = [];

    private string Folder { get; } = Path.Combine(world.Options.AssetsFolder, "figures");

    /// <summary>The figure with that name, or null if it can't be loaded; the reason is logged once.</summary>
    public FigureData? Find(string name) =>
        figures.TryGetValue(name, out var known) ? known : figures[name] = Read(FolderOf(name), name);

    /// <summary>Like <see cref="Find"/>, but loads the figure on a worker.</summary>
    public async Task<FigureData?> Load(string name)
    {
        if (figures.TryGetValue(name, out var known))
            return known;
        var folder = FolderOf(name);
        var read = await Flow.OnWorker(() => Read(folder, name));
        return figures.TryAdd(name, read) ? read : figures[name];
    }

    private string FolderOf(string name) => Path.Combine(Folder, Path.GetFileNameWithoutExtension(name));

    private static FigureData? Read(string folder, string name)
    {
        try
        {
            return FigureData.Parse(name, File.ReadAllText(Path.Combine(folder, "figure.json")), folder);
        }
        catch (Exception e) when (e is IOException or FormatException or Newtonsoft.Json.JsonException)
        {
            Log.Exception(e, $"reading the figure \"{name}\"");
            return null;
        }
    }
}
