using System.Numerics;

namespace Tovlin.Engine.Figures;

/// <summary>A skeleton with its pictures, outfits and animations, read from a file below assets/figures.</summary>
public sealed class FigureData
{
    public string Name { get; init; } = "";

    /// <summary>The frame in which the figure was drawn.</summary>
    public Vector2 Size { get; init; }

    public IReadOnlyDictionary<string, Skin> Skins { get; init; } = new Dictionary<string, Skin>();

    public IReadOnlyDictionary<string, Motions> Animations { get; init; } = new Dictionary<string, Motions>();
}

/// <summary>What a named animation does to the bones and slots.</summary>
public sealed record Motions(string Name, float Seconds);

/// <summary>An outfit: which picture each slot shows.</summary>
public sealed record Skin(string Name)
{
    /// <summary>This outfit with all pictures of another one laid over it.</summary>
    public Skin With(Skin other) => new($"{Name} + {other.Name}");
}
