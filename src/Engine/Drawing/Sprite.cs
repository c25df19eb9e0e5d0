using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Drawing;

/// <summary>Widths of the four outer strips of a picture of which only the middle is stretched.</summary>
public readonly record struct Slices(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>A picture, or a part of one, with its natural size in canvas units.</summary>
public sealed class Sprite(Texture texture, Rect part, Slices slices = default)
{
    public Sprite(Texture texture, Slices slices = default)
        : this(texture, new(0, 0, texture.Width, texture.Height), slices)
    {
    }

    /// <summary>The address under which it was found, or a name given by the code that made it.</summary>
    public string Name { get; set; } = texture.Name;

    public Texture Texture { get; } = texture;

    /// <summary>The part of the texture that is shown, counted from its lower left corner.</summary>
    public Rect Part { get; } = part;

    public Slices Slices { get; } = slices;

    /// <summary>Natural size in canvas units.</summary>
    public Vector2 Size => Part.Size;

    internal bool IsWhole { get; } = part == new Rect(0, 0, texture.Width, texture.Height);

    public override string ToString() => Name;
}
