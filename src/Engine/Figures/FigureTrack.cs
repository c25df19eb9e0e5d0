using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Figures;

/// <summary>An animation that was set on a track of a figure. A finished one holds its last pose until another takes the track.</summary>
public sealed class FigureTrack
{
    private readonly FigureAnimation? animation;
    private TaskCompletionSource? over;

    internal FigureTrack(string name, FigureAnimation? animation, bool loops)
    {
        (Animation, this.animation, Loops) = (name, animation, loops);

        // What can't play must not keep anybody waiting.
        IsComplete = animation is null;
    }

    /// <summary>Belongs to no figure, never plays and keeps nobody waiting.</summary>
    public static FigureTrack Nothing => new("", null, false);

    public string Animation { get; }

    public bool Loops { get; }

    /// <summary>Seconds since its last start.</summary>
    public float Time { get; private set; }

    /// <summary>It has played to its end at least once.</summary>
    public bool IsComplete { get; private set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Ends with whatever comes first: its end, an interruption or being cleared.</summary>
    public Task Over => IsComplete || HasEnded ? Task.CompletedTask : (over ??= new()).Task;

    /// <summary>It reached its end; a looping one does so again and again.</summary>
    public event Action? Completed;

    /// <summary>Another animation took its track.</summary>
    public event Action? Interrupted;

    /// <summary>It has left its track for good. A cleared one ends without completing.</summary>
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
        Tell(Completed);
    }

    internal void Apply(Pose pose) => animation?.Apply(pose, Time);

    internal void End(bool interrupted)
    {
        if (HasEnded)
            return;
        HasEnded = true;
        if (interrupted)
            Tell(Interrupted);
        Tell(Ended);
    }

    private void Tell(Action? listeners)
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
