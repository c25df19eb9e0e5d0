using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>
/// Something that changes over time. A tween starts by itself, reads its start value after its delay, and is killed when it has completed
/// or when its target is destroyed. If two tweens change the same value, the later one wins.
/// </summary>
public abstract partial class Tween
{
    /// <summary>The number of legs of a tween that never ends, for <see cref="TweenOptions.Loop"/>.</summary>
    public const int Endless = -1;

    /// <summary>The tolerance for rounding errors when times are compared, in seconds.</summary>
    private protected const double TimeTolerance = 1e-6;

    private readonly Tweener tweener;
    private double time;
    private double secondsPastEnd;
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

    /// <summary>The placement, graphic or group that the tween changes; null if the tween only calls a setter.</summary>
    public object? Target { get; }

    /// <summary>Whether the tween has not been killed yet. Paused and waiting tweens are active too.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>Whether the tween is active and not paused.</summary>
    public bool IsPlaying => IsActive && !IsPaused;

    public bool IsPaused { get; set; }

    /// <summary>Whether the tween has reached its end. Stays false if it is killed before.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>The speed of the tween and its delay; 1 is normal.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>
    /// A task that ends when the tween has completed or was killed: <c>await label.FadeTo(1, 0.2f).Ended</c>. Routines may yield it.
    /// </summary>
    public Task Ended => IsActive ? (ended ??= new()).Task : Task.CompletedTask;

    internal long BornIn { get; }

    /// <summary>The object whose destruction also ends the tween.</summary>
    internal IMortal? Life { get; set; }

    internal Sequence? Parent { get; set; }

    internal Tween? NextOnTarget { get; set; }

    internal bool HasBegun => hasBegun;

    /// <summary>The tween's place in the order in which tweens began. Of two tweens on one value, the higher rank wins.</summary>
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

    /// <summary>The length of one leg in seconds.</summary>
    internal abstract double Length { get; }

    /// <summary>The whole time in seconds, delay included, at the tween's own speed.</summary>
    internal double Total => (Delay + (Legs == Endless ? double.PositiveInfinity : Length * Legs)) / TimeScale;

    internal Tween Root => Parent?.Root ?? this;

    /// <summary>Whether the tween belongs to a sequence that loops, and will therefore be played again.</summary>
    internal bool IsRepeated => Parent is { } parent && (parent.Legs != 1 || parent.IsRepeated);

    /// <summary>Whether the tween shows its start before its delay is over, because the object would be seen at its end first.</summary>
    private protected virtual bool BeginsBeforeDelay => false;

    private protected Tweener Tweener => tweener;

    /// <summary>Stops the tween and leaves the value as it is. Only the kill callback runs.</summary>
    public void Kill()
    {
        if (!IsActive)
            return;
        IsActive = false;
        tweener.Forget(this);
        if (!IsComplete)
            previous?.Kill();
        OnKilled();
        RunCallback(Killed, "ending");
        ended?.TrySetResult();
    }

    /// <summary>
    /// Jumps to the end and runs the complete callback, then the kill callback. An endless tween that returns ends at its start value.
    /// </summary>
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

    /// <summary>
    /// Starts the next tween on the same object when this one has completed: <c>label.FadeTo(1, 0.2f).Then().MoveY(40, 0.3f)</c>.
    /// </summary>
    public Next Then() => new(this);

    /// <summary>Delays this tween until another one has completed. If either is killed, so is the other.</summary>
    internal void StartAfter(Tween other) => previous = other;

    /// <summary>Returns the tween that this one waits for and ends the waiting. The caller then plays both.</summary>
    internal Tween? TakePrevious()
    {
        var taken = previous;
        previous = null;
        return taken;
    }

    /// <summary>Shows the start of a tween in a sequence early, if it would otherwise be seen at its end first.</summary>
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

            delta = previous.secondsPastEnd;
            previous = null;
        }

        time += delta * TimeScale;
        if (!Show(time) || !IsActive)
            return;
        secondsPastEnd = Math.Max(0, time / TimeScale - Total);
        Finish();
        Kill();
    }

    /// <summary>Shows the state at a time since the beginning, delay included. Returns true when the end is reached.</summary>
    internal bool Show(double at)
    {
        if (!hasBegun && at < Delay - TimeTolerance && !BeginsBeforeDelay)
            return false;
        Begin();
        var since = Math.Max(at - Delay, 0);
        if (at >= Delay - TimeTolerance && (Length <= 0 || Legs != Endless && since >= Length * Legs - TimeTolerance))
        {
            ShowEnd();
            RunCallback(Updated, "following");
            return true;
        }

        var leg = Length <= 0 ? 0 : (long)(since / Length);
        ShowLeg(leg, since - leg * Length, GoesBack(leg));
        RunCallback(Updated, "following");
        return false;
    }

    internal void Finish()
    {
        IsComplete = true;
        isFinishing = true;
        RunCallback(Completed, "completing");
        isFinishing = false;
    }

    private protected abstract void OnBegin();

    /// <param name="leg">The number of the leg, counted from 0.</param>
    /// <param name="seconds">The time since this leg began.</param>
    /// <param name="back">Whether the leg runs from the end to the start.</param>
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

    private protected void RunCallback(Action? callback, string doing)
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
