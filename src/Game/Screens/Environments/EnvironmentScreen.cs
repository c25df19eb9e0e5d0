using R3;

namespace Tovlin.Screens.Environments;

/// <summary>The rows of the markets for homes, clothes, transport, food and love.</summary>
public static class EnvironmentScreen
{
    public enum CellType
    {
        IapIncomeOffer = 0,
        SoftIncomeOffer = 1,
        Separator = 2,

        /// <summary>Costs only something every month, or nothing at all.</summary>
        NoPrice = 3,
        SoftCost = 4,
        IapOffer = 5,

        /// <summary>A plain thing on the large card.</summary>
        BigIapOffer = 6,

        /// <summary>Sold in the store, for a while.</summary>
        EnvOffer = 7,
    }

    /// <summary>One row. It remembers the cell that shows it, for as long as that does.</summary>
    public sealed class Entity : ScrollerDataEntity
    {
        public EnvironmentMarketNodeView? EnvView;
        public EnvironmentDynamic? EnvData;
        public ListSeparatorView? SeparatorView;
        public IncomeOfferView? OfferView;
        public IncomeOfferPrototype? OfferData;
        public Simulation.Environments.EnvOfferReward? EnvOfferData;
        public CellType CellType;

        /// <summary>Rows of different keys differ in height.</summary>
        public int LayoutStateKey = int.MinValue;

        /// <summary>What the cell listens to while it shows this row.</summary>
        public CompositeDisposable Collector = [];

        // The figures of a row that shows some in place of its picture.
        public List<DaskAnimationController> DaskAnimations = [];
        public List<RelationAnimationController> RelationAnimations = [];

        public void ForgetCell()
        {
            Collector.Clear();
            (EnvView, SeparatorView, OfferView) = (null, null, null);
        }
    }
}
