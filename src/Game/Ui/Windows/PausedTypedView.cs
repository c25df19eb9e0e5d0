namespace Tovlin.Ui.Windows;

/// <summary>While it is on top, life stands still.</summary>
public abstract class PausedTypedView : TypedView;

/// <summary>While it is on top, life stands still.</summary>
public abstract class PausedTypedViewWithCloseButton : TypedViewWithCloseButton;
