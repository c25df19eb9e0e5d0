/*
 * Checks the rules of the story service: which story is queued, when it is due, what an answer
 * gives and what a save remembers. A test starts with Load, which replaces the story table and
 * begins a fresh life on Today, so the lists in Data are only meaningful after it. Stories get
 * from those lists into Data.ShowQueue through TryPushAutoStory, PushToQueue or Push, and Complete
 * then stands for the player's answer. What Save returns can be handed to AfterDataLoaded, which
 * continues that life as a restart would.
 */
using R3;

namespace Tovlin.Game.Tests.Progression.Stories;

public sealed class StoryTests : IDisposable
{
    /// <summary>
    /// The day matters to the delay cases: March has 31 days, so one month and ten days from here
    /// is 20 April, 41 days later.
    /// </summary>
    private static readonly DateTime Today = new(2026, 3, 10);

    private readonly FrameOfGame game = new();

    public StoryTests() => game.Api.PersistentData.Initialize();

    private StoryService Stories => game.Context.Services.Story;

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    /// <summary>
    /// Joins the ids in queue order, so one comparison checks the content, the order and the
    /// absence of duplicates.
    /// </summary>
    private string Queue => string.Join(' ', Data.ShowQueue.Select(story => story.Id));

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Triggers inside one condition must hold together, and "!" asks for a trigger that has not
    /// fired. Separate conditions are alternatives: in the last row job level 3 fails the demand
    /// for 9, yet the story is due through its second condition. With a delay of a month and ten
    /// days, day 40 is 19 April and too early, while day 41 is due.
    /// </summary>
    [Theory]
    [InlineData("", 0, true)]
    [InlineData("""{ "DelayMonths": 1, "DelayDays": 10 }""", 40, false)]
    [InlineData("""{ "DelayMonths": 1, "DelayDays": 10 }""", 41, true)]
    [InlineData("""{ "Triggers": ["met"] }""", 0, true)]
    [InlineData("""{ "Triggers": ["!met"] }""", 0, false)]
    [InlineData("""{ "Triggers": ["met", "!unmet"] }""", 0, true)]
    [InlineData("""{ "StatType": "job_stat", "StatValue": "3" }""", 0, true)]
    [InlineData("""{ "StatType": "job_stat", "StatValue": "4" }""", 0, false)]
    [InlineData("""{ "StatType": "education_stat", "StatValue": "4" }""", 0, true)]
    [InlineData("""{ "TutorialId": "first" }""", 0, false)]
    [InlineData("""{ "StatType": "job_stat", "StatValue": "9" }, { "StatType": "relation", "StatValue": "" }""", 0, true)]
    public void A_story_is_due_when_its_conditions_are_met_and_its_delay_is_over(string conditions, int days, bool isDue)
    {
        Load($$"""{ "ID": "a", "Conditions": [{{conditions}}], {{Answer("x")}} }""");
        game.Api.Services.Trigger.Invoke("met", false);
        game.Context.DynamicData.Work.Level = 3;

        // This first attempt comes before the save, on Today. The date moves only after the
        // reload, so the delay must still count from Today, and a story queued before the save
        // must not appear twice after the second attempt.
        Stories.TryPushAutoStory();
        var saved = Save();
        game.Context.Events.SaveLoad.AfterDataLoaded!(saved);
        game.Context.DynamicData.Cycle.CurrentDate = Today.AddDays(days);
        Stories.TryPushAutoStory();
        Assert.Equal(isDue ? "a" : "", Queue);
    }

    /// <summary>
    /// Equal priorities keep the order of the table: "first" and "second" both have 1, and "late"
    /// with 5 stands before them without gaining from it. The second attempt adds nothing while a
    /// story is still waiting.
    /// </summary>
    [Fact]
    public void The_story_with_the_lowest_priority_number_comes_first_and_only_one_is_queued()
    {
        Load($$"""{ "ID": "late", "Priority": 5, {{Answer("x")}} }""", $$"""{ "ID": "first", "Priority": 1, {{Answer("x")}} }""", $$"""{ "ID": "second", "Priority": 1, {{Answer("x")}} }""");
        Stories.TryPushAutoStory();
        Stories.TryPushAutoStory();
        Assert.Equal("first", Queue);

        Complete(Data.ShowQueue.Dequeue());
        Stories.TryPushAutoStory();
        Assert.Equal("second", Queue);
    }

    /// <summary>
    /// The queue holds "b c" before the push. With saveOther the pushed story goes to the front and
    /// the rest stay, and pushing "b" moves no copy behind it; without saveOther the others are
    /// dropped. An unknown id leaves the queue alone. "mute" has no answers, so it is not queued,
    /// but the others are dropped all the same.
    /// </summary>
    [Theory]
    [InlineData("a", true, "a b c")]
    [InlineData("a", false, "a")]
    [InlineData("b", true, "b c")]
    [InlineData("unknown", true, "b c")]
    [InlineData("mute", false, "")]
    public void A_story_that_another_feature_starts_is_first_in_the_queue(string id, bool saveOther, string queue)
    {
        Load([.. "abc".Select(name => $$"""{ "ID": "{{name}}", "Manual": {{(name == 'a' ? "true" : "false")}}, {{Answer("x")}} }"""), """{ "ID": "mute", "Manual": true }"""]);
        foreach (var name in "bc")
            Stories.PushToQueue(Data.AutoStories.Find(story => story.Id == name.ToString())!);
        Stories.Push(id, saveOther);
        Assert.Equal(queue, Queue);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_finished_story_is_not_queued_again_unless_it_is_repeatable(bool isRepeatable)
    {
        Load($$"""{ "ID": "call", "Manual": true, "Repeatable": {{(isRepeatable ? "true" : "false")}}, {{Answer("x")}} }""");
        var seen = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            Stories.Push("call", saveOther: false);
            if (!Data.ShowQueue.TryDequeue(out var story))
                continue;
            seen.Add(story.Id);
            Complete(story);
            game.Context.Events.SaveLoad.AfterDataLoaded!(Save());
        }

        Assert.Equal(["call"], seen);
        Assert.Equal(isRepeatable, Data.ManualStories.Any(story => story.Id == "call"));
    }

    /// <summary>
    /// The hero reaches level 5. A limit of 4 has been passed, so the story leaves AutoStories and
    /// counts as completed, which keeps it from returning; a limit of 6 is still ahead, and 0 means
    /// no limit.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(6, true)]
    [InlineData(0, true)]
    public void Stories_that_end_at_a_job_level_are_removed_at_that_level(int cancellingLevel, bool isLeft)
    {
        const string id = "old";
        Load($$"""{ "ID": "{{id}}", "CancellingWorkLevel": {{cancellingLevel}}, {{Answer("x")}} }""");
        game.Api.Story.OnWorkLevelUpdated(5);
        Assert.Equal((isLeft, !isLeft), (Data.AutoStories.Count == 1, Data.CompletedStories.Contains(id)));
    }

    /// <summary>
    /// The first answer fires A and the second would fire B; "on" is already active and "off" is
    /// not. A job that needs B is closed even if it needs A too, since choosing A gives B up. "A
    /// off" is neither opened nor closed, because "off" may still come. The order in the set
    /// counts: "A on" is reported as opened, "on A" is not.
    /// </summary>
    [Theory]
    [InlineData("A", "opened", "")]
    [InlineData("A B", "", "closed")]
    [InlineData("B", "", "closed")]
    [InlineData("A on", "opened", "")]
    [InlineData("A off", "", "")]
    [InlineData("on A", "", "")]
    public void An_answer_opens_its_jobs_and_closes_those_that_need_another_answer(string required, string opened, string closed)
    {
        var triggers = string.Join(',', required.Split(' ').Select(trigger => $"\"{trigger}\""));
        game.Fill(game.Context.StaticData.Work.Repository, $$"""[{ "ID": "job", "RequiredTriggersSet": [{{triggers}}] }]""");
        Load($$"""{ "ID": "fork", "Actions": [{ "Id": "1", "Enabled": true, "Triggers": "A" }, { "Id": "2", "Triggers": "B" }] }""");
        game.Api.Services.Trigger.Invoke("on", false);

        // GenerateReward alone is enough here: it works out the affected jobs, and the answer need
        // not be completed.
        var result = Stories.GenerateReward(Data.AutoStories[0], Data.AutoStories[0].Actions[0]);
        Assert.Equal(
            (opened, closed), (result.ActivatedWorksIds.Length > 0 ? "opened" : "", result.DisabledWorksTitles.Length > 0 ? "closed" : ""));
    }

    /// <summary>Tries all answers of the real table. The hero gets a high job and the game restarts before the guests return.</summary>
    [Fact]
    public void Stories_that_need_an_earlier_answer_come_only_after_that_answer_and_only_in_the_same_life()
    {
        var table = WholeTable();
        Load(table);
        var rows = game.Context.StaticData.StoryEventPrototype.List;
        // Keeps the rows that wait for at least one trigger fired by an answer. They are the only
        // stories whose arrival is checked below.
        var late = rows.Where(row => Asked(row).Any(IsAnswer)).ToList();
        HashSet<string> asked = [.. late.SelectMany(Asked).Where(IsAnswer)], answered = [];
        foreach (var (row, answer) in rows.SelectMany(row => row.Actions.Select(answer => (row, answer))))
        {
            // Only triggers that some row waits for are of interest; an answer that fires none of
            // them cannot bring a later story and is skipped.
            string[] fired = [.. (answer.TriggersArray ?? []).Where(asked.Contains)];
            if (fired.Length == 0)
                continue;
            answered.UnionWith(fired);
            Load(table);
            game.Context.DynamicData.Work.Level = 77;
            // Leaves only the waiting stories and clears the inner demands of their first
            // condition, so that triggers and delays alone decide who comes. Without this a story
            // could stay away for an unrelated reason.
            Data.AutoStories.RemoveAll(story => !late.Exists(row => row.ID == story.Id));
            Data.AutoStories.ForEach(story => story.Conditions[0].Conditions.Clear());
            Stories.CompleteWorkBranchesReward(Stories.GenerateReward(Stories.CreateStory(row), answer));
            List<string> coming = [];
            // Each story taken out is marked as completed at once; otherwise the next attempt
            // would queue the same one again and the loop would not end.
            for (Stories.TryPushAutoStory(); Data.ShowQueue.TryDequeue(out var story); Stories.TryPushAutoStory())
            {
                coming.Add(story.Id);
                Data.CompletedStories.Add(story.Id);
            }

            game.Api.Story.OnWorkLevelUpdated(77);
            game.Context.Events.SaveLoad.AfterDataLoaded!(Save());
            // The loop found the stories that are due today. Those still in their delay are
            // recognised by a completion date within a year, read after the job change and the
            // restart to prove that both leave them waiting.
            coming.AddRange(Data.AutoStories.Where(story => story.ConditionCompleteDate <= Today.AddYears(1)).Select(story => story.Id));
            // A row that asks for two answers is expected only if this one answer fires both. Both
            // sides are sorted because the order of arrival does not matter here.
            Assert.Equal(late.Where(other => Asked(other).All(fired.Contains)).Select(other => other.ID).Order(), coming.Order());

            game.Context.Events.SaveLoad.LoadAfterDeath!(new() { Cycle = { CurrentDate = Today } });
            Assert.DoesNotContain(fired, game.Api.Services.Trigger.IsActivatedRAW);
        }

        // The answered set holds nothing but asked triggers, so a difference means that some story
        // waits for a trigger which no answer fires.
        Assert.Equal(asked.Order(), answered.Order());

        static IEnumerable<string> Asked(StoryEventPrototype row) =>
            row.Conditions.SelectMany(condition => condition.Triggers ?? []).Where(trigger => !trigger.StartsWith('!'));

        static bool IsAnswer(string trigger) => trigger.StartsWith("story_", StringComparison.Ordinal);
    }

    /// <summary>
    /// Money is a share of the salary: 0.5 of 1000 gives 500. The two star rewards add up to 5.
    /// </summary>
    [Fact]
    public void The_gains_of_an_answer_come_one_after_another_or_all_at_once_before_a_save()
    {
        Load("""{ "ID": "gift", "Actions": [{ "Id": "gift.a", "Enabled": true, "Happiness": -5, "Health": 7, "Money": 0.5, "RewardsStr": "StarReward:2;StarReward:3" }] }""");
        (game.Context.DynamicData.Work.Salary, game.Context.DynamicData.Joy.MaxValue, game.Context.DynamicData.Health.MaxValue) =
            (1000, 100, 100);
        (game.Context.DynamicData.Joy.Value.Value, game.Context.DynamicData.Health.Value.Value) = (50, 50);
        var ended = 0;
        game.Context.Events.Story.OnStoryEnd.Subscribe(_ => ended++);

        Complete(Data.AutoStories[0]);
        // Right after the answer only the first gain has arrived, happiness 50 - 5 = 45. Health
        // still waits, the story has not ended and input is blocked.
        Assert.Equal((45, 50, 0, false), (game.Context.DynamicData.Joy.Value.Value, game.Context.DynamicData.Health.Value.Value, ended,
            game.Context.DynamicData.Input.Enable));
        // Saving must pay out the remaining gains first, or a crash after it would lose them.
        Save();
        Assert.Equal((57, 500, 5, 1), (game.Context.DynamicData.Health.Value.Value, game.Context.DynamicData.Currency.Money.Value,
            game.Context.DynamicData.Currency.Stars.Value, ended));
        game.World.Run(1);
        Assert.True(game.Context.DynamicData.Input.Enable);
        // The sequence that was cut short goes on to release the input, but must not pay the money
        // a second time.
        Assert.Equal(500, game.Context.DynamicData.Currency.Money.Value);
    }

    /// <summary>
    /// The price is 3 salaries, 30,000,000, against a balance of 20,000,003. The balance must stay
    /// whole instead of falling to zero or below. It is odd and above 16,777,216, so a detour
    /// through single precision would change it and fail the comparison.
    /// </summary>
    [Fact]
    public void An_answer_that_costs_more_than_the_player_has_takes_nothing()
    {
        Load("""{ "ID": "bill", "Actions": [{ "Id": "pay", "Enabled": true, "Money": -3 }] }""");
        game.Context.DynamicData.Work.Salary = 10_000_000;
        game.Context.Services.Currency.Set(CurrencyType.Money, 20_000_003);
        Complete(Data.AutoStories[0]);
        Save();
        Assert.Equal(20_000_003, game.Context.DynamicData.Currency.Money.Value);
    }

    /// <summary>Guests who come to help the hero offer the same kind of help twice; the larger help costs more.</summary>
    [Fact]
    public void No_answer_is_better_than_another_one_in_every_way()
    {
        Load(WholeTable());
        // Compares pairs of enabled answers of one row that give the same triggers, rewards and
        // chips. An answer is idle if even its best end is no better than the worst end of the
        // other in money, health and happiness.
        var idle =
            from row in game.Context.StaticData.StoryEventPrototype.List
            from better in row.Actions
            from worse in row.Actions
            where better != worse && better.Enabled && worse.Enabled && LastingGains(better) == LastingGains(worse)
            where Ends(row, better).All(end => Ends(row, worse).All(other => end.Money >= other.Money
                && IsAsGood(end.Health, other.Health, row.Manual) && IsAsGood(end.Happiness, other.Happiness, row.Manual)))
            select $"{worse.Id} is never better than {better.Id}";
        Assert.Empty(idle);

        static (string, string, string) LastingGains(StoryActionPrototype answer) => (answer.Triggers, answer.RewardsStr, answer.Chips);

        // An answer with a mini-game can end in two ways, as itself or as the action named for
        // failure, so both ends take part in the comparison.
        static IEnumerable<StoryActionPrototype> Ends(StoryEventPrototype row, StoryActionPrototype answer) =>
            answer.SubGame.IsValid() ? [answer, row.Actions[answer.SubGameFailAction]] : [answer];

        // Except for such help, any gain counts as good as a greater one of the same kind, because few players compare them.
        static bool IsAsGood(int points, int others, bool isRescue) => points >= others || (points > 0 && !isRescue);
    }

    /// <summary>
    /// Cuts off the outer brackets of the JSON array because Load puts its own around the rows.
    /// Trim comes first, so that a final line break is not cut in place of the bracket.
    /// </summary>
    private static string WholeTable() =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "PrototypesJson", "StoryEvents.json")).Trim()[1..^1];

    /// <summary>
    /// Gives a fragment to be placed inside a row. Tests that do not care about the outcome still
    /// need it, since a story without answers is not queued.
    /// </summary>
    private static string Answer(string id) => $$"""
        "Actions": [{ "Id": "{{id}}", "Enabled": true }]
        """;

    private void Pass(int days)
    {
        for (var day = 0; day < days; day++)
        {
            game.Context.DynamicData.Cycle.CurrentDate = game.Context.DynamicData.Cycle.CurrentDate.AddDays(1);
            game.Context.Events.Cycle.DayObservable.OnNext(game.Context.DynamicData.Cycle.CurrentDate);
        }
    }

    private void Complete(StoryEvent story, int answer = 0) =>
        Stories.Complete(Stories.GenerateReward(story, story.Actions[answer]));

    /// <summary>Saves the game, and returns the life as it would be read after a crash at this moment.</summary>
    private PersistentData Save()
    {
        game.Api.PersistentData.HardSave();
        var reading = game.Api.PersistentData.LoadPersistent();
        // The read finishes only while the world advances, so waiting for it without stepping
        // would hang.
        while (!reading.IsCompleted)
            game.World.Step();
        return reading.Result;
    }

    /// <summary>
    /// Can be called again within a test to start over. The table must be filled before the event
    /// is raised, because the story lists are built from it then.
    /// </summary>
    private void Load(params string[] rows)
    {
        game.Fill(game.Context.StaticData.StoryEventPrototype, $"[{string.Join(',', rows)}]");
        game.Context.Events.SaveLoad.AfterDataLoaded!(new() { Cycle = { CurrentDate = Today } });
        game.Context.DynamicData.Cycle.CurrentDate = Today;
    }
}
