using R3;

namespace Tovlin.Screens.Work;

/// <summary>
/// The page on which the player finds the hero's next job. Jobs are grouped in chapters. The cars of a chapter unlock the next one.
/// </summary>
public sealed partial class WorkScreenService : BaseScreenService2<WorkScreenWindowView>
{
    /// <summary>The position of the row to which the list scrolls, from the top of the list.</summary>
    private const float scrollerOffset = 0.68f;
    private const float cellOffset = 1;
    private const float ScrollToCarTime = 0.2f;
    private const string LockedColor = "#FF9A8C";

    private readonly IncomeOfferNodesService _incomeOfferNodes;
    private readonly RequirementTexts _texts;
    private readonly WorkExtras _extras;
    private readonly List<WorkScreen.Entity> _dataList = [];
    private ScrollerData<WorkScreen.Entity>? _scrollerData;
    private WorkCategory _activeTab;
    private bool _showCar;

    public WorkScreenService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        _incomeOfferNodes = new(context);
        _texts = new(context);
        _extras = new(context);
    }

    public override ViewType ViewType => TovlinViewType.WorkScreenWindowView;

    /// <summary>Whether the opening is running. Then there are no offers, and the page closes when a job is taken.</summary>
    public bool FtueEnabled { get; set; }

    private WorkContainer.Dynamic Work => _dynamic.Work;

    private Services Services => _context.Services;

    private UiToolsHub Tools => _api.UiTools;

    private WorkPropertyPrototype? NextWork => Services.Work.GetNextWork();

    /// <summary>Whether the hero still needs months in his present job.</summary>
    private bool IsExperienceShort => Work.IsExperienceShort;

    public void Show()
    {
        if (IsViewActive)
            return;
        _showCar = false;
        ShowImpl();
    }

    /// <summary>Opens the page at the end of the list, where the last car of the chapter is.</summary>
    public void ShowCar()
    {
        if (IsViewActive)
            return;
        _showCar = true;
        ShowImpl();
    }

    public void ScrollToCar()
    {
        if (_dataList.Count > 0)
            _view.Scroller.GlideTo(_dataList.Count - 1, ScrollToCarTime, Ease.OutSine, 1, 1);
    }

    /// <summary>Refreshes the visible cells and the tabs. The list doesn't scroll.</summary>
    public void ReFill()
    {
        _scrollerData?.ReFresh();
        FillTabs(_activeTab, center: false);
    }

    public void ReFillOnSpeedUp() => _scrollerData?.ReFresh();

    protected override async Task DoFill(WorkScreenWindowView view)
    {
        ShowTab(OpeningCategory(), center: true);
        await Flow.NextFrame();
        if (_showCar)
            ScrollToCar();
        else
            JumpToTarget();
        _view.Scroller.PlayEntrance();
        await Flow.NextFrame();
        FollowGame();
    }

    protected override void DoRelease() => ClearRows();

    private void FollowGame()
    {
        _collector.Add(_context.Events.Cycle.MonthObservable.Subscribe(_ => ShowMonth().Forget("showing a month of work")));
        _collector.Add(_context.Events.Cycle.DayDoneObservable.Subscribe(_ => OnDayDone()));
        _collector.Add(_context.Events.Garage.OnGarageBuy.Subscribe(_ => OnCarBought()));
        WhenLanguageChanges(() =>
        {
            ShowTab(_activeTab, center: true);
            JumpToTarget();
        });
    }

    /// <summary>
    /// Refreshes the page after the purchase of a car. If the button to the next chapter is visible, the rows load again, because that
    /// chapter may have opened.
    /// </summary>
    private void OnCarBought()
    {
        if (_dataList.Exists(row => row.NextChapterButtonView.Exists()))
            OnTabImpl(_activeTab);
        else
            ReFill();
    }

    private void JumpToTarget() => _view.Scroller.JumpTo(IndexOf(NextWork), scrollerOffset, cellOffset);

    /// <summary>The row of a job. If the job isn't in this chapter, it is the last row.</summary>
    private int IndexOf(WorkPropertyPrototype? work) =>
        _dataList.FindIndex(row => row.WorkPrototype is { } listed && listed.Level == work?.Level) is var index and >= 0
            ? index
            : _dataList.Count - 1;

    private void OnDayDone()
    {
        if (CardOf(Work.Level) is { } card)
            FillRestXp(card, Work.Level);
    }

    /// <summary>Shows that a month of work has passed: it flies from the calendar to the card of the present job.</summary>
    private async Task ShowMonth()
    {
        if (!IsExperienceShort || CardOf(Work.Level) is not { } card)
            return;
        await Services.FxService.MonthFx(card.TimeIcon.Placement);
        if (!IsViewActive || !card.Exists() || CardOf(Work.Level) != card)
            return;
        FillRestXp(card, Work.Level);
        FillButton(card, Work.Current!);
    }

    private WorkScreen.Entity? RowOf(int level) => _dataList.Find(row => row.WorkPrototype is { } work && work.Level == level);

    /// <summary>The card of the job with this level. Null while it isn't visible.</summary>
    private WorkScreenNodeView? CardOf(int level) => RowOf(level)?.WorkView is { IsDestroyed: false } card ? card : null;
}
