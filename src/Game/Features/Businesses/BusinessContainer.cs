using R3;

namespace Tovlin.Features.Businesses;

/// <summary>The data of businesses.</summary>
[Pending("businesses")]
public sealed class BusinessContainer
{
    public sealed class Static
    {
        public const string Path = "Businesses";
        public const string ManagersPath = "BusinessManagers";

        public CollectionRepository<BusinessPrototype> Prototypes = new();
        public List<BusinessManagerPrototype> Managers = [];
    }

    public sealed class Dynamic
    {
        /// <summary>What all of them bring in a month.</summary>
        public float Income;

        /// <summary>What comes in a month without collecting.</summary>
        public float AutoIncome;
        public float AutomatedIncome;
        public float GoddessIncome;
        public List<BusinessEntity> ActiveBusinesses = [];
        public EGlobalManagerState GlobalManagerState;
        public long GlobalManagerTimeEnd;
    }

    public sealed class Persistent
    {
    }

    /// <summary>Whether somebody runs all businesses.</summary>
    public enum EGlobalManagerState
    {
        None = 0,
        Endless = 1,
        Timed = 2,
    }

    public sealed class Events
    {
        public Subject<BusinessPrototype> OnOpen = new();
        public Subject<BusinessPrototype> OnStar = new();
        public Subject<Unit> OnHireGlobalManager = new();
        public Subject<BusinessPrototype> OnChange = new();
        public Subject<BusinessEntity> OnHireManager = new();
        public Subject<double> OnIncomeUpdated = new();
    }
}
