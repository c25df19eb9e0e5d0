/*
 * Plays the whole game without a screen to see what happens once the hero's money is gone: who
 * visits him, what the visit takes, and whether a sum once agreed outlives a better job. Tests
 * that speak of a restart call Play several times. Each call builds a game on the same temporary
 * folder, runs its callback and saves, so the next call goes on from what the last one left. The
 * other tests need no saved state and build a game of their own.
 */
namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>Who lives beyond his means meets somebody every time, and pays more each time.</summary>
public sealed class DebtStoryTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so only the Play calls of one
    /// test share this folder.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;

    /// <summary>
    /// Runs after the test, when each Play has already disposed its game. The delete is recursive
    /// because the folder may hold saves.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Who_is_broke_again_meets_somebody_else_each_time_also_after_a_restart()
    {
        // The elements are evaluated from top to bottom, so these are four program runs in a row.
        // Only the first sets the job; the later ones depend on the save for it, and for who has
        // already been.
        string[] visitors =
        [
            Play(game =>
            {
                game.Context.Services.Work.SetWorkRaw(game.Context.StaticData.Work.Repository.List.First(work => work.Level == 12).ID);
                return GoBroke(game);
            }),
            Play(GoBroke),
            Play(GoBroke),
            Play(GoBroke),
        ];
        Assert.Equal(["story_help_course", "story_help_money", "story_unpaid", "story_reminders"], visitors);
    }

    [Fact]
    public void He_loses_what_he_has_and_then_time_to_live_again_and_again()
    {
        using var game = new WholeGame().UntilReady();
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        var years = data.PlayerInfo.AgeDeathTime;
        // Marks the earlier helpers as used up, so that the loop below begins with the bailiff and
        // not with somebody who helps.
        foreach (var before in new[] { "help_money", "help_course", "unpaid", "reminders" })
            services.StuckHelperService.FinishTrigger(before);
        services.Trigger.Invoke("story_reminded", removeAfterInvoke: true);
        services.Environment.ChangeProperty(PropertyType.Transport, "transport_9");
        var visits = new List<(string Story, string Home, string Ride)>();
        for (var visit = 0; visit < 4; visit++)
        {
            (data.Work.Level, data.Income.NegativeGrowthMonthsCount, data.Currency.Money.Value) = (19, 400, 0);
            // The home is given back before each visit, the transport is not. So home_2 in the
            // results can only come from that visit's own answer, while transport_1 stays from the
            // second visit on.
            services.Environment.ChangeProperty(PropertyType.Home, "home_19");
            services.StuckHelperService.Update();
            var story = data.StoryEvents.ShowQueue.Dequeue();
            services.Story.Complete(services.Story.GenerateReward(story, story.Actions[0]));
            game.World.Run(3);
            visits.Add((story.Id, data.Environment[PropertyType.Home].Current.ID, data.Environment[PropertyType.Transport].Current.ID));

            // The next one gives him some time.
            services.StuckHelperService.Update();
            Assert.Empty(data.StoryEvents.ShowQueue);
            // Moves past the time of rest that the check above has just proved. Without it the
            // next pass would find nobody in the queue.
            data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(60);
        }

        Assert.Equal(
            [
                ("story_bailiff", "home_2", "transport_9"),
                ("story_tow", "home_19", "transport_1"),
                ("story_nights", "home_19", "transport_1"),
                ("story_nights", "home_19", "transport_1"),
            ],
            visits);
        // Compares the total of all four visits with the value read before the first: one year
        // less.
        Assert.Equal(years.AddMonths(-12), data.PlayerInfo.AgeDeathTime);
    }

    /// <summary>Three months' pay for the tax office, and ten for the roof that Dot asks him to save up for.</summary>
    [Fact]
    public void A_better_job_makes_nothing_dearer_that_was_agreed_also_after_a_restart()
    {
        var agreed = Play(game =>
        {
            // The pay is read before the promotion to level 30, so it is the pay on which both
            // agreements rest.
            var pay = Promote(game, 20);
            Answer(game, "story_tax_year");
            Answer(game, "story_stones");
            Promote(game, 30);
            return pay;
        });
        // With an agreed pay of 1000 the bill is 3000 and the wish 100000; the three answers then
        // move the money by -3000, -10000 and -10000. Pay of level 30 anywhere in these sums would
        // fail the test.
        Assert.Equal([-3 * agreed, -10 * agreed, -10 * agreed], Play(game =>
        {
            var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
            // With an empty purse GenerateReward must still name the full sum.
            data.Currency.Money.Value = 0;
            // Single also demands that exactly one bill is announced.
            Assert.Equal((3 * agreed, 100 * agreed), (stories.Costs.AnnouncedBills.Single().Sum, stories.Costs.Wish!.Sum));
            return new[] { ("story_tax_due", 0), ("story_last_gift", 3), ("story_last_evening", 3) }.Select(visit =>
            {
                var story = data.StoryEvents.AutoStories.Find(story => story.Id == visit.Item1)!;
                return stories.GenerateReward(story, story.Actions[visit.Item2]).Money;
            }).ToArray();
        }));

        // Gives the first answer straight through the service, without a window, and then lets the
        // world run on. An id that is not among the AutoStories gives null and fails on
        // story.Actions.
        static void Answer(WholeGame game, string id)
        {
            var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
            var story = data.StoryEvents.AutoStories.Find(story => story.Id == id)!;
            stories.Complete(stories.GenerateReward(story, story.Actions[0]));
            game.World.Run(3);
        }
    }

    /// <summary>Until then the sum stands in sight.</summary>
    [Fact]
    public void Who_asks_for_time_is_asked_again_after_two_months_and_for_the_same_money()
    {
        var (pay, day) = Play(game =>
        {
            var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
            var agreed = Promote(game, 45);
            data.Currency.Money.Value = 0;
            // Taken before the world runs below, because the date may move on meanwhile.
            var inTwoMonths = data.Cycle.CurrentDate.AddMonths(2);
            var story = data.StoryEvents.AutoStories.Find(story => story.Id == "story_file_back")!;
            // Without money, Affordable gives another action in place of the first one. That
            // replacement, the request for time, is what gets completed here.
            stories.Complete(stories.GenerateReward(story, stories.Costs.Affordable(story, story.Actions[0])!));
            game.World.Run(3);
            // Promoted only after the delay is agreed: the bill must keep to the pay of level 45.
            Promote(game, 50);
            return (agreed, inTwoMonths);
        });
        Play(game =>
        {
            var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
            var bill = stories.Costs.AnnouncedBills.Single();
            // For a pay of 1000 the bill is 6600. Only the dates are compared, so the time of day
            // doesn't matter.
            Assert.Equal((6.6f * pay, day.Date), (bill.Sum, bill.Day.Date));
            Assert.False(stories.CallUrgentGuest());
            // The guest is refused before the bill's day and comes once the date reaches it, with
            // nothing else changed between the two calls.
            data.Cycle.CurrentDate = bill.Day;
            Assert.True(stories.CallUrgentGuest());

            // He gets it only once. Who still can't pay gives time to live.
            data.Currency.Money.Value = 0;
            var story = data.StoryEvents.ShowQueue.Single(story => story.Id == "story_file_back");
            Assert.Equal(story.Actions[0], stories.Costs.Affordable(story, story.Actions[0])!.InsteadOf);
            // Nobody uses this value; Play just needs one to return.
            return story;
        });
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(50, false)]
    public void Nobody_is_given_more_time_than_he_has_left(int days, bool canWait)
    {
        using var game = new WholeGame().UntilReady();
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Salary, data.Currency.Money.Value, data.PlayerInfo.LifeTimeLeft) = (1000, 0, TimeSpan.FromDays(days));
        var story = stories.CreateStory(game.Context.StaticData.StoryEventPrototype.Data["story_raffle_back"]);
        // AsksAgain above zero marks an answer that puts the payment off. With 100 days to live it
        // is offered, with 50 it is not, though he has no money in either case.
        Assert.Equal(canWait, stories.Costs.Affordable(story, story.Actions[0])!.AsksAgain > 0);
    }

    private static float Promote(WholeGame game, int level)
    {
        // First throws if no job has this level, and takes the first in the list if several do.
        game.Context.Services.Work.SetWorkRaw(game.Context.StaticData.Work.Repository.List.First(work => work.Level == level).ID);
        return game.Context.DynamicData.Work.Salary;
    }

    /// <summary>Spends all that he has on a home that he can't pay, answers whoever comes, and lives modestly again.</summary>
    private static string GoBroke(WholeGame game)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        // From here on the days pass only through PassDays, so the loop can look at the queue
        // before each one.
        services.Cycle.StopCycle();
        services.Environment.ChangeProperty(PropertyType.Home, "home_12");
        services.Currency.Set(CurrencyType.Money, 0);
        // Counts the income anew with the dear home, before the first day passes.
        services.Income.UpdateIncome();
        // Waits at most 60 days for a story marked Manual. If none has come by then, First on the
        // next line throws.
        PassDays(60, () => data.StoryEvents.ShowQueue.Any(story => story.Manual));
        var story = data.StoryEvents.ShowQueue.First(story => story.Manual);
        // Drops whoever else has queued up, so that only this one visit has an effect.
        data.StoryEvents.ShowQueue.Clear();
        services.Story.Complete(services.Story.GenerateReward(story, story.Actions[0]));
        game.World.Run(3);
        services.Environment.ChangeProperty(PropertyType.Home, "home_2");
        services.Income.UpdateIncome();
        // The condition is never true, so all 60 days pass in the modest home before the run is
        // saved.
        PassDays(60, () => false);
        return story.Id;

        // Checks the condition before each day, so no day passes if it already holds. Health and
        // joy are set to 90 each time, so that want of money and not bad health brings the
        // visitor.
        void PassDays(int most, Func<bool> until)
        {
            for (var day = 0; day < most && !until(); day++)
            {
                (data.Health.Value.Value, data.Joy.Value.Value) = (90, 90);
                game.Api.PassDay();
                game.World.Run(0.2);
            }
        }
    }

    /// <summary>From one start of the program to its end.</summary>
    private T Play<T>(Func<WholeGame, T> play)
    {
        using var game = new WholeGame(folder).UntilReady();
        var outcome = play(game);
        // Saves after the callback and before the game is disposed. If the callback throws, this
        // save is skipped.
        game.Context.Services.Save.HardSave();
        return outcome;
    }
}
