using R3;

namespace Tovlin.Features.Businesses;

/// <summary>The data of businesses.</summary>
public static class BusinessContainer
{
    /// <summary>Whether one manager runs all businesses, and for how long.</summary>
    public enum EGlobalManagerState
    {
        None = 0,
        Endless = 1,
        Timed = 2,
    }

    /// <summary>Reads both tables. The settings are not used.</summary>
    public static async Task Load(Static data, Func<string, IPrototypeFileProvider> providerOf, GeneralSettingContainer.Static settings)
    {
        _ = settings;
        await data.Prototypes.Load(Static.Path, providerOf(Static.Path));
        data.Managers = await CollectionRepository<BusinessManagerPrototype>.LoadList(Static.ManagersPath, providerOf(Static.ManagersPath))
            ?? throw new FormatException($"{Static.ManagersPath} holds no list of records");
    }

    public sealed class Static
    {
        public const string Path = "Businesses";
        public const string ManagersPath = "BusinessManagers";

        public CollectionRepository<BusinessPrototype> Prototypes = new();
        public List<BusinessManagerPrototype> Managers = [];
    }

    public sealed class Dynamic
    {
        /// <summary>The newest business of each unlocked category.</summary>
        public List<LastBusinessInfo> LastBusinessInfos = [];

        /// <summary>All open businesses, in the order in which they opened.</summary>
        public List<BusinessEntity> ActiveBusinesses = [];

        /// <summary>What one collection from every business pays in total, with the present managers.</summary>
        public float Income;

        /// <summary>The part of <see cref="Income"/> that managers collect.</summary>
        public float AutoIncome;

        /// <summary>What <see cref="Income"/> would be without any manager.</summary>
        public float RawIncome;

        /// <summary>What the businesses with a manager of their own or many stars pay. A manager of all businesses isn't counted.</summary>
        public float AutomatedIncome;

        /// <summary>What <see cref="Income"/> would be under the manager that the store sells.</summary>
        public float GoddessIncome;

        public EGlobalManagerState GlobalManagerState;

        /// <summary>When a timed manager leaves, in seconds since 1970 on the game's clock; 0 without one.</summary>
        public long GlobalManagerTimeEnd;
        public string ActiveGlobalManagerId = "";
        public HashSet<string> PurchasedManagers = [];

        public bool HasGlobalManager => GlobalManagerState != EGlobalManagerState.None;
    }

    public sealed class Persistent
    {
        public List<BusinessEntity> ActiveBusinesses = [];

        // Unused; they are only kept in the format of the save. Each category has its own values in LastBusinessLevels.
        public BusinessState LastBusinessState = BusinessState.ReadyToOpen;
        public bool NextUnlocked;
        public DateTime LastBusinessOpenTimeEnd;

        public EGlobalManagerState GlobalManagerState;
        public long GlobalManagerTimeEnd;
        public string? ActiveGlobalManagerId;
        public HashSet<string> PurchasedManagers = [];

        /// <summary>Null in a new game.</summary>
        public List<LastBusinessInfo>? LastBusinessLevels;
    }

    public sealed class Events
    {
        public Subject<BusinessPrototype> OnStar = new();
        public Subject<Unit> OnActiveBusinessChanges = new();

        /// <summary>Fires when the next business of a category can be opened.</summary>
        public Subject<BusinessPrototype> OnUnlock = new();

        /// <summary>Fires every second while the business is being opened.</summary>
        public Subject<BusinessPrototype> OnOpeningTimerUpdate = new();
        public Subject<BusinessPrototype> OnOpen = new();

        /// <summary>Fires when the business begins to open, has opened, or has gained a star.</summary>
        public Subject<BusinessPrototype> OnChange = new();
        public Subject<BusinessEntity> OnHireManager = new();

        /// <summary>Fires when the player can collect the income by hand.</summary>
        public Subject<BusinessEntity> OnRewardReady = new();
        public Subject<BusinessEntity> OnRewardCollected = new();
        public Subject<(BusinessEntity Business, double Amount)> OnAutoRewardCollected = new();

        /// <summary>Fires once a day, after the day has passed for all businesses.</summary>
        public Subject<Unit> OnProgress = new();

        /// <summary>Fires when a manager of all businesses is hired, is prolonged, or leaves.</summary>
        public Subject<Unit> OnHireGlobalManager = new();
        public Subject<double> OnIncomeUpdated = new();
    }
}
