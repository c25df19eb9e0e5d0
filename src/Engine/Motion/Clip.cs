using Newtonsoft.Json;

namespace Tovlin.Engine.Motion;

/// <summary>The values of an object that a clip can change. Positions are anchored ones.</summary>
internal enum ClipChannel
{
    X,
    Y,
    Turn,
    Scale,
    Wide,
    Tall,

    /// <summary>The opacity of the object's group or, without a group, of its graphic.</summary>
    Alpha,

    /// <summary>Whether the object is active: values from 0.5 switch it on.</summary>
    Active,
}

internal sealed record ClipLine(string Path, ClipChannel Channel, Curve Curve);

/// <summary>A prepared motion of several objects: a curve for each value that changes.</summary>
public sealed class Clip
{
    private Clip(float seconds, bool loops, ClipLine[] lines) => (Seconds, Loops, Lines) = (seconds, loops, lines);

    public float Seconds { get; }

    public bool Loops { get; }

    internal ClipLine[] Lines { get; }

    /// <summary>
    /// Reads a file of named clips:
    /// <c>{ "Show": { "seconds": 0.3, "things": { "Bubble/Text": { "scale": "0,0 0.2,1.1 0.3,1" } } } }</c>.
    /// The path "." is the object with the <see cref="ClipPlayer"/>.
    /// </summary>
    public static IReadOnlyDictionary<string, Clip> ParseAll(string json)
    {
        var files = JsonConvert.DeserializeObject<Dictionary<string, ClipFile>>(json) ?? throw new FormatException("The file is empty.");
        return files.ToDictionary(f => f.Key, f => Read(f.Key, f.Value));
    }

    private static Clip Read(string name, ClipFile file)
    {
        try
        {
            var lines = (file.Things ?? []).SelectMany(thing => thing.Value.Select(line =>
                new ClipLine(thing.Key, Enum.Parse<ClipChannel>(line.Key, true), Curve.Parse(line.Value))));
            return new(file.Seconds, file.Loops, [.. lines]);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            throw new FormatException($"clip \"{name}\": {e.Message}", e);
        }
    }

    private sealed record ClipFile(float Seconds, bool Loops, Dictionary<string, Dictionary<string, string>>? Things);
}
