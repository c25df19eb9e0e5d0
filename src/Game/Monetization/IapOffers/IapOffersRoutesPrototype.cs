using Newtonsoft.Json;

namespace Tovlin.Monetization.IapOffers;

public sealed class IapOffersRoutesPrototype : IId
{
    public string ID { get; set; } = "";

    public string Offers { get; set; } = "";

    /// <summary>The ids of the offers, starting with the most important one.</summary>
    public List<string> OffersList => field ??= Offers.ToVList(id => id);

    /// <summary>The level of the first job that the route is meant for; 0 if it doesn't depend on jobs.</summary>
    [JsonConverter(typeof(NullToZeroIntConverter))]
    public int FromLevel { get; set; }

    [JsonConverter(typeof(NullToZeroIntConverter))]
    public int UntilLevel { get; set; }
}
