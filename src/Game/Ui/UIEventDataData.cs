using R3;

namespace Tovlin.Ui;

public sealed class UIEventDataData
{
    /// <summary>Tells that a screen or dialog has finished its show.</summary>
    public readonly Subject<ViewType> OnScreenReady = new();

    /// <summary>Becomes the same stream as <see cref="UIDynamicData.ClosedViewStream"/> when <see cref="UiService"/> is created.</summary>
    public Subject<ViewType> OnScreenHidden = new();
}
