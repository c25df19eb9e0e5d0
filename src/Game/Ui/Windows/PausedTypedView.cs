namespace Tovlin.Ui.Windows;

/// <summary>The base of views that stop the days of the life while they are on top.</summary>
public abstract class PausedTypedView : TypedView;

/// <summary>The base of views that stop the days of the life while they are on top.</summary>
public abstract class PausedTypedViewWithCloseButton : TypedViewWithCloseButton;
