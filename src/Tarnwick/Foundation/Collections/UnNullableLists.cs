using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of lists that creates an empty list when an empty index is read. Setting null removes a list.</summary>
public class UnNullableLists<T> : Countless<List<T>>, IEnumerable<List<T>>
{
    public List<T>? Create(int index)
    {
        if (index < 0)
        {
            Log.Info("!Wrong index");
            return null;
        }

        List<T> made = [];
        Set(index, made);
        return made;
    }

    /// <summary>Draws the tree only, not the content of the lists.</summary>
    public override void Inspect() => InspectTree();

    /// <summary>Returns all lists in their storage order.</summary>
    public List<List<T>> GetAllObjsNoOrder() => [.. this];

    /// <summary>Enumerates the lists in their storage order, without copying or sorting.</summary>
    public new IEnumerator<List<T>> GetEnumerator() => Stored.OfType<List<T>>().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override List<T>? Get(int index) => index < 0 ? null : GetIfExists(index) ?? Create(index);
}
