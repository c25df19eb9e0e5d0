using R3;

namespace Tovlin.Core.Views;

/// <summary>Shows and removes views, one at a time.</summary>
public interface IViewService : IService
{
    /// <summary>Grows whenever a view was shown or removed.</summary>
    ReactiveProperty<int> WindowStackVersion { get; }

    /// <summary>Whether requests are accepted. They are at any time; a request that can't be carried out yet waits.</summary>
    bool ReadyToShow { get; }

    /// <summary>Requests a view. Returns null if the request was dropped.</summary>
    ShowRequset? Show(ViewType viewType, ViewData? data);

    bool Exists(ViewType viewType);

    /// <summary>The open view of this type. If there is none, that is logged as an error, and the result is null.</summary>
    T? FindView<T>(ViewType viewType)
        where T : TypedView;

    /// <summary>Removes all views, one after another, the one on top last.</summary>
    Task RemoveAllLoadedViews();

    /// <param name="onRemoved">Called with whether such a view was open.</param>
    bool Remove(ViewType viewType, Action<bool>? onRemoved = null);

    /// <summary>Removes all views.</summary>
    void ClearCanvases();

    /// <summary>Lets the token hold back windows that can wait, until it is done or disposed.</summary>
    DelayToken AddDelayToken(DelayToken token);

    /// <summary>Whether a view that covers the whole screen lies above this one.</summary>
    bool IsOverlayed(ViewType viewType);
}

/// <summary>A request to show a view, and its result.</summary>
public sealed class ShowRequset(ViewType type, ViewData data)
{
    public readonly ViewType Type = type;
    public readonly ViewData Data = data;

    /// <summary>The view, when it is ready; null if it could not be created.</summary>
    public TypedView? View;

    /// <summary>Whether the request is finished, successfully or not.</summary>
    public bool RequestProcessed;

    /// <summary>Whether the template is missing or broken, so that another request would fail, too.</summary>
    public bool LacksTemplate;
}
