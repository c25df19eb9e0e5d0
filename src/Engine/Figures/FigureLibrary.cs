using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Figures;

/// <summary>The game's figures by name: the folder below <c>assets/figures</c>.</summary>
public sealed class FigureLibrary(World world)
{
    private readonly Dictionary<string, FigureData?> figures = [];

    /// <summary>A figure, or null when there is none; the reason is logged once.</summary>
    public FigureData? Find(string name)
    {
        if (figures.TryGetValue(name, out var known))
            return known;
        var folder = Path.Combine(world.Options.AssetsFolder, "figures", name);
        try
        {
            figures[name] = FigureData.Parse(name, File.ReadAllText(Path.Combine(folder, "figure.json")), folder);
        }
        catch (Exception e) when (e is IOException or FormatException or Newtonsoft.Json.JsonException)
        {
            Log.Exception(e, $"reading the figure \"{name}\"");
            figures[name] = null;
        }

        return figures[name];
    }
}
