namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array that creates a new element when an empty index is read.</summary>
public class UnNullable<T> : Countless<T>
    where T : new()
{
    /// <summary>The index of the element that was created last.</summary>
    public int indexOfCurrentlyCreatedUnNullable { get; private set; }

    public T Create(int index)
    {
        indexOfCurrentlyCreatedUnNullable = index;
        var made = new T();
        Set(index, made);
        return made;
    }

    /// <summary>
    /// Creates an element at the next free index and returns the index. Lower indexes aren't used again, even if they become free.
    /// </summary>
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
