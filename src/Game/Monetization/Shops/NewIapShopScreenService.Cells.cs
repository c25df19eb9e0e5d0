/*
 * Builds the cell for a shop row and ties its clean-up and highlight to the row's entity. GetCell
 * picks the builder by entity type; blocks also fill themselves with small lots from a shared
 * pool, and those lots go back to it when the row is released. Purchases go through the IAP
 * service and refresh the list afterwards, while the advert lot pays money itself and then starts
 * a waiting time that is common to the whole service.
 */
using System.Numerics;
using R3;

namespace Tovlin.Monetization.Shops;

/// <content>The cards and lots of the shop, and the actions of their buttons.</content>
public sealed partial class NewIapShopScreenService
{
    private const string AdLot = "ad_money";

    private Pool.WithPrefabAndRoot<IapShopSmallLotView>? _smallLotPool;

    /// <summary>When the player can next get money for an advert.</summary>
    private DateTime _adTimeout;

    /// <summary>
    /// The timeout starts at the earliest possible date, so the first advert is available at once.
    /// Closing the shop doesn't reset it.
    /// </summary>
    private bool IsAdLotReady => _adTimeout < GameClock.Now;

    /// <summary>
    /// Pair this with ReleaseSmallLot, which gives the icon's sprite back. A reward without info
    /// counts as 0.
    /// </summary>
    public void FillSmallLot(IapShopSmallLotView view, IapProductInfo product, IReward reward, Action<IapProductInfo> buy)
    {
        Tools.ButtonText(view.Button, Tools.IapPriceText(product));
        Tools.ButtonBuy(view.Button);
        view.Button.ReBind(() => buy(product));
        view.Text.Text = "+" + (reward.Info?.Value ?? 0).ToReadableString();
        Tools.DoSprite(view.Icon, product.Prototype.Key);
    }

    public void ReleaseSmallLot(IapShopSmallLotView view) => Tools.ReleaseSprite(view.Icon);

    /// <summary>
    /// Separators take the default arm, so a new entity type without its own arm would also be
    /// drawn as a separator.
    /// </summary>
    private IListCell GetCell(Entity entity) => entity switch
    {
        OfferEntity offer => OfferCell(offer),
        SmallLotsEntity lots => BlockCell(lots),
        DailyBonusEntity bonus => DailyBonusCell(bonus),
        CrossPromoEntity promo => CrossPromoCell(promo),
        _ => SeparatorCell(entity.Prototype),
    };

    private ListSeparatorView SeparatorCell(IapShopItemPrototype row)
    {
        var cell = _view.Scroller.TakeCell(_view.Separator);
        cell.Text.Text = Text(row.Title);
        return cell;
    }

    private IapShopOfferView OfferCell(OfferEntity entity)
    {
        var (card, row) = (_view.Scroller.TakeCell(_view.OfferTemplate), entity.Prototype);
        card.Fill(_context, _api, row);
        // The pattern doesn't match null, so an unknown product, or one without rewards, gets no
        // price text here.
        if (FindProduct(row.IapId) is var (product, _))
            Tools.ButtonText(card.Button, Tools.IapPriceText(product));
        Tools.ButtonBuy(card.Button);
        // A refresh updates just the bought mark and the button's visibility; the texts stay as
        // filled.
        card.OnRefresh = () => card.UpdateStatus(row);
        card.Button.ReBind(() => BuyOffer(row.ID, row.IapId));
        entity.Release = card.Release;
        entity.Higlight = () =>
        {
            card.Pulse(Selling.CardPulse);
            card.Button.Pulse();
        };
        return card;
    }

    private IapShopDailyBonuvView DailyBonusCell(DailyBonusEntity entity)
    {
        var card = _view.Scroller.TakeCell(_view.DailyBonusTemplate);
        card.Setup(_api, _context);
        (entity.Release, entity.Higlight) = (card.Release, () => card.Button.Pulse());
        return card;
    }

    private NewIapShopCrossPromoView CrossPromoCell(CrossPromoEntity entity)
    {
        // CreateEntity took the row's height from this same template, so the two must be chosen
        // alike.
        var card = _view.Scroller.TakeCell(PromoOf(entity.Prototype));
        card.Button.ReBind(() => Recommend(entity.Prototype.Type == IapShopItemType.CrossPromoTv));
        entity.Higlight = () => card.Button.Pulse();
        return card;
    }

    private void Recommend(bool isTv)
    {
        var game = isTv ? CrossPromoDialogService.TovlinGame : CrossPromoDialogService.HaldenGame;
        foreach (var supplier in _dynamic.CrossPromo.Supplier.Suppliers.Where(supplier => supplier.Prototype.GameName.Contains(game)))
            supplier.IsShowed = true;
        var promo = _api.Services.CrossPromoApi;
        (isTv ? promo.CrossPromoTV() : promo.CrossPromoHD()).Forget("recommending another game");
    }

    private IapShopBlockView BlockCell(SmallLotsEntity entity)
    {
        var block = _view.Scroller.TakeCell(_view.BlockTemplate);
        // Products that AddLot can't find are dropped here. For example, "ad_money" and one
        // unknown id give a block with a single lot.
        List<LotEntity> lots =
            [.. entity.Prototype.Elements.Select(id => id == AdLot ? AddAdLot(block) : AddLot(block, id)).OfType<LotEntity>()];
        entity.Higlight = () => lots.ForEach(lot => lot.View.Button.Pulse());
        entity.Release = () => lots.ForEach(lot => lot.Release());
        return block;
    }

    private LotEntity? AddLot(IapShopBlockView block, string productId)
    {
        // Checked before a view is taken, so an unknown product leaves nothing behind in the block
        // or the pool.
        if (FindProduct(productId) is not var (product, reward))
            return null;
        var view = TakeLot(block);
        FillSmallLot(view, product, reward, BuyLot);
        return new(view, () => ReturnLot(view));
    }

    private LotEntity AddAdLot(IapShopBlockView block)
    {
        // The amount is read once per cell, so the player is paid what the label promised even if
        // the reward changes meanwhile.
        var (view, amount) = (TakeLot(block), _dynamic.Work.AdRewardMoney);
        view.Text.Text = "+" + amount.ToReadableString();
        Tools.DoSprite(view.Icon, "Money01");
        view.Button.ReBind(() =>
        {
            // A click during the wait shows no advert and merely redraws the button.
            if (IsAdLotReady)
                _api.Ad.ShowRewardedAd(AdRewardPlacement.iap_shop, Pay);
            Redraw();
        });
        // Moves the countdown and enables the button when the wait is over. It must end with the
        // lot, or it would go on drawing on a pooled view that another product may use.
        var ticks = _context.Events.Lifecycle.OnSecondTick.Subscribe(_ => Redraw());
        Redraw();
        return new(view, () =>
        {
            ticks.Dispose();
            ReturnLot(view);
        });

        void Pay()
        {
            _api.Reward.ApplyMoneyReward(amount, MoneyOperationContext.ShopAds("ShopAd"));
            // The wait runs from the payment, not from the click. With a timeout of 60, money paid
            // at 12:00:00 blocks the lot until just after 12:01:00.
            _adTimeout = GameClock.Now.AddSeconds(_context.StaticData.GeneralSettings.ShopADTimeout);
            Redraw();
        }

        void Redraw()
        {
            if (IsAdLotReady)
                Tools.ButtonAds(view.Button, Tools.AdText("ui.button.get"));
            else
                Tools.ButtonWait(view.Button, (_adTimeout - GameClock.Now).ToTimer());
        }
    }

    /// <summary>The product and its first reward; null if the store doesn't know it or it has no reward.</summary>
    private (IapProductInfo Product, IReward Reward)? FindProduct(string id) =>
        _api.IAP.GetIapProductInfo(id) is { } product && _api.IAP.GetRewardFromProduct(product) is [var reward, ..]
            ? (product, reward)
            : null;

    private IapShopSmallLotView TakeLot(IapShopBlockView block)
    {
        var lot = _smallLotPool!.Spawn();
        lot.Object.SetParent(block.Content.Object, keepWorld: false);
        // Lots are taken in the order of the row's elements, so moving each to the end keeps that
        // order, whatever place a reused view had.
        lot.Object.MoveLast();
        lot.Placement.LocalScale = Vector3.One;
        return lot;
    }

    private void ReturnLot(IapShopSmallLotView lot)
    {
        ReleaseSmallLot(lot);
        _smallLotPool?.ReturnToPool(lot);
        // Takes the lot out of the block, whose cell can be reused for another row and would still
        // show it.
        lot.Object.SetParent(_view.PoolContainer.Object, keepWorld: false);
    }

    private void BuyLot(IapProductInfo product) => _api.IAP.BuyProduct(product.Prototype.ID, ReFill);

    /// <summary>
    /// The item id comes first here but second in the IAP call. Both are strings, so the compiler
    /// won't notice a swap.
    /// </summary>
    private void BuyOffer(string itemId, string productId) => _api.IAP.BuyOffer(productId, itemId, () =>
    {
        ReFill();
        _api.Offers.BuyWithoutOfferPrice(itemId, isPermanent: true);
    });

    private sealed record LotEntity(IapShopSmallLotView View, Action Release);
}
