using R3;

namespace Tovlin.Core.Views;

/// <summary>Shows and removes views, one at a time.</summary>
public interface IViewService : IService
{
    /// <summary>Grows whenever a view was shown or removed.</summary>
    ReactiveProperty<int> WindowStackVersion { get; }

    /// <summary>It takes wishes at any time; those that can't be met yet wait.</summary>
    bool ReadyToShow { get; }

    /// <summary>Null when the wish was dropped.</summary>
    ShowRequset? Show(ViewType viewType, ViewData? data);

    bool Exists(ViewType viewType);

    /// <summary>The open view of that type; none, and an error in the log, when there is none.</summary>
    T? FindView<T>(ViewType viewType)
        where T : TypedView;

    /// <summary>Removes every view, one after the other, the one on top last.</summary>
    Task RemoveAllLoadedViews();

    /// <param name="onRemoved">Learns whether such a view was open.</param>
    bool Remove(ViewType viewType, Action<bool>? onRemoved = null);

    /// <summary>Removes every view.</summary>
    void ClearCanvases();

    /// <summary>Lets this hold back windows that can wait, until it is done or disposed.</summary>
    DelayToken AddDelayToken(DelayToken token);

    /// <summary>A view that covers the whole screen lies over this one.</summary>
    bool IsOverlayed(ViewType viewType);
}

/// <summary>A view that shall be shown, and what came of it.</summary>
public sealed class ShowRequset(ViewType type, ViewData data)
{
    public readonly ViewType Type = type;
    public readonly ViewData Data = data;

    /// <summary>The view, when it stands; none when it could not be made.</summary>
    public TypedView? View;

    /// <summary>Nothing more will come of it.</summary>
    public bool RequestProcessed;

    /// <summary>Its template is missing or broken: asking again would not help.</summary>
    public bool LacksTemplate;
}
