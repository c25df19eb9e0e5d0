using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>
/// Something that changes over a stretch of time. It starts by itself, reads where it starts from after its delay, and is
/// killed when it has completed or when its target is destroyed. The later tween on a value wins.
/// </summary>
public abstract partial class Tween
{
    /// <summary>Legs without end, for <see cref="TweenOptions.Loop"/>.</summary>
    public const int Endless = -1;

    /// <summary>Rounding, not time.</summary>
    private protected const double Grain = 1e-6;

    private readonly Tweener tweener;
    private double time;
    private double surplus;
    private bool hasBegun;
    private bool isFinishing;
    private Tween? previous;
    private TaskCompletionSource? ended;

    private protected Tween(object? target, IMortal? life)
    {
        tweener = World.Current.Tweens;
        Target = target;
        Life = life;
        BornIn = World.Current.Clock.Frame;
        tweener.Add(this);
    }

    /// <summary>What is moved: a placement, a graphic, a group. Null when only a setter knows.</summary>
    public object? Target { get; }

    /// <summary>Not yet killed.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>Active and not paused.</summary>
    public bool IsPlaying => IsActive && !IsPaused;

    public bool IsPaused { get; set; }

    /// <summary>It reached its end; a killed one didn't.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>How fast it runs, its delay included.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>Ends when the tween has completed or was killed: <c>await label.FadeTo(1, 0.2f).Ended</c>. Routines may yield it.</summary>
    public Task Ended => IsActive ? (ended ??= new()).Task : Task.CompletedTask;

    internal long BornIn { get; }

    /// <summary>The tween ends with this object.</summary>
    internal IMortal? Life { get; set; }

    internal Sequence? Parent { get; set; }

    internal Tween? NextOnTarget { get; set; }

    internal bool HasBegun => hasBegun;

    /// <summary>Its place among all that have begun; the higher one wins.</summary>
    internal long Rank { get; private set; }

    internal double Delay { get; set; }

    internal int Legs { get; set; } = 1;

    internal bool Returns { get; set; }

    internal bool IsUnscaled { get; set; }

    internal bool IsCalm { get; set; }

    internal Pace Pace { get; set; }

    internal Action? Completed { get; set; }

    internal Action? Killed { get; set; }

    internal Action? Updated { get; set; }

    /// <summary>Seconds of one leg.</summary>
    internal abstract double Length { get; }

    /// <summary>The whole time, delay included, at its own speed.</summary>
    internal double Total => (Delay + (Legs == Endless ? double.PositiveInfinity : Length * Legs)) / TimeScale;

    internal Tween Root => Parent?.Root ?? this;

    /// <summary>It will be played again by a sequence that loops.</summary>
    internal bool IsRepeated => Parent is { } parent && (parent.Legs != 1 || parent.IsRepeated);

    /// <summary>Begins at once although it has a delay, because it must not be seen at its end before.</summary>
    private protected virtual bool BeginsBeforeDelay => false;

    private protected Tweener Tweener => tweener;

    /// <summary>Stops and leaves the value as it stands. Only the kill callback runs.</summary>
    public void Kill()
    {
        if (!IsActive)
            return;
        IsActive = false;
        tweener.Forget(this);
        if (!IsComplete)
            previous?.Kill();
        OnKilled();
        Tell(Killed, "ending");
        ended?.TrySetResult();
    }

    /// <summary>Jumps to the end: the complete callback runs, then the kill callback. An endless one there and back ends at home.</summary>
    public void Complete()
    {
        if (!IsActive || isFinishing)
            return;
        previous?.Complete();
        if (Life is not { IsDestroyed: true })
        {
            Begin();
            ShowEnd();
            Finish();
        }

        Kill();
    }

    /// <summary>What comes after this one, on the same target: <c>label.FadeTo(1, 0.2f).Then().MoveY(40, 0.3f)</c>.</summary>
    public Next Then() => new(this);

    /// <summary>Holds this tween back until another one has completed; killing the other one kills both.</summary>
    internal void StartAfter(Tween other) => previous = other;

    /// <summary>Gives up the tween before this one to somebody who plays both.</summary>
    internal Tween? TakePrevious()
    {
        var taken = previous;
        previous = null;
        return taken;
    }

    /// <summary>For parts of a sequence: sets what must be seen before their time.</summary>
    internal void ShowEarly()
    {
        if (BeginsBeforeDelay)
            Show(0);
    }

    internal void Advance(double delta)
    {
        if (Life is { IsDestroyed: true })
        {
            Kill();
            return;
        }

        if (IsPaused || previous is { IsActive: true })
            return;
        if (previous is not null)
        {
            if (!previous.IsComplete)
            {
                Kill();
                return;
            }

            delta = previous.surplus;
            previous = null;
        }

        time += delta * TimeScale;
        if (!Show(time) || !IsActive)
            return;
        surplus = Math.Max(0, time / TimeScale - Total);
        Finish();
        Kill();
    }

    /// <summary>Shows the state at a time since the beginning, delay included. True when the end is reached.</summary>
    internal bool Show(double at)
    {
        if (!hasBegun && at < Delay - Grain && !BeginsBeforeDelay)
            return false;
        Begin();
        var since = Math.Max(at - Delay, 0);
        if (at >= Delay - Grain && (Length <= 0 || Legs != Endless && since >= Length * Legs - Grain))
        {
            ShowEnd();
            Tell(Updated, "following");
            return true;
        }

        var leg = Length <= 0 ? 0 : (long)(since / Length);
        ShowLeg(leg, since - leg * Length, GoesBack(leg));
        Tell(Updated, "following");
        return false;
    }

    internal void Finish()
    {
        IsComplete = true;
        isFinishing = true;
        Tell(Completed, "completing");
        isFinishing = false;
    }

    private protected abstract void OnBegin();

    /// <param name="leg">Legs are counted from 0.</param>
    /// <param name="seconds">Time since this leg began.</param>
    /// <param name="back">The leg runs from the end to the start.</param>
    private protected abstract void ShowLeg(long leg, double seconds, bool back);

    private protected virtual void OnKilled()
    {
    }

    private void Begin()
    {
        if (hasBegun)
            return;
        hasBegun = true;
        Rank = tweener.NextRank();
        OnBegin();
    }

    private void ShowEnd()
    {
        var last = Legs == Endless ? Returns ? 1 : 0 : Math.Max(Legs, 1) - 1;
        ShowLeg(last, Length, GoesBack(last));
    }

    private bool GoesBack(long leg) => Returns && leg % 2 == 1;

    private protected void Tell(Action? callback, string doing)
    {
        if (callback is null)
            return;
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{doing} a tween of {Target ?? "a value"}");
        }
    }
}
