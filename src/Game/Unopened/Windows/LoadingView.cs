namespace Tovlin.Unopened.Windows;

/// <summary>Marks something that is seen while a part of a view loads.</summary>
public sealed class LoadingView : Component;
