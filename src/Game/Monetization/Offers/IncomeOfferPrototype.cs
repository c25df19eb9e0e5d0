/*
 * Identifies an income offer by its id and holds nothing else.
 */
namespace Tovlin.Monetization.Offers;

[Pending("income offers")]
public sealed class IncomeOfferPrototype : IId
{
    public string ID { get; set; } = "";
}
