using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>Covers its parent less the parts that the device hides: <see cref="World.SafeInsets"/>, nothing on a desktop.</summary>
public sealed class SafeArea : Component
{
    /// <summary>More room at the lower edge, for a banner.</summary>
    public float ExtraBottom
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    protected internal override void OnAttached() => Apply();

    internal void Apply()
    {
        if (Object is null)
            return;
        var insets = World.SafeInsets;
        Placement.AnchorMin = new(0, 0);
        Placement.AnchorMax = new(1, 1);
        Placement.OffsetMin = new(insets.Left, insets.Bottom + ExtraBottom);
        Placement.OffsetMax = new(-insets.Right, -insets.Top);
    }
}
