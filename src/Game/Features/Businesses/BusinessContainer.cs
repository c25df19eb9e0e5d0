using R3;

namespace Tovlin.Features.Businesses;

/// <summary>The data of businesses.</summary>
public static class BusinessContainer
{
    /// <summary>Whether somebody runs all businesses.</summary>
    public enum EGlobalManagerState
    {
        None = 0,
        Endless = 1,
        Timed = 2,
    }

    /// <summary>Reads both tables. Nothing in them depends on the settings.</summary>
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
        /// <summary>One for each category that is unlocked.</summary>
        public List<LastBusinessInfo> LastBusinessInfos = [];

        /// <summary>In the order in which they opened.</summary>
        public List<BusinessEntity> ActiveBusinesses = [];

        /// <summary>What all of them bring in a month.</summary>
        public float Income;

        /// <summary>What comes in a month without collecting.</summary>
        public float AutoIncome;

        /// <summary>What they would bring without any manager.</summary>
        public float RawIncome;

        /// <summary>What those bring that can run by themselves, whoever runs them now.</summary>
        public float AutomatedIncome;

        /// <summary>What they would bring under the manager of the store.</summary>
        public float GoddessIncome;

        public EGlobalManagerState GlobalManagerState;

        /// <summary>Seconds since 1970 on the game's clock; 0 without a timed manager.</summary>
        public long GlobalManagerTimeEnd;
        public string ActiveGlobalManagerId = "";
        public HashSet<string> PurchasedManagers = [];

        public bool HasGlobalManager => GlobalManagerState != EGlobalManagerState.None;
    }

    public sealed class Persistent
    {
        public List<BusinessEntity> ActiveBusinesses = [];

        // These three are only part of the document; each category has its own now.
        public BusinessState LastBusinessState = BusinessState.ReadyToOpen;
        public bool NextUnlocked;
        public DateTime LastBusinessOpenTimeEnd;

        public EGlobalManagerState GlobalManagerState;
        public long GlobalManagerTimeEnd;
        public string? ActiveGlobalManagerId;
        public HashSet<string> PurchasedManagers = [];

        /// <summary>None in a new game.</summary>
        public List<LastBusinessInfo>? LastBusinessLevels;
    }

    public sealed class Events
    {
        public Subject<BusinessPrototype> OnStar = new();
        public Subject<Unit> OnActiveBusinessChanges = new();

        /// <summary>The next business of a category can be opened.</summary>
        public Subject<BusinessPrototype> OnUnlock = new();

        /// <summary>Every second while it opens.</summary>
        public Subject<BusinessPrototype> OnOpeningTimerUpdate = new();
        public Subject<BusinessPrototype> OnOpen = new();

        /// <summary>It has begun to open, has opened, or has gained a star.</summary>
        public Subject<BusinessPrototype> OnChange = new();
        public Subject<BusinessEntity> OnHireManager = new();

        /// <summary>Its income waits to be collected by hand.</summary>
        public Subject<BusinessEntity> OnRewardReady = new();
        public Subject<BusinessEntity> OnRewardCollected = new();
        public Subject<(BusinessEntity Business, double Amount)> OnAutoRewardCollected = new();

        /// <summary>A day has passed for all of them.</summary>
        public Subject<Unit> OnProgress = new();

        /// <summary>A manager of all businesses has come, stays longer, or has gone.</summary>
        public Subject<Unit> OnHireGlobalManager = new();
        public Subject<double> OnIncomeUpdated = new();
    }
}
