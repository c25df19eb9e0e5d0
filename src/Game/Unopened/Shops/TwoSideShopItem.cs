/*
 * Fills a two-sided card that has two buy buttons and two price labels for one product. Fill first
 * brings the card back to its front, then binds the clicks and sets the content. The turning
 * itself is left to FlipAnimator.
 */
namespace Tovlin.Unopened.Shops;

/// <summary>The shop's card for a product, with the description on its back.</summary>
public sealed class TwoSideShopItem : ShopItem<TwoSideShopData>
{
    [Wired]
    private Label _price = null!;
    [Wired]
    private Label _price2 = null!;
    [Wired]
    private Label _title = null!;
    [Wired]
    private Label _additionalTitle = null!;
    [Wired]
    private Label _description = null!;
    [Wired]
    private Image _icon = null!;
    [Wired]
    private UIButton _buy = null!;
    [Wired]
    private UIButton _buy2 = null!;
    [Wired]
    private FlipAnimator _animator = null!;
    [Wired]
    private UIButton _flipToBackButton = null!;
    [Wired]
    private UIButton _flipToFront = null!;

    public override void Fill(TwoSideShopData data)
    {
        base.Fill(data);
        _animator.ResetCard();
        ReBindClick(_buy, Buy);
        ReBindClick(_buy2, Buy);
        ReBindClick(_flipToBackButton, _animator.FlipToBack);
        ReBindClick(_flipToFront, _animator.FlipToFront);
        // Both title labels get the same looked-up text, while the description is assigned without
        // a lookup.
        _title.Text = _additionalTitle.Text = Capitals(Text(data.Title));
        _description.Text = data.Description;
        Sprites.SetIapIconSprite(_icon, data.Icon).Forget("the picture of a product");
        _gameApi.ShowPrice(data.IapId, _price, _price2);

        // Captures the data of this Fill, so both buttons must be bound again when the card gets
        // another product.
        void Buy() => _gameApi.IAP.BuyProduct(data.IapId);
    }
}
