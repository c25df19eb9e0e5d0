/*
 * Builds what the page shows for one chapter: the strip of tabs and the list of offers, jobs and
 * cars. ShowTab does the whole change: it stores the chapter in _activeTab, rebuilds _dataList,
 * gives the scroller new data and repaints the tabs. It leaves the scrolling to its callers, which
 * do it once the rows exist. The rest of the class finds rows in _dataList by index or job level,
 * so the order made in RowsOf matters beyond this code.
 */
namespace Tovlin.Screens.Work;

/// <content>The tabs of the chapters above the list, and the rows of each chapter.</content>
public sealed partial class WorkScreenService
{
    private const int WarningMs = 1500;

    /// <summary>
    /// Chapters come in the order in which the job table first mentions them. A tab's position
    /// equals its index here, and TabOf relies on that.
    /// </summary>
    private List<WorkCategory> Categories => [.. _context.StaticData.Work.Repository.List.Select(work => work.Category).Distinct()];

    /// <summary>
    /// The chapter that the page opens with: that of the next job, unless the car of the present job isn't bought yet. The chapter's tab
    /// may be locked because of an older car. The hero can take the job all the same, and this is the only way to it.
    /// </summary>
    private WorkCategory OpeningCategory() => this switch
    {
        { Work.HasWork: false } => WorkCategory.GasStation,
        _ when Services.Garage.WasBoughtAfterWork(Work) && NextWork is { } next => next.Category,
        _ => Work.Category,
    };

    /// <summary>Whether the player can open a chapter: the hero has reached it, or he owns all cars of the chapter before.</summary>
    private bool IsAvailable(WorkCategory category) => category <= Work.Category || Services.Garage.WasBoughtAll(category - 1);

    private IEnumerable<WorkPropertyPrototype> JobsOf(WorkCategory category) =>
        _context.StaticData.Work.Repository.List.Where(work => work.Category == category);

    private void FillTabs(WorkCategory selected, bool center)
    {
        _view.TabTitle.Text = NameOf(selected);
        // The tick and the marker follow this chapter, not the selected one, so browsing doesn't
        // move them.
        var active = OpeningCategory();
        _view.Tabs.Bind(Categories, (WorkCategory category, WorkTabView tab) => FillTab(tab, category, active, category == selected));
        // The ids count positions, not chapters: the first tab is workscreen_tab_0. Reordering the
        // job table can therefore point a tutorial at another chapter.
        for (var i = 0; i < _view.Tabs.Active.Count; i++)
            _view.Tabs.Active[i].Get<WorkTabView>()!.TutorialTarget.TutorialId = $"workscreen_tab_{i}";
        if (center && TabOf(selected) is { } tab)
            _view.TabsScrollRect.ScrollToCenterX(tab);
    }

    /// <summary>
    /// An unlisted chapter gives index -1, for which ElementAtOrDefault returns null, and FillTabs
    /// then skips the centring.
    /// </summary>
    private Placement? TabOf(WorkCategory category) => _view.Tabs.Active.ElementAtOrDefault(Categories.IndexOf(category))?.Placement;

    private void FillTab(WorkTabView tab, WorkCategory category, WorkCategory active, bool isSelected)
    {
        var isAvailable = IsAvailable(category);
        tab.Name.Text = NameOf(category);
        // Selection wins over the lock: a locked chapter that the page opens with gets "tab-open"
        // and still shows its lock.
        tab.Name.Style = _view.World.Views.Theme.Texts[isSelected ? "tab-open" : isAvailable ? "tab" : "tab-locked"];
        tab.Check.SetActive(category < active);
        tab.Location.SetActive(category == active);
        tab.Lock.SetActive(!isAvailable);
        tab.BgActive.SetActive(isSelected);
        tab.BgInactive.SetActive(!isSelected);
        tab.Button.ReBind(() => OnTab(category));
    }

    private void OnTab(WorkCategory category)
    {
        // Pressing the open tab keeps the list where the player has scrolled it.
        if (category == _activeTab)
            return;
        if (!IsAvailable(category))
        {
            WarnOfLockedChapter(category);
            return;
        }

        // Compares numeric enum values, so only a chapter above the stored maximum makes this
        // call. The tab opens without waiting for it.
        if (Work.MaxAvailableCategory < (int)category)
            _api.Work.AddNewCategoryReward(category).Forget("congratulating on a chapter");
        OnTabImpl(category);
        _view.Scroller.PlayEntrance();
    }

    /// <summary>
    /// Skips the checks of OnTab, because OnCarBought uses it to reload the chapter that is already
    /// open.
    /// </summary>
    private void OnTabImpl(WorkCategory category)
    {
        ShowTab(category, center: false);
        JumpToTarget();
    }

    private void WarnOfLockedChapter(WorkCategory category)
    {
        _api.PlaySound("ForbiddenAction", 0.6f);
        // Names the chapter before, since owning its cars is what opens this one. The division by
        // 1000f turns 1500 into 1.5.
        _ui.ShowWarningText(
            Text("garage.list.tab_warining", NameOf(category - 1).ColoredTag(LockedColor).BoldTag()), WarningMs / 1000f);
    }

    private void ShowTab(WorkCategory category, bool center)
    {
        _activeTab = category;
        // Must come before AddRange: _dataList is one list for the life of the service, and the
        // old chapter's rows would otherwise stay in it.
        ClearRows();
        _dataList.AddRange(RowsOf(category));
        _scrollerData = new(_view.Scroller, _dataList, GetCellView, GetCellViewSize, row => row?.ForgetCell());
        _scrollerData.Load();
        FillTabs(category, center);
    }

    private void ClearRows()
    {
        foreach (var row in _dataList)
            row.ForgetCell();
        _dataList.Clear();
    }

    private List<WorkScreen.Entity> RowsOf(WorkCategory category)
    {
        List<WorkScreen.Entity> rows =
        [
            .. OfferRows(),
            SeparatorRow("id_modifier_name_1"),
            .. JobsOf(category).Where(work => work.ExtraWork.IsNullOrEmpty()).Select(WorkRow),
        ];
        var extra = JobsOf(category).Where(work => work.ExtraWork.IsValid()).Select(WorkRow).ToList();
        if (extra.Count > 0)
            rows.AddRange([SeparatorRow("id_modifier_name_11"), .. extra]);
        // Runs after both groups of jobs are in, so extra jobs get their cars too, and before the
        // button, which has to stay last.
        InsertCars(rows, category);
        if (HasNextChapter(category))
            rows.Add(new() { CellType = WorkScreen.CellType.NextChapter, SeparatorText = Text("work.next_chapter") });
        return rows;
    }

    /// <summary>
    /// Relies on chapters having consecutive enum values. After the last one no job matches, so the
    /// result is false.
    /// </summary>
    private bool HasNextChapter(WorkCategory category) => JobsOf(category + 1).Any();

    private IEnumerable<WorkScreen.Entity> OfferRows() => FtueEnabled ? [] : _incomeOfferNodes.OffersOf(PropertyType.Work)
        .Select(offer => new WorkScreen.Entity
        {
            CellType = offer.Iap.IsValid() ? WorkScreen.CellType.IapIncomeOffer : WorkScreen.CellType.SoftIncomeOffer,
            OfferData = offer,
        });

    /// <summary>Adds each car after the job that unlocks it. Cars of the same job keep the order of the table.</summary>
    private void InsertCars(List<WorkScreen.Entity> rows, WorkCategory category)
    {
        var cars = _context.StaticData.Garage.Repository.List;
        // Goes backwards because each car lands directly below its job. With cars A and B for one
        // job, B goes in first, then A above it, giving job, A, B.
        for (var i = cars.Count - 1; i >= 0; i--)
        {
            var car = cars[i];
            // Searched anew for each car, as earlier insertions shift the rows. It gives -1 if no
            // listed job has the level, and the car is left out.
            var job = rows.FindIndex(row => row.WorkPrototype is { } work && work.Level == car.WorkLevel);
            if (car.WorkCategory == (int)category && job >= 0)
                rows.Insert(job + 1, new() { CellType = WorkScreen.CellType.Garage, GarageData = OwnedOrNew(car) });
        }
    }

    /// <summary>
    /// For a car the player doesn't own, the new record serves the row only and isn't added to the
    /// garage list.
    /// </summary>
    private GarageDymamic OwnedOrNew(GaragePrototype car) =>
        _dynamic.Garage.List.Find(owned => owned.Prototype == car) ?? new() { Id = car.ID, Prototype = car };

    private static WorkScreen.Entity WorkRow(WorkPropertyPrototype work) =>
        new() { CellType = WorkScreen.CellType.Work, WorkPrototype = work };

    private static WorkScreen.Entity SeparatorRow(string key) =>
        new() { CellType = WorkScreen.CellType.Separator, SeparatorText = Text(key) };

    /// <summary>
    /// The enum member's name is part of the text key, as in work.category.GasStation, so renaming
    /// a member changes the key.
    /// </summary>
    private static string NameOf(WorkCategory category) => Text($"work.category.{category}");
}
