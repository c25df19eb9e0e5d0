namespace Tovlin.Engine.Figures;

/// <summary>An animation that was set on a track of a figure.</summary>
public sealed class FigureTrack
{
    internal FigureTrack(string animation, bool loops) => (Animation, Loops) = (animation, loops);

    public string Animation { get; }

    public bool Loops { get; }

    /// <summary>It has played to its end at least once.</summary>
    public bool IsComplete { get; internal set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>It reached its end; a looping one does so again and again.</summary>
    public event Action? Completed;

    /// <summary>Another animation took its track.</summary>
    public event Action? Interrupted;

    /// <summary>It has left its track for good. A cleared one ends without completing.</summary>
    public event Action? Ended;

    internal void TellCompleted() => Completed?.Invoke();

    internal void TellInterrupted() => Interrupted?.Invoke();

    internal void TellEnded() => Ended?.Invoke();
}
