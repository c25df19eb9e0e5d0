namespace Tovlin.Monetization.Offers;

/// <summary>Holds one object for each kind of offer, except <see cref="OfferType.NoAd"/>.</summary>
public abstract class OfferSlots<T>
    where T : class, new()
{
    public T MoneyOffer = new();
    public T DoubleMoneyOffer = new();
    public T BoosterOffer = new();
    public T BoosterPackOffer = new();
    public T NoAdInStory = new();
    public T NoInterstitial = new();
    public T StarterPack = new();

    /// <summary>All objects, in the order of <see cref="OfferType"/>.</summary>
    public List<T> All => [MoneyOffer, DoubleMoneyOffer, BoosterOffer, BoosterPackOffer, NoAdInStory, NoInterstitial, StarterPack];

    public T? GetByType(OfferType type) => All.ElementAtOrDefault((int)type);
}
