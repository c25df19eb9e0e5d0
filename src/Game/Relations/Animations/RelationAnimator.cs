/*
 * Turns the weighted lists of a RelationAnimationController into playback on its Skeleton. Idles
 * run as a cycle in which each completed track draws the next, while actions and kisses play once
 * and then call AnimateIdle. Each of these modes clears the tracks first: a cleared track never
 * completes, so the old cycle or callback can't start again over the new animation. No state is
 * kept here, so one instance can serve several figures.
 */
namespace Tovlin.Relations.Animations;

/// <summary>Plays the animations of a partner's figure. After an action or a kiss, the figure rests again.</summary>
public sealed class RelationAnimator
{
    public void Reset(RelationAnimationController controller) => controller.Skeleton.ClearTracks();

    public void AnimateIdle(RelationAnimationController controller)
    {
        Reset(controller);
        CycledAnimation(controller, controller.Idles);
    }

    public void AnimateStatic(RelationAnimationController controller)
    {
        Reset(controller);
        OnceAnimation(controller, controller.StaticIdles, null).Forget("the partner's pose");
    }

    public void AnimateEmotion(RelationAnimationController controller, string emotion)
    {
        Reset(controller);
        LoopAnimation(controller, "emotions/" + emotion);
    }

    public void LoopAnimation(RelationAnimationController controller, string name)
    {
        controller.Skeleton.Play(name, loop: true);
        controller.Skeleton.UpdateNow();
    }

    public Task AnimateAction(RelationAnimationController controller) => AnimateAction(controller, controller.Actions);

    public Task AnimateAction(RelationAnimationController controller, List<WeightedAnimationName> actions)
    {
        Reset(controller);
        // AnimateIdle reads Idles when the action completes, so a list set for a new mood in the
        // meantime is the one used.
        return OnceAnimation(controller, actions, () => AnimateIdle(controller));
    }

    public Task AnimateKiss(RelationAnimationController controller)
    {
        Reset(controller);
        return OnceAnimation(controller, controller.Kiss.Animation, () => AnimateIdle(controller));
    }

    /// <summary>
    /// If nothing is drawn, no track starts, the callback isn't called and the task is already
    /// complete.
    /// </summary>
    public Task OnceAnimation(RelationAnimationController controller, List<WeightedAnimationName> animations, Action? callback) =>
        Draw(animations) is { } name ? OnceAnimation(controller, name, callback) : Task.CompletedTask;

    public Task OnceAnimation(RelationAnimationController controller, string name, Action? callback)
    {
        var entry = controller.Skeleton.Play(name);
        entry.Completed += callback;
        return Wait(entry);
    }

    /// <summary>Ends when the track is complete, interrupted or cleared.</summary>
    public Task Wait(FigureTrack entry) => entry.Over;

    private static string? Draw(List<WeightedAnimationName> animations) =>
        TwGeneral.GetRandomByWeight(animations, move => move.Weight, World.Current.Tweens.Chance)?.Animation;

    /// <summary>
    /// Plays one animation after another, chosen by chance. A track that is cleared never completes, which ends the cycle.
    /// </summary>
    private static void CycledAnimation(RelationAnimationController controller, List<WeightedAnimationName> animations)
    {
        if (Draw(animations) is not { } name)
            return;
        // The list is captured, so the cycle keeps drawing from it even if the controller gets
        // other Idles; a new AnimateIdle picks those up.
        controller.Skeleton.Play(name).Completed += () => CycledAnimation(controller, animations);
        controller.Skeleton.UpdateNow();
    }
}
