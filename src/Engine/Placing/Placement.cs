using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>
/// The position and size of an object: a rectangle held by anchors in its parent's rectangle, with a pivot, a scale and a rotation. Values
/// are in canvas units; y goes up, and the origin is the middle of the screen. World positions are the same divided by 100.
/// </summary>
public sealed class Placement
{
    /// <summary>The number of canvas units in one world unit.</summary>
    public const float UnitsPerWorld = 100;

    private static readonly Vector2 Middle = new(0.5f, 0.5f);
    private static readonly Vector2 UpperLeft = new(0, 1);
    private static readonly Vector2 Nowhere = new(float.NaN);

    private readonly SceneObject owner;
    private Vector2 anchorMin = Middle;
    private Vector2 anchorMax = Middle;
    private Vector2 pivot = Middle;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100, 100);
    private Vector3 scale = Vector3.One;
    private Vector3 rotation;
    private float depth;
    private float swell = 1;
    private Vector2 contentShift;

    // What the layout around this object has set, and the size that the object had before.
    private bool isLaidOut;
    private Vector2 ownSize;
    private Vector2 laidPosition = Nowhere;

    private bool isValid;
    private Vector2 size;
    private Vector2 position;
    private Matrix3x2 toCanvas;

    internal Placement(SceneObject owner) => this.owner = owner;

    public SceneObject Object => owner;

    /// <summary>
    /// The lower left anchor as a fraction of the parent. Setting it moves the rectangle along; the caller restores the position if needed.
    /// </summary>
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

    /// <summary>The point that position, scale and rotation refer to, as a fraction of the rectangle.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The difference between the size and what the anchors span. If both anchors are one point, it is the whole size.</summary>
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

    /// <summary>The size that the object was given, regardless of what a row, column or grid has made of it.</summary>
    public Vector2 OwnSize => isLaidOut ? ownSize : Size;

    /// <summary>The position of the lower left corner relative to the lower left anchor.</summary>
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

    /// <summary>The position of the upper right corner relative to the upper right anchor.</summary>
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

    /// <summary>
    /// The position of the pivot relative to the parent's pivot. The third value is kept for callers and doesn't move the object.
    /// </summary>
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

    /// <summary>
    /// The rotation in degrees. Only z turns the object; x and y make it narrower, like a card that is being turned over.
    /// </summary>
    public Vector3 LocalRotation
    {
        get => rotation;
        set => Set(ref rotation, value);
    }

    /// <summary>The position of the pivot in world units; (0, 0) is the middle of the screen.</summary>
    public Vector3 Position
    {
        get => new(CanvasPosition / UnitsPerWorld, depth);
        set
        {
            depth = value.Z;
            CanvasPosition = new Vector2(value.X, value.Y) * UnitsPerWorld;
        }
    }

    /// <summary>The position of the pivot in canvas units; (0, 0) is the middle of the screen.</summary>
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
    /// A temporary scale around the middle, for a widget's own motion, such as that of a pressed button. It affects drawing and taps.
    /// <see cref="LocalScale"/> stays free for the game and its tweens.
    /// </summary>
    internal float Swell
    {
        get => swell;
        set => Set(ref swell, value);
    }

    /// <summary>Moves the content without a new layout, as when the label of a pressed button moves down with the button.</summary>
    internal Vector2 ContentShift
    {
        get => contentShift;
        set => Set(ref contentShift, value);
    }

    public Vector2 Size => Valid().size;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle relative to the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var own = Valid().size;
            return new(-own.X * pivot.X, -own.Y * pivot.Y, own.X, own.Y);
        }
    }

    /// <summary>Converts points relative to the pivot to canvas points.</summary>
    public Matrix3x2 ToCanvasMatrix => Valid().toCanvas;

    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, Valid().toCanvas);

    /// <summary>
    /// Converts a canvas point to one relative to the pivot. Returns the pivot itself if this object is scaled to nothing.
    /// </summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(Valid().toCanvas, out var inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    public Vector3 ToWorld(Vector3 local) => new(ToCanvas(new(local.X, local.Y)) / UnitsPerWorld, local.Z);

    public Vector3 FromWorld(Vector3 world) => new(FromCanvas(new Vector2(world.X, world.Y) * UnitsPerWorld), world.Z);

    /// <summary>Returns the lower left, upper left, upper right and lower right corners in world units.</summary>
    public Vector3[] WorldCorners()
    {
        var r = Rect;
        return [ToWorld(new(r.XMin, r.YMin, 0)), ToWorld(new(r.XMin, r.YMax, 0)), ToWorld(new(r.XMax, r.YMax, 0)),
            ToWorld(new(r.XMax, r.YMin, 0))];
    }

    /// <summary>Returns the smallest upright canvas rectangle around this object.</summary>
    public Rect CanvasBounds()
    {
        var r = Rect;
        Span<Vector2> corners = [ToCanvas(r.Min), ToCanvas(new(r.XMin, r.YMax)), ToCanvas(r.Max), ToCanvas(new(r.XMax, r.YMin))];
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.FromCorners(min, max);
    }

    /// <summary>Makes the object cover its parent, except for the given margin on each side.</summary>
    public void Fill(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        LocalScale = Vector3.One;
        SizeDelta = new(-2 * margin);
        AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Sets the size of the rectangle, whatever its anchors span.</summary>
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

    /// <summary>Whether sizes inside this object may have changed since it was last arranged.</summary>
    internal bool NeedsArranging { get; set; }

    /// <summary>Whether the object waits in the layout system's list of changed objects.</summary>
    internal bool IsListedAsChanged { get; set; }

    /// <summary>The size for which the content was last arranged.</summary>
    internal Vector2 ArrangedSize { get; set; } = Nowhere;

    /// <summary>Makes the next layout put this object in its place, even if that place hasn't changed.</summary>
    internal void ComeIn() => laidPosition = Nowhere;

    /// <summary>
    /// Sets size and place as the layout wants them. The corner is measured from the parent's upper left corner, with y going down. If the
    /// place hasn't changed, an object that has been moved out of it isn't moved back.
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

    /// <summary>Sets the anchored position that the layout wants. Tweens that are moving the object are shifted along.</summary>
    internal void StandAt(Vector2 place)
    {
        if (place == laidPosition)
            return;
        Vector2? former = float.IsNaN(laidPosition.X) ? null : laidPosition;
        laidPosition = place;
        if (!owner.World.Tweens.Follow(this, former, place))
            AnchoredPosition = place;
    }

    /// <summary>Sets the size to that of the content, without telling the layout system, which is the caller.</summary>
    internal void Fit(Vector2 value) => Set(ref sizeDelta, value - ParentSize() * (anchorMax - anchorMin));

    /// <summary>Marks the calculated values of this object and all below it as out of date.</summary>
    internal void Invalidate()
    {
        owner.Changed();
        if (!isValid)
            return;
        isValid = false;
        foreach (var child in owner.Children)
            child.Placement.Invalidate();
    }

    /// <summary>Returns position, scale and rotation as they are on the canvas, for <see cref="Restore"/>.</summary>
    internal (Vector2 Position, Vector3 Scale, float Turn) Capture()
    {
        EndMotion();
        var m = Valid().toCanvas;
        var turn = MathF.Atan2(m.M12, m.M11);
        var width = MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12);
        var height = width < 1e-6f ? MathF.Abs(m.M22) : m.GetDeterminant() / width;
        return (m.Translation, new(width, height, scale.Z), turn * 180 / MathF.PI);
    }

    /// <summary>Gives the object a captured position, scale and rotation on the canvas, whatever its parent is now.</summary>
    internal void Restore((Vector2 Position, Vector3 Scale, float Turn) captured)
    {
        var parent = owner.Parent!.Placement.Capture();
        LocalRotation = rotation with { Z = captured.Turn - parent.Turn };
        LocalScale = new(Ratio(captured.Scale.X, parent.Scale.X), Ratio(captured.Scale.Y, parent.Scale.Y), scale.Z);
        CanvasPosition = captured.Position;

        static float Ratio(float a, float b) => MathF.Abs(b) < 1e-6f ? a : a / b;
    }

    /// <summary>
    /// Ends the motions of pressed widgets above this object, so that they don't become part of the position that is kept.
    /// </summary>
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
        var anchor = anchorMin + (anchorMax - anchorMin) * pivot;
        return parent.Placement.Size * (anchor - parent.Placement.pivot);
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

    /// <summary>Returns this placement after calculating its size, position and matrix anew if something has changed.</summary>
    private Placement Valid()
    {
        if (isValid)
            return this;
        isValid = true;
        size = ParentSize() * (anchorMax - anchorMin) + sizeDelta;
        position = AnchorPoint() + anchoredPosition;
        var visibleScale = new Vector2(scale.X * MathF.Cos(rotation.Y * MathF.PI / 180), scale.Y * MathF.Cos(rotation.X * MathF.PI / 180));
        toCanvas = Matrix3x2.CreateScale(swell, size * (Middle - pivot))
            * Matrix3x2.CreateScale(visibleScale)
            * Matrix3x2.CreateRotation(rotation.Z * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(position);
        if (owner.Parent is { } parent)
            toCanvas *= Matrix3x2.CreateTranslation(parent.Placement.contentShift) * parent.Placement.Valid().toCanvas;
        return this;
    }
}
