/*
 * Shows one booster pack with its price, art and rewards, and closes again if there is no pack to
 * show. Fill chooses the pack and binds the purchase, then hands the rewards of the store's
 * product to ShowRewards, which picks out the money and the salary boost by type.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The window of the starter pack, with money and a double salary for some time.</summary>
public sealed class StarterPackOfferWindowView : OfferWindow
{
    public UIButton buy = null!;
    public Label price = null!;
    public Label originalPrice = null!;
    public Label title = null!;
    public Label sale = null!;
    public Label money = null!;
    public SceneObject x2ProfitContainer = null!;
    public Label x2Time = null!;

    [Wired]
    private SkeletonDefaultBehaviour _animation = null!;

    public override ViewType Type => TovlinViewType.StarterPackOfferWindowView;

    protected override void Fill(ViewData data)
    {
        // A pack passed in the view data wins; without one, the current starter pack is used.
        if (((data as BoosterPackViewData)?.Prototype ?? _offersDynamicData.StarterPack.Current?.Prototype) is not { } offer)
        {
            CloseAtOnce();
            return;
        }

        BindBuy(buy, offer, offer.IapId);
        (title.Text, sale.Text) = (Text(offer.Name), $"-{offer.SalePercent}%");
        _animation.SkeletonDataRef = _api.Services.DaskAnimationService.Person;
        _animation.SetSkin(offer.ArtKey);
        if (_api.ShowIncreasedPrice(offer.IapId, offer.SalePercent, price, originalPrice) is { } product)
            ShowRewards(product.Prototype.Rewards);
        else
            Log.Error($"Product info (ID: {offer.IapId}) is not found");
    }

    private void ShowRewards(List<SimpleRewardPrototype> rewards)
    {
        // Types are compared by class name, so renaming MoneyReward would break the match with the
        // stored type text.
        if (rewards.Find(reward => reward.Type == nameof(MoneyReward)) is { } sum)
            money.Text = "+" + sum.Amount().ToStringWithThousandSeparator();
        if (rewards.Find(reward => reward.Type == nameof(SalaryX2Reward)) is not { } boost)
            return;
        x2ProfitContainer.SetActive(true);
        // The amount is in seconds and loses its fraction: 90.7 becomes 90.
        x2Time.Text = TimeSpan.FromSeconds((long)boost.Amount()).ToShortTimer();
    }
}
