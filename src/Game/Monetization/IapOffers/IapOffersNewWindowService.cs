/*
 * Opens one offer at a time and fills the window from the offer's prototype. Show checks the
 * offer, stores it in the fields and opens the window; DoFill then copies the layout for its
 * WindowType and fills rewards, buttons and, for several lots, a countdown. A purchase sets _iap
 * and hides the window, which lets Show go on and remove the offer's icon. Offers also arrive from
 * routes, scheduled once the game is ready or held back until an interstitial has ended.
 */
using R3;

namespace Tovlin.Monetization.IapOffers;

/// <summary>
/// The window that shows an offer and sells it. The rewards are only shown here; the player gets the contents of the product.
/// </summary>
public sealed partial class IapOffersNewWindowService : BaseDialogService<IapOffersNewWindowView>
{
    private const string Free = "FREE";

    private IapOffersNewPrototype _prototype = new();
    private bool _iap;
    private Action? _cbUpdateTimer;
    private DateTime _end;

    public IapOffersNewWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        BgFadeInTime = 0.2f;
        // Take(1) keeps a later ready signal from scheduling the routes a second time.
        context.Events.Lifecycle.OnGameReady.Where(isReady => isReady).Take(1).Subscribe(_ => CheckOffers());
        context.Events.Ad.OnInterstitialComplete += OnInterstitialComplete;
        context.Events.SaveLoad.LoadAfterDeath += _ => _adDelayed.Clear();
    }

    public override ViewType ViewType => TovlinViewType.IapOffersNewWindowView;

    /// <summary>Shows the offer and ends when its window has closed. The offer's countdown starts when the window is first shown.</summary>
    public async Task Show(IapOffersNewPrototype offer)
    {
        // A call during an open window is dropped, not queued, so the fields still describe the
        // offer on screen.
        if (IsViewActive)
            return;
        if (!offer.FitsItsWindow)
        {
            Log.Error($"The offer {offer.ID} is skipped: its rewards don't fit the window {offer.WindowType}");
            return;
        }

        (_iap, _prototype, _end) = (false, offer, DateTime.MaxValue);
        if (!await ShowAsyncInner())
            return;
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond()));
        // Comes after the window has opened, so an offer that failed to open gets no icon and no
        // countdown.
        _api.IapOffersNew.ShowIcon(offer);
        await WaitFor(ShowProcessType.Hidden);
        // Closing without buying leaves the icon, from which the player can open the offer again
        // until its time is up.
        if (_iap)
            _api.IapOffersNew.RemoveIcon(offer);
    }

    public void OnSecond() => _cbUpdateTimer?.Invoke();

    public void BuyLot(IapProductInfo product) => _api.IAP.BuyOffer(product.Prototype.ID, product.Prototype.ID, () =>
    {
        // Must be set before Hide, because Show reads it as soon as the window is hidden.
        _iap = true;
        Hide();
    });

    protected override Task DoFill(IapOffersNewWindowView view)
    {
        // Drops the callback of the previous offer, which would go on writing to a label of that
        // offer's layout. FillLots sets a new one where there is a countdown.
        _cbUpdateTimer = null;
        // No default is needed: Show has already turned away Unknown and undefined types through
        // FitsItsWindow.
        switch (_prototype.WindowType)
        {
            case WindowTypeEnum.NoAds:
                FillNoAds(Place(view.NoAdsTemplate));
                break;
            case WindowTypeEnum.X1:
                FillX1(Place(view.X1Template));
                break;
            case WindowTypeEnum.X2:
                FillX2(Place(view.X2Template));
                break;
            case WindowTypeEnum.X3:
                FillX3(Place(view.X3Template));
                break;
            case WindowTypeEnum.Bundle:
                FillBundle(Place(view.BundleTemplate));
                break;
        }

        return Task.CompletedTask;
    }

    private T Place<T>(T template)
        where T : IapOfferLayout
    {
        var layout = World.Current.Views.Copy(template, _view.Container.Object);
        layout.Activate();
        layout.Close.ReBind(Hide);
        // The back button is pointed at the close button of this copy, since the layout differs
        // from offer to offer.
        _view.BackButton = layout.Close.Button;
        return layout;
    }

    private void FillNoAds(IapOfferNoAds layout)
    {
        foreach (var reward in RewardsOf(_prototype.Rewards1))
        {
            var row = World.Current.Views.Copy(layout.RewardTemplate, layout.RewardTemplate.Object.Parent);
            row.Activate();
            DoSprite(row.Image, IconOf(reward));
            row.Text.Text = _api.UiTools.Caption(reward);
        }

        // The template is a pattern for the rows and would otherwise stand among them as an empty
        // one.
        layout.RewardTemplate.Deactivate();
        FillIapButton(layout.BuyButton, _prototype.IapId1);
    }

    private void FillX1(IapOfferX1 layout)
    {
        layout.Description.Text = Text(_prototype.Description);
        FillIapButton(layout.Buy, _prototype.IapId1);
        // The buy button is filled before this return, so it is right even if no reward can be
        // shown.
        if (RewardsOf(_prototype.Rewards1) is not { Count: > 0 } rewards)
            return;
        // With two rewards the first is big and the second small; with one, both names mean the
        // same reward, shown as picture and as amount.
        var (big, small) = (rewards[0], rewards[^1].Info!);
        layout.MoneyImage.SetActive(big is IMoneyReward);
        if (big is IMoneyReward)
            layout.RewardImageBig.HideAll();
        else
            FillRewardImage(layout.RewardImageBig, big);
        DoSprite(layout.RewardImageSmall, small.Icon);
        layout.RewardText.Text = small.Value.ToStringWithThousandSeparator().ToSpritedNumber();
    }

    private void FillX2(IapOfferX2 layout)
    {
        FillRewards(layout.RewardsColumn1, _prototype.Rewards1);
        FillRewards(layout.RewardsColumn2, _prototype.Rewards2);
        FillLots(layout);
    }

    private void FillX3(IapOfferX3 layout)
    {
        FillRewards(layout.Column1, _prototype.Rewards1);
        FillRewards(layout.Column2, _prototype.Rewards2);
        FillRewards(layout.Column3, _prototype.Rewards3);
        FillIapButton(layout.Buy3, _prototype.IapId3);
        FillLots(layout);
    }

    private void FillLots(IapOfferLots layout)
    {
        // The tick repaints the label from now on; the direct call below fills it at once instead
        // of a second later.
        _cbUpdateTimer = () => FillEndTime(layout.EndsIn);
        FillEndTime(layout.EndsIn);
        FillIapButton(layout.Buy1, _prototype.IapId1);
        FillIapButton(layout.Buy2, _prototype.IapId2);
        FillIapButton(layout.BuyAll, _prototype.IapIdAll);
        // The frame moves to make room for the button that sells all lots, which FillIapButton
        // hides when IapIdAll is empty.
        var place = _prototype.IapIdAll.IsValid() ? layout.RewardFramePosWithButton : layout.RewardFramePosNoButton;
        layout.RewardFrame.AnchoredPosition = place.AnchoredPosition;
    }

    private void FillBundle(IapOfferBundle layout)
    {
        // Zip stops at the shorter side: with four cells and six rewards, the last two rewards
        // aren't shown.
        foreach (var (cell, reward) in layout.Rewards.Zip(RewardsOf(_prototype.Rewards1)))
        {
            cell.Activate();
            FillRewardImage(cell.RewardImage, reward);
            var (count, description) = _api.UiTools.RewardText(reward.Info!);
            cell.TextCount.Text = count;
            // The reward's own name comes first, then the general description. If both are empty,
            // the label is hidden below.
            cell.TextName.Text = reward.NameOf() is { Length: > 0 } name ? name : description;
            cell.TextCount.Object.SetActive(count.IsValid());
            cell.TextName.Object.SetActive(cell.TextName.Text.IsValid());
        }

        FillIapButton(layout.Buy, _prototype.IapId1);
    }

    private void FillRewards(IapOfferRewardView[] column, List<SimpleRewardPrototype> rewards)
    {
        // Hides the whole column first, as Zip reaches just the cells that have a reward. With
        // three cells and two rewards, the third stays hidden.
        foreach (var cell in column)
            cell.Deactivate();
        foreach (var (cell, reward) in column.Zip(RewardsOf(rewards)))
        {
            cell.Activate();
            FillRewardImage(cell.RewardImage, reward);
            var isItem = reward is EnvironmentReward;
            cell.TextEnvironment.Object.SetActive(isItem);
            cell.TextResource.Object.SetActive(!isItem);
            (isItem ? cell.TextEnvironment : cell.TextResource).Text = _api.UiTools.Caption(reward);
        }
    }

    private void FillRewardImage(RewardImageView images, IReward reward)
    {
        images.HideAll();
        var item = (reward as EnvironmentReward)?.Item;
        // Null means that the reward carries no item, so it is drawn as a resource. Item types
        // other than clothes and transport share the house image.
        var image = item?.Type switch
        {
            null => images.ImageResource,
            PropertyType.Clothes => images.ImageClothes,
            PropertyType.Transport => images.ImageTransport,
            _ => images.ImageHouse,
        };
        image.Activate();
        DoSprite(image, item?.Key ?? IconOf(reward));
    }

    /// <summary>
    /// Shows the time that is left. When it is over, a new end time would be calculated, so the window keeps the earliest one.
    /// </summary>
    private void FillEndTime(Label label)
    {
        // The pattern always matches and just names the value. _end starts at DateTime.MaxValue,
        // so the first call sets it. If that gives 12:01 and the expired icon later makes
        // GetEndTime answer 12:02, 12:01 stays.
        if (_api.IapOffersNew.GetEndTime(_prototype) is var end && end < _end)
            _end = end;
        label.Text = Text("iap.offer.end_in", (_end - GameClock.Now).ToTimer());
    }

    /// <summary>
    /// An empty id hides the button, so an offer can leave out lots. FREE gives a caption without
    /// asking the store, and a known product gives its price and a click that buys it.
    /// </summary>
    private void FillIapButton(UIButton button, string productId)
    {
        if (!productId.IsValid())
        {
            button.Deactivate();
        }
        else if (productId == Free)
        {
            _api.UiTools.ButtonText(button, Free);
        }
        else if (_api.IAP.GetIapProductInfo(productId) is { } product)
        {
            _api.UiTools.ButtonText(button, _api.UiTools.IapPriceText(product));
            button.ReBind(() => BuyLot(product));
        }
        else
        {
            Log.Error($"The offer {_prototype.ID} names {productId}, which the store doesn't know");
        }
    }

    /// <summary>Creates the rewards, without those that have nothing to show.</summary>
    private List<IReward> RewardsOf(List<SimpleRewardPrototype> cells) =>
        _api.Reward.CreateRewards(cells).FindAll(reward => reward.Info is not null);

    /// <summary>
    /// Prefers the big icon if it has a name. The reward must have Info, which RewardsOf ensures by
    /// leaving out those without.
    /// </summary>
    private static string IconOf(IReward reward) =>
        reward.Info is RewardInfoBase { BigIcon: { Length: > 0 } big } ? big : reward.Info!.Icon;
}
