namespace Tovlin.Monetization.IncomeOffers;

/// <summary>Things that are bought once and bring money every month.</summary>
public static class IncomeOffersContainer
{
    public sealed class Static
    {
        public const string Path = "IncomeOffers";

        public CollectionRepository<IncomeOfferPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>In the order in which they were bought.</summary>
        public List<IncomeOfferDynamic> List = [];
    }

    public sealed class Persistent
    {
        public List<string> List = [];
    }
}
