/*
 * Passes calls on to CollectionService and the album window, but works out star prices, purchases
 * and alerts itself. A price is looked up by the card's present Stars, in MoneyToUpgrade or
 * CardsToUpgrade depending on its UpgradeType. NewStar takes the payment first and then leaves the
 * star to the service. Init has to run first, because it sets the fields that these calls rely on.
 */
using System.Numerics;

namespace Tovlin.Features.Collections;

/// <summary>
/// The card collection for the album, the packs and the rewards: adds cards, buys stars and tells what needs the player's attention.
/// </summary>
public sealed class CollectionHub : IHub
{
    private CollectionContainer.Dynamic _dynamic = null!;
    private Services _services = null!;
    private GameApi _api = null!;

    /// <summary>
    /// Read anew on each call, so Init doesn't need the collection service to exist yet.
    /// </summary>
    private CollectionService Service => _services.Collection;

    public void Init(Context context) => (_dynamic, _services, _api) = (context.DynamicData.Collection, context.Services, context.Api);

    public void Show() => _services.CollectionWindow.Show();

    public void AddCard(string id) => Service.AddCard(id);

    public List<string> AddCards(int count) => Service.AddCards(count);

    /// <summary>How many copies the next star costs.</summary>
    public int CardsToUpgrade(CollectionCardDynamic card) => card.Prototype.CardsToUpgrade.ByIndexOrDefault(card.Stars);

    public int UpgradeViaMoneyCost(CollectionCardDynamic card) => card.Prototype.MoneyToUpgrade.ByIndexOrDefault(card.Stars);

    public bool IsUpgradeViaMoney(CollectionCardDynamic card) => card.UpgradeType == CardUpgradeType.ViaMoney;

    /// <summary>
    /// The list of prices sets the limit: with three prices a card is full at 3 stars, and a card
    /// with no prices at all is full from the start.
    /// </summary>
    public bool IsMaxStars(CollectionCardDynamic card) =>
        card.Stars >= (IsUpgradeViaMoney(card) ? card.Prototype.MoneyToUpgrade : card.Prototype.CardsToUpgrade).Count;

    /// <summary>
    /// IsMaxStars is asked first, because a full card has no next price to compare with.
    /// </summary>
    public bool EnoughToUpgradeViaCards(CollectionCardDynamic card) => !IsMaxStars(card) && card.Cards >= CardsToUpgrade(card);

    public bool EnoughToUpgradeViaMoney(CollectionCardDynamic card) => !IsMaxStars(card) && _api.IsEnoughMoney(UpgradeViaMoneyCost(card));

    public bool EnoughToUpgrade(CollectionCardDynamic card) =>
        IsUpgradeViaMoney(card) ? EnoughToUpgradeViaMoney(card) : EnoughToUpgradeViaCards(card);

    /// <summary>Buys the next star with copies or money. Does nothing if the player has too few.</summary>
    public void NewStar(CollectionCardDynamic card)
    {
        if (!EnoughToUpgrade(card))
            return;
        // Copies beyond the price are kept: 7 copies less a price of 5 leave 2. A money payment
        // can still fail here, and then no star is added.
        if (!IsUpgradeViaMoney(card))
            card.Cards -= CardsToUpgrade(card);
        else if (!_api.SpentMoney(UpgradeViaMoneyCost(card), MoneyOperationContext.CollectionUpgrade(card.Prototype.ID), notify: true))
            return;
        AddStar(card);
    }

    public void AddStar(CollectionCardDynamic card) => Service.AddStar(card);

    public void ClearNew(CollectionCardDynamic card) => card.New = false;

    public bool CanCollect(string category) => Service.CanCollect(category);

    public void ResetTimer(string category) => Service.ResetTimer(category);

    public void Collect(CollectionCardPrototype card, int stars, Vector3 from) => Service.Collect(card, stars, from);

    public TimeSpan RestTime(string category) => Service.RestTime(category);

    public float TotalReward(string category) => Service.TotalReward(category);

    public float Reward(CollectionCardDynamic card) => Service.Reward(card);

    /// <summary>
    /// Unlike NeedsAttention, this leaves out a payout that is ready to collect.
    /// </summary>
    public bool HasCardAlert(string category) => Service.CardsOf(category).Any(card => card.New || EnoughToUpgrade(card));

    public HashSet<string> AlertedCategories() => [.. _dynamic.Cards.Values.Where(NeedsAttention).Select(card => card.Prototype.Category)];

    public bool HasAnyAlert() => _dynamic.Cards.Values.Any(NeedsAttention);

    /// <summary>
    /// A payout counts only for a card with a star, so a category whose cards have none raises no
    /// alert just because its timer has run out.
    /// </summary>
    private bool NeedsAttention(CollectionCardDynamic card) =>
        card.New || EnoughToUpgrade(card) || (card.Stars > 0 && RestTime(card.Prototype.Category) == TimeSpan.Zero);
}
