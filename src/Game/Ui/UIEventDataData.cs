using R3;

namespace Tovlin.Ui;

public sealed class UIEventDataData
{
    /// <summary>A screen or dialog has finished its show.</summary>
    public readonly Subject<ViewType> OnScreenReady = new();

    /// <summary>The same stream as <see cref="UIDynamicData.ClosedViewStream"/>, once the user interface stands.</summary>
    public Subject<ViewType> OnScreenHidden = new();
}
