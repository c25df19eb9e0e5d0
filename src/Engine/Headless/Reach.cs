/*
 * Resolves a path of names to scene objects and tells in words why a tap on an object's middle
 * would miss it. Named filters the tree below the root with Matches; WhyNot returns the first
 * obstacle that its checks meet. Both tapping checks and MiddleOf read placements, so the layout
 * must be current.
 */
using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Headless;

/// <summary>Finds objects by name, and tells whether a player could tap them.</summary>
internal static class Reach
{
    public static Vector2 MiddleOf(SceneObject o) => o.Placement.ToCanvas(o.Placement.Rect.Center);

    /// <summary>All objects that match a path of names, the topmost first. The path may leave out ancestors.</summary>
    public static IEnumerable<SceneObject> Named(World world, string path)
    {
        var names = path.Split('/');
        // Below lists parents before children and earlier siblings before later ones; reversing
        // puts the last of them first.
        return Below(world.Root).Where(o => Matches(o, names)).Reverse();
    }

    /// <summary>The reason why a tap in the middle wouldn't reach the object; null if it would.</summary>
    public static string? WhyNot(SceneObject o)
    {
        var world = o.World;
        if (!o.IsActive)
            return $"{PathOf(o)} is hidden, because {FirstInactive(o).Name} is switched off";
        if (!world.Input.Enabled)
            return $"touch is switched off, so {PathOf(o)} can't be reached";
        if (!Handlers.Answers(o))
            return $"{PathOf(o)} doesn't answer, because a group above it is not interactable";
        if (o.Get<Button>() is { Interactable: false })
            return $"{PathOf(o)} is disabled";

        var middle = MiddleOf(o);
        if (!world.Root.Placement.Rect.Contains(middle))
            return $"the middle of {PathOf(o)} lies outside the screen, at {middle}";
        if (HitTest.Top(world.Root, middle) is not { } hit)
            return $"nothing on {PathOf(o)} catches the pointer";
        // The topmost hit may be another object, if it lies inside this one or leads to the same
        // click or press handler.
        if (hit.IsInside(o) || ShareHandler<IPointerClick>(o, hit) || ShareHandler<IPointerDown>(o, hit))
            return null;
        return $"{PathOf(o)} is covered by {PathOf(hit)}";
    }

    public static string PathOf(SceneObject o)
    {
        var path = o.Name;
        // Stops below the root, whose name is left out.
        for (var above = o.Parent; above?.Parent is not null; above = above.Parent)
            path = $"{above.Name}/{path}";
        return path;
    }

    /// <summary>
    /// False if the first object has no handler, so two objects without one don't count as sharing.
    /// </summary>
    private static bool ShareHandler<T>(SceneObject o, SceneObject hit)
        where T : class => Handlers.Find<T>(o) is { } handler && handler == Handlers.Find<T>(hit);

    /// <summary>
    /// Climbs on after a find, so the outermost switched-off object wins.
    /// </summary>
    private static SceneObject FirstInactive(SceneObject o)
    {
        var found = o;
        for (var above = o; above is not null; above = above.Parent)
        {
            if (!above.ActiveSelf)
                found = above;
        }

        return found;
    }

    private static bool Matches(SceneObject o, string[] names)
    {
        if (o.Name != names[^1])
            return false;
        // Counts the ancestor names still to be found, from the last backwards. For "A/C" and an
        // object at A/B/C it starts at 0, passes over B, and A makes it -1, a match.
        var left = names.Length - 2;
        for (var above = o.Parent; above is not null && left >= 0; above = above.Parent)
        {
            if (above.Name == names[left])
                left--;
        }

        return left < 0;
    }

    private static IEnumerable<SceneObject> Below(SceneObject o) => o.Children.SelectMany(child => Below(child).Prepend(child));
}
