using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>Makes the scroll view beside it move faster than the pointer. After a drag, it continues at the last speed.</summary>
public sealed class ScrollRectFaster : Behaviour
{
    [Wired]
    private float m_ScrollFactor = 1;

    [Wired]
    private float m_InertiaVelocityMultuplier = 40;

    public Vector2 Velocity
    {
        get => Scroll.Velocity;
        set => Scroll.Velocity = value;
    }

    /// <summary>The same as <see cref="Velocity"/>.</summary>
    public Vector2 Velocity1
    {
        get => Velocity;
        set => Velocity = value;
    }

    /// <summary>The object's share of the free space in a row; negative for none.</summary>
    public float FlexibleWidth
    {
        get;
        set
        {
            field = value;
            Object.GetOrAdd<LayoutItem>().FlexWidth = Math.Max(value, 0);
        }
    } = -1;

    private ScrollView Scroll => Object.GetOrAdd<ScrollView>();

    protected override void OnWake() => (Scroll.DragFactor, Scroll.FollowRate) = (m_ScrollFactor, m_InertiaVelocityMultuplier);
}
