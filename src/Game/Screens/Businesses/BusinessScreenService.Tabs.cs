/*
 * Builds the strip of tabs, decides which categories may be opened and switches the cards between
 * them. OnTab refuses a locked category; otherwise it stores the category and has FillCells and
 * FillTabs redraw cards and tabs. FillTabs rebuilds _tabs, which FillTabAlerts and ScrollToTab
 * then read, so it must run before them.
 */
namespace Tovlin.Screens.Businesses;

/// <content>
/// The tabs above the cards, one for each chapter of the career. The category of a business is the number of its chapter.
/// </content>
public sealed partial class BusinessScreenService
{
    private const string LockedColor = "#FF9A8C";
    private const float WarningSeconds = 1.5f;

    /// <summary>A category with fewer stars isn't finished.</summary>
    private const int StarsOfFinishedCategory = 12;

    private readonly List<TabEntity> _tabs = [];

    private int CurrentChapter => (int)_dynamic.Work.Category;

    public void CenterTab(TabEntity tab)
    {
        // The tabs may have just been bound, so the layout is rebuilt first; the scroll needs the
        // tab's final position.
        _view.World.Layout.RebuildNow(_view.Object);
        _view.TabsScrollRect.ScrollToLeftX(tab.View.Placement);
    }

    private static string NameOf(int category) => Text($"work.category.{(WorkCategory)category}");

    /// <summary>
    /// With chapter 2 reached, categories up to 2 are open, and 3 opens once everything in the
    /// garage of category 2 is bought.
    /// </summary>
    private bool IsAvailable(int category) => category <= CurrentChapter || Services.Garage.WasBoughtAll((WorkCategory)(category - 1));

    /// <summary>
    /// The chapter that the hero has reached. The next one counts as reached as soon as the last car of this one is bought.
    /// </summary>
    private int NextWorkCategory()
    {
        if (!_dynamic.Work.HasWork)
            return (int)WorkCategory.GasStation;
        // FindLast takes the order of the list as the order of the cars, so moving a car in the
        // data can change when the next chapter counts as reached.
        var lastCar = _context.StaticData.Garage.Repository.List.FindLast(car => car.WorkCategory == CurrentChapter);
        return Services.Garage.WasBought(lastCar) && Services.Work.GetNextWork() is { } next ? (int)next.Category : CurrentChapter;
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
            // The tab is added to _tabs at the end of this callback, so the count here is its own
            // index: 0, 1, 2.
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

    /// <summary>Scrolls to the tab of the first category that isn't finished.</summary>
    private void ScrollToTab()
    {
        // Stars are summed per category: active businesses with 3, 3, 3 and 2 stars make 11, so
        // their category is still unfinished. If no sum is below 12, the key is null, no tab
        // matches, and the first tab is taken.
        var category = _dynamic.Business.ActiveBusinesses
            .GroupBy(business => business.Prototype.Category)
            .FirstOrDefault(group => group.Sum(business => business.Stars) < StarsOfFinishedCategory)?.Key;
        if ((_tabs.Find(tab => tab.Category == category) ?? _tabs.FirstOrDefault()) is { } target)
            CenterTab(target);
    }

    public sealed record TabEntity(WorkTabView View, int Category);
}
