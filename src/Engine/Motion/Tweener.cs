using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Motion;

/// <summary>Something besides tweens that moves by itself: a figure, a burst of particles.</summary>
internal interface IMover
{
    /// <summary>Moves on by a frame. Returns false when it needs no further steps.</summary>
    bool Move(double seconds);
}

/// <summary>Moves all running tweens once a frame, in the order in which they were made.</summary>
public sealed class Tweener
{
    private readonly List<Tween> running = [];
    private readonly List<IMover> movers = [];
    private readonly Dictionary<object, Tween> byTarget = new(ReferenceEqualityComparer.Instance);
    private int firstNew;
    private long lastRank;

    /// <summary>Whether anything visible has moved in this frame. The window then draws at its full frame rate.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>The number of active tweens, including those that wait.</summary>
    public int Count => running.Count;

    /// <summary>
    /// The random numbers for looks alone, so that what is drawn on the screen never changes the random events of the game.
    /// </summary>
    public Chance Chance { get; } = new(1);

    /// <summary>Whether a tween moves this placement, graphic or group, or will do so after its delay.</summary>
    public bool IsAnimating(object target) => FirstOn(target) is not null;

    /// <summary>Kills the tweens of this placement, graphic or group; values stay as they are.</summary>
    public void Stop(object target) => EndAll(target, static t => t.Kill());

    /// <summary>Jumps to the end of the tweens of this placement, graphic or group and runs their callbacks.</summary>
    public void Complete(object target) => EndAll(target, static t => t.Complete());

    /// <summary>
    /// Tells the moves of a placement that a layout has put it elsewhere. They are shifted along and end at the same distance from the new
    /// place as from the former one. Without a former place they end at the new one.
    /// </summary>
    /// <returns>False if no tween moves the placement.</returns>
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

    /// <summary>Takes a tween that is over off its target. It leaves the list of running tweens at the end of the frame.</summary>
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

    /// <summary>Returns a larger number at each call. A tween gets one when it begins, which shows which of two began later.</summary>
    internal long NextRank() => ++lastRank;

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

    /// <summary>Moves all tweens on by a frame, except those made in this frame.</summary>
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
    /// Shows the first state of tweens made during the frame, before the frame is drawn. So a tween without length sets its value at once,
    /// and a tween that moves towards the present value is never seen at its end first.
    /// </summary>
    internal void BeginNew()
    {
        // Code that starts one tween without length after another, endlessly, must not hold up the frame.
        var limit = running.Count + 100;
        for (var i = firstNew; i < running.Count && i < limit; i++)
        {
            if (running[i] is { Parent: null, HasBegun: false } tween)
                Advance(tween, 0);
        }

        // Tweens in a sequence are moved by the sequence alone.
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
        // Callbacks may start new tweens on the same target. These come before the first one in the list, so the loop doesn't reach them.
        for (var tween = FirstOn(target); tween is not null; tween = tween.NextOnTarget)
            end(tween);
    }
}
