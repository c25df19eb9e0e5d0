/*
 * Turns the placing attributes of a template element into anchors, size and layout settings of its
 * object. Place decides whether the parent's LayoutGroup arranges the object or it lies freely,
 * and rejects attributes that belong to the other case. It then sets the limits and calls
 * PlaceInside or PlaceFreely; scale and rotation follow for both. The object needs its components
 * beforehand, since FitToContent looks at them.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>
/// Reads the attributes for an element's position and size. A row, column or grid places its children, except those with an anchor or a
/// fill: these lie freely above the others, like a badge on a corner.
/// </summary>
internal sealed class Placer(ValueReader values)
{
    /// <summary>
    /// This field and OnlyFree must stay above Attributes: static fields are initialised in the
    /// order they are written, and Attributes copies both.
    /// </summary>
    private static readonly string[] OnlyInLayouts = ["flex", "self-x", "self-y"];

    private static readonly string[] OnlyFree = ["margin", "x", "y"];

    /// <summary>All attributes that this class reads.</summary>
    public static readonly string[] Attributes =
    [
        .. OnlyInLayouts, .. OnlyFree, "fill", "anchor", "width", "height", "size", "pivot", "scale", "rotation",
        "min-width", "min-height", "max-width", "max-height",
    ];

    /// <param name="o">The new object with its components.</param>
    /// <param name="node">The element of the object.</param>
    /// <param name="parent">The object's final parent.</param>
    public void Place(SceneObject o, TemplateNode node, SceneObject? parent)
    {
        var layout = parent?.Get<LayoutGroup>();
        // Presence alone counts here, so even an empty anchor or fill takes the object out of the
        // layout.
        var isFree = layout is null || node["anchor"] is not null || node["fill"] is not null;
        var wrong = (isFree ? OnlyInLayouts : OnlyFree).FirstOrDefault(a => node[a] is not null);
        if (wrong is not null)
            throw new FormatException(isFree
                ? $"{wrong} only works inside a row, column or grid, without anchor and fill"
                : $"{wrong} needs an anchor here; a {parent!.MadeFrom?.Element} places its children by gap and padding");

        var (width, height) = SizeOf(node);
        SetLimits(o, node);
        if (isFree)
            PlaceFreely(o, node, DefaultsFor(node, parent), width, height);
        else
            PlaceInside(o, node, layout is ColumnLayout, width, height);
        // This has to follow PlaceFreely: a LayoutItem added earlier would count as content in
        // FitToContent, and even an empty object would get a FitContent.
        if (isFree && layout is not null)
            o.GetOrAdd<LayoutItem>().Ignore = true;
        if (node["scale"] is { } scale)
            o.Placement.LocalScale = new(values.Pair(scale), 1);
        if (node["rotation"] is { } rotation)
            o.Placement.LocalRotation = new(0, 0, values.Number(rotation));
    }

    /// <summary>
    /// Width and height each override their half of size: a size of 200 by 80 with a width of 300
    /// gives 300 by 80. A missing length stays null, which unlike 0 leaves it to the content or
    /// layout.
    /// </summary>
    private (float? Width, float? Height) SizeOf(TemplateNode node)
    {
        var size = node["size"] is { } text ? values.Pair(text) : (Vector2?)null;
        return (Length("width") ?? size?.X, Length("height") ?? size?.Y);

        float? Length(string name) => node[name] is { } length ? values.Number(length) : null;
    }

    private void SetLimits(SceneObject o, TemplateNode node)
    {
        Set("min-width", static (item, length) => item.MinWidth = length);
        Set("min-height", static (item, length) => item.MinHeight = length);
        Set("max-width", static (item, length) => item.MaxWidth = length);
        Set("max-height", static (item, length) => item.MaxHeight = length);

        void Set(string name, Action<LayoutItem, float> set)
        {
            if (node[name] is { } length)
                set(o.GetOrAdd<LayoutItem>(), values.Number(length));
        }
    }

    private void PlaceInside(SceneObject o, TemplateNode node, bool isColumn, float? width, float? height)
    {
        if (node["pivot"] is { } pivot)
            o.Placement.Pivot = values.Pair(pivot);
        o.Placement.SizeDelta = new(width ?? 0, height ?? 0);
        // Without a size, flex or self alignment, no LayoutItem is added here, and an existing one
        // keeps its values.
        if (width is null && height is null && !OnlyInLayouts.Any(a => node[a] is not null))
            return;
        var item = o.GetOrAdd<LayoutItem>();
        item.PreferredWidth = width ?? item.PreferredWidth;
        item.PreferredHeight = height ?? item.PreferredHeight;
        // Flex acts along the layout's direction: 2 becomes FlexHeight in a column, but FlexWidth
        // in a row or grid. The other direction is reset to 0.
        var flex = node["flex"] is { } text ? values.Number(text) : 0;
        (item.FlexWidth, item.FlexHeight) = isColumn ? (0f, flex) : (flex, 0f);
        item.AlignX = Alignment("self-x");
        item.AlignY = Alignment("self-y");

        Alignment? Alignment(string name) => node[name] is { } align ? (Alignment)values.Read(align, typeof(Alignment)) : null;
    }

    /// <summary>
    /// Returns the fill and anchor of elements that set neither. A view fills its layer; scrolled content begins at the start of its scroll
    /// view.
    /// </summary>
    private static (string Fill, string Anchor) DefaultsFor(TemplateNode node, SceneObject? parent)
    {
        if (node.Element is "view" or "scene")
            return ("both", "center");
        if (parent?.Get<ScrollView>() is not { } scroll)
            return ("", "center");
        return scroll.Vertical ? ("width", "top") : ("height", "left");
    }

    private void PlaceFreely(SceneObject o, TemplateNode node, (string Fill, string Anchor) defaults, float? width, float? height)
    {
        // An anchor switches off the default fill: a view with only anchor="top" no longer fills
        // its layer. An empty fill does the same.
        var fill = node["fill"] ?? (node["anchor"] is null ? defaults.Fill : "");
        if (fill is not ("" or "both" or "width" or "height"))
            throw new FormatException($"fill=\"{fill}\" should be both, width or height");
        var fillsWidth = fill is "both" or "width";
        var fillsHeight = fill is "both" or "height";
        var anchor = AnchorOf(node["anchor"] ?? defaults.Anchor);
        var margin = node["margin"] is { } text ? values.ReadInsets(text) : default;
        var x = PlaceOnAxis(fillsWidth, anchor.X, margin.Left, margin.Right, width);
        var y = PlaceOnAxis(fillsHeight, anchor.Y, margin.Bottom, margin.Top, height);

        var place = o.Placement;
        place.AnchorMin = new(x.Min, y.Min);
        place.AnchorMax = new(x.Max, y.Max);
        place.Pivot = new(x.Pivot, y.Pivot);
        place.SizeDelta = new(x.Size, y.Size);
        place.AnchoredPosition = new Vector2(x.Shift, y.Shift) + new Vector2(Number("x"), Number("y"));
        if (node["pivot"] is { } pivot)
            MovePivot(place, values.Pair(pivot));
        // A direction is fitted only if neither a fill nor a given length determines it.
        FitToContent(o, !fillsWidth && width is null, !fillsHeight && height is null);

        float Number(string name) => node[name] is { } number ? values.Number(number) : 0;
    }

    /// <summary>Calculates the anchors, pivot, size and position of a rectangle in one direction.</summary>
    private static (float Min, float Max, float Pivot, float Size, float Shift) PlaceOnAxis(
        bool fills, float anchor, float low, float high, float? length)
    {
        // The size is relative to the stretched anchors: margins of 20 and 10 give a size of -30
        // and a shift of 5, so the edges lie 20 and 10 inside the parent. The length is ignored.
        if (fills)
            return (0, 1, 0.5f, -low - high, (low - high) / 2);
        // Only the margin on the anchored side counts: at anchor 1, a high margin of 16 shifts by
        // -16, which is inwards. In the centre, margins have no effect.
        var shift = anchor < 0.5f ? low : anchor > 0.5f ? -high : 0;
        return (anchor, anchor, anchor, length ?? 0, shift);
    }

    /// <summary>
    /// Changes the pivot but keeps the rectangle in place, by saving the offsets of its edges and
    /// writing them back afterwards.
    /// </summary>
    private static void MovePivot(Placement place, Vector2 pivot)
    {
        var (min, max) = (place.OffsetMin, place.OffsetMax);
        place.Pivot = pivot;
        (place.OffsetMin, place.OffsetMax) = (min, max);
    }

    private static void FitToContent(SceneObject o, bool width, bool height)
    {
        // A bare node has none of these components and so nothing to measure; it keeps the size
        // from PlaceOnAxis, which is 0 without a length.
        if ((!width && !height) || !o.Components.Any(c => c is LayoutGroup or LayoutItem or Label or Image))
            return;
        var fit = o.GetOrAdd<FitContent>();
        (fit.Width, fit.Height) = (width, height);
    }

    /// <summary>
    /// Starts in the centre and lets each word set one axis: "top-left" goes from (0.5, 0.5) over
    /// (0.5, 1) to (0, 1). Of two opposite words the last one wins, and an empty text gives the
    /// centre.
    /// </summary>
    private static Vector2 AnchorOf(string text)
    {
        var anchor = new Vector2(0.5f);
        foreach (var word in text.Split([' ', '-'], StringSplitOptions.RemoveEmptyEntries))
        {
            anchor = word switch
            {
                "left" => anchor with { X = 0 },
                "right" => anchor with { X = 1 },
                "bottom" => anchor with { Y = 0 },
                "top" => anchor with { Y = 1 },
                "center" => anchor,
                _ => throw new FormatException($"anchor=\"{text}\" should be top, bottom, left, right, center, or two of them: top-left"),
            };
        }

        return anchor;
    }
}
