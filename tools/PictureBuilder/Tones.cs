using System.Text.Json;

namespace Tovlin.Tools;

/// <summary>Alternative colours for the pictures of a folder, from its file <c>tones.json</c>.</summary>
sealed record Tones(Dictionary<string, Dictionary<string, string>> Colors, DateTime Written)
{
    public static Tones? Read(string folder)
    {
        var file = new FileInfo(Path.Combine(folder, "tones.json"));
        return file.Exists ? new(JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(
            File.ReadAllText(file.FullName))!, file.LastWriteTimeUtc) : null;
    }

    /// <summary>Returns the tones in which this picture looks different.</summary>
    public IEnumerable<string> Of(string svgPath)
    {
        var svg = File.ReadAllText(svgPath);
        var years = PictureWriter.YearsIn(svg);
        return Colors.Keys.Where(tone => years.Contains(tone) || Colors[tone].Keys.Any(svg.Contains));
    }
}
