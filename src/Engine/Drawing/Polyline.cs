using System.Numerics;

namespace Tovlin.Engine.Drawing;

/// <summary>A line through points that are seen from the pivot, y up.</summary>
public sealed class Polyline : Graphic
{
    /// <summary>Assign a new list to change the line.</summary>
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Object?.Changed();
        }
    } = [];

    /// <summary>Each two points make a line of their own.</summary>
    public bool IsSegmentList { get; set; }

    public float Thickness { get; set; } = 4;

    /// <summary>How often the texture repeats along the line; kept for those who set it, plain lines have no texture.</summary>
    public float Resolution { get; set; }

    protected internal override void Draw(in DrawContext context)
    {
    }
}
