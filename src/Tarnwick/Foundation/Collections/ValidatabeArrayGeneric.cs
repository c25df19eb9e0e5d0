using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// An array whose indexes stay valid. Removing an element only marks its slot as vacant, and the next new element uses it. An enumeration
/// returns the valid slots in order.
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

    /// <summary>Whether the developer page offers to create elements.</summary>
    protected virtual bool CanAddFromInspector => false;

    /// <summary>The value in a slot, whether the slot is valid or not.</summary>
    public T this[int index]
    {
        get => _array[index];
        set => _array[index] = value;
    }

    public bool IsValid(int index) => _valid[index];

    /// <summary>Creates an element in the first vacant slot. If there is none, the array grows.</summary>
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

    /// <summary>Removes an element. Returns false if the slot was already vacant.</summary>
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

    /// <summary>Returns the element for a slot that becomes valid.</summary>
    protected abstract T Revalidate(int index);

    protected virtual bool TryDestroyFromInspectro(int index) => TryDestroy(index);

    /// <summary>Enumerates the valid slots, up to the last one at the time of its creation.</summary>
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
