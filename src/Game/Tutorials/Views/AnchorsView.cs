namespace Tovlin.Tutorials.Views;

/// <summary>The usual places of a bubble. Tables write their names.</summary>
public enum TutorialViewAnchorType
{
    rightCenter = 0,
    botCenter = 1,
    leftCenter = 2,
    topCenter = 3,
    topRight = 4,
    topLeft = 5,
    bottomLeft = 6,
    bottomRight = 7,
    center = 8,
}

public sealed record TutorialViewAnchor(string Id, Placement Point);

/// <summary>Where a bubble can stand: each object right below this one is an anchor of its name.</summary>
public sealed class AnchorsView : Component
{
    public List<TutorialViewAnchor> Anchors =>
        field ??= [.. Object.Children.Select(point => new TutorialViewAnchor(point.Name, point.Placement))];

    public Placement GetTransform(string id)
    {
        if (Anchors.Find(anchor => anchor.Id == id) is { } found)
            return found.Point;
        Log.Warn("No tutorial anchor " + id);
        return Placement;
    }
}
