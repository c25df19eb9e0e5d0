namespace Tovlin.Monetization.Ads;

/// <summary>The window with an advert for a company in the game's town.</summary>
public sealed class PracticeAdvertView : BaseDialogView
{
    public Image Seller = null!;
    public Image Picture = null!;
    public Label Company = null!;
    public Label Slogan = null!;
    public Label Note = null!;
    public Slider Progress = null!;
    public UIButton Done = null!;
    public UIButton CloseButton = null!;

    public PracticeAdvertView() => CanvasType = CanvasType.Tutorial;

    public override ViewType Type => TovlinViewType.PracticeAdvertView;

    protected override bool ClosesBeside => false;
}
