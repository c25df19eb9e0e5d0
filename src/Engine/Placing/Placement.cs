using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>
/// Where an object stands: a rectangle held by anchors in its parent's rectangle, with a pivot, a scale and a rotation.
/// Canvas units, y up, the origin in the middle of the screen. World positions are the same in units of 100.
/// </summary>
public sealed class Placement
{
    /// <summary>Canvas units in one world unit.</summary>
    public const float UnitsPerWorld = 100;

    private static readonly Vector2 Half = new(0.5f, 0.5f);
    private static readonly Vector2 UpperLeft = new(0, 1);
    private static readonly Vector2 Nowhere = new(float.NaN);

    private readonly SceneObject owner;
    private Vector2 anchorMin = Half;
    private Vector2 anchorMax = Half;
    private Vector2 pivot = Half;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100, 100);
    private Vector3 scale = Vector3.One;
    private Vector3 rotation;
    private float depth;
    private float swell = 1;
    private Vector2 contentShift;

    // What the layout around this object remembers.
    private bool isLaidOut;
    private Vector2 ownSize;
    private Vector2 laidPosition = Nowhere;

    private bool isValid;
    private Vector2 size;
    private Vector2 position;
    private Matrix3x2 toCanvas;

    internal Placement(SceneObject owner) => this.owner = owner;

    public SceneObject Object => owner;

    /// <summary>The lower left anchor as a fraction of the parent. The rectangle moves with it; callers put the position back.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => SetAnchor(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => SetAnchor(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that position, scale and rotation speak of, as a fraction of it.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>The pivot, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The size beyond what the anchors span; the whole size when both anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (value == sizeDelta)
                return;
            if (isLaidOut)
                ownSize = new(value.X == sizeDelta.X ? ownSize.X : value.X, value.Y == sizeDelta.Y ? ownSize.Y : value.Y);
            Set(ref sizeDelta, value);
            owner.LayoutChanged();
        }
    }

    /// <summary>The size it was given, whatever a row, column or grid has made of it since.</summary>
    public Vector2 OwnSize => isLaidOut ? ownSize : Size;

    /// <summary>The lower left corner, seen from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            AnchoredPosition = value + sizeDelta * pivot;
        }
    }

    /// <summary>The upper right corner, seen from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            AnchoredPosition = min + sizeDelta * pivot;
        }
    }

    /// <summary>The pivot, seen from the parent's pivot. The third value is kept and has no effect.</summary>
    public Vector3 LocalPosition
    {
        get => new(Valid().position, depth);
        set
        {
            depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set => Set(ref scale, value);
    }

    /// <summary>Degrees. Only z turns; x and y make the object narrower, like a card that is being turned over.</summary>
    public Vector3 LocalRotation
    {
        get => rotation;
        set => Set(ref rotation, value);
    }

    /// <summary>The pivot in world units; (0, 0) is the middle of the screen.</summary>
    public Vector3 Position
    {
        get => new(CanvasPosition / UnitsPerWorld, depth);
        set
        {
            depth = value.Z;
            CanvasPosition = new Vector2(value.X, value.Y) * UnitsPerWorld;
        }
    }

    /// <summary>The pivot in canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 CanvasPosition
    {
        get => Valid().toCanvas.Translation;
        set
        {
            var local = owner.Parent is { } parent ? parent.Placement.FromCanvas(value) : value;
            LocalPosition = new(local, depth);
        }
    }

    /// <summary>
    /// A passing scale round the middle, for a widget's own motion. It is seen and hit, and beside <see cref="LocalScale"/>,
    /// which belongs to the game and its tweens.
    /// </summary>
    internal float Swell
    {
        get => swell;
        set => Set(ref swell, value);
    }

    /// <summary>Moves what lies inside without laying it out anew: the label of a pressed button goes down with its face.</summary>
    internal Vector2 ContentShift
    {
        get => contentShift;
        set => Set(ref contentShift, value);
    }

    public Vector2 Size => Valid().size;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle as seen from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var own = Valid().size;
            return new(-own.X * pivot.X, -own.Y * pivot.Y, own.X, own.Y);
        }
    }

    /// <summary>From points seen from the pivot to canvas points.</summary>
    public Matrix3x2 ToCanvasMatrix => Valid().toCanvas;

    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, Valid().toCanvas);

    /// <summary>A canvas point as seen from the pivot; the pivot itself when this object is scaled to nothing.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(Valid().toCanvas, out var inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    public Vector3 ToWorld(Vector3 local) => new(ToCanvas(new(local.X, local.Y)) / UnitsPerWorld, local.Z);

    public Vector3 FromWorld(Vector3 world) => new(FromCanvas(new Vector2(world.X, world.Y) * UnitsPerWorld), world.Z);

    /// <summary>Lower left, upper left, upper right and lower right corner in world units.</summary>
    public Vector3[] WorldCorners()
    {
        var r = Rect;
        return [ToWorld(new(r.XMin, r.YMin, 0)), ToWorld(new(r.XMin, r.YMax, 0)), ToWorld(new(r.XMax, r.YMax, 0)),
            ToWorld(new(r.XMax, r.YMin, 0))];
    }

    /// <summary>The smallest upright canvas rectangle round this object.</summary>
    public Rect CanvasBounds()
    {
        var r = Rect;
        Span<Vector2> corners = [ToCanvas(r.Min), ToCanvas(new(r.XMin, r.YMax)), ToCanvas(r.Max), ToCanvas(new(r.XMax, r.YMin))];
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.FromCorners(min, max);
    }

    /// <summary>Covers the parent, less the given margin on each side.</summary>
    public void Fill(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        LocalScale = Vector3.One;
        SizeDelta = new(-2 * margin);
        AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Gives the rectangle this size whatever its anchors span.</summary>
    public void SetSize(Vector2 value) => SizeDelta = value - ParentSize() * (anchorMax - anchorMin);

    /// <summary>Copies everything but the parent.</summary>
    public void CopyFrom(Placement other)
    {
        (anchorMin, anchorMax, pivot) = (other.anchorMin, other.anchorMax, other.pivot);
        (anchoredPosition, sizeDelta, scale, rotation, depth) =
            (other.anchoredPosition, other.sizeDelta, other.scale, other.rotation, other.depth);
        isLaidOut = false;
        Invalidate();
        owner.LayoutChanged();
    }

    /// <summary>The sizes in this object may have changed since it was last arranged.</summary>
    internal bool NeedsArranging { get; set; }

    /// <summary>Waits in the list of the layout system.</summary>
    internal bool IsListedAsChanged { get; set; }

    /// <summary>The size for which everything inside was last arranged.</summary>
    internal Vector2 ArrangedSize { get; set; } = Nowhere;

    /// <summary>The layout shall put this object in its place even if that place is the old one.</summary>
    internal void ComeIn() => laidPosition = Nowhere;

    /// <summary>
    /// Stands where a layout wants it, seen from the parent's upper left corner with y going down. An object in its place
    /// that only left it for a while is not called back.
    /// </summary>
    internal void LayOut(Vector2 corner, Vector2 newSize)
    {
        if (!isLaidOut)
        {
            ownSize = Vector2.Max(Size, Vector2.Zero);
            isLaidOut = true;
        }

        if (Set(ref anchorMin, UpperLeft) | Set(ref anchorMax, UpperLeft))
            ComeIn();
        Set(ref sizeDelta, newSize);
        StandAt(new(corner.X + newSize.X * pivot.X, -corner.Y - newSize.Y * (1 - pivot.Y)));
    }

    /// <summary>Has its place at an anchored position, in which its own motions are at home.</summary>
    internal void StandAt(Vector2 place)
    {
        if (place == laidPosition)
            return;
        Vector2? former = float.IsNaN(laidPosition.X) ? null : laidPosition;
        laidPosition = place;
        if (!owner.World.Tweens.Follow(this, former, place))
            AnchoredPosition = place;
    }

    /// <summary>Takes the size of its content; the layout system, which asks for it, knows already.</summary>
    internal void Fit(Vector2 value) => Set(ref sizeDelta, value - ParentSize() * (anchorMax - anchorMin));

    internal void Invalidate()
    {
        owner.Changed();
        if (!isValid)
            return;
        isValid = false;
        foreach (var child in owner.Children)
            child.Placement.Invalidate();
    }

    internal (Vector2 Position, Vector3 Scale, float Turn) Capture()
    {
        EndMotion();
        var m = Valid().toCanvas;
        var turn = MathF.Atan2(m.M12, m.M11);
        var width = MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12);
        var height = width < 1e-6f ? MathF.Abs(m.M22) : m.GetDeterminant() / width;
        return (m.Translation, new(width, height, scale.Z), turn * 180 / MathF.PI);
    }

    internal void Restore((Vector2 Position, Vector3 Scale, float Turn) seen)
    {
        var parent = owner.Parent!.Placement.Capture();
        LocalRotation = rotation with { Z = seen.Turn - parent.Turn };
        LocalScale = new(Ratio(seen.Scale.X, parent.Scale.X), Ratio(seen.Scale.Y, parent.Scale.Y), scale.Z);
        CanvasPosition = seen.Position;

        static float Ratio(float a, float b) => MathF.Abs(b) < 1e-6f ? a : a / b;
    }

    /// <summary>What is kept for good must not keep the moment of a press.</summary>
    private void EndMotion()
    {
        for (var o = owner; o is not null; o = o.Parent)
            (o.Placement.Swell, o.Placement.ContentShift) = (1, Vector2.Zero);
    }

    private Vector2 ParentSize() => owner.Parent is { } parent ? parent.Placement.Size : owner.World.CanvasSize;

    private Vector2 AnchorPoint()
    {
        if (owner.Parent is not { } parent)
            return Vector2.Zero;
        var held = anchorMin + (anchorMax - anchorMin) * pivot;
        return parent.Placement.Size * (held - parent.Placement.pivot);
    }

    private void SetAnchor(ref Vector2 field, Vector2 value)
    {
        if (!Set(ref field, value))
            return;
        isLaidOut = false;
        owner.LayoutChanged();
    }

    private bool Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return false;
        field = value;
        Invalidate();
        return true;
    }

    private Placement Valid()
    {
        if (isValid)
            return this;
        isValid = true;
        size = ParentSize() * (anchorMax - anchorMin) + sizeDelta;
        position = AnchorPoint() + anchoredPosition;
        var narrow = new Vector2(scale.X * MathF.Cos(rotation.Y * MathF.PI / 180), scale.Y * MathF.Cos(rotation.X * MathF.PI / 180));
        toCanvas = Matrix3x2.CreateScale(swell, size * (Half - pivot))
            * Matrix3x2.CreateScale(narrow)
            * Matrix3x2.CreateRotation(rotation.Z * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(position);
        if (owner.Parent is { } parent)
            toCanvas *= Matrix3x2.CreateTranslation(parent.Placement.contentShift) * parent.Placement.Valid().toCanvas;
        return this;
    }
}
