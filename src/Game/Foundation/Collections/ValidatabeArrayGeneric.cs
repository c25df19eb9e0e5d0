using System.Collections;

namespace Tovlin.Foundation.Collections;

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
    private int _lastValidElement = -1;
    private int _validatedCount;

    public int Length => _array.Length;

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
        while (_lastValidElement >= 0 && !_valid[_lastValidElement])
            _lastValidElement--;
        return true;
    }

    public int GetCount() => _validatedCount;

    public string GetReadOnlyName() => TwGeneral.F("{0} Array [{1}]", typeof(T).Name, _validatedCount);

    /// <summary>Ends where the last valid slot was when it began.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        var last = _lastValidElement;
        for (var i = 0; i <= last; i++)
        {
            if (_valid[i])
                yield return _array[i];
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The element for a slot that becomes valid.</summary>
    protected abstract T Revalidate(int index);
}
