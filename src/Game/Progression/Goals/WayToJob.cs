namespace Tovlin.Progression.Goals;

/// <summary>The way to the next job, one step at a time.</summary>
public sealed class WayToJob(Context context)
{
    private RequirementsService Requirements => context.Services.Requirements;

    /// <summary>
    /// What he can buy comes first, then what he saves for: courses take months themselves, and so does saving. Health and joy fall
    /// again, so they wait until nothing else is missing. With nothing left to do it is the job itself.
    /// </summary>
    public GoalStep Next =>
        Steps.Find(step => !IsCare(step) || !context.DynamicData.Work.IsExperienceShort) ?? new(GoalTarget.Work);

    /// <summary>The first thing that he can't pay for yet.</summary>
    public Purchase? ToSaveFor =>
        Steps.Select(step => step.ToBuy).FirstOrDefault(thing => thing?.Price > context.DynamicData.Currency.Money.Value);

    /// <summary>All that is missing, the cheapest first and what can't be bought last.</summary>
    private List<GoalStep> Steps
    {
        get
        {
            if (context.Services.Work.GetNextWork() is not { } job)
                return [];
            var needs = Requirements.MissingFor(job).Where(one => one.Type != PropertyType.Garage).Select(StepTo);
            var cars = Requirements.MissingCarsFor(job).Select(car => new GoalStep(GoalTarget.Garage, Purchase.Of(car)));
            return [.. needs.Concat(cars).OrderBy(IsCare).ThenBy(step => step.ToBuy?.Price ?? double.MaxValue)];
        }
    }

    private static bool IsCare(GoalStep step) => step.Place is GoalTarget.Health or GoalTarget.Joy;

    private GoalStep StepTo(RequirementPrototype missing) => missing.Type switch
    {
        PropertyType.Strength => new(GoalTarget.Gym, Missing: missing),
        PropertyType.Education => new(GoalTarget.Education, NextCourse(), missing),
        var type => new(type.ToString().ToEnum<GoalTarget>(), type.IsEnvironment() ? Thing(missing) : null, missing),
    };

    private Purchase? Thing(RequirementPrototype missing) =>
        Requirements.CheapestOf(missing.Type, missing.Value) is { } thing ? Purchase.Of(thing, context) : null;

    /// <summary>None while he learns: another one can't begin.</summary>
    private Purchase? NextCourse() => context.Services.Education is { CanStart: true } school
        && context.StaticData.Education.Repository.List.Find(course => school.IsNext(course.Level)) is { } next
        ? Purchase.Of(next, context)
        : null;
}
