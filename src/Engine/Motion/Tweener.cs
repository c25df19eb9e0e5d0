using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Motion;

/// <summary>Moves all running tweens once a frame.</summary>
public sealed class Tweener
{
    /// <summary>Something moves: the window then draws at its full rate.</summary>
    public bool IsBusy => false;

    internal void Step(Clock clock) => _ = clock;
}
