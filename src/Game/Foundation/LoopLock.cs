using System.Collections;

namespace Tovlin.Foundation;

/// <summary>
/// Keeps an operation from running inside itself: test <see cref="Unlocked"/>, then hold the token of <see cref="Lock"/> while
/// working. A routine that yields the lock waits until it is free.
/// </summary>
public sealed class LoopLock : IEnumerator
{
    private volatile bool isLocked;

    public bool Unlocked => !isLocked;

    object IEnumerator.Current => isLocked;

    public SkipLock Lock()
    {
        if (isLocked)
            throw new InvalidOperationException("Should check if LoopLock is Unlocked first.");
        return new(this);
    }

    bool IEnumerator.MoveNext() => isLocked;

    void IEnumerator.Reset()
    {
    }

    /// <summary>Holds the lock until it is disposed.</summary>
    public sealed class SkipLock : IDisposable
    {
        private readonly LoopLock creator;

        internal SkipLock(LoopLock creator)
        {
            this.creator = creator;
            creator.isLocked = true;
        }

        public void Dispose() => creator.isLocked = false;
    }
}
