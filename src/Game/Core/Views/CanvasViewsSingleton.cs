using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Views;

public enum TransitionState
{
    StandBy = 0,
    Hidden = 1,
}

/// <summary>The views that are in the scene from the start, those that are open, and the requests that wait.</summary>
public sealed class CanvasViewsSingleton : Singleton.BehaniourBase
{
    [Wired]
    private List<TypedView> _preInstantiatedViews = [];

    public ViewsScriptableObject ViewsAsset => field ??= World.Resources.Config<ViewsScriptableObject>("ViewsAsset") ?? new();

    /// <summary>The requests that wait, the oldest first.</summary>
    public List<ShowRequset> ShowRequests { get; } = [];

    public WindowInstanceCollection TypedViewInstances { get; } = new();

    public TransitionState State { get; set; }

    /// <summary>The view of this very type that is in the scene; null if there is none.</summary>
    public TypedView? this[ViewType type] => _preInstantiatedViews.Find(view => view.Exists() && ReferenceEquals(view.Type, type));

    public bool TryGet(ViewType type, [NotNullWhen(true)] out TypedView? view) => (view = this[type]) is not null;

    /// <summary>Switches the view off. It stays in the scene for the next time.</summary>
    public bool TryHide(ViewType type)
    {
        if (!TryGet(type, out var view))
            return false;
        view.Object.SetActive(false);
        return true;
    }

    protected override void OnWake()
    {
        foreach (var view in _preInstantiatedViews)
            view.Object.SetActive(false);
    }
}
