using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// Finds out whether a half transparent group needs a layer of its own. It does when its parts lie over each other: faded one
/// by one, they would show through. Where they don't, each is simply drawn with less opacity, which costs nothing.
/// </summary>
internal sealed class GroupLayers
{
    /// <summary>More parts than this are taken to overlap somewhere.</summary>
    private const int MostParts = 32;

    private readonly List<Rect> parts = [];

    /// <summary>The area that a layer must have, or null when none is needed.</summary>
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
