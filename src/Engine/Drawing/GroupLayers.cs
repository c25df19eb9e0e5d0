using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// Finds out whether a half transparent group must be drawn on a layer of its own. That is so if its parts overlap: faded one by one, they
/// would show through each other. Otherwise each part is drawn with less opacity, which is faster.
/// </summary>
internal sealed class GroupLayers
{
    /// <summary>Groups with more parts than this are treated as overlapping, without a check.</summary>
    private const int MostParts = 32;

    private readonly List<Rect> parts = [];

    /// <summary>The area that the layer must cover, or null if the group needs none.</summary>
    public Rect? Overlaps(SceneObject thing, Rect visible)
    {
        parts.Clear();
        var area = default(Rect?);
        var doOverlap = false;
        Collect(thing, visible, ref area, ref doOverlap);
        return doOverlap ? area : null;
    }

    private void Collect(SceneObject thing, Rect visible, ref Rect? area, ref bool doOverlap)
    {
        if (!thing.ActiveSelf || thing.Get<Group>() is { Enabled: true, Alpha: <= 0 })
            return;
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not Graphic { IsVisible: true, HasPicture: true, Color.A: > 0 } graphic)
                continue;
            var overhang = graphic.Overhang;
            var bounds = float.IsInfinity(overhang) ? visible : thing.Placement.CanvasBounds().Grow(overhang, overhang).Common(visible);
            if (bounds.Width <= 0 || bounds.Height <= 0)
                continue;
            area = area is { } before ? before.Union(bounds) : bounds;
            doOverlap |= parts.Count >= MostParts;
            for (var other = 0; other < parts.Count && !doOverlap; other++)
                doOverlap = parts[other].Overlaps(bounds);
            parts.Add(bounds);
        }

        for (var i = 0; i < thing.Children.Count; i++)
            Collect(thing.Children[i], visible, ref area, ref doOverlap);
    }
}
