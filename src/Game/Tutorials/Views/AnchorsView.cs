namespace Tovlin.Tutorials.Views;

/// <summary>The usual places of a bubble, by the names that the tables use.</summary>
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

/// <summary>The places where a bubble can be shown. Each child object is such a place, with its own name.</summary>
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
