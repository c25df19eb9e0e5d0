namespace Tovlin.Unopened.Widgets;

/// <summary>The rows or headings of a table: the visible ones by key, and the unused ones by identifier.</summary>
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

    /// <summary>Shows exactly the views for these keys, in this order. The first one gets the given index among its siblings.</summary>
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
        foreach (var hidden in Live.Keys.Except(keys).ToList())
        {
            Return(Live[hidden]);
            Live.Remove(hidden);
        }
    }

    private Stack<TView> PoolOf(string identifier) => _pools.TryGetValue(identifier, out var pool) ? pool : _pools[identifier] = new();
}
