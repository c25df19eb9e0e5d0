namespace Tovlin.Progression.Goals;

/// <summary>The way to the next job, one step at a time.</summary>
public sealed class WayToJob(Context context)
{
    private RequirementsService Requirements => context.Services.Requirements;

    /// <summary>
    /// What he can buy comes first, then what he saves for: courses take months themselves, and so does saving. Health and joy fall
    /// again, so they wait until nothing else is missing. With nothing left to do it is the job itself.
    /// </summary>
    public GoalStep Next
    {
        get
        {
            if (context.Services.Work.GetNextWork() is not { } job)
                return new(GoalTarget.Work);
            var missing = Requirements.MissingFor(job).FindAll(one => one.Type != PropertyType.Garage);
            var steps = missing.ConvertAll(StepTo);
            steps.AddRange(Requirements.MissingCarsFor(job).Select(car => new GoalStep(GoalTarget.Garage, Purchase.Of(car))));
            return steps.Where(step => step.ToBuy is not null).MinBy(step => step.ToBuy!.Price)
                ?? steps.Find(step => !IsCare(step))
                ?? (context.DynamicData.Work.IsExperienceShort ? null : steps.FirstOrDefault())
                ?? new(GoalTarget.Work);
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
