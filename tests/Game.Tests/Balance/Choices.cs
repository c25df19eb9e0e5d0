/*
 * Turns the state of a running game into deeds, each with a name, a price and an action. Pages
 * lists the methods that make them; a caller walks through the pages, picks a deed and runs its
 * action, which does the buying or claiming through the game's own services. Deeds describe the
 * moment at which they were made, so pages should be asked again after each deed. IsOpen and IsOn
 * hold back what the player has not unlocked yet, and a type without a case in IsOpen counts as
 * open.
 */
namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// What the game lets a player do at this moment. Each deed names its price; the caller checks whether the player can pay it.
/// </summary>
internal sealed partial class Choices(QuietGame game)
{
    /// <summary>All deeds, grouped by the page that offers them. What a new feature lets a player do belongs here, too.</summary>
    public IReadOnlyList<Func<IEnumerable<Deed>>> Pages =>
    [
        Goal, NextWork, WorkAdvert, Homes, () =>
            Next(PropertyType.Clothes), () => Next(PropertyType.Transport), Partner, Food, Improvements,
        () => Care(PropertyType.Health), () => Care(PropertyType.Joy), () => CareAdvert(PropertyType.Health),
        () => CareAdvert(PropertyType.Joy), Course, CourseAdvert, Cars, Gym, Money, Rent, Deposits,
        Businesses, () => Story(_ => 0), SideIncomes, Slots, .. Windfalls,
    ];

    /// <summary>The pages that pay at once for some taps or an advert. New features that do so belong here, too.</summary>
    public IReadOnlyList<Func<IEnumerable<Deed>>> Windfalls =>
        [Cards, BattlePass, Gifts, MoneyAdvert, FilmClub, MoneyGun, () => Harbour(knowsTheSpots: false), DigEvent];

    public IEnumerable<Deed> Goal()
    {
        if (game.Data.Goal.Goal is { Status: GoalStatus.Completed } goal)
            yield return new(PropertyType.None, $"goal {goal.Prototype.ID}", 0, () => game.Api.ClaimQuest(goal)) { IsNews = true };
    }

    public IEnumerable<Deed> NextWork()
    {
        // GetNextWork can give null or a job of the current level; in both cases there is nothing
        // to rise to.
        var (work, next) = (game.Data.Work, game.Services.Work.GetNextWork());
        if (next is null || next.Level == work.Level || work.Experience < work.NeedExperience || !game.Services.Requirements.Check(next))
            yield break;
        // Within a category, experience and requirements are enough. A step up also needs the
        // whole garage of the category below the new one: from 2 to 3, all of category 2 must have
        // been bought.
        if (next.Category <= work.Category || game.Services.Garage.WasBoughtAll(next.Category - 1))
            yield return new(PropertyType.Work, $"job {next.ID}", 0, () => Take(next)) { IsPromotion = true };
    }

    public IEnumerable<Deed> WorkAdvert()
    {
        // The counterpart of the check in NextWork: the advert is there only while experience is
        // short, so it is never offered together with the next job.
        if (game.Data.Work.Experience < game.Data.Work.NeedExperience)
            yield return new(PropertyType.Work, "an advert for months of work", 0, game.Api.Work.SpeedUp);
    }

    public IEnumerable<Deed> Homes()
    {
        // The home level that the next job asks for. Lower homes are left out, since they would
        // not help the player to get that job.
        var asked = game.Services.Work.NextWorkRequiredLevel(PropertyType.Home);
        return
            from home in game.Data.Environment[PropertyType.Home].All
            where home.Prototype.StoreType == EnvironmentStoreType.Active && home.Level >= asked
                && !game.Services.Environment.IsCurrent(home)
            select Buy(home);
    }

    /// <summary>The next clothes or vehicle. The game sells them one after the other.</summary>
    public IEnumerable<Deed> Next(PropertyType type)
    {
        // Clothes have no case in IsOpen and are open from the start, while vehicles wait for
        // their trigger. Null means that nothing is left to buy.
        if (IsOpen(type) && game.Services.Environment.GetNextRegularToPurchase(type) is { } item)
            yield return Buy(item);
    }

    public IEnumerable<Deed> Partner()
    {
        if (!IsOpen(PropertyType.Relations))
            return [];
        var relations = game.Data.Environment[PropertyType.Relations];
        return
            from next in relations.All
            where next.Level == relations.Level + 1 && game.Data.PlayerInfo.Age >= ((RelationshipEnvironmentPrototype)next.Prototype).MinAge
            select Buy(next);
    }

    /// <summary>The treats for health or joy that are ready, the cheapest first.</summary>
    public IEnumerable<Deed> Care(PropertyType type)
    {
        // The price is asked once for each treat and serves both the order and the deed. Gain is
        // the effect at the time of asking.
        var shop = game.Services.HealthJoyStore;
        return
            from item in CareOf(type)
            where item.StoreType is HealthJoyStoreType.Simple or HealthJoyStoreType.Normal
                && shop.GetCooldownInterval(item) == TimeSpan.Zero
            let price = game.Services.Properies.PriceOf(item)
            orderby price
            select new Deed(type, item.ID, price, () =>
            {
                game.Api.BuyProperty(item);
                // Starts the wait that the filter above checks, so the treat is not offered again
                // until it is over.
                shop.AddRestoreCooldown(item);
            })
            { Gain = shop.GetValue(item) };
    }

    /// <summary>The treat for health or joy that costs an advert. It has no cooldown.</summary>
    public IEnumerable<Deed> CareAdvert(PropertyType type) =>
        from item in CareOf(type)
        where item.StoreType == HealthJoyStoreType.Ad
        select new Deed(type, item.ID, 0, () =>
        {
            // Every type but health is treated as joy, so only these two may be passed in.
            if (type == PropertyType.Health)
                game.Api.PlayerLife.BuyHealth(item);
            else
                game.Api.PlayerLife.BuyJoy(item);
        });

    public IEnumerable<Deed> Course()
    {
        var education = game.Services.Education;
        // CanStart speaks for education as a whole; IsReadyNext then picks the courses by their
        // level. More than one can be offered at a time.
        if (!IsOpen(PropertyType.Education) || !education.CanStart)
            yield break;
        foreach (var course in education.GetPropertyPrototypes().Where(course => education.IsReadyNext(course.Level)))
            yield return new(PropertyType.Education, course.ID, 0, () => education.StartEducation(course)) { IsNews = true };
    }

    public IEnumerable<Deed> CourseAdvert()
    {
        var months = game.Tables.GeneralSettings.SkipEduMonthsByAd;
        // Months are left only while a course is running, so without one there is no advert.
        if (game.Services.Education.GetMonthsLeft() > 0)
            yield return new(PropertyType.Education, "an advert for months of a course", 0, () => game.Services.Education.SpeedUp(months));
    }

    /// <summary>
    /// With the garage locked, no car passes the filter and the page is empty. Cars come in the
    /// order of the table, not by price.
    /// </summary>
    public IEnumerable<Deed> Cars() => game.Tables.Garage.Repository.List
        .Where(car => IsOpen(PropertyType.Garage) && game.Services.Garage.IsAvailable(car) && !game.Services.Garage.IsBought(car))
        .Select(car => new Deed(PropertyType.Garage, car.ID, car.Cost, () => game.Api.Garage.Buy(car)));

    /// <summary>Whether the door to these things has opened in this life.</summary>
    public bool IsOpen(PropertyType type) => type switch
    {
        PropertyType.Education => IsOn(GameTriggers.EducationUnlocked),
        PropertyType.Transport => IsOn(GameTriggers.TransportUnlocked),
        PropertyType.Relations => IsOn(GameTriggers.RelationsUnlocked),
        PropertyType.Health or PropertyType.Joy => IsOn(GameTriggers.HealthJoyUnlocked),
        PropertyType.Garage => IsOn(GameTriggers.GarageUnlocked),
        PropertyType.Strength => IsOn(GameTriggers.GymUnlocked),
        _ => true,
    };

    /// <summary>
    /// Gives an empty list while the shop is locked, so Care and CareAdvert need no check of their
    /// own.
    /// </summary>
    private IEnumerable<HealthJoyStorePrototype> CareOf(PropertyType type) =>
        IsOpen(type) ? game.Services.HealthJoyStore.GetRestorePrototypes(type) : [];

    private bool IsOn(GameTriggerType trigger) => game.Services.Trigger.IsActivated(trigger);

    private void Take(WorkPropertyPrototype work)
    {
        // The reward is only for a category above the highest one available so far: with 2
        // available, a job in category 3 brings it, one in category 2 does not. The check comes
        // before the purchase, so it sees the state from before the new job.
        if (game.Data.Work.MaxAvailableCategory < (int)work.Category)
            _ = game.Api.Work.AddNewCategoryReward(work.Category);
        game.Api.BuyProperty(work);
    }

    /// <summary>
    /// Serves homes, clothes, vehicles and partners alike, as the type comes from the item. The
    /// cost is read when the deed is made, not when it is done.
    /// </summary>
    private Deed Buy(EnvironmentDynamic item) =>
        new(item.Type, item.ID, game.Services.Environment.GetCost(item), () => game.Api.BuyProperty(item.Prototype));
}
