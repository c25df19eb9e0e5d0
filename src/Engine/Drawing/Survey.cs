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
/// Collects the areas that have changed since the last survey of the window; null for a snapshot, which has none before it.
/// </param>
internal sealed class Survey(World world, Damage? damage = null)
{
    /// <summary>By how many pixels soft edges and rounding may exceed a rectangle.</summary>
    private const float Fringe = 2;

    private readonly GroupLayers layers = new();
    private readonly List<Graphic> unmasked = [];
    private List<Stroke> strokes = [];
    private List<Stroke> previous = [];
    private Matrix3x2 toPixels;
    private int round;
    private int lastOrder;
    private int openMasks;

    public ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>
    /// Whether another frame must follow, because something moved or changed its shape. Once it stands still, it is drawn exactly to the
    /// pixel.
    /// </summary>
    public bool WantsAnother { get; private set; }

    /// <summary>The topmost stroke that hides at least a third of the window, such as a page, and the pixels that it hides.</summary>
    public (int Index, SKRectI Area) Cover { get; private set; }

    /// <summary>The last stroke that hides the whole scene, so that nothing before it can be seen. Null if there is none.</summary>
    public int? Ground { get; private set; }

    /// <summary>The pixels of the scene if the window has empty sides; otherwise null.</summary>
    public SKRect? Scene { get; private set; }

    public void Take(SceneObject top)
    {
        (strokes, previous) = (previous, strokes);
        (round, lastOrder, WantsAnother, Cover, Ground) = (round + 1, -1, false, default, null);
        var pixels = world.PixelsPerUnit;
        toPixels = Matrix3x2.CreateTranslation(world.CanvasSize / 2) * Matrix3x2.CreateScale(pixels, -pixels)
            * Matrix3x2.CreateTranslation(0, world.PixelSize.Y);
        var hasEmptySides = top == world.Root && top.Get<Mask>() is { Enabled: true };
        var visible = hasEmptySides ? top.Placement.CanvasBounds() : Rect.FromCorners(-world.CanvasSize / 2, world.CanvasSize / 2);
        Scene = hasEmptySides ? SKRect.Inflate(PixelsOf(visible), -Fringe, -Fringe) : null;
        Walk(top, new(1, visible, 0));
        foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(previous))
        {
            if (stroke.Graphic is { } graphic && graphic.Shown.Round != round)
                damage?.Add(stroke.Bounds);
        }

        previous.Clear();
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

    private void Walk(SceneObject thing, Inherited above)
    {
        if (!thing.ActiveSelf)
            return;
        var isLayer = false;
        if (thing.Get<Group>() is { Enabled: true, Alpha: < 1 } group)
        {
            above = above with { Alpha = above.Alpha * group.Alpha };
            if (above.Alpha <= 0)
                return;
            if (layers.Overlaps(thing, above.Visible) is { } area)
            {
                strokes.Add(new(StrokeKind.Layer, Bounds: PixelsOf(area)) { Alpha = above.Alpha });
                above = new(1, above.Visible, HashCode.Combine(above.Surroundings, above.Alpha));
                isLayer = true;
            }
        }

        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not Graphic { IsVisible: true, HasPicture: true, Color.A: > 0 } seen)
                continue;
            if (!seen.Maskable && openMasks > 0)
                unmasked.Add(seen);
            else if (IsInSight(seen, above.Visible))
                Add(seen, above);
        }

        if (thing.Children.Count > 0)
            WalkChildren(thing, above);
        if (isLayer)
            strokes.Add(new(StrokeKind.Close));
    }

    private void WalkChildren(SceneObject thing, Inherited above)
    {
        // The root's mask only keeps the window's empty sides free. The renderer does that itself, so it isn't listed as a mask.
        var mask = thing == world.Root ? null : thing.Get<Mask>();
        var (isMasked, outside) = (mask is { Enabled: true }, above);
        if (isMasked)
        {
            var visible = above.Visible.Common(thing.Placement.CanvasBounds());
            if (visible.Width <= 0 || visible.Height <= 0)
                return;
            var (matrix, size) = (MatrixOf(thing.Placement), thing.Placement.Size);
            strokes.Add(new(StrokeKind.Mask, matrix, size, PixelsOf(visible)) { CornerRadius = mask!.CornerRadius });
            above = new(above.Alpha, visible, HashCode.Combine(above.Surroundings, matrix, size, mask.CornerRadius));
            openMasks++;
        }

        for (var i = 0; i < thing.Children.Count; i++)
            Walk(thing.Children[i], above);
        if (!isMasked)
            return;
        strokes.Add(new(StrokeKind.Close));
        if (--openMasks == 0 && unmasked.Count > 0)
            AddUnmasked(thing, outside);
    }

    /// <summary>Adds the graphics that ignore masks. The groups between them and the outermost mask still fade them.</summary>
    private void AddUnmasked(SceneObject mask, Inherited above)
    {
        foreach (var graphic in unmasked)
        {
            var alpha = above.Alpha;
            for (var thing = graphic.Object; thing != mask; thing = thing.Parent!)
                alpha *= thing.Get<Group>() is { Enabled: true } group ? group.Alpha : 1;
            if (IsInSight(graphic, above.Visible))
                Add(graphic, above with { Alpha = alpha });
        }

        unmasked.Clear();
    }

    private void Add(Graphic graphic, Inherited above)
    {
        var (matrix, size) = (MatrixOf(graphic.Placement), graphic.Placement.Size);
        if (!(MathF.Abs(matrix.GetDeterminant()) > 0))
            return;
        var isAtRest = damage is null || graphic.Shown.Sight.Matrix == matrix;
        var sight = new Sight(graphic.Object.Version, matrix, size, above.Alpha, above.Surroundings, isAtRest);
        var bounds = damage is null ? Prepare(graphic, sight, above) : Compare(graphic, sight, above, damage);
        if (above is { Alpha: 1, Surroundings: 0 } && matrix is { M12: 0, M21: 0 })
            NoteCover(matrix.ToSkia().MapRect(graphic.SolidPart(size)));
        strokes.Add(new(StrokeKind.Graphic, matrix, size, bounds) { Graphic = graphic, Alpha = above.Alpha, IsAtRest = isAtRest });
        WantsAnother |= !isAtRest || graphic.IsRough;
    }

    /// <summary>Notes a graphic that hides at least a third of the window. A later one replaces it, as it lies above.</summary>
    private void NoteCover(SKRect solid)
    {
        if (solid.Width * solid.Height <= world.PixelSize.X * world.PixelSize.Y / 3)
            return;
        Cover = (strokes.Count, SKRectI.Floor(SKRect.Inflate(solid, 0.01f, 0.01f), inwards: true));
        if (Cover.Area.Contains(SKRectI.Round(Scene ?? SKRect.Create(world.PixelSize.X, world.PixelSize.Y))))
            Ground = strokes.Count;
    }

    private SKRect Compare(Graphic graphic, in Sight sight, Inherited above, Damage changes)
    {
        ref var shown = ref graphic.Shown;
        var wasThere = shown.Round == round - 1;
        if (wasThere && shown.Order > lastOrder && shown.Sight == sight && !graphic.IsRough)
        {
            lastOrder = shown.Order;
        }
        else
        {
            var before = wasThere ? shown.Bounds : SKRect.Empty;
            var isInPlace = wasThere && shown.Order > lastOrder && shown.Sight with { Version = sight.Version } == sight;
            shown.Bounds = Prepare(graphic, sight, above);
            if (isInPlace && graphic.ChangedPart is { } part)
            {
                lastOrder = shown.Order;
                changes.Add(SKRect.Inflate(sight.Matrix.ToSkia().MapRect(part), Fringe, Fringe));
            }
            else
            {
                changes.Add(before);
                changes.Add(shown.Bounds);
            }
        }

        (shown.Sight, shown.Round, shown.Order) = (sight, round, strokes.Count);
        return shown.Bounds;
    }

    private SKRect Prepare(Graphic graphic, in Sight sight, Inherited above)
    {
        var visible = PixelsOf(above.Visible);
        if (graphic.Prepare(sight.Size) is not { } reach)
            return visible;
        if (graphic.Material is { Effect.Kind: EffectKind.Blur } blur)
            reach.Inflate(blur.Strength * 2, blur.Strength * 2);
        return SKRect.Intersect(SKRect.Inflate(sight.Matrix.ToSkia().MapRect(reach), Fringe, Fringe), visible);
    }

    private Matrix3x2 MatrixOf(Placement place)
    {
        var rect = place.Rect;
        return new Matrix3x2(1, 0, 0, -1, rect.XMin, rect.YMax) * place.ToCanvasMatrix * toPixels;
    }

    private SKRect PixelsOf(Rect area)
    {
        var (from, to) = (Vector2.Transform(new(area.XMin, area.YMax), toPixels), Vector2.Transform(new(area.XMax, area.YMin), toPixels));
        return new(from.X - Fringe, from.Y - Fringe, to.X + Fringe, to.Y + Fringe);
    }

    /// <summary>Values that an object inherits from those above it.</summary>
    /// <param name="Visible">The part of the canvas that can be seen here, in canvas units.</param>
    private readonly record struct Inherited(float Alpha, Rect Visible, int Surroundings);
}
