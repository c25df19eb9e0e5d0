namespace Tovlin.Unopened.Windows;

/// <summary>Marks an object that is shown while a part of a view is loading.</summary>
public sealed class LoadingView : Component;
