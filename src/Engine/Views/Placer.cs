using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>
/// Reads the attributes that say where an element stands. Inside a row, column or grid it gets its place from there,
/// unless it has an anchor or fills something: then it stands freely over the others, like a badge on a corner.
/// </summary>
internal sealed class Placer(ValueReader values)
{
    private static readonly string[] OnlyInLayouts = ["flex", "self-x", "self-y", "min-width", "min-height", "max-width", "max-height"];

    private static readonly string[] OnlyFree = ["margin", "x", "y"];

    /// <summary>The attributes that are read here.</summary>
    public static readonly string[] Attributes =
        [.. OnlyInLayouts, .. OnlyFree, "fill", "anchor", "width", "height", "size", "pivot", "scale", "rotation"];

    /// <param name="o">The new object, with its components.</param>
    /// <param name="node">Its element.</param>
    /// <param name="parent">Where it will stand in the end.</param>
    public void Place(SceneObject o, TemplateNode node, SceneObject? parent)
    {
        var layout = parent?.Get<LayoutGroup>();
        var isFree = layout is null || node["anchor"] is not null || node["fill"] is not null;
        var wrong = (isFree ? OnlyInLayouts : OnlyFree).FirstOrDefault(a => node[a] is not null);
        if (wrong is not null)
            throw new FormatException(isFree
                ? $"{wrong} only works inside a row, column or grid, without anchor and fill"
                : $"{wrong} needs an anchor here; a {parent!.MadeFrom?.Element} places its children by gap and padding");

        var (width, height) = SizeOf(node);
        if (isFree)
            PlaceFreely(o, node, width, height);
        else
            PlaceInside(o, node, layout is ColumnLayout, width, height);
        if (isFree && layout is not null)
            o.GetOrAdd<LayoutItem>().Ignore = true;
        if (node["scale"] is { } scale)
            o.Placement.LocalScale = new(values.Pair(scale), 1);
        if (node["rotation"] is { } rotation)
            o.Placement.LocalRotation = new(0, 0, values.Number(rotation));
    }

    private (float? Width, float? Height) SizeOf(TemplateNode node)
    {
        var size = node["size"] is { } text ? values.Pair(text) : (Vector2?)null;
        return (Length("width") ?? size?.X, Length("height") ?? size?.Y);

        float? Length(string name) => node[name] is { } length ? values.Number(length) : null;
    }

    private void PlaceInside(SceneObject o, TemplateNode node, bool isColumn, float? width, float? height)
    {
        if (node["pivot"] is { } pivot)
            o.Placement.Pivot = values.Pair(pivot);
        if (width is null && height is null && !OnlyInLayouts.Any(a => node[a] is not null))
            return;
        var item = o.GetOrAdd<LayoutItem>();
        item.PreferredWidth = width;
        item.PreferredHeight = height;
        var flex = node["flex"] is { } text ? values.Number(text) : 0;
        (item.FlexWidth, item.FlexHeight) = isColumn ? (0f, flex) : (flex, 0f);
        item.AlignX = Alignment("self-x");
        item.AlignY = Alignment("self-y");
        item.MinWidth = Length("min-width", 0);
        item.MinHeight = Length("min-height", 0);
        item.MaxWidth = Length("max-width", float.PositiveInfinity);
        item.MaxHeight = Length("max-height", float.PositiveInfinity);

        Alignment? Alignment(string name) => node[name] is { } align ? (Alignment)values.Read(align, typeof(Alignment)) : null;

        float Length(string name, float usual) => node[name] is { } length ? values.Number(length) : usual;
    }

    private void PlaceFreely(SceneObject o, TemplateNode node, float? width, float? height)
    {
        var fill = node["fill"] ?? "";
        if (fill is not ("" or "both" or "width" or "height"))
            throw new FormatException($"fill=\"{fill}\" should be both, width or height");
        var fillsWidth = fill is "both" or "width";
        var fillsHeight = fill is "both" or "height";
        var anchor = AnchorOf(node["anchor"] ?? "center");
        var margin = node["margin"] is { } text ? values.ReadInsets(text) : default;
        var x = AxisOf(fillsWidth, anchor.X, margin.Left, margin.Right, width);
        var y = AxisOf(fillsHeight, anchor.Y, margin.Bottom, margin.Top, height);

        var place = o.Placement;
        place.AnchorMin = new(x.Min, y.Min);
        place.AnchorMax = new(x.Max, y.Max);
        place.Pivot = new(x.Pivot, y.Pivot);
        place.SizeDelta = new(x.Size, y.Size);
        place.AnchoredPosition = new Vector2(x.Shift, y.Shift) + new Vector2(Number("x"), Number("y"));
        if (node["pivot"] is { } pivot)
            MovePivot(place, values.Pair(pivot));
        FitIfOpen(o, !fillsWidth && width is null, !fillsHeight && height is null);

        float Number(string name) => node[name] is { } number ? values.Number(number) : 0;
    }

    /// <summary>One direction of a rectangle: its anchors, pivot and size, and how far margins push it.</summary>
    private static (float Min, float Max, float Pivot, float Size, float Shift) AxisOf(
        bool fills, float anchor, float low, float high, float? length)
    {
        if (fills)
            return (0, 1, 0.5f, -low - high, (low - high) / 2);
        var shift = anchor < 0.5f ? low : anchor > 0.5f ? -high : 0;
        return (anchor, anchor, anchor, length ?? 0, shift);
    }

    private static void MovePivot(Placement place, Vector2 pivot)
    {
        var (min, max) = (place.OffsetMin, place.OffsetMax);
        place.Pivot = pivot;
        (place.OffsetMin, place.OffsetMax) = (min, max);
    }

    private static void FitIfOpen(SceneObject o, bool width, bool height)
    {
        if ((!width && !height) || !o.Components.Any(c => c is LayoutGroup or Label or Image))
            return;
        var fit = o.GetOrAdd<FitContent>();
        (fit.Width, fit.Height) = (width, height);
    }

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
