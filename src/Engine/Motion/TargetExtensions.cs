using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>
/// Checks, stops or completes all tweens of a target. For a placement these are its moves, scalings and turns, for a graphic or a group its
/// fades and colours, for a scene object all of them.
/// </summary>
public static class TargetExtensions
{
    public static bool IsAnimating(this Placement target) => Tweens(target.Object).IsAnimating(target);

    public static bool IsAnimating(this Component target) => Tweens(target.Object).IsAnimating(target);

    public static bool IsAnimating(this SceneObject target) =>
        target.Placement.IsAnimating() || target.Components.Any(static c => c.IsAnimating());

    /// <summary>Kills the tweens. Values stay as they are, and no complete callback runs.</summary>
    public static void StopAnimations(this Placement target) => Tweens(target.Object).Stop(target);

    public static void StopAnimations(this Component target) => Tweens(target.Object).Stop(target);

    public static void StopAnimations(this SceneObject target)
    {
        target.Placement.StopAnimations();
        foreach (var component in target.Components.ToArray())
            component.StopAnimations();
    }

    /// <summary>Jumps to the end of the tweens and runs all their callbacks.</summary>
    public static void CompleteAnimations(this Placement target) => Tweens(target.Object).Complete(target);

    public static void CompleteAnimations(this Component target) => Tweens(target.Object).Complete(target);

    public static void CompleteAnimations(this SceneObject target)
    {
        target.Placement.CompleteAnimations();
        foreach (var component in target.Components.ToArray())
            component.CompleteAnimations();
    }

    private static Tweener Tweens(SceneObject target) => target.World.Tweens;
}
