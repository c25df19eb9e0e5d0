namespace Tarnwick.Foundation.Collections;

/// <summary>An endless array with a text form, in which reading an empty place fills it with a new element.</summary>
public class UnNullableCfg<T> : CountlessCfg<T>
    where T : ICfg, new()
{
    /// <summary>The index of the element that was made last.</summary>
    public int indexOfCurrentlyCreatedUnnulable { get; private set; }

    public T Create(int index)
    {
        indexOfCurrentlyCreatedUnnulable = index;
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

    public override T Get(int index) => Find(index) is null ? Create(index) : GetIfExists(index)!;
}
