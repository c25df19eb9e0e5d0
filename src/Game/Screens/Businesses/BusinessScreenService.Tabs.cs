namespace Tovlin.Screens.Businesses;

/// <content>The chapters above the cards. A category of businesses has the number of its chapter.</content>
public sealed partial class BusinessScreenService
{
    private const string LockedColor = "#FF9A8C";
    private const float WarningSeconds = 1.5f;

    /// <summary>A category with fewer stars than these has work left.</summary>
    private const int StarsOfDoneCategory = 12;

    private readonly List<TabEntity> _tabs = [];

    private int WorkCategoryNow => (int)_dynamic.Work.Category;

    public void CenterTab(TabEntity tab)
    {
        _view.World.Layout.RebuildNow(_view.Object);
        _view.TabsScrollRect.ScrollToLeftX(tab.View.Placement);
    }

    private static string NameOf(int category) => Text($"work.category.{(WorkCategory)category}");

    private bool IsAvailable(int category) => category <= WorkCategoryNow || Services.Garage.WasBoughtAll((WorkCategory)(category - 1));

    /// <summary>Where the career stands: in the next chapter as soon as the last car of this one is bought.</summary>
    private int NextWorkCategory()
    {
        if (!_dynamic.Work.HasWork)
            return (int)WorkCategory.GasStation;
        var lastCar = _context.StaticData.Garage.Repository.List.FindLast(car => car.WorkCategory == WorkCategoryNow);
        return Services.Garage.WasBought(lastCar) && Services.Work.GetNextWork() is { } next ? (int)next.Category : WorkCategoryNow;
    }

    /// <summary>
    /// Where everything is still locked there is nothing to do. What can be opened lies on another tab, or else money, or the newest
    /// business that runs.
    /// </summary>
    private void LeaveLockedTab()
    {
        if (Businesses.HaveAnyToOpen(_activeCategory) || IsRunning(_activeCategory))
            return;
        var tabs = _tabs.Select(tab => tab.Category).Where(IsAvailable).ToList();
        int[] useful =
        [
            .. tabs.Where(Businesses.HaveAnyToOpen), .. tabs.Where(Businesses.HaveAnyToCollect), .. tabs.Where(IsRunning).Reverse(),
        ];
        if (useful.FirstOrDefault(NoCategory) is var category and not NoCategory)
            OnTab(category);

        bool IsRunning(int category) => _dynamic.Business.ActiveBusinesses.Exists(business => business.Prototype.Category == category);
    }

    /// <summary>Who comes for a star finds the business that is nearest to it.</summary>
    private void GoToWantedStar()
    {
        if (_dynamic.Goal.Goal is not { Status: GoalStatus.Active, ProgressManager: UpgradeBusinessCount }
            || Businesses.NearestToStar() is not { } nearest)
            return;
        OnTab(nearest.Prototype.Category);
        _view.World.Layout.RebuildNow(_view.Object);
        PointAt(nearest.Prototype);
    }

    private void OnTab(int category)
    {
        if (category == _activeCategory)
            return;
        if (!IsAvailable(category))
        {
            _api.PlaySound("ForbiddenAction", 0.6f);
            _ui.ShowWarningText(
                Text("garage.list.tab_warining", NameOf(category - 1).ColoredTag(LockedColor).BoldTag()), WarningSeconds);
            return;
        }

        _activeCategory = category;
        FillCells(category);
        FillTabs(category);
        KeepOpenTabInSight();
    }

    private void FillTabs(int selected)
    {
        _view.TabTitle.Text = NameOf(selected);
        var progress = NextWorkCategory();
        _tabs.Clear();
        _view.Tabs.Bind(Prototypes.Select(prototype => prototype.Category).Distinct(), (int category, WorkTabView tab) =>
        {
            var isOpen = category == selected;
            var isLocked = !IsAvailable(category);
            tab.TutorialTarget.TutorialId = $"workscreen_tab_{_tabs.Count}";
            tab.Name.Text = NameOf(category);
            tab.Name.Style = tab.World.Views.Theme.Texts[isOpen ? "tab-open" : isLocked ? "tab-locked" : "tab"];
            tab.Check.SetActive(category < progress);
            tab.Location.SetActive(category == progress);
            tab.Lock.SetActive(isLocked);
            tab.BgActive.SetActive(isOpen);
            tab.BgInactive.SetActive(!isOpen);
            tab.Button.ReBind(() => OnTab(category));
            _tabs.Add(new(tab, category));
        });
        FillTabAlerts();
    }

    private void FillTabAlerts()
    {
        foreach (var (tab, category) in _tabs.Where(tab => IsAvailable(tab.Category)))
            tab.Alert.SetState(Businesses.HaveAnyToCollect(category) || Businesses.HaveAnyToOpen(category));
    }

    /// <summary>To the first category that has work left.</summary>
    private void ScrollToTab()
    {
        var category = _dynamic.Business.ActiveBusinesses
            .GroupBy(business => business.Prototype.Category)
            .FirstOrDefault(group => group.Sum(business => business.Stars) < StarsOfDoneCategory)?.Key;
        if ((_tabs.Find(tab => tab.Category == category) ?? _tabs.FirstOrDefault()) is { } target)
            CenterTab(target);
    }

    /// <summary>The tab with work left may lie far from the one whose cards are shown, and a tap may open one at the edge.</summary>
    private void KeepOpenTabInSight()
    {
        if (_tabs.Find(tab => tab.Category == _activeCategory) is { } open)
            _view.TabsScrollRect.KeepInSightX(open.View.Placement);
    }

    public sealed record TabEntity(WorkTabView View, int Category);
}
