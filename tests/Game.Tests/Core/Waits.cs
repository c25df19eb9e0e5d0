/*
 * Lists the timed waits of the game and measures when they end. BeginAll prepares the homes and
 * the food and starts the waits, Measure moves the clock from one checkpoint to the next and notes
 * when each wait is first over, and Usual gives the expected result in the same text form. The
 * waits act on the services and data of one WholeGame, so BeginAll has to run before Measure, and
 * the order of the table is the order in which they begin.
 */
namespace Tovlin.Game.Tests.Core;

/// <summary>All waits of the game: how long each takes, how a player begins it, and how to see that it is over.</summary>
internal static class Waits
{
    private const string Album = "Watches";
    /// <summary>
    /// In seconds, as it is added to a Unix time for the challenge.
    /// </summary>
    private const int Hour = 3600;

    /// <summary>Waits that end at midnight in the player's own time.</summary>
    private static readonly string[] Midnights = ["new tasks", "new series of adverts", "rest of a deposit"];

    /// <summary>
    /// The number in an entry is the checkpoint at which the wait is first seen to be over, not its
    /// exact length. A boost of 3600 seconds still runs at minute 59 and is over at 61, so it is
    /// listed with 61. For the names in Midnights, Usual puts the minutes to midnight in place of
    /// this number; "pocket money" is not among them and keeps its 241. A new length must fall
    /// between two checkpoints, and the later one is the number to enter.
    /// </summary>
    private static readonly Wait[] All =
    [
        new("new tasks", 241, g => g.Context.DynamicData.DailyTasks.Score = HasNewTasks(g) ? 20 : 40, HasNewTasks),
        new("new series of adverts", 241, g => g.Context.DynamicData.AdCascade.CurrentAdIndex = HasNewSeries(g) ? 1 : 2, HasNewSeries),
        new("rest of a deposit", 241, g => RestDeposit(g).State = BankDepositState.Cooldown, g => RestDeposit(g).State == BankDepositState.Available),
        new("boost", 61, g => g.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, Hour, "an hour"),
            g => g.Context.DynamicData.Modifiers.Sum(ModifierType.SalaryX2, 0) == 0),
        new("deposit", 8, g => g.Context.Services.Bank.SetDeposit(g.Context.DynamicData.Bank.Deposits[0], 1000, 0),
            g => g.Context.Services.Bank.HasDoneDeposites()),
        new("training", 8, g => g.Context.Services.Gym.StartActivity(1), g => g.Context.Services.Gym.GetActivityStatus().Ready),
        new("dish", 1, g => Homes(g).TryStartFoodUpgrade(Homes(g).GetCurrentFoodId(), 2),
            g => Homes(g).IsFoodUpgradeReady(Homes(g).GetCurrentFoodId(), 2)),
        new("search", 61, BeginSearch, g => Homes(g).GetFoodSearchRemaining(Homes(g).GetFoodSearchCandidateId()!) == TimeSpan.Zero),
        new("improvement", 3, g => Homes(g).TryStartHouseUpgrade(HomesForRent(g)[1], 0),
            g => Homes(g).GetHouseUpgradeState(HomesForRent(g)[1], 0) == EnvironmentService.HouseUpgradeState.ReadyToCollect),
        new("rent", 1, g => RentOut(Homes(g), HomesForRent(g)[0]), g => Homes(g).IsHouseRentAccumulationMaxReached(HomesForRent(g)[0])),
        new("offered belonging", 121, g => g.Context.Services.Reward.Grant("EnvOfferReward", "transport_prem_1"),
            g => g.Context.DynamicData.Environment.ActiveOffers.TrueForAll(offer => offer.IsExpired)),
        new("business", 3, OpenBusiness,
            g => g.Context.Services.Business.InfoOf(Business(g))!.State == BusinessState.Active),
        new("manager", 61, g => g.Context.Services.Business.AddTimedGlobalManager(Hour, g.Context.StaticData.Business.Managers[0].ID),
            g => !g.Context.DynamicData.Business.HasGlobalManager),
        new("album", 15, g => g.Context.Services.Collection.ResetTimer(Album),
            g => g.Context.Services.Collection.RestTime(Album) == TimeSpan.Zero),
        new("next advert of the series", 8, g => g.Context.DynamicData.AdCascade.LastAdWatchTime = GameClock.Now, g => g.Context.Services.AdCascade.AdReady),
        new("no adverts", 61, g => g.Context.Services.AdService.ActivateNoAds(Hour), g => !g.Context.DynamicData.Ad.NoAdsType.IsNoAds()),
        new("time control", 61, g => g.Context.Services.TimeManagement.MakeTimedAvailable(Hour),
            g => !g.Context.DynamicData.TimeManagement.TimeFeature.IsAvailable()),
        new("harbour", 61, g => g.Context.Services.DigGame.StartEvent(["level_1"], Hour), g => !g.Context.Services.DigGame.IsActiveGame()),
        new("dive", 61, BeginLastHourOfDive, IsDiveOver),
        new("guests", 3, g => g.Context.DynamicData.StoryEvents.LastEventPackEndTime = GameClock.Now,
            g => g.Api.Story.CanShowEventBasedOnLimits()),
        new("gift", 61, g => g.Context.DynamicData.DailyReward.NextClaim = GameClock.Now.AddHours(1),
            HasGift),
        new("challenge", 61, g => g.Context.DynamicData.Challenges.NextChallengeTime = GameClock.UtcNow.GetUnixTime() + Hour,
            g => g.Context.DynamicData.Challenges.Available),
        new("pocket money", 241, _ => LocalPurse.Pay(LocalPurse.Money), _ => LocalPurse.DaysUntil(LocalPurse.DailyMoney) == 0),
    ];

    /// <summary>The minutes after which the waits are checked. Each wait ends between two of them.</summary>
    private static readonly int[] Minutes = [0, 1, 3, 8, 15, 30, 59, 61, 90, 119, 121, 180, 239, 241, 299, 301, 480, 800, 1440, 1700];

    /// <summary>The minutes that each wait should take, when midnight is so far away.</summary>
    public static IEnumerable<string> Usual(int minutesToMidnight) => All.Select(wait => wait.Name switch
    {
        // At midnight a new series of adverts begins, which has no pause before its first step.
        "next advert of the series" => Describe(wait, Math.Min(wait.Minutes, minutesToMidnight)),
        _ => Describe(wait, Midnights.Contains(wait.Name) ? minutesToMidnight : wait.Minutes),
    });

    /// <summary>
    /// The improvement and the rent use two different homes, so at least two owned homes with the
    /// rent feature are needed before the waits begin. The food is set beforehand too, because the
    /// dish and the search start from the current food. The final check makes sure that no wait
    /// counts as over before time has passed.
    /// </summary>
    public static void BeginAll(this WholeGame game)
    {
        var homes = game.Context.StaticData.Environments.HousesPrototypes.List.FindAll(home => home.IsHouseRentFeatureAvailable);
        Homes(game).ChangeProperty(PropertyType.Home, homes[1].ID);
        Homes(game).ChangeProperty(PropertyType.Food, "food_16");
        Array.ForEach(All, wait => wait.Begin(game));
        Assert.Empty(game.WhatIsOver());
    }

    /// <summary>
    /// The list is built at once, not lazily. Several checks first let a service bring its data up
    /// to date, so a delayed query would move that work to a later moment.
    /// </summary>
    public static IEnumerable<string> WhatIsOver(this WholeGame game) => [.. All.Where(wait => wait.IsOver(game)).Select(wait => wait.Name)];

    /// <summary>Lets a day pass, and returns after how many minutes each wait was over.</summary>
    public static IEnumerable<string> Measure(this WholeGame game)
    {
        var (over, passed) = (new Dictionary<string, int>(), 0);
        foreach (var minutes in Minutes)
        {
            // The checkpoints count from the start, so the clock moves only by the difference:
            // from 15 to 30 it gains 15 minutes. The short run afterwards gives the game frames in
            // which to react.
            game.Clock.UtcNow += TimeSpan.FromMinutes(minutes - passed);
            passed = minutes;
            game.World.Run(1.5, 0.3);
            foreach (var name in game.WhatIsOver())
                over.TryAdd(name, minutes);
        }

        // A wait that never ended gets int.MaxValue, so it stands out in the comparison instead of
        // being left out.
        return All.Select(wait => Describe(wait, over.GetValueOrDefault(wait.Name, int.MaxValue)));
    }

    /// <summary>
    /// Usual and Measure share this format, so their results can be compared as plain strings.
    /// </summary>
    private static string Describe(Wait wait, int minutes) => $"{wait.Name}: {minutes}";

    private static EnvironmentService Homes(WholeGame game) => game.Context.Services.Environment;

    /// <summary>Writes a search into the data, because the game doesn't let the hero begin one while he cooks.</summary>
    private static void BeginSearch(WholeGame game)
    {
        var food = Homes(game).GetFoodUpgradeState(Homes(game).GetCurrentFoodId())!;
        (food.SearchTargetFoodId, food.SearchEndTime) = (Homes(game).GetFoodSearchCandidateId()!, GameClock.Now.AddHours(1));
    }

    /// <summary>
    /// The homes come in the order of the static list and are looked up anew on each call, so the
    /// indexes 0 and 1 mean the same homes only as long as ownership doesn't change.
    /// </summary>
    private static string[] HomesForRent(WholeGame game) =>
    [
        .. game.Context.StaticData.Environments.HousesPrototypes.List
            .Where(home => home.IsHouseRentFeatureAvailable && Homes(game).IsHouseOwned(home.ID)).Select(home => home.ID),
    ];

    /// <summary>
    /// Brings a home to the point where it can be let: the upgrades are started, their waits are
    /// skipped together, and each is collected. The results of these steps are ignored; a failure
    /// that matters shows in the assertion on TryStartRent.
    /// </summary>
    private static void RentOut(EnvironmentService homes, string home)
    {
        for (var index = 0; index < EnvironmentService.HouseUpgradesCount; index++)
            homes.TryStartHouseUpgrade(home, index);
        homes.TrySkipAllHouseUpgradesByAd(home);
        for (var index = 0; index < EnvironmentService.HouseUpgradesCount; index++)
            homes.TryCollectHouseUpgrade(home, index);
        Assert.True(homes.TryStartRent(home));
    }

    private static int Business(WholeGame game) => game.Context.DynamicData.Business.LastBusinessInfos[0].Category;

    private static void OpenBusiness(WholeGame game)
    {
        var business = game.Context.Services.Business;
        business.InfoOf(Business(game))!.Level = business.GetMaxLevelInCategory(Business(game));
        business.SetBusinessOpening(Business(game));
    }

    private static void BeginLastHourOfDive(WholeGame game)
    {
        // The event is switched on first and its times are overwritten afterwards, so the written
        // ones count. It then began two days ago and has one hour left.
        game.Context.Services.DigEvent.EventOn();
        var dive = game.Context.DynamicData.DigEvent;
        (dive.StartTime, dive.EndTime) = (GameClock.Now.Date.AddDays(-2), GameClock.Now.AddHours(1));
    }

    private static bool IsDiveOver(WholeGame game)
    {
        // The service has to look at the clock before IsActive is read; otherwise the flag could
        // still show the state of an earlier check.
        game.Context.Services.DigEvent.CheckCyclicEvent();
        return !game.Context.DynamicData.DigEvent.IsActive;
    }

    private static bool HasGift(WholeGame game)
    {
        // Update refreshes CanClaim for the current time, so it has to come before the read.
        game.Context.Services.DailyReward.Update(default, false);
        return game.Context.DynamicData.DailyReward.CanClaim;
    }

    private static bool HasNewTasks(WholeGame game)
    {
        game.Context.Services.DailyTasks.CheckTimeAndReset();
        // A score of 0 is the sign of a reset. The wait therefore begins with 20 or 40, as a score
        // of 0 would count as over at once.
        return game.Context.DynamicData.DailyTasks.Score == 0;
    }

    private static bool HasNewSeries(WholeGame game)
    {
        game.Context.Services.AdCascade.CheckTimeAndReset();
        // This works like the tasks: index 0 means that a new series has begun, so the wait starts
        // from 1 or 2.
        return game.Context.DynamicData.AdCascade.CurrentAdIndex == 0;
    }

    private static BankDepositDynamic RestDeposit(WholeGame game)
    {
        var deposit = game.Context.DynamicData.Bank.Deposits.Last(deposit => deposit.Prototype.Tries > 0);
        // The end is filled in only if none is set. Begin and the later checks both come through
        // here, and a date set anew on each call would keep moving the end away.
        if (deposit.TimeOut == default)
            deposit.TimeOut = game.Context.Services.Bank.ResetDate();
        return deposit;
    }

    /// <summary>
    /// Name is also the key in Measure and the match in Usual, so it must be unique; two waits with
    /// one name would share the earlier time. Begin runs once, while IsOver runs at each checkpoint
    /// and must bear being repeated.
    /// </summary>
    private sealed record Wait(string Name, int Minutes, Action<WholeGame> Begin, Func<WholeGame, bool> IsOver);
}
