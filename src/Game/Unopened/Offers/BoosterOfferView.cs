/*
 * Fills the windows that sell boosters, either a single booster or the pack. Fill in the base
 * class sets the title, discount, prices and buy button, and leaves two choices to the subclasses:
 * ProductOf names the store product and FillContents decides which pictures are visible. Construct
 * has to run before Fill, because Fill uses the api and the pack reads the context.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>The content of a window that sells boosters. The window must bind the <see cref="Close"/> button.</summary>
public abstract class BoosterOfferView : InnerView<OfferWindowViewData>
{
    public Label Price = null!;
    public Label Sale = null!;
    public Label OriginPrice = null!;
    public Label Title = null!;
    public UIButton BuyOffer = null!;
    public UIButton Close = null!;

    /// <summary>A picture for each booster. Its object has the name of the booster's art key.</summary>
    [Wired]
    protected List<SceneObject> _contents = null!;
    protected Context _context = null!;

    private GameApi _api = null!;

    public override void Construct(GameApi api, Context context) => (_api, _context) = (api, context);

    public override void Fill(OfferWindowViewData data)
    {
        Collector.Clear();
        base.Fill(data);
        var offer = data.Data.Prototype;
        var productId = ProductOf(offer);
        (Title.Text, Sale.Text) = (Text(offer.Name), $"-{offer.SalePercent}%");
        _api.ShowFullPrice(productId, offer.SalePercent, Price, OriginPrice);
        // The end of a sale presses the Close button, so it runs the same handler as a tap by the
        // player.
        ReBindClick(BuyOffer, () => _api.Sell(offer, productId, ScreenType.main, onEnd: Close.Button.Press));
        FillContents(offer);
    }

    /// <summary>
    /// Asked once per Fill, so the price shown and the sale use the same product.
    /// </summary>
    protected virtual string ProductOf(OfferPrototype offer) => offer.IapId;

    protected abstract void FillContents(OfferPrototype offer);
}

public sealed class BoosterSingleOfferView : BoosterOfferView
{
    public Label Description = null!;

    protected override void FillContents(OfferPrototype offer)
    {
        Description.Text = Text(offer.Description);
        _contents.ShowOnly(art => art == offer.ArtKey);
    }
}

/// <summary>The offer of all boosters except the one that the player has already.</summary>
public sealed class BoosterPackOfferView : BoosterOfferView
{
    /// <summary>
    /// Compared with the art key of the owned booster, not with the id of an offer.
    /// </summary>
    private readonly string _removeDividerIfId = "offer.booster.time_management";

    [Wired]
    private List<SceneObject> _contentsDescription = null!;
    [Wired]
    private SceneObject _devider = null!;

    protected override string ProductOf(OfferPrototype offer) => _context.DynamicData.Offers.BoosterPackProduct(offer);

    protected override void FillContents(OfferPrototype offer)
    {
        // If this matches no picture's name, all pictures and the divider stay visible.
        var owned = _context.DynamicData.Offers.BoughtBoosterArt(_context.StaticData.Offers);
        _contents.ShowOnly(art => art != owned);
        _contentsDescription.ShowOnly(art => art != owned);
        _devider.SetActive(owned != _removeDividerIfId);
    }
}
