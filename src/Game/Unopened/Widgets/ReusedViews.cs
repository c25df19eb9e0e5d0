namespace Tovlin.Unopened.Widgets;

/// <summary>The rows, or the headings, of a table: those in sight by what they show, and those that wait by their identifier.</summary>
internal sealed class ReusedViews<TKey, TView>
    where TKey : notnull
    where TView : IReusableView
{
    private readonly Dictionary<string, Stack<TView>> _pools = [];

    public Dictionary<TKey, TView> Live { get; } = [];

    public TView Take(string identifier, Func<TView> create)
    {
        var view = PoolOf(identifier).TryPop(out var waiting) ? waiting : create();
        view.Identifier = identifier;
        view.Object.SetActive(true);
        return view;
    }

    public void Return(TView view)
    {
        PoolOf(view.Identifier).Push(view);
        view.Object.SetActive(false);
    }

    /// <summary>These are in sight from now on, in this order from the given place among their siblings, and no others.</summary>
    public void ShowOnly(IReadOnlyList<TKey> keys, Func<TKey, TView> show, int firstSibling = 0)
    {
        foreach (var key in keys)
        {
            if (!Live.TryGetValue(key, out var view))
                Live[key] = view = show(key);
            view.Object.SiblingIndex = firstSibling++;
        }

        Keep(keys);
    }

    public void Keep(IEnumerable<TKey> keys)
    {
        foreach (var gone in Live.Keys.Except(keys).ToList())
        {
            Return(Live[gone]);
            Live.Remove(gone);
        }
    }

    private Stack<TView> PoolOf(string identifier) => _pools.TryGetValue(identifier, out var pool) ? pool : _pools[identifier] = new();
}
