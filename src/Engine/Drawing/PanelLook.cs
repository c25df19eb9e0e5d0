namespace Tovlin.Engine.Drawing;

/// <summary>Which corners of a panel are round; the others are square.</summary>
[Flags]
public enum Corners
{
    None = 0,
    Top = 1,
    Bottom = 2,
    All = Top | Bottom,
}

/// <summary>
/// The design of a panel: a box in the edge colour, on it a face with an optional gradient, a thicker edge below, a white line near the
/// top, and a soft shadow. Lengths are canvas units.
/// </summary>
public sealed record PanelLook
{
    /// <summary>A value for <see cref="Corner"/> that makes a pill: the radius is then half of the height.</summary>
    public const float Pill = 10_000;

    public Color Edge { get; init; } = Color.Clear;

    public Color FaceTop { get; init; } = Color.White;

    /// <summary>Colour of the face at its lower end; null if the face has a single colour.</summary>
    public Color? FaceBottom { get; init; }

    /// <summary>Radius of the outer corners. That of the face is smaller by the width of the edge.</summary>
    public float Corner { get; init; }

    public Corners Round { get; init; } = Corners.All;

    /// <summary>Width of the edge at the left and right.</summary>
    public float SideEdge { get; init; }

    public float TopEdge { get; init; }

    /// <summary>Height of the edge below the face.</summary>
    public float Lip { get; init; }

    /// <summary>Colour of the white line near the top; transparent for none.</summary>
    public Color Shine { get; init; } = Color.Clear;

    public float ShineWidth { get; init; } = 6;

    /// <summary>Distance from the top of the face to the middle of the white line.</summary>
    public float ShineTop { get; init; } = 9;

    /// <summary>Distance from the sides of the panel to the ends of the white line; null for the radius of the corners.</summary>
    public float? ShineInset { get; init; }

    public Color Shadow { get; init; } = Color.Clear;

    /// <summary>How far the shadow fades out.</summary>
    public float ShadowBlur { get; init; }

    /// <summary>How far the shadow lies below the panel.</summary>
    public float ShadowDrop { get; init; }

    /// <summary>
    /// How far the top moves down when pressed. The bottom stays, so the lower edge shrinks to the width of the side edges.
    /// </summary>
    public float PressDepth { get; init; }

    /// <summary>The look of a disabled panel; null for the same one in pale lilac.</summary>
    public PanelLook? Disabled { get; init; }

    internal PanelLook Paled() => this with
    {
        Edge = Edge.A > 0 ? Color.Parse("#9586A6") : Edge,
        FaceTop = Color.Parse("#E2D9E8"),
        FaceBottom = Color.Parse("#C8BBD3"),
        Shine = Shine.WithAlpha(Shine.A * 0.7f),
    };
}
