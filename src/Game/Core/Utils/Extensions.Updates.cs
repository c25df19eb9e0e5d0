/*
 * Builds delegates that an animation can call with each new value. Every public method supplies
 * one assignment, and Writing turns it into a callback. The target is captured when the callback
 * is built, so the SceneObject passed at each call doesn't decide what is written. The timed
 * methods wrap a plain callback in Timed, and nothing is written until the returned delegate runs.
 */
using System.Numerics;

namespace Tovlin.Core.Utils;

/// <content>
/// Callbacks that write an animated value to its target. The plain ones then call an action of the caller; the timed ones are for
/// animations that also pass their time.
/// </content>
public static partial class Extensions
{
    /// <summary>
    /// Replaces the whole rotation, not only z: 90 gives (0, 0, 90), so a turn about x or y is
    /// lost.
    /// </summary>
    public static Action<float, SceneObject?> UpdateZRotation(this Placement target, Action? action = null) =>
        Writing<float>(degrees => target.LocalRotation = new(0, 0, degrees), action);

    public static Action<float, float, SceneObject?> UpdateZRotationTimed(this Placement target) => Timed(target.UpdateZRotation());

    public static Action<Vector3, SceneObject?> UpdateScaleFunctor(this Placement target, Action? action = null) =>
        Writing<Vector3>(scale => target.LocalScale = scale, action);

    public static Action<Vector3, float, SceneObject?> UpdateScaleTimedFunctor(this Placement target) => Timed(target.UpdateScaleFunctor());

    public static Action<Vector2, SceneObject?> UpdatePositionFunctor(this Placement target, Action? action = null) =>
        Writing<Vector2>(position => target.AnchoredPosition = position, action);

    public static Action<Vector2, float, SceneObject?> UpdatePositionTimedFunctor(this Placement target) =>
        Timed(target.UpdatePositionFunctor());

    public static Action<Color, SceneObject?> UpdateColorFunctor(this Graphic target, Action? action = null) =>
        Writing<Color>(color => target.Color = color, action);

    /// <param name="action">Has no effect: timed callbacks call no action.</param>
    public static Action<Color, float, SceneObject?> UpdateColorTimedFunctor(this Graphic target, Action? action = null) =>
        Timed(target.UpdateColorFunctor());

    public static Action<float, SceneObject?> UpdateAlphaFunctor(this Group target, Action? action = null) =>
        Writing<float>(alpha => target.Alpha = alpha, action);

    public static Action<float, float, SceneObject?> UpdateAlphaTimedFunctor(this Group target) => Timed(target.UpdateAlphaFunctor());

    private static Action<T, SceneObject?> Writing<T>(Action<T> write, Action? then) => (value, _) =>
    {
        write(value);
        // Runs on every call, not once at the end, and after the write, so the action comes when
        // the new value is set.
        then?.Invoke();
    };

    /// <summary>
    /// Drops the time to fit the shorter signature: (5, 0.2, obj) becomes update(5, obj).
    /// </summary>
    private static Action<T, float, SceneObject?> Timed<T>(Action<T, SceneObject?> update) => (value, _, target) => update(value, target);
}
