/*
 * Keeps the store's data apart by lifetime: the product table, the state that changes in play, and
 * the purchase event. The persistent container repeats a subset of the dynamic fields under the
 * same names.
 */
namespace Tovlin.Monetization.Shops;

public static class IapContainer
{
    public sealed class Static
    {
        public const string Path = "iap";

        public CollectionRepository<IAPProductPrototype> Repository = new();

        public IEnumerable<IAPProductPrototype> GetIAPPrototypes() => Repository.Get();

        public IAPProductPrototype? GetIAPPrototype(string id) => Repository.Get(id);
    }

    public sealed class Dynamic
    {
        /// <summary>
        /// A list, so a product delivered twice is in it twice.
        /// </summary>
        public List<string> BoughtProducts = [];
        public HashSet<string> TransactionHistory = [];
        /// <summary>
        /// LocalStoreService reports this as IsReady, so its purchases fail until Initialization
        /// has set it.
        /// </summary>
        public bool Initialized;
        public bool NoInterstitialBought;
        public bool X2SalaryBought;
        public bool TimeControlBought;
        public bool ElixirBought;
        public bool BusinessManagerBought;
    }

    public sealed class Events
    {
        public Action? OnIapPurchased;
    }
}

public sealed class IAPPersistentContainer
{
    public List<string> BoughtProducts = [];
    public HashSet<string> TransactionHistory = [];
    public bool NoInterstitialBought;
    public bool X2SalaryBought;
    public bool TimeControlBought;
    public bool ElixirBought;
}
