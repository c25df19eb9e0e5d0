namespace Tovlin.Features.Businesses;

/// <summary>A business under its stars, and what it brings before and after the last of them.</summary>
public sealed class BusinessInfoDialogView : BaseDialogView
{
    public Button Close = null!;
    public Button OkButton = null!;
    public Label Title = null!;
    public Image Image = null!;
    public List<Image> Stars = null!;
    public Sprite SilverStar = null!;
    public Sprite GoldStar = null!;

    /// <summary>For the star that fills the row.</summary>
    public SceneObject Glow = null!;

    /// <summary>For the last star of all.</summary>
    public SceneObject Feast = null!;

    public Label Income = null!;
    public Label NextIncome = null!;
    public Label Raise = null!;
    public Label BonusInfo = null!;

    /// <summary>What the star has opened, or what the next one will.</summary>
    public SceneObject Promise = null!;
    public Image PromisePicture = null!;
    public Label PromiseWords = null!;
    public SceneObject IncomeArrow = null!;

    public override ViewType Type => TovlinViewType.BusinessInfoDialogView;

    /// <summary>Silver ones first; those beyond a full row turn it into gold.</summary>
    public void ShowStars(int count)
    {
        foreach (var (i, star) in Stars.Index())
        {
            star.Object.SetActive(count > i);
            star.Sprite = count > i + Stars.Count ? GoldStar : SilverStar;
        }

        Glow.SetActive(count == Stars.Count);
    }
}
