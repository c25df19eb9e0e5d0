using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>Where something belongs that a tutorial borrows.</summary>
public sealed record CachedOriginalTransform(SceneObject Parent, int SiblingIndex, Vector3 LocalPosition)
{
    /// <summary>Keeps the place meanwhile, so that the neighbours in a row don't close up.</summary>
    private SceneObject? _standIn;

    /// <summary>Moves it below another parent; on the screen nothing changes.</summary>
    public void Lift(Placement content, SceneObject above)
    {
        var (size, position) = (content.Size, content.Position);
        _standIn = new("Stand-in", Parent) { SiblingIndex = SiblingIndex };
        _standIn.Placement.CopyFrom(content);
        var room = _standIn.Add<LayoutItem>();
        (room.PreferredWidth, room.PreferredHeight) = (size.X, size.Y);
        room.Ignore = content.Object.Get<LayoutItem>()?.Ignore ?? false;

        content.Object.SetParent(above);
        content.Object.MoveFirst();
        content.AnchorMin = content.AnchorMax = new(0.5f);
        content.SetSize(size);
        content.Position = position;
    }

    /// <summary>Does nothing when it isn't lifted.</summary>
    public void PutBack(Placement content)
    {
        if (_standIn is not { } standIn)
            return;
        _standIn = null;
        content.Object.SetParent(Parent);
        content.CopyFrom(standIn.Placement);
        content.LocalPosition = LocalPosition;
        standIn.Destroy();
        content.Object.SiblingIndex = SiblingIndex;
    }
}
