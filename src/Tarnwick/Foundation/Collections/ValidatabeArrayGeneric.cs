using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// Slots whose indexes stay valid: taking an element out only marks its slot as vacant, and the next new one goes there.
/// Enumerating visits the valid slots in order.
/// </summary>
public abstract partial class ValidatabeArrayGeneric<T> : IEnumerable<T>, IGotReadOnlyName, IGotCount
    where T : struct
{
    private T[] _array = [];
    private bool[] _valid = [];
    private int _firstVacantElement;
    private int _lastValidElement;
    private int _validatedCount;

    public int Length => _array.Length;

    /// <summary>Whether its developer page offers to create elements.</summary>
    protected virtual bool CanAddFromInspector => false;

    /// <summary>The value in a slot, valid or not.</summary>
    public T this[int index]
    {
        get => _array[index];
        set => _array[index] = value;
    }

    public bool IsValid(int index) => _valid[index];

    /// <summary>Fills the first vacant slot, making room when there is none.</summary>
    public T Create(out int index)
    {
        while (_firstVacantElement < Length && _valid[_firstVacantElement])
            _firstVacantElement++;
        if (_firstVacantElement == Length)
        {
            var length = Math.Max(8, Length * 2);
            Array.Resize(ref _array, length);
            Array.Resize(ref _valid, length);
        }

        index = _firstVacantElement++;
        _valid[index] = true;
        _validatedCount++;
        _lastValidElement = Math.Max(_lastValidElement, index);
        return _array[index] = Revalidate(index);
    }

    /// <summary>False when the slot was vacant already.</summary>
    public bool TryDestroy(int index)
    {
        if (!_valid[index])
            return false;
        _valid[index] = false;
        _validatedCount--;
        _firstVacantElement = Math.Min(_firstVacantElement, index);
        if (index == _lastValidElement)
            _lastValidElement = index == 0 ? -1 : Math.Max(0, Array.LastIndexOf(_valid, true, index));
        return true;
    }

    public int GetValidatedCount() => _validatedCount;

    public int GetCount() => _validatedCount;

    public string GetReadOnlyName() => TwGeneral.F("{0} Array [{1}]", typeof(T).Name, _validatedCount);

    public IEnumerator<T> GetEnumerator() => new Enumerator(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The element for a slot that becomes valid.</summary>
    protected abstract T Revalidate(int index);

    protected virtual bool TryDestroyFromInspectro(int index) => TryDestroy(index);

    /// <summary>Ends where the last valid slot was when it was made.</summary>
    public sealed class Enumerator(ValidatabeArrayGeneric<T> parent) : IEnumerator<T>
    {
        private readonly int _lastValid = Math.Min(parent._lastValidElement, parent.Length - 1);
        private int _enumeratorIndex = -1;

        public T Current => parent[_enumeratorIndex];

        object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (++_enumeratorIndex <= _lastValid)
            {
                if (parent.IsValid(_enumeratorIndex))
                    return true;
            }

            return false;
        }

        public void Reset() => _enumeratorIndex = -1;

        public void Dispose() => Reset();
    }
}
