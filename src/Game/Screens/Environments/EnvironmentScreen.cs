using R3;

namespace Tovlin.Screens.Environments;

/// <summary>The rows of the pages for homes, clothes, transport, food and love.</summary>
public static class EnvironmentScreen
{
    public enum CellType
    {
        IapIncomeOffer = 0,
        SoftIncomeOffer = 1,
        Separator = 2,

        /// <summary>A thing without a price. It has a monthly cost, or none.</summary>
        NoPrice = 3,
        SoftCost = 4,
        IapOffer = 5,

        /// <summary>A normal thing on the large card.</summary>
        BigIapOffer = 6,

        /// <summary>A thing that is sold for real money for a limited time.</summary>
        EnvOffer = 7,
    }

    /// <summary>A row. While a cell shows it, the row knows the cell.</summary>
    public sealed class Entity : ScrollerDataEntity
    {
        public EnvironmentMarketNodeView? EnvView;
        public EnvironmentDynamic? EnvData;
        public ListSeparatorView? SeparatorView;
        public IncomeOfferView? OfferView;
        public IncomeOfferPrototype? OfferData;
        public Simulation.Environments.EnvOfferReward? EnvOfferData;
        public CellType CellType;

        /// <summary>Tells which parts the row shows. If it changes, the row may have another height.</summary>
        public int LayoutStateKey = int.MinValue;

        /// <summary>Subscriptions that last while the cell shows this row.</summary>
        public CompositeDisposable Collector = [];

        // The figures of a row that shows figures instead of a picture.
        public List<DaskAnimationController> DaskAnimations = [];
        public List<RelationAnimationController> RelationAnimations = [];

        public void ForgetCell()
        {
            Collector.Clear();
            (EnvView, SeparatorView, OfferView) = (null, null, null);
        }
    }
}
