/*
 * Holds the parts of the shop window that DigEventShopWindowService fills. For each row on sale
 * the service copies one of the templates into the offer or lots container and writes to the
 * copy's fields.
 */
namespace Tovlin.DigEvents.Windows;

[FindsAnywhere]
public sealed class DigEventShopWindowView : BaseDialogView
{
    public UIButton Close = null!;
    public UIButton PearlTab = null!;
    public UIButton FishTab = null!;
    public UIButton PearlPlusButton = null!;
    public UIButton FishPlusButton = null!;
    public SceneObject OfferContainer = null!;
    public SceneObject LotsContainer = null!;
    public DigEventShopOfferView FishOfferTemplate = null!;
    public DigEventShopOfferView PearlOfferTemplate = null!;
    public DigEventShopLotView FishLotTemplate = null!;
    public DigEventShopLotView PearlLotTemplate = null!;
    public DigEventShopLotView AdsLotTemplate = null!;
    /// <summary>
    /// The looks of the chosen tab and of the other one.
    /// </summary>
    public PanelLook? ActiveSprite;
    public PanelLook? InactiveSprite;
    public List<DigEventResourceNamed> ResourceViews = [];

    public override ViewType Type => TovlinViewType.DigEventShopWindowView;
}

public sealed class DigEventShopOfferView : Behaviour
{
    public Image Icon = null!;
    public Label Count = null!;
    public Label Title = null!;
    public UIButton BuyButton = null!;
}

/// <summary>
/// UseCountText shows the remaining stock or, on an advert lot that is waiting, the time left.
/// InfoButton is hidden if the reward has no description.
/// </summary>
public sealed class DigEventShopLotView : Behaviour
{
    public Image Icon = null!;
    public Label Count = null!;
    public Label UseCountText = null!;
    public UIButton InfoButton = null!;
    public UIButton BuyButton = null!;
}
