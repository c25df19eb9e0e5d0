/*
 * Checks the job system through a SmallLife: which job comes next, what it requires, what it pays,
 * and how experience is gained, lost and saved. Each test puts the hero into a job with
 * SetWorkRaw, changes modifiers, belongings or time, and then reads the result from Work, the
 * service or the requirements. Pay is tested in two ways: as the computed ModifiedSalary, and as
 * the money that really arrives when PayOfAMonth runs the income.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Work;

public sealed class WorkTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test and each row of a theory, so no test sees the
    /// job, money or modifiers of another.
    /// </summary>
    private readonly SmallLife life = new();

    /// <summary>
    /// Read from the life at each use rather than kept in a field, so that checks after Reopen or
    /// Die see its present data.
    /// </summary>
    private WorkContainer.Dynamic Work => life.Data.Work;

    private WorkService Service => life.Services.Work;

    public void Dispose() => life.Dispose();

    /// <summary>
    /// Boosts are summed, so 2 and 2 give 100 * 4 = 400. The sum of 90 and 20 would give 11000, but
    /// the result stops at 10000. Extra money is added after multiplying: 100 * 2 + 50 = 250. A
    /// loss of 200 through people ends at 0, not at -100.
    /// </summary>
    [Theory]
    [InlineData(new float[0], 0, 0, 100)]
    [InlineData(new float[] { 2 }, 0, 0, 200)]
    [InlineData(new float[] { 2, 2 }, 0, 0, 400)]
    [InlineData(new float[] { 90, 20 }, 0, 0, 10000)]
    [InlineData(new float[] { 2 }, 50, 0, 250)]
    [InlineData(new float[0], 0, -200, 0)]
    public void Temporary_boosts_are_added_up_before_they_multiply_the_salary(float[] boosts, float extra, float fromPeople, float salary)
    {
        life.Data.Relation.Bonuses = new() { Money = fromPeople };
        if (extra > 0)
            life.Context.Api.Modifiers.AddModifier(ModifierType.ExtraSalary, extra, 60, "extra");
        // The extra salary is added before the job is taken and the boosts after it, so the salary
        // must come out right in both orders.
        Service.SetWorkRaw("w1");
        // Each boost needs its own name, since a second modifier with the same name takes the
        // place of the first, as the next test shows with "extra".
        for (var i = 0; i < boosts.Length; i++)
            life.Context.Api.Modifiers.AddModifier(ModifierType.SalaryX2, boosts[i], 60, $"boost {i}");
        Assert.Equal(salary, Work.ModifiedSalary);

        // One second more than the 60 that the modifiers last. Only the job's 100 and the bonus
        // from people may remain.
        life.Pass(61);
        life.Services.Modifiers.Update();
        Assert.Equal(Math.Max(100 + fromPeople, 0), Work.ModifiedSalary);
    }

    [Fact]
    public void A_new_boost_counts_from_the_next_payment_on()
    {
        Service.SetWorkRaw("w1");
        Assert.Equal(100, PayOfAMonth());
        life.Services.PremiumModifiers.AddModifier(new() { ID = "a", ModifierType = EPremiumModifierType.JobMultiplier, Multiplier = 3 });
        Assert.Equal(300, PayOfAMonth());
        life.Services.PremiumModifiers.AddModifier(
            new() { ID = "b", ModifierType = EPremiumModifierType.AdditionalIncome, Multiplier = 40 });
        Assert.Equal(340, PayOfAMonth());
        // The assignment inside the call stores the new bonuses and announces the same object, so
        // listeners and data agree.
        life.Context.Events.Relation.RelationBonusesUpdated.OnNext(life.Data.Relation.Bonuses = new() { Money = 5 });
        Assert.Equal(345, PayOfAMonth());

        life.Context.Api.Modifiers.AddModifier(ModifierType.ExtraSalary, 50, ModifierHub.Eternal, "extra");
        Assert.Equal(395, PayOfAMonth());
        // The same name replaces the 50 instead of adding to it: 345 + 70 = 415, not 465.
        life.Context.Api.Modifiers.AddModifier(ModifierType.ExtraSalary, 70, ModifierHub.Eternal, "extra");
        life.Services.Cycle.CycleProcess();
        Assert.Equal(415, PayOfAMonth());
    }

    /// <summary>
    /// Without a job the first one is next. After the last job, w5, the result is w5 itself rather
    /// than null.
    /// </summary>
    [Theory]
    [InlineData("", "w1")]
    [InlineData("w1", "w2")]
    [InlineData("w5", "w5")]
    public void The_next_job_is_found_up_to_the_last_one(string present, string next)
    {
        Service.SetWorkRaw(present);
        Assert.Equal(next, Service.GetNextWork()!.ID);
    }

    [Fact]
    public void Taking_a_job_fires_its_triggers_and_saves_the_game()
    {
        Service.SetWorkRaw("w2");
        Service.IncreaseWorkExperienceNew(7);
        // An unknown ID must change nothing: both the job and the 7 points stay.
        life.Context.Api.Work.ApplyWork("unknown");
        Assert.Equal(("w2", 7), (Work.Current!.ID, Work.Experience));

        // Taking a real job starts its experience at 0 again.
        life.Context.Api.Work.ApplyWork("w3");
        Assert.Equal((3, 0, 1, WorkCategory.Workshop), (Work.Level, Work.Experience, Work.NeedExperience, Work.Category));
        Assert.True(life.Data.GameTrigger.IsActivate("Opened"));
        Assert.Equal("w3", life.Saved().Work.Id);
    }

    /// <summary>
    /// The rows lie ten seconds on either side of one and two hours: nothing before the first hour,
    /// 2 points after it, 3 after the second.
    /// </summary>
    [Theory]
    [InlineData(3590, 0)]
    [InlineData(3610, 2)]
    [InlineData(7190, 2)]
    [InlineData(7210, 3)]
    public void A_long_absence_gives_experience_in_the_job(int secondsAway, int experience)
    {
        // Holds the experience at the moment of the last event. It must equal the final value, so
        // listeners are told only once the points are there. It starts at 0 for the row in which
        // nothing is gained.
        var told = 0;
        var events = life.Context.Events.Work;
        using var listening = events.OnWorkChanged.Merge(events.OnWorkExpirienseChanged).Subscribe(_ => told = Work.Experience);
        Service.SetWorkRaw("w2");
        life.Reopen(secondsAway);
        Assert.Equal(("w2", experience, experience), (Work.Current!.ID, Work.Experience, told));
    }

    [Fact]
    public void A_new_life_begins_without_a_job()
    {
        // Gives the death a job to take away.
        Service.SetWorkRaw("w3");
        life.Die();
        Assert.Equal((false, 0, 500f, WorkCategory.GasStation), (Work.HasWork, Work.Level, Work.AdRewardMoney, Work.Category));
        Assert.True(Service.ReadyForNext());
    }

    /// <summary>
    /// No experience is gained here, though w2 needs some before the next job, so IsWorkReady
    /// doesn't depend on it.
    /// </summary>
    [Fact]
    public void The_next_job_is_ready_only_while_the_hero_meets_its_requirements()
    {
        Service.SetWorkRaw("w2");
        life.Services.Environment.ChangeProperty(PropertyType.Transport, "t3");
        Assert.True(Work.IsWorkReady);
        // The limit is inclusive: a loss of 60.01 is too much, and a loss of exactly 60 is still
        // enough.
        life.Services.Joy.AddValue(-60.01f);
        Assert.False(Work.IsWorkReady);
        life.Services.Joy.AddValue(0.01f);
        Assert.True(Work.IsWorkReady);
        life.Services.Environment.Loose(PropertyType.Transport);
        Assert.False(Work.IsWorkReady);
    }

    /// <summary>
    /// In w2, 2 points are too few and the third suffices. In the last job the check passes without
    /// any.
    /// </summary>
    [Fact]
    public void The_next_job_needs_full_experience_in_the_present_one()
    {
        var requirements = life.Services.Requirements;
        Service.SetWorkRaw("w5");
        Assert.True(requirements.Check(PropertyType.Work, 5));
        Service.SetWorkRaw("w2");
        Service.IncreaseWorkExperienceNew(2);
        Assert.False(requirements.Check(PropertyType.Work, 1));
        Service.IncreaseWorkExperienceNew(1);
        Assert.True(requirements.Check(PropertyType.Work, 1));
    }

    [Fact]
    public void Jobs_can_require_cars_strength_and_courses()
    {
        var requirements = life.Services.Requirements;
        var (w4, w5) = (Service.GetWorkPrototype(4)!, Service.GetWorkPrototype(5)!);
        life.Services.Environment.ChangeProperty(PropertyType.Transport, "t5");
        Assert.False(requirements.Check(w4));
        life.Services.Garage.Add(life.Context.StaticData.Garage.Repository.Get("g2")!);
        Assert.True(requirements.Check(w4));

        // The car and transport from above stay in place, so only the course is still missing at
        // the first check of w5.
        life.Data.Gym.Level = 2;
        Assert.False(requirements.Check(w5));
        life.Data.Education.CompletedLevel = 2;
        Assert.True(requirements.Check(w5));
    }

    [Theory]
    [InlineData(PropertyType.Home, "w3", 2)]
    [InlineData(PropertyType.Transport, "w3", 5)]
    [InlineData(PropertyType.Clothes, "w3", 1)]
    [InlineData(PropertyType.Home, "", 1)]
    public void If_a_job_has_no_requirement_of_a_kind_the_last_one_before_it_counts(PropertyType type, string present, int level)
    {
        Service.SetWorkRaw(present);
        Assert.Equal(level, life.Services.Requirements.NextRequiredLevel(type));
    }

    [Fact]
    public void A_belonging_is_required_only_if_the_job_asks_for_exactly_this_one()
    {
        var (requirements, job) = (life.Services.Requirements, Service.GetWorkPrototype(3));
        // A local function, so that the second call looks at the belongings anew after the hero
        // has got t3.
        string[] Required() => [.. life.Data.Environment[PropertyType.Transport].All
            .Where(car => requirements.IsNowRequired(car.Prototype, job)).Select(car => car.ID)];
        Assert.Equal(["t3"], Required());
        life.Services.Environment.ChangeProperty(PropertyType.Transport, "t3");
        Assert.Empty(Required());
    }

    /// <summary>Returns the money that a month brings. Earlier changes of the income only count after the end of their frame.</summary>
    private double PayOfAMonth()
    {
        life.Game.World.Step();
        life.Game.World.Step();
        // Read after the two frames, so that only what the income update pays is counted.
        var before = life.Money;
        life.Context.Api.Income.Update(1);
        return life.Money - before;
    }
}
