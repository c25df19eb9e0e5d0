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

        /// <summary>Whether the event is running now, and not in a break between two periods.</summary>
        public bool IsActive;

        /// <summary>Whether the event was unlocked in this life.</summary>
        public bool IsEnabled;

        public DateTime StartTime;
        public DateTime EndTime;
        public List<DigEventTaskDynamicEntity>? Tasks;
        public Dictionary<int, int> ResourcesCount = [];

        /// <summary>The number of level rows that the board has created so far.</summary>
        public int LastRowIndex;

        /// <summary>The index of the contents that the first chest on the board has.</summary>
        public int StartChestRewardIndex;

        /// <summary>One number for each row of the board, from the top, with a bit for each open cell.</summary>
        public int[]? DestroyedCells;

        public bool WasIntro;
        public bool WasFirstClick;
        public Dictionary<string, int> ShopLotUseCount = [];
        public Dictionary<string, DateTime> ShopLotTimeouts = [];
        public Dictionary<int, DigEventDepthRewardStatus> DepthRewardStatuses = [];

        /// <summary>
        /// How often each chest on the board was hit, by the cell's number in the level. Without it, a chest would be full again after
        /// reopening the window.
        /// </summary>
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

        /// <summary>For developers: notes the state of the board until <see cref="_Load"/> restores it.</summary>
        public void _Save() =>
            (_tmpDestroyedCells, _tmpLastRowIndex, _tmpChestLastIndex) = (DestroyedCells, LastRowIndex, StartChestRewardIndex);

        /// <summary>For developers: restores the board as it was at the last <see cref="_Save"/>.</summary>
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

        /// <summary>Whether the introduction was shown.</summary>
        public bool FirstTime;

        public bool WasFirstClick;
        public Dictionary<string, int>? ShopLotUseCount;
        public Dictionary<string, DateTime>? ShopLotTimeouts;
        public Dictionary<int, DigEventDepthRewardStatus>? DepthRewardStatuses;
        public Dictionary<int, int>? ChestHits;
    }

    public sealed class Events
    {
        /// <summary>Fires when a task has progressed; with null, when the event has begun or ended.</summary>
        public Subject<DigEventTaskDynamicEntity?> OnTaskUpdated = new();

        /// <summary>Unused.</summary>
        public Action? OnCurrencyChanged;

        /// <summary>
        /// Fires before the progress of the event is reset for a new period or a new life. The event's windows close then.
        /// </summary>
        public Subject<Unit> OnReset = new();
    }
}
