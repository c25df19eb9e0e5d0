namespace Tovlin.Ui.Dialogs;

public sealed class GameOverDialogView : BaseDialogView
{
    /// <summary>From here on the window would reach the edge of the screen.</summary>
    private const float Highest = 1870;

    /// <summary>He goes before anything is told of him.</summary>
    public Farewell Farewell = null!;
    public Label InfoText = null!;

    /// <summary>How he lived, with a photograph if it was something that he did.</summary>
    public Label LifeText = null!;
    public DeedPhoto LifePhoto = null!;

    /// <summary>What else he did with his years.</summary>
    public GridView Deeds = null!;
    public Label Age = null!;
    public Label Money = null!;

    /// <summary>How far he came, and how he looked there.</summary>
    public Label Job = null!;
    public DaskAnimationController Hero = null!;

    /// <summary>The picture of his last evening.</summary>
    public LayoutItem Stage = null!;

    /// <summary>Where he lived, with whom, and what stood at the door.</summary>
    public Image Home = null!;
    public RelationAnimationController Partner = null!;
    public Image Transport = null!;

    /// <summary>What these are called.</summary>
    public Label HomeName = null!;
    public Label PartnerName = null!;
    public Label TransportName = null!;

    /// <summary>What the next life begins with, and how that one could leave more.</summary>
    public Label Stays = null!;
    public UIButton ConfirmButton = null!;

    public GameOverDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.GameOverDialog;

    protected override bool ClosesBeside => false;

    /// <summary>When there is much to tell, the picture gives way.</summary>
    public void MakeRoom()
    {
        World.Layout.RebuildNow(Object);
        Stage.MinHeight -= Math.Max(0, Stage.Object.Parent!.Placement.Height - Highest);
    }

    public sealed class GameOverDialogViewData : ViewData
    {
        public string Id = "";
    }
}
