namespace Tovlin.Core.Views;

/// <summary>The data with which a view is shown. Features derive their own classes from it.</summary>
public class ViewData
{
    /// <summary>The view that opens again when this one closes. It needs <see cref="ParentViewData"/>, too.</summary>
    public ViewType ParentView { get; set; } = TovlinViewType.None;

    public ViewData? ParentViewData { get; set; }

    /// <summary>Unused.</summary>
    public virtual bool IsAnimatedTransition { get; set; } = true;

    /// <summary>Called with the view before it is set up and seen; with null if it could not be created.</summary>
    public Action<TypedView?>? onComplete;

    /// <summary>Called when the player closes the view. If it returns true, the view stays open.</summary>
    public Func<bool>? OnViewClose;

    public bool KeepInCache;

    /// <summary>Whether the view covers the whole screen, so that the views below it answer no taps.</summary>
    public virtual bool IsFullScreenView { get; set; }

    /// <summary>Whether the view was requested by a tap. Such a request is dropped while another view is being shown.</summary>
    public virtual bool InitiatedByPlayerInput { get; set; }

    /// <summary>Whether a request by a tap is also dropped while a token holds windows back.</summary>
    public virtual bool AffectedByDelayToken { get; set; }
}
