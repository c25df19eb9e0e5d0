namespace Tovlin.Monetization.Offers;

/// <summary>One of something for each kind of offer; <see cref="OfferType.NoAd"/> has none.</summary>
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

    /// <summary>In the order of the kinds.</summary>
    public List<T> All => [MoneyOffer, DoubleMoneyOffer, BoosterOffer, BoosterPackOffer, NoAdInStory, NoInterstitial, StarterPack];

    public T? GetByType(OfferType type) => All.ElementAtOrDefault((int)type);
}
