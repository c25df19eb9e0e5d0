using System.Collections;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Timing;

/// <summary>A wait that a routine may yield. Yielding anything else, including null, waits for one frame.</summary>
public abstract class Pause
{
    /// <summary>Waits until the frame's layout is done, before the frame is drawn.</summary>
    public static readonly Pause EndOfFrame = new Marker();

    public static readonly Pause FixedStep = new Marker();

    /// <summary>Whether the wait is over.</summary>
    public virtual bool IsOver => true;

    public static Pause Seconds(double seconds)
    {
        var end = Time.Elapsed + seconds - 1e-9;
        return new Condition(() => Time.Elapsed >= end);
    }

    public static Pause Until(Func<bool> condition) => new Condition(condition);

    public static Pause While(Func<bool> condition) => new Condition(() => !condition());

    /// <summary>Waits for the end of a task, whether it succeeds, fails or is cancelled.</summary>
    public static Pause For(Task task) => new Condition(() => task.IsCompleted);

    internal sealed class Marker : Pause;

    internal sealed class Condition(Func<bool> isOver) : Pause
    {
        public override bool IsOver => isOver();
    }
}

/// <summary>
/// Runs an enumerator in steps, one each frame. If it yields another enumerator, that one runs to its end first, without losing a frame
/// before or after it.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private readonly Component? owner;
    private readonly TaskCompletionSource ended = new();
    private readonly Action<Exception>? onFailed;
    private Pause? pause;

    internal Routine(IEnumerator steps, Component? owner, Action<Exception>? onFailed)
    {
        this.steps.Push(steps);
        this.owner = owner;
        this.onFailed = onFailed;
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>A task that ends with the routine. It fails if the routine fails, and is cancelled if the routine is stopped.</summary>
    public Task Ended => ended.Task;

    /// <summary>Stops the routine and all inner ones for which it waits.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        DisposeSteps();
        ended.TrySetCanceled();
    }

    /// <summary>Runs the next step if the wait is over.</summary>
    /// <param name="moment">The part of the frame that routines may wait for and that is reached now; null at its ordinary steps.</param>
    internal void Step(Pause? moment)
    {
        if (!IsRunning)
            return;
        if (owner is { } component && (!component.Exists() || !component.Object.IsActive))
        {
            Stop();
            return;
        }

        try
        {
            if (pause is Pause.Marker ? pause != moment : moment is not null || pause is Pause.Condition { IsOver: false })
                return;
            pause = null;
            Advance();
        }
        catch (Exception e)
        {
            IsRunning = false;
            if (onFailed is null)
                Log.Exception(e, $"a routine of {owner?.ToString() ?? "the loop"} failed");
            else
                onFailed(e);
            DisposeSteps();
            ended.TrySetException(e);
            _ = ended.Task.Exception;
        }
    }

    private void Advance()
    {
        while (steps.TryPeek(out var current))
        {
            if (!current.MoveNext())
            {
                if (!IsRunning)
                    return;
                steps.Pop();
                (current as IDisposable)?.Dispose();
                continue;
            }

            if (!IsRunning)
                return;
            if (current.Current is IEnumerator inner)
            {
                steps.Push(inner);
                continue;
            }

            pause = current.Current switch
            {
                Pause p => p,
                Task task => Pause.For(task),
                Motion.Tween tween => Pause.For(tween.Ended),
                _ => null,
            };

            // A condition that is already true still takes until the next frame.
            return;
        }

        IsRunning = false;
        ended.TrySetResult();
    }

    private void DisposeSteps()
    {
        while (steps.TryPop(out var step))
        {
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (NotSupportedException)
            {
                // The routine has stopped itself from inside. Its enumerator ends when the call returns.
            }
        }
    }
}

/// <summary>All running routines of a world.</summary>
public sealed class RoutineRunner
{
    private readonly List<Routine> running = [];

    /// <summary>
    /// Starts a routine and runs its first step at once. It is stopped when its owner is destroyed or the owner's object becomes inactive.
    /// </summary>
    /// <param name="onFailed">Receives an error, which is then not logged.</param>
    public Routine Start(IEnumerator steps, Component? owner = null, Action<Exception>? onFailed = null)
    {
        var routine = new Routine(steps, owner, onFailed);
        routine.Step(null);
        if (routine.IsRunning)
            running.Add(routine);
        return routine;
    }

    internal void Step(Pause? moment = null)
    {
        // Routines that are started during this loop have already had their first step.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            running[i].Step(moment);
        if (count > 0)
            running.RemoveAll(static r => !r.IsRunning);
    }
}

public static class RoutineExtensions
{
    public static Routine StartRoutine(this Component owner, IEnumerator steps) => owner.World.Routines.Start(steps, owner);
}
