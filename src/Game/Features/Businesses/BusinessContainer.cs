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
        /// <summary>What comes in a month without collecting.</summary>
        public float AutoIncome;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
        public Subject<BusinessPrototype> OnChange = new();
        public Subject<BusinessEntity> OnHireManager = new();
    }
}
