/*
 * Plays through the whole career with the real data to prove that each job can be reached. For
 * each job in the list, Meet repeats TakeStep until a requirement holds, Learn gathers the
 * experience, and the job is then taken as a player would take it. State builds up from job to
 * job, so the order of the list matters and must agree with GetNextWork.
 */
namespace Tovlin.Game.Tests.Simulation.Work;

/// <summary>Takes all real jobs in turn with the game's own operations. It looks for dead ends, so money doesn't matter.</summary>
public sealed class CareerTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private Services Services => game.Context.Services;

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_job_can_be_reached_from_the_start()
    {
        // The career begins with no job and nothing owned, so things the new game starts with
        // can't hide a dead end.
        Services.Work.Reset();
        foreach (var type in Data.Environment.Keys)
            Services.Environment.Loose(type);
        foreach (var work in game.Context.StaticData.Work.Repository.List)
        {
            Assert.Same(work, Services.Work.GetNextWork());
            foreach (var requirement in work.Requirements)
                Meet(requirement, work);
            Learn();
            // The requirements are checked together once more, since meeting a later one or
            // learning could have undone an earlier one.
            Assert.True(Services.Work.ReadyForNext() && Services.Requirements.Check(work), $"{work.ID} is out of reach");
            game.Api.BuyProperty(work);
            Assert.Same(work, Data.Work.Current);
        }

        // Errors that the game only reports, without stopping the career, fail the test here.
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Depends on UpdateExperience raising the experience at each call, as the loop has no other
    /// end.
    /// </summary>
    private void Learn()
    {
        while (Data.Work.Experience < Data.Work.NeedExperience)
            Services.Work.UpdateExperience();
    }

    private void Meet(RequirementPrototype requirement, WorkPropertyPrototype work)
    {
        // Refilled for each requirement, so that a price never decides whether it can be met.
        Data.Currency.Money.Value = 1e15;
        for (var step = 0; !Services.Requirements.Check(requirement); step++)
        {
            // The limit turns a dead end into a message naming the job and the requirement instead
            // of an endless loop.
            Assert.True(step < 1000, $"{work.ID} asks for {requirement.Type} {requirement.Value}, and nothing leads there");
            TakeStep(requirement.Type, requirement.Value);
        }
    }

    /// <summary>
    /// Makes one move towards a requirement; Meet calls it again if that isn't enough. A type
    /// without a case here makes no progress and runs into Meet's limit, so a new kind of
    /// requirement needs its own case.
    /// </summary>
    private void TakeStep(PropertyType type, int level)
    {
        switch (type)
        {
            case PropertyType.Home:
                game.Api.BuyProperty(game.Context.StaticData.Environments.HousesPrototypes.List.First(home => home.Level == level));
                break;
            case PropertyType.Clothes or PropertyType.Transport:
                // The wanted level is not used: items are bought one after another, so level 3 may
                // take several calls.
                game.Api.BuyProperty(Services.Environment.GetNextRegularToPurchase(type)!.Prototype);
                break;
            case PropertyType.Food:
                FindFood();
                break;
            case PropertyType.Education:
                game.Api.BuyProperty(Services.Education.GetPropertyPrototypes().First(course => Services.Education.IsNext(course.Level)));
                // Skips all the months that the course still needs, so it is finished within this
                // step.
                Services.Education.SpeedUp(Services.Education.GetMonthsLeft());
                break;
            case PropertyType.Garage:
                game.Api.Garage.Buy(game.Context.StaticData.Garage.Repository.List.First(car => car.WorkLevel == level));
                break;
            case PropertyType.Strength:
                Services.Gym.StartActivity(0);
                // A full day passes so that the activity is over before it is claimed.
                game.Clock.Tick(86400);
                Services.Gym.Claim();
                break;
            case PropertyType.Health:
                Services.Health.AddValue(10);
                break;
            case PropertyType.Joy:
                Services.Joy.AddValue(10);
                break;
        }
    }

    /// <summary>Cooks every dish of the present food, then looks for the next one.</summary>
    private void FindFood()
    {
        var environment = Services.Environment;
        var food = environment.GetCurrentFoodId();
        // Without a present food there is no prototype, and the count falls back to 0, so the
        // search starts at once.
        for (var dish = 0; dish < (environment.GetFoodPrototype(food)?.Upgrades.Count ?? 0); dish++)
        {
            Assert.True(environment.TryStartFoodUpgrade(food, dish));
            // An hour must be long enough for a dish, and below for a search, or the asserted
            // collecting and claiming fail.
            game.Clock.Tick(3600);
            Assert.True(environment.TryCollectFoodUpgrade(food, dish));
        }

        var next = environment.GetFoodSearchCandidateId()!;
        Assert.True(environment.TryStartFoodSearch(next, environment.GetFoodPrototype(next)!.SearchDuration));
        game.Clock.Tick(3600);
        Assert.True(environment.TryClaimFoodSearch(next));
    }
}
