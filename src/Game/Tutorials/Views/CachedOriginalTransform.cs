using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>The original place of an object that a tutorial moves into its own view.</summary>
public sealed record CachedOriginalTransform(SceneObject Parent, int SiblingIndex, Vector3 LocalPosition)
{
    /// <summary>Takes the object's place in its layout meanwhile, so that its neighbours don't move.</summary>
    private SceneObject? _placeholder;

    /// <summary>Moves the object to another parent without changing its position on the screen.</summary>
    public void Lift(Placement content, SceneObject above)
    {
        var (size, position) = (content.Size, content.Position);
        _placeholder = new("Stand-in", Parent) { SiblingIndex = SiblingIndex };
        _placeholder.Placement.CopyFrom(content);
        var room = _placeholder.Add<LayoutItem>();
        (room.PreferredWidth, room.PreferredHeight) = (size.X, size.Y);
        room.Ignore = content.Object.Get<LayoutItem>()?.Ignore ?? false;

        content.Object.SetParent(above);
        content.Object.MoveFirst();
        content.AnchorMin = content.AnchorMax = new(0.5f);
        content.SetSize(size);
        content.Position = position;
    }

    /// <summary>Moves the object back. Does nothing if it wasn't moved.</summary>
    public void PutBack(Placement content)
    {
        if (_placeholder is not { } placeholder)
            return;
        _placeholder = null;
        content.Object.SetParent(Parent);
        content.CopyFrom(placeholder.Placement);
        content.LocalPosition = LocalPosition;
        placeholder.Destroy();
        content.Object.SiblingIndex = SiblingIndex;
    }
}
