/*
 * Carries only an id, which is empty until one is assigned.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class IapOffersRoutesPrototype : IId
{
    public string ID { get; set; } = "";
}
