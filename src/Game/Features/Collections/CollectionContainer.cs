namespace Tovlin.Features.Collections;

/// <summary>The data of the card collection.</summary>
[Pending("the card collection")]
public sealed class CollectionContainer
{
    public sealed class Static
    {
        public const string CardsPath = "Cards";
        public const string CardsDropLogicPath = "CardsDropLogic";

        public List<CollectionCardPrototype> Cards = [];
        public List<CardsDropLogicPrototype> CardsToDrop = [];
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
