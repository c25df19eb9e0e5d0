namespace Tovlin.Ui.Dialogs;

public sealed class GameOverDialogView : BaseDialogView
{
    /// <summary>The largest height at which the window still fits on the screen.</summary>
    private const float LargestHeight = 1870;

    /// <summary>The farewell scene. It plays over the picture of the hero's last evening.</summary>
    public Farewell Farewell = null!;
    public Label InfoText = null!;

    /// <summary>What the hero did last, if it is remembered, with a photograph. Else a general sentence about his life.</summary>
    public Label LifeText = null!;
    public DeedPhoto LifePhoto = null!;

    /// <summary>Other things that are remembered of the hero.</summary>
    public GridView Deeds = null!;
    public Label Age = null!;
    public Label Money = null!;

    /// <summary>The hero's last job, and his figure in the clothes that he wore.</summary>
    public Label Job = null!;
    public DaskAnimationController Hero = null!;

    /// <summary>The picture of the hero with his home, partner and vehicle.</summary>
    public LayoutItem Stage = null!;

    /// <summary>Pictures of the hero's home, partner and vehicle.</summary>
    public Image Home = null!;
    public RelationAnimationController Partner = null!;
    public Image Transport = null!;

    /// <summary>The names of the home, the partner and the vehicle.</summary>
    public Label HomeName = null!;
    public Label PartnerName = null!;
    public Label TransportName = null!;

    /// <summary>What the next life inherits.</summary>
    public Label Stays = null!;
    public UIButton ConfirmButton = null!;

    public GameOverDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.GameOverDialog;

    protected override bool ClosesBeside => false;

    /// <summary>Makes the picture lower if the texts would make the window too high.</summary>
    public void MakeRoom()
    {
        World.Layout.RebuildNow(Object);
        Stage.MinHeight -= Math.Max(0, Stage.Object.Parent!.Placement.Height - LargestHeight);
    }

    public sealed class GameOverDialogViewData : ViewData
    {
        public string Id = "";
    }
}
