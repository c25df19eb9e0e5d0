using System.Collections;

namespace Tarnwick.Foundation.Holders;

/// <summary>
/// Prevents an operation from running inside itself. Check <see cref="Unlocked"/> first, then keep the token from <see cref="Lock"/> during
/// the work. A routine that yields the lock waits until it is free.
/// </summary>
public sealed class LoopLock : IEnumerator
{
    private volatile bool _lLock;

    public bool Unlocked => !_lLock;

    object IEnumerator.Current => _lLock;

    public SkipLock Lock()
    {
        if (_lLock)
            throw new InvalidOperationException("Should check if LoopLock is Unlocked first.");
        return new(this);
    }

    bool IEnumerator.MoveNext() => _lLock;

    void IEnumerator.Reset()
    {
    }

    /// <summary>Keeps the lock until it is disposed.</summary>
    public sealed class SkipLock : IDisposable
    {
        private readonly LoopLock creator;

        internal SkipLock(LoopLock creator)
        {
            this.creator = creator;
            creator._lLock = true;
        }

        public void Dispose() => creator._lLock = false;
    }
}
