using R3;

namespace Tovlin.Screens.Work;

/// <summary>The rows of the page with all jobs.</summary>
public static class WorkScreen
{
    public enum CellType
    {
        Work = 0,
        Separator = 1,
        IapIncomeOffer = 2,
        SoftIncomeOffer = 3,
        Garage = 4,
        NextChapter = 5,
    }

    /// <summary>Where a job stands in the hero's career.</summary>
    public enum WorkType
    {
        Completed = 0,
        Active = 1,
        Next = 2,

        /// <summary>More than one job ahead. Its name and salary are hidden.</summary>
        Future = 3,
    }

    /// <summary>A row. While a cell shows it, the row knows the cell.</summary>
    public sealed class Entity : ScrollerDataEntity
    {
        public CellType CellType;
        public WorkScreenNodeView? WorkView;
        public ListSeparatorView? SeparatorView;
        public IncomeOfferView? OfferView;
        public WorkGarageNodeView? GarageView;
        public WorkNextChapterButtonView? NextChapterButtonView;
        public string SeparatorText = "";
        public WorkPropertyPrototype? WorkPrototype;
        public IncomeOfferPrototype? OfferData;
        public GarageDymamic? GarageData;

        /// <summary>Subscriptions that last while the cell shows this row.</summary>
        public CompositeDisposable Collector = [];

        public Action? OnChangeWork;

        public void ForgetCell()
        {
            Collector.Clear();
            (WorkView, SeparatorView, OfferView, GarageView, NextChapterButtonView) = (null, null, null, null, null);
        }
    }
}
