namespace Tarnwick.Foundation.Collections;

/// <summary>An endless array in which reading an empty place fills it with a new element.</summary>
public class UnNullable<T> : Countless<T>
    where T : new()
{
    /// <summary>The index of the element that was made last.</summary>
    public int indexOfCurrentlyCreatedUnNullable { get; private set; }

    public T Create(int index)
    {
        indexOfCurrentlyCreatedUnNullable = index;
        var made = new T();
        Set(index, made);
        return made;
    }

    /// <summary>Makes an element at the next free index and tells that. Indexes that it has passed are never used again.</summary>
    public int AddNew()
    {
        while (Find(firstFree) is not null)
            firstFree++;
        Create(firstFree);
        return firstFree++;
    }

    public new T this[int index]
    {
        get => Get(index);
        set => Set(index, value);
    }

    protected override T Get(int index) => TryGet(index, out var found) ? found : Create(index);
}
