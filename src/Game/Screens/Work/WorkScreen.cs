using R3;

namespace Tovlin.Screens.Work;

/// <summary>The rows of the market for jobs.</summary>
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

    /// <summary>Where a job stands in a career.</summary>
    public enum WorkType
    {
        Completed = 0,
        Active = 1,
        Next = 2,

        /// <summary>Too far away to be told.</summary>
        Future = 3,
    }

    /// <summary>One row. It remembers the cell that shows it, for as long as that does.</summary>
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

        /// <summary>What the cell listens to while it shows this row.</summary>
        public CompositeDisposable Collector = [];

        public Action? OnChangeWork;

        public void ForgetCell()
        {
            Collector.Clear();
            (WorkView, SeparatorView, OfferView, GarageView, NextChapterButtonView) = (null, null, null, null, null);
        }
    }
}
