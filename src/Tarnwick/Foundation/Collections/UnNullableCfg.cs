namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array, storable as Cfg text, that creates a new element when an empty index is read.</summary>
public class UnNullableCfg<T> : CountlessCfg<T>
    where T : ICfg, new()
{
    /// <summary>The index of the element that was created last.</summary>
    public int indexOfCurrentlyCreatedUnnulable { get; private set; }

    public T Create(int index)
    {
        indexOfCurrentlyCreatedUnnulable = index;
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

    public override T Get(int index) => Find(index) is null ? Create(index) : GetIfExists(index)!;
}
