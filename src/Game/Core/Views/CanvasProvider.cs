/*
 * Searches the scene at the first access and keeps the component found, from which the properties
 * and GetCanvasTransform read their layers.
 */
namespace Tovlin.Core.Views;

/// <summary>Finds the layers of the scene that hold the views.</summary>
public sealed class CanvasProvider
{
    private CanvasesComponent? _canvasesComponent;

    /// <summary>
    /// Checked at each access: when OrNull gives null for the kept component, the scene is searched
    /// again.
    /// </summary>
    public CanvasesComponent CanvasesComponent => _canvasesComponent = _canvasesComponent.OrNull() ?? Find();

    public Placement WindowCanvas => CanvasesComponent.Windows;

    public Placement TutorialCanvas => CanvasesComponent.Tutorials;

    /// <summary>
    /// Throws for a CanvasType without a case here, so a new layer needs one.
    /// </summary>
    public Placement GetCanvasTransform(CanvasType canvasType) => canvasType switch
    {
        CanvasType.Window => CanvasesComponent.Windows,
        CanvasType.Dialog => CanvasesComponent.Dialogs,
        CanvasType.Tutorial => CanvasesComponent.Tutorials,
        CanvasType.OverTopBar => CanvasesComponent.OverTopBar,
        _ => throw new ArgumentOutOfRangeException(nameof(canvasType), canvasType, null),
    };

    /// <summary>
    /// Also finds layers that are switched off; throws instead of returning null.
    /// </summary>
    private static CanvasesComponent Find() =>
        World.Current.Registry.Find<CanvasesComponent>(includeInactive: true)
        ?? throw new InvalidOperationException("The scene has no layers for views: nothing in it is a CanvasesComponent.");
}
