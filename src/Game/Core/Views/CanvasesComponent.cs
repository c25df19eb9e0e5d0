namespace Tovlin.Core.Views;

/// <summary>The layers of the scene that hold the views.</summary>
public sealed class CanvasesComponent : Behaviour
{
    public Placement Windows = null!;
    public Placement TopBarContainer = null!;
    public Placement Dialogs = null!;
    public Placement OverTopBar = null!;
    public Placement Tutorials = null!;
    public Placement IDFA = null!;
}
