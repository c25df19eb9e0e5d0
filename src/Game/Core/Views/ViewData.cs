namespace Tovlin.Core.Views;

/// <summary>What a view is shown with. Features derive their own from it.</summary>
public class ViewData
{
    /// <summary>The view that comes back when this one closes; it needs <see cref="ParentViewData"/>, too.</summary>
    public ViewType ParentView { get; set; } = TovlinViewType.None;

    public ViewData? ParentViewData { get; set; }

    public virtual bool IsAnimatedTransition { get; set; } = true;

    /// <summary>Gets the view before it is set up and seen; none when it could not be made.</summary>
    public Action<TypedView?>? onComplete;

    /// <summary>Asked when the player closes the view. True keeps it open.</summary>
    public Func<bool>? OnViewClose;

    public bool KeepInCache;

    /// <summary>Covers the whole screen: what lies below answers no taps.</summary>
    public virtual bool IsFullScreenView { get; set; }

    /// <summary>Comes from a tap, and is dropped while another view is being shown.</summary>
    public virtual bool InitiatedByPlayerInput { get; set; }

    /// <summary>A tap that is also dropped while something holds windows back.</summary>
    public virtual bool AffectedByDelayToken { get; set; }
}
