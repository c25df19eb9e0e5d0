using System.Numerics;

namespace Tovlin.Core.Utils;

/// <content>Things of the scene: switching them, and the ways between them. What is gone is passed over in silence.</content>
public static partial class Extensions
{
    public static void Activate(this SceneObject? target) => target.ToggleActivity(true);

    public static void Deactivate(this SceneObject? target) => target.ToggleActivity(false);

    public static void ToggleActivity(this SceneObject? target, bool isActivate) => target.OrNull()?.SetActive(isActivate);

    public static void Activate(this Component? target) => target.OrNull()?.Object.SetActive(true);

    public static void Deactivate(this Component? target) => target.OrNull()?.Object.SetActive(false);

    /// <summary>Back to the middle of the parent, at full size. A turn stays.</summary>
    public static void Reset(this Placement? target)
    {
        if (target is null)
            return;
        target.LocalScale = Vector3.One;
        target.LocalPosition = Vector3.Zero;
    }

    /// <summary>The direction across this one, one unit long.</summary>
    public static Vector2 Orthogonal(this Vector2 input) =>
        MathF.Abs(input.Y) < 1e-6f ? Vector2.UnitY : Vector2.Normalize(new(1, -input.X / input.Y));

    /// <summary>A point that bends a flight from one place to another.</summary>
    /// <param name="first">Where the flight begins.</param>
    /// <param name="second">Where it ends.</param>
    /// <param name="linearFactor">How far along the way the point lies.</param>
    /// <param name="orthoFactor">How far beside it, as a part of the way.</param>
    /// <param name="side">Negative for the other side.</param>
    public static Vector2 ControlPoint(Vector2 first, Vector2 second, float linearFactor, float orthoFactor, int side)
    {
        var way = second - first;
        var across = side < 0 ? -way.Orthogonal() : way.Orthogonal();
        return first + way * linearFactor + across * way.Length() * orthoFactor;
    }
}
