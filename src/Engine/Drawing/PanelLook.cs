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
/// How a panel is drawn, from numbers alone: a box in the edge colour, on it a face with light above, a thick lower lip,
/// a white line near the top, and a soft shadow. Lengths are canvas units.
/// </summary>
public sealed record PanelLook
{
    /// <summary>A corner of this size makes a pill: half of the height, whatever that is.</summary>
    public const float Pill = 10_000;

    public Color Edge { get; init; } = Color.Clear;

    public Color FaceTop { get; init; } = Color.White;

    /// <summary>Colour of the face at its lower end; null for a plain face.</summary>
    public Color? FaceBottom { get; init; }

    /// <summary>Radius of the outer corners; the face has this less the edge.</summary>
    public float Corner { get; init; }

    public Corners Round { get; init; } = Corners.All;

    /// <summary>Width of the edge at the left and right.</summary>
    public float SideEdge { get; init; }

    public float TopEdge { get; init; }

    /// <summary>Height of the edge below the face.</summary>
    public float Lip { get; init; }

    /// <summary>The white line; clear for none.</summary>
    public Color Shine { get; init; } = Color.Clear;

    public float ShineWidth { get; init; } = 6;

    /// <summary>From the top of the face to the middle of the white line.</summary>
    public float ShineTop { get; init; } = 9;

    /// <summary>From the outer side to the ends of the white line; null for the corner of the face.</summary>
    public float? ShineInset { get; init; }

    public Color Shadow { get; init; } = Color.Clear;

    /// <summary>How far the shadow fades out.</summary>
    public float ShadowBlur { get; init; }

    /// <summary>How far the shadow lies below the panel.</summary>
    public float ShadowDrop { get; init; }

    /// <summary>How far a press pushes the top down. The bottom stays, so the lip shrinks to the width of the edge.</summary>
    public float PressDepth { get; init; }

    /// <summary>The look while disabled; null for the same box in pale lilac.</summary>
    public PanelLook? Disabled { get; init; }

    internal PanelLook Paled() => this with
    {
        Edge = Edge.A > 0 ? Color.Parse("#9586A6") : Edge,
        FaceTop = Color.Parse("#E2D9E8"),
        FaceBottom = Color.Parse("#C8BBD3"),
        Shine = Shine.WithAlpha(Shine.A * 0.7f),
    };
}
