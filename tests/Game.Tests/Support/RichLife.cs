/*
 * Fills a running game with state, so that a test finds nearly every feature in use. Both methods
 * extend WholeGame and change the same live services and data, mostly through the services and
 * otherwise by writing to the data. GetEverything opens the doors first, plays on for a while and
 * then starts timed things. GetTheRest adds what comes late in a life and moves deadlines to the
 * next day; unlike GetEverything, it lets no time pass itself.
 */
namespace Tovlin.Game.Tests.Support;

/// <summary>Gives the hero something of everything, and starts something in each feature that saves ids or counts time.</summary>
internal static class RichLife
{
    public static void GetEverything(this WholeGame game)
    {
        var (services, tables, data) = (game.Context.Services, game.Context.StaticData, game.Context.DynamicData);
        // The doors are found by reflection on names that end in "Unlocked", so a new field named
        // like this is opened here without a change. GetValue(null) needs such fields to be
        // static.
        var doors = typeof(GameTriggers).GetFields().Where(field => field.Name.EndsWith("Unlocked", StringComparison.Ordinal));
        game.At("4_5", [.. doors.Select(field => (GameTriggerType)field.GetValue(null)!)]);
        data.Currency.Money.Set(1e9);
        // Plays until the world's clock has passed 60 seconds, so what is granted below meets a
        // life that is already under way.
        new NewPlayer(game).PlayUntil(() => game.World.Clock.Elapsed > 60, 2, "end of the minute");

        game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, 3600, "an hour");
        services.Reward.Grant("EnvOfferReward", "transport_prem_1");
        // First throws if no offer in the table has a duration, so a table without timed offers
        // fails here and not later.
        services.IapOffersNew.ShowIcon(tables.IapOffersNew.Map.Values.First(offer => offer.Duration > 0));
        services.Business.AddTimedGlobalManager(3600, tables.Business.Managers[0].ID);
        services.Bank.SetDeposit(data.Bank.Deposits[0], 1000, 0);
        services.Garage.Buy(tables.Garage.Repository.List[0]);
        services.Collection.AddCards(5);
        services.Gym.StartActivity(0);
        game.World.Run(1);
        // Fails at once if no offer is active by now; otherwise a caller would go on with a life
        // that lacks one.
        Assert.NotEmpty(data.Environment.ActiveOffers);
    }

    /// <summary>Adds what a player gets only after weeks.</summary>
    public static void GetTheRest(this WholeGame game)
    {
        var (services, tables, data) = (game.Context.Services, game.Context.StaticData, game.Context.DynamicData);
        // Taken once from the game's own clock, so that all the deadlines below are the same
        // moment, one day ahead in game time.
        var tomorrow = game.World.Clock.LocalNow.AddDays(1);
        foreach (var kind in Enum.GetValues<EPremiumModifierType>())
            services.PremiumModifiers.AddModifier(new() { ID = $"{kind}", ModifierType = kind, Multiplier = 3 });
        services.Education.Reset();
        services.Education.StartEducation(tables.Education.Repository.List[3]);
        services.DigEvent.EventOn();
        services.Challenges.StartDay(0);
        services.BattlePassScreen.BuyBattlePass();
        services.IncomeOffers.Add(tables.IncomeOffers.Repository.List[0].ID);
        // Takes the first goal whose first condition is to collect money. If there is none, Find
        // gives null and reading its ID throws.
        services.Goal.SetGoal(tables.GoalPrototype.List.Find(goal => goal.Conditions[0].Type == "MoneyCollect")!.ID);
        data.DailyTasks.List =
            tables.DailyTasks.List.ConvertAll(task => services.DailyTasks.CreateEntity(task, DailyTaskStatus.InProgress, 0));

        // From here on values are written straight into the data, without a service. The ad index
        // is set to the length of its list, one past the last entry: with five entries it is 5,
        // while the last index is 4.
        data.IAP.NoInterstitialBought = true;
        (data.AdCascade.CurrentAdIndex, data.AdCascade.ResetTime) = (tables.AdCascade.Repository.List.Count, tomorrow);
        (data.DailyReward.RewardIndex, data.DailyReward.NextClaim) = (2, tomorrow);
        (data.MegaBonus.BoosterCooldownEndDate, data.MegaBonus.BoosterIntervalEndDate) = (tomorrow, tomorrow);
        (data.TimeManagement.TimeFeature, data.TimeManagement.EndTime) = (TimeFeature.AvailableTimeLimited, tomorrow.GetUnixTime());
        (data.Ad.RewardsAdsCount, data.Ad.NoRewardAdsTimerEnd) = (3, tomorrow.GetUnixTime());
        (data.DigMiniGame.EnergyCount, data.MoneyGun.TotalEarnedMoney, data.Feedback.Feedback, data.Death.DeathCount) = (3, 4, "Nice", 1);
        data.Restore.RestoreCooldown["walk"] = tomorrow;
        data.Character.CompletedJoke.Add("joke");
        data.StuckHelper.CompletedTriggers.Add("stuck");
        data.Offers.PermanentBoughtOffers.Add("offer");
    }
}
