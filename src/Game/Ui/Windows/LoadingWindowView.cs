namespace Tovlin.Ui.Windows;

/// <summary>The loading window in the scene.</summary>
public sealed class LoadingWindowView : Component
{
    public Figure Hero = null!;
}
