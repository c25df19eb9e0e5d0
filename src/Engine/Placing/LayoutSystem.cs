using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>A component with a size of its own, such as a text, a picture or a row.</summary>
public interface IMeasured
{
    /// <summary>
    /// Returns the preferred size. Content that can wrap is at most <paramref name="maxWidth"/> wide, which may be infinite; the height is
    /// what it needs at that width.
    /// </summary>
    Vector2 Measure(float maxWidth);
}

/// <summary>A component that places its own content.</summary>
public interface IArranged
{
    /// <summary>Called during the frame's layout when the rectangle has a new size or when sizes inside it have changed.</summary>
    void OnArrange();
}

/// <summary>Finds the rows, columns and grids that need a new arrangement, and arranges them once a frame.</summary>
public sealed class LayoutSystem
{
    /// <summary>
    /// The most rounds in one frame. Content whose size depends on the size that it gets needs two or three until it settles.
    /// </summary>
    private const int MaxRounds = 8;

    /// <summary>The highest objects that need a new arrangement, with their depths in the scene.</summary>
    private readonly List<(int Depth, SceneObject Object)> tops = [];
    private List<SceneObject> changed = [];
    private List<SceneObject> previouslyChanged = [];
    private bool isRunning;

    /// <summary>Requests a new arrangement because the size of this object, of a child or of its content may have changed.</summary>
    public void Invalidate(SceneObject changed)
    {
        if (changed.Placement.IsListedAsChanged)
            return;
        changed.Placement.IsListedAsChanged = true;
        this.changed.Add(changed);
    }

    /// <summary>
    /// Arranges this object, everything below it and everything that its size depends on, without waiting for the end of the frame.
    /// </summary>
    public void RebuildNow(SceneObject root) => Run(root);

    internal void Run() => Run(null);

    /// <summary>Sets the place of a child of a layout and arranges the child's content.</summary>
    internal void Place(SceneObject child, Vector2 corner, Vector2 size)
    {
        child.Placement.LayOut(corner, size);
        Arrange(child);
    }

    private void Run(SceneObject? only)
    {
        if (isRunning)
            return;
        isRunning = true;
        for (var round = 0; round < MaxRounds && changed.Count + tops.Count > 0; round++)
        {
            FindTops();
            if (!ArrangeTops(only))
                break;
        }

        isRunning = false;
    }

    private void FindTops()
    {
        (changed, previouslyChanged) = (previouslyChanged, changed);
        foreach (var o in previouslyChanged)
        {
            o.Placement.IsListedAsChanged = false;
            if (!o.IsDestroyed)
                tops.Add(TopOf(o));
        }

        previouslyChanged.Clear();
    }

    /// <summary>Finds the highest object whose arrangement depends on the changed one, and marks all objects on the way.</summary>
    private static (int Depth, SceneObject Object) TopOf(SceneObject changed)
    {
        var top = changed;
        Mark(top);
        while (top.Parent is { } parent && IsPlacedByParent(top))
        {
            top = parent;
            Mark(top);
        }

        var depth = 0;
        for (var o = top; o is not null; o = o.Parent)
            depth++;
        return (depth, top);
    }

    private static void Mark(SceneObject o)
    {
        o.Placement.NeedsArranging = true;
        o.Get<LayoutGroup>()?.ForgetMeasures();
    }

    /// <returns>False if none of the waiting objects belongs to the requested one.</returns>
    private bool ArrangeTops(SceneObject? only)
    {
        tops.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        var kept = 0;
        for (var i = 0; i < tops.Count; i++)
        {
            var top = tops[i].Object;
            if (only is null || top.IsInside(only) || only.IsInside(top))
                TryArrange(top);
            else
                tops[kept++] = tops[i];
        }

        var arranged = tops.Count - kept;
        tops.RemoveRange(kept, arranged);
        return arranged > 0;
    }

    private void TryArrange(SceneObject top)
    {
        try
        {
            Arrange(top);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"arranging {top}", top);
        }
    }

    /// <summary>Arranges the content of an object if its size or its content has changed.</summary>
    private void Arrange(SceneObject o)
    {
        if (!o.IsActive)
            return;
        var placement = o.Placement;
        if (placement.NeedsArranging || placement.Size != placement.ArrangedSize)
            Fit(o);
        if (!placement.NeedsArranging && placement.Size == placement.ArrangedSize)
            return;
        placement.NeedsArranging = false;
        placement.ArrangedSize = placement.Size;
        ArrangeParts(o);

        // A layout has already arranged its own children. Other children depend on this object's size only if their anchors span it.
        for (var i = 0; i < o.Children.Count; i++)
        {
            var child = o.Children[i];
            if (child.Placement.AnchorMin != child.Placement.AnchorMax)
                Arrange(child);
        }
    }

    private static void ArrangeParts(SceneObject o)
    {
        for (var i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is not IArranged part)
                continue;
            try
            {
                part.OnArrange();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"arranging {o.Components[i]}", o);
            }
        }
    }

    private static void Fit(SceneObject o)
    {
        if (o.Get<FitContent>() is not { } fit || IsPlacedByParent(o))
            return;
        var own = o.Placement.Size;
        var content = Sizes.Of(o, fit.Width ? float.PositiveInfinity : own.X);
        o.Placement.Fit(new(fit.Width ? content.X : own.X, fit.Height ? content.Y : own.Y));
    }

    private static bool IsPlacedByParent(SceneObject o) =>
        o.Parent?.Get<LayoutGroup>() is not null && o.Get<LayoutItem>() is not { Ignore: true };
}
