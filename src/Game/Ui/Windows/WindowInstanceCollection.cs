namespace Tovlin.Ui.Windows;

/// <summary>An open view and what it was last shown with.</summary>
public sealed record WindowInstance(TypedView TypedView, ViewData ViewData);

/// <summary>The open views, each kind at most once, in one order for all layers.</summary>
public sealed class WindowInstanceCollection
{
    /// <summary>The last one is on top.</summary>
    private readonly List<ViewType> _stack = [];

    private readonly Dictionary<ViewType, WindowInstance> _typedViewInstances = [];

    public ViewType Top => _stack.FindLast(type => _typedViewInstances[type].TypedView.TakesTheTop) ?? TovlinViewType.None;

    /// <summary>A copy, so that views can be removed while it is gone through.</summary>
    public IReadOnlyList<ViewType> All => [.. _stack];

    public WindowInstance? this[ViewType viewType] => _typedViewInstances.GetValueOrDefault(viewType);

    public bool Contains(ViewType viewType) => _typedViewInstances.ContainsKey(viewType);

    /// <summary>Brings a view to the top, whether it was open or not.</summary>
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

    /// <summary>Something above covers the whole screen.</summary>
    public bool IsOverlayed(ViewType viewType) =>
        _stack.IndexOf(viewType) is >= 0 and var place
            && _stack.Skip(place + 1).Any(above => _typedViewInstances[above].ViewData.IsFullScreenView);
}
