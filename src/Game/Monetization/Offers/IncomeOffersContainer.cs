/*
 * Splits the income offers into static, dynamic and persistent parts, of which only Static has
 * content: a repository of prototypes and its path.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The data of income offers.</summary>
[Pending("income offers")]
public sealed class IncomeOffersContainer
{
    public sealed class Static
    {
        public const string Path = "IncomeOffers";

        public CollectionRepository<IncomeOfferPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
