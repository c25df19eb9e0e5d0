/*
 * Follows the steps that the goal card suggests and checks that a tap on it opens the right page.
 * One test climbs from the first job to the last: it asks WayToJob for the next step, tests the
 * tap on the first visit to a place, and lets Do fulfil the step directly in the data or services.
 * The other sets the goals of the table one by one and tests one active goal of each kind. Both
 * open all doors first and return to the main screen after each tap, because the card is tapped
 * there.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Goals;

/// <summary>The card of the goal leads to where he can go on with it.</summary>
public sealed class GoalStepTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private Context Context => game.Context;

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.End();

    /// <summary>Each thing is bought where the card says, and is all that was missing there. The first visit to each place is a tap.</summary>
    [Fact]
    public void Who_follows_the_card_gets_every_job()
    {
        OpenAllDoors();
        Data.Currency.Money.Set(1e15);
        // Health and joy start low, so that later jobs find them missing and the way leads to both
        // places.
        Data.Health.Value.Value = Data.Joy.Value.Value = 1;
        var jobs = Context.StaticData.Work.Repository.List;
        Context.Services.Work.SetWorkRaw(jobs[0].ID);
        // The last goal of this kind in the table is taken, so that the card asks for a job during
        // the climb.
        Context.Services.Goal.SetGoal(Context.StaticData.GoalPrototype.List.FindLast(goal => goal.Conditions[0].Type == "ApplyWork")!.ID);
        game.World.Run(1);
        var seen = new HashSet<GoalTarget>();
        for (var steps = 0; Context.Services.Work.HasNextWork(); steps++)
        {
            var job = Context.Services.Work.GetNextWork()!;
            // A step that Do fulfils without bringing the job nearer would come back for ever. The
            // bound of ten steps per job turns that into a failure that names the job.
            Assert.True(steps < 10 * jobs.Count, $"There is no way to job {job.Level}.");
            // Filled again in each round, since a new job can need another amount, so that
            // experience is never what holds the player back.
            Data.Work.Experience = Data.Work.NeedExperience;
            var step = new WayToJob(Context).Next;
            // Add returns true just for a new place, so the slow tap is made once per place, while
            // Do runs for each step.
            if (seen.Add(step.Place))
                AssertLeadsTo(step);
            Do(step, job);
        }

        // The lists must match exactly, in alphabetical order. A place that is never visited fails
        // the test, and so does an extra one such as Bank.
        Assert.Equal(
            ["Clothes", "Education", "Food", "Garage", "Gym", "Health", "Home", "Joy", "Transport", "Work"],
            seen.Select(place => $"{place}").Order());
    }

    [Fact]
    public void Every_goal_but_money_has_a_place_to_which_one_tap_leads()
    {
        OpenAllDoors();
        Data.Currency.Money.Set(0);
        var seen = new HashSet<string>();
        foreach (var goal in Context.StaticData.GoalPrototype.List.Where(goal => !goal.Conditions[0].Type.StartsWith("Money")))
        {
            Context.Services.Goal.SetGoal(goal.ID);
            // The kind is added to the set last, after the goal has proved to be active. A goal
            // that is completed as soon as it is set therefore doesn't use up its kind, and a
            // later row can still be tested.
            if (Data.Goal.Goal is { Status: GoalStatus.Active, ProgressManager: { } manager } && seen.Add(goal.Conditions[0].Type))
                AssertLeadsTo(manager.NextStep);
        }

        // These kinds must be among the tested ones, or goals that are skipped as completed could
        // leave the test with nothing to check.
        Assert.Superset(
            new HashSet<string> { "ApplyGarage", "ApplyRelations", "BankDepositCount", "DigGameCount", "HireManagerTotal", "JoyCount" }, seen);
    }

    private void OpenAllDoors()
    {
        Data.Cycle.Work = false;
        game.At(
            "4_5", GameTriggers.HealthJoyUnlocked, GameTriggers.EducationUnlocked, GameTriggers.TransportUnlocked, GameTriggers.RelationsUnlocked,
            GameTriggers.BusinessUnlocked, GameTriggers.GarageUnlocked, GameTriggers.GymUnlocked, GameTriggers.DigGameUnlocked,
            GameTriggers.CashbackUnlocked);
    }

    private void AssertLeadsTo(GoalStep step)
    {
        game.World.Run(0.2);
        game.World.Tap("GoalContent/Hint");
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen, 5, $"the page for {step}");
        game.World.Run(1.5);
        Assert.Equal(PageOf(step.Place), game.Api.Ui.Current);
        // The thing to buy must be named on the opened page. Relations are left out of this check,
        // and steps without a thing to buy have no name to look for.
        if (step.ToBuy is { } thing && step.Place != GoalTarget.Relations)
            Assert.Contains(
                game.World.Root.Find(game.Api.Ui.Current.Name)!.GetAllInChildren<Label>(), label => label.Text.Contains(Text(thing.Name)));
        // Closing one window can leave another below it, so Escape is repeated until the main
        // screen is back.
        while (!game.Api.Ui.IsMainScreen)
        {
            game.World.Strike(Key.Escape);
            game.World.Run(1);
        }
    }

    /// <summary>
    /// Clothes, food, home, transport and relations have no arm of their own and fall to the
    /// environment page. Health and joy share one page.
    /// </summary>
    private static TovlinViewType PageOf(GoalTarget place) => place switch
    {
        GoalTarget.Work => TovlinViewType.WorkScreenWindowView,
        GoalTarget.Education => TovlinViewType.EducationWindowView,
        GoalTarget.Garage => TovlinViewType.GarageWindowView,
        GoalTarget.Gym => TovlinViewType.GymWindowView,
        GoalTarget.Health or GoalTarget.Joy => TovlinViewType.HealthJoyScreenView,
        GoalTarget.Business => TovlinViewType.BusinessesScreenView,
        GoalTarget.Bank => TovlinViewType.BankScreenView,
        GoalTarget.MiniGames => TovlinViewType.MiniGamesWindowView,
        _ => TovlinViewType.EnvironmentScreenWindowView,
    };

    /// <summary>
    /// The first matching case wins, so garage and education must stand before the general case for
    /// things to buy, which would otherwise take them too.
    /// </summary>
    private void Do(GoalStep step, WorkPropertyPrototype job)
    {
        var services = Context.Services;
        switch (step)
        {
            case { ToBuy: { Type: PropertyType.Garage, Level: var level } }:
                var car = Context.StaticData.Garage.Repository.List.Find(car => car.WorkLevel == level)!;
                Assert.True(services.Garage.IsAvailable(car), $"{car.ID} isn't on sale before job {job.Level}.");
                services.Garage.Add(car);
                break;
            case { ToBuy: { Type: PropertyType.Education, Level: var level } }:
                Data.Education.CompletedLevel = level;
                break;
            case { ToBuy: { } thing }:
                // Level and title are both compared, so an item of the same level with another
                // name isn't taken by mistake.
                services.Environment.ChangeProperty(
                    thing.Type, Data.Environment[thing.Type].All.Find(item => item.Level == thing.Level && item.Prototype.Title == thing.Name)!.ID);
                break;
            case { Place: GoalTarget.Work }:
                // The way may point at the work page only when nothing else is missing for the
                // job, otherwise the card would send the player there too early.
                Assert.True(services.Requirements.CheckOnlyEnvironment(job), $"Job {job.Level} asks for more.");
                services.Work.SetWorkRaw(job.ID);
                break;
            case { Place: GoalTarget.Gym, Missing.Value: var strength }:
                Data.Gym.Level = strength;
                break;
            case { Place: GoalTarget.Health, Missing.Value: var health }:
                Data.Health.Value.Value = health;
                break;
            case { Place: GoalTarget.Joy, Missing.Value: var joy }:
                Data.Joy.Value.Value = joy;
                break;
            default:
                Assert.Fail($"{step} leads nowhere.");
                break;
        }
    }
}
