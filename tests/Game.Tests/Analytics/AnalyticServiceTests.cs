/*
 * Checks what the analytic service books, counts and sends. One test plays a whole game for an
 * hour of game time and compares the books with the hero's money, while the others call the
 * service directly in a FrameOfGame. Sent events are read back from the lines of the game, where
 * they begin with "event: " or "attribution: ". Income and spending add up in PendingJobIncome,
 * from which the report of a job is made.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Analytics;

public class AnalyticServiceTests
{
    [Fact]
    public void A_new_player_causes_the_expected_events_and_the_books_agree_with_the_money()
    {
        using var game = new WholeGame();
        var requests = new List<string>();
        // Notes the address of each request, so that the test can show at its end that the game
        // made none.
        game.World.Web.Responder = request =>
        {
            requests.Add(request.Address);
            return null;
        };
        game.UntilReady();
        var data = game.Context.DynamicData;
        var player = new NewPlayer(game);
        player.PlayUntil(() => data.Work.Level >= 3, 20, "third job");

        // A monthly bill is booked even when the hero can't pay it. He gets savings here, so that the books agree with his money.
        game.Api.Reward.ApplyMoneyReward(5000, AccountingType.cheats, silent: true);
        // Money on its way would blur the comparison, so deliveries are completed before both
        // readings.
        game.Api.Deliveries.DeliverAll();
        // Not all money has to be in the books at this point. Only the change from here on is
        // compared.
        var difference = Unbooked();
        game.World.Run(100, 1 / 3.0);
        game.Api.SpentMoney(123.45, AccountingType.casino, notify: true);
        game.Api.Deliveries.DeliverAll();
        // If the 123.45 left the purse without being booked, the difference would move by that
        // amount, far beyond the tolerance of 1.
        Assert.InRange(Unbooked() - difference, -1, 1);
        // Superset takes the required names first, so further kinds of income are allowed.
        Assert.Superset(new HashSet<string> { "work", "other" }, data.Analytic.PendingJobIncome.IncomeBuckets.Keys.ToHashSet());

        player.IdleUntil(() => game.World.Clock.Elapsed > 3600, 60, "end of the hour");
        game.World.Life.SetFocus(false);
        // The name is the second word, as in "event: BankOpen".
        var events = game.Lines.Where(line => line.Text.StartsWith("event: ")).Select(line => line.Text.Split(' ')[1]).ToHashSet();
        Assert.Superset(new HashSet<string> { "AppLaunch", "PlayerPassport", "NewJob", "GoalClaimed" }, events);
        Assert.DoesNotContain("TimeTick", events);
        Assert.Empty(requests);
        Assert.False(game.World.Web.IsEnabled);
        // The statistics client keeps its unsent events under this name, so none may have been
        // queued.
        Assert.False(game.World.Files.Exists("orvanel_analytic"));
        game.End();

        // Gives the money that the books don't explain. With a balance of 900, an income of 1000
        // and a spending of 300 it is 200.
        double Unbooked() =>
            data.Currency.Money.Value - data.Analytic.PendingJobIncome.IncomeTotal + data.Analytic.PendingJobIncome.SpendTotal;
    }

    /// <summary>
    /// An event that was never counted is still a "first event". A new event in the settings that
    /// no call below counts therefore turns up in the final list and fails the test.
    /// </summary>
    [Fact]
    public void The_service_has_a_method_for_every_event_except_the_removed_ones()
    {
        using var game = new FrameOfGame();
        var service = game.Context.Services.Analytic;
        // Takes the methods whose arguments can be made up: strings and value types. Inherited
        // methods are left out.
        var senders = typeof(AnalyticService).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(method => method.ReturnType == typeof(void) && method.Name != nameof(service.IncrementEventCount))
            .Where(method => method.GetParameters().All(p => p.ParameterType == typeof(string) || p.ParameterType.IsValueType));
        // Reflection turns null into the default of a value type, so numbers arrive as 0 and
        // strings as "x".
        foreach (var sender in senders)
            sender.Invoke(service, [.. sender.GetParameters().Select(p => p.ParameterType == typeof(string) ? "x" : null)]);
        service.OnTrafficSourceChange(new());
        game.Api.LoadStep(0);
        // This tick is raised through the game's own events, which the loop over the service's
        // methods doesn't reach.
        game.Context.Events.Lifecycle.OnTwentySecondsTick.OnNext(default);

        // These are the events that the calls above don't count. AdPaidEvent is sent, but never counted.
        Assert.Equal(
            ["HealthModifierApplied", "HappinessModifierApplied", "BankCashbackClaimed", "IncomePerBusinessCategory", "NewJobSpend",
                "NewJobIncome", "AdPaidEvent", "IncomePerCollection"],
            game.Context.StaticData.Analytic.Prototypes.Data.Keys.Where(service.IsFirstEvent));
    }

    [Fact]
    public void Events_are_kept_until_their_service_is_ready_and_one_time_events_are_sent_once_in_all_lives()
    {
        using var game = new FrameOfGame();
        var service = game.Context.Services.Analytic;
        // Two events are enough: one with an attribution key, which gives a second line for each
        // call, and one that may be sent only once.
        game.Fill(game.Context.StaticData.Analytic.Prototypes, """
            [{"ID": "MoneyGunClose", "AttributionKey": "gun"}, {"ID": "BankOpen", "SendOneTime": true}]
            """);
        // Nothing has started the analytics yet, so these two calls have to be kept.
        service.OnMoneyGunClose(7, 12.5);
        service.OnBankOpen();
        AppAnalyticsInitializer.StartAppAnalytics();
        // A new life begins with empty data, and still the next BankOpen must not be sent.
        service.OnLoadAfterDeath(new());
        service.OnBankOpen();
        service.OnMoneyGunClose(8, 13.5);

        // Halves are rounded to the even number: 12.5 becomes 12.00 and 13.5 becomes 14.00. The
        // events keep the order of their calls, and what follows sessionNumber isn't compared.
        Assert.Equal(
            ["attribution: gun spentTime=7 profit=12.00", "attribution: gun spentTime=8 profit=14.00",
                "event: MoneyGunClose spentTime=7 profit=12.00", "event: BankOpen", "event: MoneyGunClose spentTime=8 profit=14.00"],
            game.Lines.Where(line => line.Text.Contains(" sessionNumber=")).Select(line => line.Text.Split(" sessionNumber=")[0]));
    }

    [Fact]
    public void The_report_of_a_job_sums_up_all_money_and_has_the_requested_lists()
    {
        using var game = new FrameOfGame();
        var service = game.Context.Services.Analytic;
        // The income adds up to 10.5 + 4 + 2 + 3 = 19.5, because the 1000 is marked to be ignored.
        // Less the spending of 6 + 1 = 7, this leaves 12.5.
        service.LogIncome(MoneyOperationContext.BusinessIncome("kiosk"), 10.5f);
        service.LogIncome(MoneyOperationContext.MainScreenAd("empty"), 4);
        service.LogIncome(new MoneyOperationContext(AccountingType.business).IgnoreInJobIncome(), 1000);
        using (JobIncomeRewardScopeContext.Push(new("support", "pack")))
        {
            service.LogIncome(AccountingType.work, 2);
            // The category set here wins over the surrounding scope, and " Default " is reported
            // as the id "common".
            service.LogIncome(new MoneyOperationContext(AccountingType.work).SetJobIncome("rent", " Default "), 3);
        }

        service.LogSpend(AccountingType.house_upgrades, "Home", "Villa", 6);
        service.LogSpend(AccountingType.environment, "food", "soup", 1);
        // Two revenues for one placement and one counted view give one view worth 0.25, not the
        // sum of 1.25.
        service.TrackJobIncomeAdRevenue(new() { Revenue = 1 }, "free_money", AdType.REWARDED);
        service.TrackJobIncomeAdRevenue(new() { Revenue = 0.25 }, "free_money", AdType.REWARDED);
        service.OnAdRewardedCount("free_money", 0.25, "REWARDED");

        // The running sums must come through saving and both ways of loading unchanged.
        var saved = new PersistentData();
        service.OnSave(saved);
        service.OnLoadAfterDeath(saved);
        service.OnLoad(saved);
        // The lists hold only the two requested categories. Business income has no row, although
        // it is part of the total.
        var report = game.Context.DynamicData.Analytic.PendingJobIncome.ToPayload(
            9, false, JobIncomePayloadBreakdownFlags.All, ["incomeRent", "spendHomeUpgrades"]);
        // Parsing and writing the expected text again removes its line breaks, but the order of
        // the fields still counts.
        Assert.Equal(JObject.Parse("""
            {"schemaVersion": 1, "currentBalance": 9.0, "incomeTotal": 19.5, "spendTotal": 7.0, "netTotal": 12.5,
             "incomeBusiness": 10.5, "incomeRent": 3.0, "incomeMainScreenAd": 4.0, "incomeOther": 2.0, "incomeAds": 4.0,
             "spendFood": 1.0, "spendHomeUpgrades": 6.0, "adsViewedTotal": 1, "adsRewarded": 1, "adsInterstitial": 0, "adRevenueTotal": 0.25,
             "incomeBreakdown": [{"category": "rent", "id": "common", "amount": 3.0}],
             "spendBreakdown": [{"category": "homeUpgrades", "id": "Villa", "amount": 6.0}],
             "adsBreakdown": [{"placement": "free_money", "type": "rewarded", "views": 1, "revenue": 0.25, "income": 4.0}]}
            """).ToString(Formatting.None), JsonConvert.SerializeObject(report));
    }
}
