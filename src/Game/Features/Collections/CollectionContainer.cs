using R3;

namespace Tovlin.Features.Collections;

/// <summary>The data of the card collection.</summary>
public static class CollectionContainer
{
    public sealed class Static
    {
        public const string CardsPath = "Cards";
        public const string CardsDropLogicPath = "CardsDropLogic";

        // No start loads these two.
        public const string ChestsPath = "Chests";
        public const string CardCategoryBonusPath = "CardCategoryBonus";

        public List<CollectionCardPrototype> Cards = [];
        public List<CardsDropLogicPrototype> CardsToDrop = [];

        public async Task Load(Func<string, IPrototypeFileProvider> providerOf)
        {
            Cards = (await CollectionRepository<CollectionCardPrototype>.Load(CardsPath, providerOf(CardsPath))).List;
            CardsToDrop =
                (await CollectionRepository<CardsDropLogicPrototype>.Load(CardsDropLogicPath, providerOf(CardsDropLogicPath))).List;
        }
    }

    public sealed class Dynamic
    {
        /// <summary>Every card of the table, in its order.</summary>
        public OrderedDictionary<string, CollectionCardDynamic> Cards = [];

        /// <summary>From when on a category pays again, on the game's clock.</summary>
        public Dictionary<string, DateTime> CategoryNextCollectTime = [];

        /// <summary>What is left in the bag that cards are drawn from.</summary>
        public List<string> CardsToDrop = [];

        /// <summary>The place of that bag in the cycle of bags.</summary>
        public int CardsToDropIndex = -1;
    }

    public sealed class Persistent
    {
        public List<CollectionCardPersistant> Cards = [];
        public int CardsToDropIndex = -1;
        public Dictionary<string, DateTime>? CategoryNextCollectTime;
        public List<string>? CardsToDrop;
    }

    public sealed class Events
    {
        /// <summary>Something has changed that an alert may depend on.</summary>
        public Subject<Unit> OnUpdated = new();
    }
}
