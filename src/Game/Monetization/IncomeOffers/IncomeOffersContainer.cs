namespace Tovlin.Monetization.IncomeOffers;

/// <summary>Offers that the player buys once and that then pay money every month.</summary>
public static class IncomeOffersContainer
{
    public sealed class Static
    {
        public const string Path = "IncomeOffers";

        public CollectionRepository<IncomeOfferPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The offers that the player has bought, in the order of their purchase.</summary>
        public List<IncomeOfferDynamic> List = [];
    }

    public sealed class Persistent
    {
        public List<string> List = [];
    }
}
