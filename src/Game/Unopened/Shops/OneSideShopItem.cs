/*
 * Fills a shop card from a product id, setting the reward text at once while the icon loads in a
 * task that Fill doesn't await.
 */
namespace Tovlin.Unopened.Shops;

/// <summary>The shop's card for a product, with its reward and price.</summary>
public sealed class OneSideShopItem : ShopItem<OneSideShopData>, IDisposable
{
    [Wired]
    private Label _price = null!;
    [Wired]
    private Label _reward = null!;
    [Wired]
    private Image _icon = null!;
    [Wired]
    private UIButton _buy = null!;

    public override void Fill(OneSideShopData data)
    {
        base.Fill(data);
        // Only the first reward is shown. Money gets a plus sign and separators, another reward
        // with an Info goes through CurrencyUtils, and an empty list or a missing Info gives an
        // empty text.
        _reward.Text = _gameApi.IAP.GetRewardFromProduct(data.IapId) switch
        {
            [IMoneyReward { Info: { } money }, ..] => "+" + money.Value.ToStringWithSeparator(),
            [{ Info: { } other }, ..] => CurrencyUtils.Display(other.Value),
            _ => "",
        };
        ReBindClick(_buy, () => _gameApi.IAP.BuyProduct(data.IapId));
        Sprites.SetIapIconSprite(_icon, data.Icon).Forget("the picture of a product");
        _gameApi.ShowPrice(data.IapId, _price);
    }

    public void Dispose() => Sprites.Release(_icon);
}
