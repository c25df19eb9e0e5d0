using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Figures;

/// <summary>
/// An animation on a track of a figure. When it has finished, the figure keeps its last pose until another animation takes the track.
/// </summary>
public sealed class FigureTrack
{
    private readonly FigureAnimation? animation;
    private TaskCompletionSource? over;

    internal FigureTrack(string name, FigureAnimation? animation, bool loops)
    {
        (Animation, this.animation, Loops) = (name, animation, loops);

        // An animation that can't play counts as complete, so that no caller waits for it.
        IsComplete = animation is null;
    }

    /// <summary>A track that belongs to no figure and plays nothing. It counts as complete, so that no caller waits for it.</summary>
    public static FigureTrack Nothing => new("", null, false);

    public string Animation { get; }

    public bool Loops { get; }

    /// <summary>Seconds since the animation last started.</summary>
    public float Time { get; private set; }

    /// <summary>Whether the animation has reached its end at least once.</summary>
    public bool IsComplete { get; private set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Completes when the animation reaches its end, is replaced or is cleared, whichever comes first.</summary>
    public Task Over => IsComplete || HasEnded ? Task.CompletedTask : (over ??= new()).Task;

    /// <summary>Raised when the animation reaches its end; for a looping one in each round.</summary>
    public event Action? Completed;

    /// <summary>Raised when another animation replaces this one on its track.</summary>
    public event Action? Interrupted;

    /// <summary>Raised when the animation has left its track, because it was replaced or cleared.</summary>
    public event Action? Ended;

    private bool HasEnded { get; set; }

    internal void Advance(float seconds)
    {
        if (animation is null || HasEnded || IsComplete && !Loops)
            return;
        Time += seconds * TimeScale;
        if (Time < animation.Seconds - 1e-5f)
            return;
        Time = Loops && animation.Seconds > 0 ? Math.Max(Time - animation.Seconds, 0) % animation.Seconds : animation.Seconds;
        IsComplete = true;
        Raise(Completed);
    }

    internal void Apply(Pose pose) => animation?.Apply(pose, Time);

    internal void End(bool interrupted)
    {
        if (HasEnded)
            return;
        HasEnded = true;
        if (interrupted)
            Raise(Interrupted);
        Raise(Ended);
    }

    private void Raise(Action? listeners)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"following the animation {Animation}");
        }

        over?.TrySetResult();
    }
}
