namespace Tovlin.Ui.Windows;

/// <summary>An open view and the data with which it was last shown.</summary>
public sealed record WindowInstance(TypedView TypedView, ViewData ViewData);

/// <summary>The open views, each type at most once. All layers share one order.</summary>
public sealed class WindowInstanceCollection
{
    /// <summary>The views in order; the last is on top.</summary>
    private readonly List<ViewType> _stack = [];

    private readonly Dictionary<ViewType, WindowInstance> _typedViewInstances = [];

    public ViewType Top => _stack.LastOrDefault(TovlinViewType.None);

    /// <summary>All open views from bottom to top, as a copy, so that views can be removed during a loop.</summary>
    public IReadOnlyList<ViewType> All => [.. _stack];

    public WindowInstance? this[ViewType viewType] => _typedViewInstances.GetValueOrDefault(viewType);

    public bool Contains(ViewType viewType) => _typedViewInstances.ContainsKey(viewType);

    /// <summary>Adds a view, or moves it to the top if it is open already.</summary>
    public void Put(ViewType viewType, WindowInstance window)
    {
        _typedViewInstances[viewType] = window;
        _stack.Remove(viewType);
        _stack.Add(viewType);
    }

    public WindowInstance? Take(ViewType viewType)
    {
        _stack.Remove(viewType);
        return _typedViewInstances.Remove(viewType, out var window) ? window : null;
    }

    /// <summary>Whether a view above it covers the whole screen.</summary>
    public bool IsOverlayed(ViewType viewType) =>
        _stack.IndexOf(viewType) is >= 0 and var place
            && _stack.Skip(place + 1).Any(above => _typedViewInstances[above].ViewData.IsFullScreenView);
}
