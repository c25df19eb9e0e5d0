using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>Finds the objects under a point, in their drawing order.</summary>
internal static class HitTest
{
    /// <summary>The topmost object with a graphic that takes pointer hits at this point.</summary>
    public static SceneObject? Top(SceneObject root, Vector2 point) => Find(root, point, null);

    /// <summary>All objects that take pointer hits at this point, the topmost first, including covered ones.</summary>
    public static List<SceneObject> All(SceneObject root, Vector2 point)
    {
        var all = new List<SceneObject>();
        Find(root, point, all);
        return all;
    }

    private static SceneObject? Find(SceneObject o, Vector2 point, List<SceneObject>? all)
    {
        if (!o.ActiveSelf || o.Get<Group>() is { BlocksPointer: false })
            return null;

        // An object that is scaled to 0 can't be seen, but every point on the screen would count as inside it.
        if (o.Placement.ToCanvasMatrix.GetDeterminant() == 0)
            return null;
        if (!IsCutOff(o, point))
        {
            for (var i = o.Children.Count - 1; i >= 0; i--)
            {
                if (Find(o.Children[i], point, all) is { } hit)
                    return hit;
            }
        }

        if (!Catches(o, point))
            return null;
        if (all is null)
            return o;
        all.Add(o);
        return null;
    }

    private static bool Catches(SceneObject o, Vector2 point)
    {
        for (var i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is Graphic { CatchesPointer: true, IsVisible: true } graphic
                && graphic.Hits(o.Placement.FromCanvas(point)))
                return true;
        }

        return false;
    }

    private static bool IsCutOff(SceneObject o, Vector2 point)
    {
        if (o.Get<Mask>() is not { Enabled: true } mask)
            return false;
        var local = o.Placement.FromCanvas(point);
        var rect = o.Placement.Rect;
        if (!rect.Contains(local))
            return true;

        // In a rounded corner, only points inside the corner's circle count.
        var radius = Math.Min(mask.CornerRadius, Math.Min(rect.Width, rect.Height) / 2);
        var beyond = Vector2.Abs(local - rect.Center) - rect.Size / 2 + new Vector2(radius);
        return beyond is { X: > 0, Y: > 0 } && beyond.LengthSquared() > radius * radius;
    }
}
