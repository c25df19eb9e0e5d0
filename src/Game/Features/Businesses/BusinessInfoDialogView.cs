namespace Tovlin.Features.Businesses;

/// <summary>The dialog that shows a business, its stars, and its income before and after the newest star.</summary>
public sealed class BusinessInfoDialogView : BaseDialogView
{
    public Button Close = null!;
    public Button OkButton = null!;
    public Label Title = null!;
    public Image Image = null!;
    public List<Image> Stars = null!;
    public Sprite SilverStar = null!;
    public Sprite GoldStar = null!;

    /// <summary>Shown when the row of stars is full.</summary>
    public SceneObject Glow = null!;

    /// <summary>Shown for the highest star that a business can have.</summary>
    public SceneObject Feast = null!;

    public Label Income = null!;
    public Label NextIncome = null!;
    public Label Raise = null!;
    public Label BonusInfo = null!;

    /// <summary>Shows what the star has opened, or what the next one will open.</summary>
    public SceneObject Promise = null!;
    public Image PromisePicture = null!;
    public Label PromiseWords = null!;
    public SceneObject IncomeArrow = null!;

    public override ViewType Type => TovlinViewType.BusinessInfoDialogView;

    /// <summary>Shows this many stars. The first ones are silver; those beyond a full row turn silver ones into gold.</summary>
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
