using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Motion;

/// <summary>Tweens for the position, scale, rotation and size of a placement. Lengths are canvas units; times are seconds.</summary>
public static class Moves
{
    private const int X = Property.X;
    private const int Y = Property.Y;
    private const int Z = Property.Z;

    /// <summary>Moves the anchored position.</summary>
    public static ValueTween MoveTo(this Placement target, Vector2 to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Anchored, new(to, 0, 0), X | Y, seconds, ease);

    public static ValueTween MoveX(this Placement target, float x, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Anchored, new(x, 0, 0, 0), X, seconds, ease);

    public static ValueTween MoveY(this Placement target, float y, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Anchored, new(0, y, 0, 0), Y, seconds, ease);

    /// <summary>Moves the local position.</summary>
    public static ValueTween MoveLocalTo(this Placement target, Vector3 to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Local, new(to, 0), X | Y | Z, seconds, ease);

    public static ValueTween MoveLocalY(this Placement target, float y, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Local, new(0, y, 0, 0), Y, seconds, ease);

    /// <summary>Moves the position on the screen, in world units.</summary>
    public static ValueTween MoveWorldTo(this Placement target, Vector3 to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.World, new(to, 0), X | Y | Z, seconds, ease);

    public static ValueTween MoveWorldX(this Placement target, float x, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.World, new(x, 0, 0, 0), X, seconds, ease);

    public static ValueTween MoveWorldY(this Placement target, float y, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.World, new(0, y, 0, 0), Y, seconds, ease);

    public static ValueTween ScaleTo(this Placement target, float to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Scale, new(to), X | Y | Z, seconds, ease);

    public static ValueTween ScaleTo(this Placement target, Vector3 to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Scale, new(to, 0), X | Y | Z, seconds, ease);

    public static ValueTween ScaleX(this Placement target, float to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Scale, new(to), X, seconds, ease);

    public static ValueTween ScaleY(this Placement target, float to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Scale, new(to), Y, seconds, ease);

    /// <summary>Turns in the plane of the screen, to the given angle. Angles above 360 give more than a full turn.</summary>
    public static ValueTween TurnTo(this Placement target, float degrees, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Turn, new(0, 0, degrees, 0), Z, seconds, ease);

    /// <summary>Turns about all three axes. Turning about y looks like a card that is turned over.</summary>
    public static ValueTween TurnTo(this Placement target, Vector3 degrees, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Turn, new(degrees, 0), X | Y | Z, seconds, ease);

    public static ValueTween SizeTo(this Placement target, Vector2 to, float seconds, Ease ease = Ease.Default) =>
        Start(target, Property.Size, new(to, 0, 0), X | Y, seconds, ease);

    /// <summary>Makes the object larger for a moment; it then swings back to its size.</summary>
    /// <param name="strength">How much larger the object gets; 0.1 is a tenth.</param>
    /// <param name="vibrato">The number of swings.</param>
    /// <param name="elasticity">How far the object swings to the smaller side: 0 is not at all, 1 as far as to the larger side.</param>
    public static ValueTween PunchScale(this Placement target, float strength, float seconds, int vibrato = 10, float elasticity = 1) =>
        new PropertyTween(target, target.Object, Property.Scale, Swing.Punch(new(strength), vibrato, elasticity), X | Y | Z, seconds)
            .Eased(Ease.Linear);

    /// <summary>Shakes the object about its position, where it ends as well.</summary>
    /// <param name="strength">The greatest distance to each side, in canvas units.</param>
    /// <param name="vibrato">The number of jolts in a second.</param>
    /// <param name="randomness">How much the direction varies, in degrees: 0 shakes along one line, 90 and more in all directions.</param>
    /// <param name="fadesOut">Whether the shaking gets weaker towards the end.</param>
    public static ValueTween ShakePosition(
        this Placement target, Vector2 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadesOut = true) =>
        new PropertyTween(
            target,
            target.Object,
            Property.Anchored,
            Swing.Shake(target.Object.World.Tweens.Chance, strength, seconds, vibrato, randomness, fadesOut),
            X | Y,
            seconds).Eased(Ease.Linear);

    private static ValueTween Start(Placement target, Property property, Vector4 to, int parts, float seconds, Ease ease) =>
        new PropertyTween(target, target.Object, property, to, parts, seconds).Eased(ease);
}
