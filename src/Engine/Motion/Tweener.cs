using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Motion;

/// <summary>Something besides tweens that moves by itself: a figure, a spray of particles.</summary>
internal interface IMover
{
    /// <summary>Moves on. False when it wants no more steps.</summary>
    bool Move(double seconds);
}

/// <summary>Moves all running tweens once a frame, in the order in which they were made.</summary>
public sealed class Tweener
{
    private readonly List<Tween> running = [];
    private readonly List<IMover> movers = [];
    private readonly Dictionary<object, Tween> byTarget = new(ReferenceEqualityComparer.Instance);
    private int firstNew;
    private long rank;

    /// <summary>Something that can be seen moved in this frame: the window then draws at its full rate.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>How many tweens are alive, waiting ones included.</summary>
    public int Count => running.Count;

    /// <summary>Chance for looks alone, so that what is seen never changes what the game draws by lot.</summary>
    public Chance Chance { get; } = new(1);

    /// <summary>Whether a tween moves this placement, graphic or group, or will after its delay.</summary>
    public bool IsAnimating(object target) => FirstOn(target) is not null;

    /// <summary>Kills the tweens of this placement, graphic or group; values stay as they are.</summary>
    public void Stop(object target) => EndAll(target, static t => t.Kill());

    /// <summary>Takes the tweens of this placement, graphic or group to their ends, callbacks included.</summary>
    public void Complete(object target) => EndAll(target, static t => t.Complete());

    /// <summary>
    /// A layout has a new place for something that may be in motion. Its way goes along, so that it ends where it would have
    /// ended, seen from the place; without a former place it ends in the new one.
    /// </summary>
    /// <returns>False when nothing moves it.</returns>
    internal bool Follow(Placement target, Vector2? former, Vector2 place)
    {
        var now = target.AnchoredPosition;
        var isMoved = false;
        for (var tween = FirstOn(target); tween is not null; tween = tween.NextOnTarget)
        {
            if (tween is not PropertyTween { IsMove: true } move)
                continue;
            isMoved = true;
            former ??= move.FindEnd(target);
            move.Shift(target, former.Value, place);
        }

        if (isMoved)
            target.AnchoredPosition = now + place - former!.Value;
        return isMoved;
    }

    internal void Add(Tween tween)
    {
        running.Add(tween);
        if (tween.Target is not { } target)
            return;
        byTarget.TryGetValue(target, out var first);
        tween.NextOnTarget = first;
        byTarget[target] = tween;
    }

    /// <summary>The tween is over and leaves its target; the row drops it at the end of the frame.</summary>
    internal void Forget(Tween tween)
    {
        if (tween.Target is not { } target || FirstOn(target) is not { } first)
            return;
        if (first != tween)
        {
            for (var t = first; t is not null; t = t.NextOnTarget)
            {
                if (t.NextOnTarget == tween)
                    t.NextOnTarget = tween.NextOnTarget;
            }
        }
        else if (tween.NextOnTarget is { } next)
        {
            byTarget[target] = next;
        }
        else
        {
            byTarget.Remove(target);
        }
    }

    internal Tween? FirstOn(object target) => byTarget.GetValueOrDefault(target);

    internal long NextRank() => ++rank;

    internal void Moved(IMortal? life)
    {
        if (life is SceneObject { IsActive: false } or Component { Object.IsActive: false })
            return;
        IsBusy = true;
    }

    internal void Add(IMover mover)
    {
        if (!movers.Contains(mover))
            movers.Add(mover);
    }

    /// <summary>Moves all on by a frame. Those made in this very frame have moved no way yet.</summary>
    internal void Step(Clock clock)
    {
        IsBusy = false;
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (running[i] is not { Parent: null } tween || tween.BornIn == clock.Frame)
                continue;
            Advance(tween, tween.IsUnscaled ? clock.UnscaledDelta : clock.Delta);
        }

        StepMovers(clock.Delta);
    }

    /// <summary>
    /// Shows the first moment of tweens made during the frame, before it is drawn. So a tween of no length sets its value at
    /// once, and one that comes from elsewhere is never seen at its end first.
    /// </summary>
    internal void BeginNew()
    {
        // A flow that goes on without end from one tween of no length to the next must not hold up the frame.
        var limit = running.Count + 100;
        for (var i = firstNew; i < running.Count && i < limit; i++)
        {
            if (running[i] is { Parent: null, HasBegun: false } tween)
                Advance(tween, 0);
        }

        // Parts of a sequence are moved by it alone.
        running.RemoveAll(static t => !t.IsActive || t.Parent is not null);
        firstNew = running.Count;
    }

    private void Advance(Tween tween, double seconds)
    {
        try
        {
            if (tween.IsActive)
                tween.Advance(seconds);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"a tween of {tween.Target ?? "a value"} failed");
            tween.Kill();
        }
    }

    private void StepMovers(double seconds)
    {
        var count = movers.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (movers[i].Move(seconds))
                movers[kept++] = movers[i];
        }

        movers.RemoveRange(kept, count - kept);
    }

    private void EndAll(object target, Action<Tween> end)
    {
        // Callbacks may start new ones on the same target; those stand before the first one and are not met.
        for (var tween = FirstOn(target); tween is not null; tween = tween.NextOnTarget)
            end(tween);
    }
}
