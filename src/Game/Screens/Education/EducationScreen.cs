using R3;

namespace Tovlin.Screens.Education;

/// <summary>The rows of the page with all courses.</summary>
public static class EducationScreen
{
    public enum CellType
    {
        SoftIncomeOffer = 0,
        IapIncomeOffer = 1,
        Separator = 2,

        /// <summary>A course.</summary>
        Simple = 3,
    }

    /// <summary>A row. While a cell shows it, the row knows the cell.</summary>
    public sealed class Entity : ScrollerDataEntity
    {
        public CellType CellType;
        public EducationPropertyPrototype? Prototype;
        public IncomeOfferPrototype? OfferData;
        public string SeparatorText = "";
        public EducationNodeView? EducationView;
        public IncomeOfferView? OfferView;
        public ListSeparatorView? SeparatorView;

        /// <summary>Subscriptions that last while the cell shows this row.</summary>
        public CompositeDisposable Collector = [];

        public void ForgetCell()
        {
            Collector.Clear();
            (EducationView, OfferView, SeparatorView) = (null, null, null);
        }
    }
}
