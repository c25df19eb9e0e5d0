using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>Finds the size that an object prefers in a layout.</summary>
internal static class Sizes
{
    /// <summary>Returns the size set by a <see cref="LayoutItem"/>, else that of the content, within the item's limits.</summary>
    public static Vector2 Of(SceneObject o, float maxWidth)
    {
        if (o.Get<LayoutItem>() is not { } item)
            return OfContent(o, maxWidth);
        var width = item.PreferredWidth;
        var height = item.PreferredHeight;
        var limit = width ?? ClampWidth(item, maxWidth);
        var content = width is null || height is null ? OfContent(o, limit) : default;
        return new(ClampWidth(item, width ?? content.X), ClampHeight(item, height ?? content.Y));
    }

    public static float ClampWidth(LayoutItem? item, float width) =>
        item is null ? width : MathF.Max(item.MinWidth, MathF.Min(width, item.MaxWidth));

    public static float ClampHeight(LayoutItem? item, float height) =>
        item is null ? height : MathF.Max(item.MinHeight, MathF.Min(height, item.MaxHeight));

    private static Vector2 OfContent(SceneObject o, float maxWidth)
    {
        if (o.Get<LayoutGroup>() is { } group)
            return group.Measure(maxWidth);
        return o.Get<IMeasured>() is { } content ? content.Measure(maxWidth) : o.Placement.OwnSize;
    }
}
