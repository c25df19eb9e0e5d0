namespace Tovlin.Ui.Windows;

/// <summary>Marks the loading window in the scene.</summary>
public sealed class LoadingWindowView : Component;
