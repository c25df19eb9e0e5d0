using R3;

namespace Tovlin.Features.Collections;

/// <summary>The data of the card collection.</summary>
public static class CollectionContainer
{
    public sealed class Static
    {
        public const string CardsPath = "Cards";
        public const string CardsDropLogicPath = "CardsDropLogic";

        // Tables that the game doesn't load at its start.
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
        /// <summary>All cards of the table, in its order.</summary>
        public OrderedDictionary<string, CollectionCardDynamic> Cards = [];

        /// <summary>When each category can pay again, on the game's clock.</summary>
        public Dictionary<string, DateTime> CategoryNextCollectTime = [];

        /// <summary>The cards that are left in the present set, from which packs draw.</summary>
        public List<string> CardsToDrop = [];

        /// <summary>The index of the present set in the settings' cycle of sets.</summary>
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
        /// <summary>Fires when something has changed that may switch an alert.</summary>
        public Subject<Unit> OnUpdated = new();
    }
}
