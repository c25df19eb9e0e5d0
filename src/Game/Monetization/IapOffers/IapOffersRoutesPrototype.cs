using Newtonsoft.Json;

namespace Tovlin.Monetization.IapOffers;

public sealed class IapOffersRoutesPrototype : IId
{
    public string ID { get; set; } = "";

    public string Offers { get; set; } = "";

    /// <summary>Offers, the most wanted first.</summary>
    public List<string> OffersList => field ??= Offers.ToVList(id => id);

    /// <summary>The first job of the route; 0 when jobs don't matter.</summary>
    [JsonConverter(typeof(NullToZeroIntConverter))]
    public int FromLevel { get; set; }

    [JsonConverter(typeof(NullToZeroIntConverter))]
    public int UntilLevel { get; set; }
}
