namespace Tovlin.Ui.Windows;

/// <summary>Marks the loading window in the scene.</summary>
public sealed class LoadingWindowView : Component;

/// <summary>Marks something that is seen while a part of a view loads.</summary>
public sealed class LoadingView : Component;
