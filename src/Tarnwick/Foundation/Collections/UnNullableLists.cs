using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An endless array of lists, in which reading an empty place puts an empty list there. Null removes a list.</summary>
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

    /// <summary>What the lists hold is no matter for a page of this one.</summary>
    public override void Inspect() => InspectTree();

    /// <summary>In the order in which they lie in the store.</summary>
    public List<List<T>> GetAllObjsNoOrder() => [.. this];

    /// <summary>Walks the store as it is; nothing is copied or sorted.</summary>
    public new IEnumerator<List<T>> GetEnumerator() => Stored.OfType<List<T>>().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override List<T>? Get(int index) => index < 0 ? null : GetIfExists(index) ?? Create(index);
}
