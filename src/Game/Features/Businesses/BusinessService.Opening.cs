/*
 * Takes one business at a time in each category from ready to open, through a timed opening, to
 * earning. The stage is kept in the category's LastBusinessInfo; a locked category has none.
 * SetBusinessOpening starts the timer, and OnSecond has CheckOpening end it, unless SkipTimer does
 * so earlier; both finish in SetBusinessActive. GetStar later calls SetBusinessReadyToOpen, which
 * moves the same entry on to the next level.
 */
namespace Tovlin.Features.Businesses;

/// <content>Opening businesses, which goes on in each category separately.</content>
public sealed partial class BusinessService
{
    /// <summary>The newest business of the category; null while the category is locked.</summary>
    public LastBusinessInfo? InfoOf(int category) => _dynamic.LastBusinessInfos.Find(info => info.Category == category);

    public bool HaveAnyToOpen() => _dynamic.LastBusinessInfos.Exists(CanOpen);

    public bool HaveAnyToOpen(int category) => InfoOf(category) is { } info && CanOpen(info);

    /// <summary>
    /// The cast to int? makes Max return null instead of throwing for a category without rows, so
    /// the result is then 0.
    /// </summary>
    public int GetMaxLevelInCategory(int category) =>
        _static.Prototypes.List.Where(row => row.Category == category).Max(row => (int?)row.Level) ?? 0;

    /// <summary>Starts the timer of the business that can be opened next.</summary>
    public void SetBusinessOpening(int category)
    {
        if (InfoOf(category) is not { } info || RowOf(info) is not { } row)
            return;
        info.State = BusinessState.Opening;
        info.OpenTimeEnd = GameClock.Now.AddSeconds(row.OpenTime);
        Analytic.OnBusinessBuy(row.ID);
        _events.OnChange.OnNext(row);
    }

    /// <summary>Shows an advert, then opens the business at once.</summary>
    public void SkipTimer(int category)
    {
        if (InfoOf(category) is not { } info)
            return;
        var level = info.Level;
        _api.Ad.ShowAdWhile(IsOpening, AdRewardPlacement.business_skip_timer, OpenNow);

        // Holds only for the opening that the advert was started for. A load or a death replaces
        // the entries, so the object is compared; the level is compared because the same entry is
        // reused for the next business.
        bool IsOpening() => InfoOf(category) == info && info.Level == level && info.State == BusinessState.Opening;

        void OpenNow()
        {
            // The timer may have run out during the advert.
            if (!IsOpening())
                return;
            info.OpenTimeEnd = GameClock.Now;
            SetBusinessActive(info);
        }
    }

    private BusinessPrototype? RowOf(LastBusinessInfo info) => _static.Prototypes.List.Find(row => row.Level == info.Level);

    /// <summary>
    /// Past the category's last row the state is still ReadyToOpen, so the level is checked too: if
    /// a category ends at level 3, its entry goes on to 4 and can't be opened, even where 4 belongs
    /// to another category.
    /// </summary>
    private bool CanOpen(LastBusinessInfo info) =>
        info.State == BusinessState.ReadyToOpen && info.Level <= GetMaxLevelInCategory(info.Category);

    /// <summary>Unlocks a category, unless it is unlocked already.</summary>
    private void NewReadyToOpenBusiness(int category)
    {
        // Takes the first row in table order, so a category's lowest level has to come first.
        if (InfoOf(category) is not null || _static.Prototypes.List.Find(row => row.Category == category) is not { } first)
            return;
        _dynamic.LastBusinessInfos.Add(
            new() { Category = category, Level = first.Level, State = BusinessState.ReadyToOpen, OpenTimeEnd = GameClock.Now });
    }

    private void SetBusinessReadyToOpen(int category)
    {
        if (InfoOf(category) is not { } info)
        {
            Log.Error($"BusinessService: SetBusinessReadyToOpen: LastBusinessInfo not found for category {category}");
            return;
        }

        info.Level++;
        info.State = BusinessState.ReadyToOpen;
        if (RowOf(info) is { } row)
            _events.OnUnlock.OnNext(row);
    }

    private void CheckOpening(LastBusinessInfo info)
    {
        if (info.State != BusinessState.Opening)
            return;
        if (GameClock.Now >= info.OpenTimeEnd)
            SetBusinessActive(info);
        else if (RowOf(info) is { } row)
            _events.OnOpeningTimerUpdate.OnNext(row);
    }

    private void SetBusinessActive(LastBusinessInfo info)
    {
        if (RowOf(info) is not { } row)
            return;
        _dynamic.ActiveBusinesses.Add(new() { Id = row.ID, Prototype = row, CycleDays = row.CycleDays, DaysLeft = row.CycleDays });
        // The state must leave Opening here, or CheckOpening would add the business again a second
        // later.
        info.State = BusinessState.Active;
        UpdateIncome();
        _events.OnActiveBusinessChanges.OnNext(default);
        _events.OnChange.OnNext(row);
        _events.OnOpen.OnNext(row);
        _api.HardSave();
    }
}
