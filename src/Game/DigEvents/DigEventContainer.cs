using R3;

namespace Tovlin.DigEvents;

/// <summary>The data of the digging event.</summary>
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

        public async Task Load(Func<string, IPrototypeFileProvider> providerFactory)
        {
            var tasks = CollectionRepository<DigEventTaskPrototype>.Load(TasksPath, providerFactory(TasksPath));
            var shop = CollectionRepository<DigEventShopPrototype>.Load(ShopPath, providerFactory(ShopPath));
            var data = CollectionRepository<DigEventDataPrototype>.LoadList(DataPath, providerFactory(DataPath));
            await Task.WhenAll(tasks, shop, data);
            (TasksRepository, ShopRepository) = (await tasks, await shop);
            DataList = await data ?? throw new FormatException($"{DataPath} holds no list of records");
        }
    }

    public sealed class Dynamic
    {
        public const int MaskRows = 15;

        /// <summary>A period of the event runs now.</summary>
        public bool IsActive;

        /// <summary>The event was switched on in this life.</summary>
        public bool IsEnabled;

        public DateTime StartTime;
        public DateTime EndTime;
        public List<DigEventTaskDynamicEntity>? Tasks;
        public Dictionary<int, int> ResourcesCount = [];

        /// <summary>One past the deepest row of the level that the board has made.</summary>
        public int LastRowIndex;

        /// <summary>Which contents the first chest on the board takes.</summary>
        public int StartChestRewardIndex;

        /// <summary>A number for each row of the board from the top, with a bit for each cell that is dug open.</summary>
        public int[]? DestroyedCells;

        public bool WasIntro;
        public bool WasFirstClick;
        public Dictionary<string, int> ShopLotUseCount = [];
        public Dictionary<string, DateTime> ShopLotTimeouts = [];
        public Dictionary<int, DigEventDepthRewardStatus> DepthRewardStatuses = [];

        /// <summary>How much was taken out of chests that still stand, by their place. Else they would be full at every opening.</summary>
        public Dictionary<int, int> ChestHits = [];

        public string? _TestLevel;
        public string? _TestChest;
        public int[]? _tmpDestroyedCells;
        public int _tmpLastRowIndex;
        public int _tmpChestLastIndex;

        public void _Clear()
        {
            ResourcesCount.Clear();
            DepthRewardStatuses.Clear();
            ChestHits.Clear();
            (LastRowIndex, StartChestRewardIndex, DestroyedCells) = (0, 0, null);
            (WasIntro, WasFirstClick) = (false, false);
        }

        public void _LoadTestData()
        {
            _Clear();
            var hub = ApplicationRoot.Context!.Api.DigEvent;
            hub.TestLoadLevel(_TestLevel).Forget("trying a level");
            if (!string.IsNullOrEmpty(_TestChest))
                hub.TestLoadChest(_TestChest).Forget("trying chests");
        }

        public void _Save() =>
            (_tmpDestroyedCells, _tmpLastRowIndex, _tmpChestLastIndex) = (DestroyedCells, LastRowIndex, StartChestRewardIndex);

        public void _Load() =>
            (DestroyedCells, LastRowIndex, StartChestRewardIndex) = (_tmpDestroyedCells, _tmpLastRowIndex, _tmpChestLastIndex);

        public void _UnlockFirstRow()
        {
            DestroyedCells = new int[MaskRows];
            Array.Fill(DestroyedCells, 255, 0, 4);
            (LastRowIndex, StartChestRewardIndex) = (51, 3);
        }
    }

    public sealed class Persistent
    {
        public bool IsActive;
        public bool IsEnabled;
        public DateTime StartTime;
        public DateTime EndTime;
        public List<DigEventTaskPersistentItem>? Tasks;
        public Dictionary<int, int>? ResourcesCount = [];
        public int LastRowIndex;
        public int StartChestRewardIndex;
        public List<int>? DestroyedCells;

        /// <summary>True once the introduction has been shown.</summary>
        public bool FirstTime;

        public bool WasFirstClick;
        public Dictionary<string, int>? ShopLotUseCount;
        public Dictionary<string, DateTime>? ShopLotTimeouts;
        public Dictionary<int, DigEventDepthRewardStatus>? DepthRewardStatuses;
        public Dictionary<int, int>? ChestHits;
    }

    public sealed class Events
    {
        /// <summary>A task has moved on; without a task, the event itself has begun or ended.</summary>
        public Subject<DigEventTaskDynamicEntity?> OnTaskUpdated = new();

        public Action? OnCurrencyChanged;

        /// <summary>What was dug so far is about to be given up: a new period begins, or a new life. Windows close.</summary>
        public Subject<Unit> OnReset = new();
    }
}
