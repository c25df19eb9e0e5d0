namespace Tovlin.DigEvents;

/// <summary>The data of the digging event.</summary>
[Pending("the digging event")]
public sealed class DigEventContainer
{
    public sealed class Static
    {
        public const string TasksPath = "DigEventTasks";
        public const string ShopPath = "DigEventShop";
        public const string DataPath = "DigEventData";

        public CollectionRepository<DigEventTaskPrototype> TasksRepository = new();
        public CollectionRepository<DigEventShopPrototype> ShopRepository = new();
        public List<DigEventDataPrototype> DataList = [];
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
