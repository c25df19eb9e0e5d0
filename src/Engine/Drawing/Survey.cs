using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// Walks through a scene and lists what must be drawn: parents before their children, siblings in their order. Objects that are off the
/// screen, fully transparent or inactive are skipped.
/// </summary>
/// <param name="damage">
/// Collects the areas of the window that have changed since the last frame. Null for a snapshot, which is always drawn as a whole.
/// </param>
internal sealed class Survey(World world, Damage? damage = null)
{
    /// <summary>By how many pixels soft edges and rounding may exceed a rectangle.</summary>
    private const float Fringe = 2;

    private readonly GroupLayers layers = new();
    private readonly List<Graphic> ignoringMasks = [];
    private List<Stroke> strokes = [];
    private List<Stroke> previousStrokes = [];
    private Matrix3x2 toPixels;
    private int surveyNumber;

    /// <summary>
    /// The place that the last unchanged graphic had in the previous drawing order. A graphic that had an earlier place was
    /// drawn before it and is now drawn after it, so it counts as changed.
    /// </summary>
    private int lastKeptOrder;

    private int openMasks;

    /// <summary>The steps that draw the scene, in their order.</summary>
    public ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>
    /// Whether another frame must follow, because a graphic moved or changed its shape. Once the graphic stands still, it is drawn
    /// exactly to the pixel.
    /// </summary>
    public bool WantsAnother { get; private set; }

    /// <summary>The topmost stroke that hides at least a third of the window, such as a page, and the pixels that it hides.</summary>
    public (int Index, SKRectI Area) Cover { get; private set; }

    /// <summary>The last stroke that hides the whole scene, so that nothing before it can be seen. Null if there is none.</summary>
    public int? Ground { get; private set; }

    /// <summary>The part of the window that shows the scene, in pixels, if the window has empty sides; otherwise null.</summary>
    public SKRect? Scene { get; private set; }

    /// <summary>Lists anew what must be drawn of an object and of all that are below it.</summary>
    public void Take(SceneObject top)
    {
        (strokes, previousStrokes) = (previousStrokes, strokes);
        (surveyNumber, lastKeptOrder, WantsAnother, Cover, Ground) = (surveyNumber + 1, -1, false, default, null);
        var pixels = world.PixelsPerUnit;
        toPixels = Matrix3x2.CreateTranslation(world.CanvasSize / 2) * Matrix3x2.CreateScale(pixels, -pixels)
            * Matrix3x2.CreateTranslation(0, world.PixelSize.Y);
        var hasEmptySides = top == world.Root && top.Get<Mask>() is { Enabled: true };
        var visible = hasEmptySides ? top.Placement.CanvasBounds() : Rect.FromCorners(-world.CanvasSize / 2, world.CanvasSize / 2);
        Scene = hasEmptySides ? SKRect.Inflate(ToPixels(visible), -Fringe, -Fringe) : null;
        Walk(top, new(1, visible, 0));
        foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(previousStrokes))
        {
            if (stroke.Graphic is { } graphic && graphic.Shown.Round != surveyNumber)
                damage?.Add(stroke.Bounds);
        }

        previousStrokes.Clear();
    }

    private static bool IsInSight(Graphic graphic, Rect visible)
    {
        var overhang = graphic.Overhang;
        if (float.IsInfinity(overhang))
            return true;
        var place = graphic.Placement;
        var scale = place.ToCanvasMatrix;
        var reach = overhang * MathF.Max(MathF.Abs(scale.M11) + MathF.Abs(scale.M21), MathF.Abs(scale.M12) + MathF.Abs(scale.M22));
        return place.CanvasBounds().Grow(reach, reach).Overlaps(visible);
    }

    private void Walk(SceneObject thing, Inherited inherited)
    {
        if (!thing.ActiveSelf)
            return;
        var isLayer = false;
        if (thing.Get<Group>() is { Enabled: true, Alpha: < 1 } group)
        {
            inherited = inherited with { Alpha = inherited.Alpha * group.Alpha };
            if (inherited.Alpha <= 0)
                return;
            if (layers.Overlaps(thing, inherited.Visible) is { } area)
            {
                strokes.Add(new(StrokeKind.Layer, Bounds: ToPixels(area)) { Alpha = inherited.Alpha });
                inherited = new(1, inherited.Visible, HashCode.Combine(inherited.Surroundings, inherited.Alpha));
                isLayer = true;
            }
        }

        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not Graphic { IsVisible: true, HasPicture: true, Color.A: > 0 } graphic)
                continue;
            if (!graphic.Maskable && openMasks > 0)
                ignoringMasks.Add(graphic);
            else if (IsInSight(graphic, inherited.Visible))
                Add(graphic, inherited);
        }

        if (thing.Children.Count > 0)
            WalkChildren(thing, inherited);
        if (isLayer)
            strokes.Add(new(StrokeKind.Close));
    }

    private void WalkChildren(SceneObject thing, Inherited inherited)
    {
        // The root's mask only keeps the window's empty sides free. The renderer does that itself, so it isn't listed as a mask.
        var mask = thing == world.Root ? null : thing.Get<Mask>();
        var (isMasked, outside) = (mask is { Enabled: true }, inherited);
        if (isMasked)
        {
            var visible = inherited.Visible.Common(thing.Placement.CanvasBounds());
            if (visible.Width <= 0 || visible.Height <= 0)
                return;
            var (matrix, size) = (MatrixOf(thing.Placement), thing.Placement.Size);
            strokes.Add(new(StrokeKind.Mask, matrix, size, ToPixels(visible)) { CornerRadius = mask!.CornerRadius });
            inherited = new(inherited.Alpha, visible, HashCode.Combine(inherited.Surroundings, matrix, size, mask.CornerRadius));
            openMasks++;
        }

        for (var i = 0; i < thing.Children.Count; i++)
            Walk(thing.Children[i], inherited);
        if (!isMasked)
            return;
        strokes.Add(new(StrokeKind.Close));
        if (--openMasks == 0 && ignoringMasks.Count > 0)
            AddIgnoringMasks(thing, outside);
    }

    /// <summary>Adds the graphics that ignore masks. Half transparent groups inside the mask still fade them.</summary>
    private void AddIgnoringMasks(SceneObject mask, Inherited inherited)
    {
        foreach (var graphic in ignoringMasks)
        {
            var alpha = inherited.Alpha;
            for (var thing = graphic.Object; thing != mask; thing = thing.Parent!)
                alpha *= thing.Get<Group>() is { Enabled: true } group ? group.Alpha : 1;
            if (IsInSight(graphic, inherited.Visible))
                Add(graphic, inherited with { Alpha = alpha });
        }

        ignoringMasks.Clear();
    }

    private void Add(Graphic graphic, Inherited inherited)
    {
        var (matrix, size) = (MatrixOf(graphic.Placement), graphic.Placement.Size);
        if (!(MathF.Abs(matrix.GetDeterminant()) > 0))
            return;
        var isAtRest = damage is null || graphic.Shown.Sight.Matrix == matrix;
        var sight = new Sight(graphic.Object.Version, matrix, size, inherited.Alpha, inherited.Surroundings, isAtRest);
        var bounds = damage is null ? Prepare(graphic, sight, inherited) : Compare(graphic, sight, inherited, damage);
        if (inherited is { Alpha: 1, Surroundings: 0 } && matrix is { M12: 0, M21: 0 })
            NoteCover(matrix.ToSkia().MapRect(graphic.SolidPart(size)));
        strokes.Add(new(StrokeKind.Graphic, matrix, size, bounds) { Graphic = graphic, Alpha = inherited.Alpha, IsAtRest = isAtRest });
        WantsAnother |= !isAtRest || graphic.IsRough;
    }

    /// <summary>Notes the next graphic if it hides at least a third of the window. It lies above any graphic noted before.</summary>
    private void NoteCover(SKRect solid)
    {
        if (solid.Width * solid.Height <= world.PixelSize.X * world.PixelSize.Y / 3)
            return;
        Cover = (strokes.Count, SKRectI.Floor(SKRect.Inflate(solid, 0.01f, 0.01f), inwards: true));
        if (Cover.Area.Contains(SKRectI.Round(Scene ?? SKRect.Create(world.PixelSize.X, world.PixelSize.Y))))
            Ground = strokes.Count;
    }

    /// <summary>
    /// Compares a graphic with how the window last drew it, and collects the areas that must be redrawn. Returns the area that the graphic
    /// may change, in pixels.
    /// </summary>
    private SKRect Compare(Graphic graphic, in Sight sight, Inherited inherited, Damage changes)
    {
        ref var shown = ref graphic.Shown;
        var wasThere = shown.Round == surveyNumber - 1;
        if (wasThere && shown.Order > lastKeptOrder && shown.Sight == sight && !graphic.IsRough)
        {
            lastKeptOrder = shown.Order;
        }
        else
        {
            var before = wasThere ? shown.Bounds : SKRect.Empty;
            var isInPlace = wasThere && shown.Order > lastKeptOrder && shown.Sight with { Version = sight.Version } == sight;
            shown.Bounds = Prepare(graphic, sight, inherited);
            if (isInPlace && graphic.ChangedPart is { } part)
            {
                lastKeptOrder = shown.Order;
                changes.Add(SKRect.Inflate(sight.Matrix.ToSkia().MapRect(part), Fringe, Fringe));
            }
            else
            {
                changes.Add(before);
                changes.Add(shown.Bounds);
            }
        }

        (shown.Sight, shown.Round, shown.Order) = (sight, surveyNumber, strokes.Count);
        return shown.Bounds;
    }

    /// <summary>Makes a graphic ready for drawing. Returns the area that it may change, in pixels.</summary>
    private SKRect Prepare(Graphic graphic, in Sight sight, Inherited inherited)
    {
        var visible = ToPixels(inherited.Visible);
        if (graphic.Prepare(sight.Size) is not { } reach)
            return visible;
        if (graphic.Material is { Effect.Kind: EffectKind.Blur } blur)
            reach.Inflate(blur.Strength * 2, blur.Strength * 2);
        return SKRect.Intersect(SKRect.Inflate(sight.Matrix.ToSkia().MapRect(reach), Fringe, Fringe), visible);
    }

    /// <summary>Returns the matrix that converts from the upper left corner of a rectangle to pixels.</summary>
    private Matrix3x2 MatrixOf(Placement place)
    {
        var rect = place.Rect;
        return new Matrix3x2(1, 0, 0, -1, rect.XMin, rect.YMax) * place.ToCanvasMatrix * toPixels;
    }

    private SKRect ToPixels(Rect area)
    {
        var (from, to) = (Vector2.Transform(new(area.XMin, area.YMax), toPixels), Vector2.Transform(new(area.XMax, area.YMin), toPixels));
        return new(from.X - Fringe, from.Y - Fringe, to.X + Fringe, to.Y + Fringe);
    }

    /// <summary>Values that an object inherits from those above it.</summary>
    /// <param name="Visible">The part of the canvas that the masks leave visible, in canvas units.</param>
    /// <param name="Surroundings">A hash of the masks and layers that the object is in.</param>
    private readonly record struct Inherited(float Alpha, Rect Visible, int Surroundings);
}
