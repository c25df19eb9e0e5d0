namespace Tovlin.Simulation.Environments;

/// <summary>Answers whether the rest of a life is good enough for a job.</summary>
public sealed class RequirementsService(Context context) : IService
{
    private readonly StaticData _static = context.StaticData;
    private readonly DynamicData _dynamic = context.DynamicData;

    /// <summary>
    /// Kinds that nobody can be asked for always pass. A job before this one must also be learned to the end, whatever its level.
    /// </summary>
    public bool Check(PropertyType type, int level) => type switch
    {
        PropertyType.Work => CheckWorkRequirement(type, level),
        PropertyType.Education => CheckEducationRequirement(type, level),
        PropertyType.Health => _dynamic.Health.Value.Value >= level,
        PropertyType.Joy => _dynamic.Joy.Value.Value >= level,
        PropertyType.Garage => context.Services.Garage.WasBought(_static.Garage.Repository.List.Find(car => car.WorkLevel == level)),
        PropertyType.Strength => _dynamic.Gym.Level >= level,
        _ => !type.IsEnvironment() || CheckEnvironmentRequirement(type, level),
    };

    public bool CheckWorkRequirement(PropertyType type, int level) =>
        _dynamic.Work.Level >= level && _dynamic.Work.Experience >= _dynamic.Work.NeedExperience;

    public bool CheckEducationRequirement(PropertyType type, int level) => _dynamic.Education.CompletedLevel >= level;

    public bool CheckEnvironmentRequirement(PropertyType type, int level) => _dynamic.Environment[type].Level >= level;

    public bool Check(RequirementPrototype requirement) => Check(requirement.Type, requirement.Value);

    public bool Check(Dictionary<PropertyType, RequirementPrototype>? requirements) => requirements?.Values.All(Check) ?? true;

    public bool Check(Dictionary<PropertyType, RequirementPrototype>? requirements, PropertyType type) =>
        Check(type, requirements?.GetValueOrDefault(type)?.Value ?? 0);

    /// <summary>Only jobs ask for anything.</summary>
    public bool Check(BaseElementPrototype? item) => item is not WorkPropertyPrototype work || Check(work.GroupedRequirement);

    /// <summary>All that a job asks for, except the job before it.</summary>
    public bool CheckOnlyEnvironment(WorkPropertyPrototype work) =>
        work.GroupedRequirement.Values.All(requirement => requirement.Type == PropertyType.Work || Check(requirement));

    public bool CheckAllExeptWorkAndJoy(WorkPropertyPrototype work) =>
        work.GroupedRequirement.Values.All(requirement => requirement.Type is PropertyType.Work or PropertyType.Joy || Check(requirement));

    /// <summary>The job asks for more joy than there is.</summary>
    public bool JoyRequired(WorkPropertyPrototype? work) =>
        work?.GroupedRequirement.GetValueOrDefault(PropertyType.Joy) is { } joy && !Check(joy);

    /// <summary>One of them is enough.</summary>
    public bool CheckAny(List<RequirementPrototype>? requirements) => requirements is not { Count: > 0 } || requirements.Exists(Check);

    /// <summary>What a job asks for and he hasn't, except the job before it.</summary>
    public List<RequirementPrototype> MissingFor(WorkPropertyPrototype work) =>
        work.Requirements.FindAll(requirement => requirement.Type != PropertyType.Work && !Check(requirement));

    /// <summary>The item is exactly what the job asks for, and the character has less.</summary>
    public bool IsNowRequired(EduEnvWorkPrototype item, WorkPropertyPrototype? work)
    {
        if (item is not EnvironmentPropertyPrototype || work?.GroupedRequirement.GetValueOrDefault(item.Type) is not { } requirement)
            return false;
        return _dynamic.Environment[item.Type].Level < requirement.Value && requirement.Value == item.Level;
    }

    /// <summary>The level that the next job needs, because it or one before it asks for it; 1 when none does.</summary>
    public int NextRequiredLevel(PropertyType type)
    {
        if (context.Services.Work.GetNextWork() is not { } next)
            return 1;
        return LatestWorkRequirement(type, _static.Work.Repository.List.IndexOf(next))?.Value ?? 1;
    }

    /// <summary>What the job at that place of the table asks for, or the nearest one before it that asks.</summary>
    public RequirementPrototype? LatestWorkRequirement(PropertyType type, int index)
    {
        var works = _static.Work.Repository.List;
        for (var i = index; i >= 0; i--)
        {
            if (works[i].GroupedRequirement.GetValueOrDefault(type) is { } requirement)
                return requirement;
        }

        return null;
    }

    /// <summary>He lives long enough for it, and for all courses before it.</summary>
    public bool WillSeeTheEndOf(EducationPropertyPrototype course) =>
        context.Services.Education.MonthsUntil(course.Level) * PlayerUtils.DaysInMonth < _dynamic.PlayerInfo.LifeTimeLeft.TotalDays;
}

/// <summary>A requirement, and whether it is met.</summary>
public sealed record RequirementResult(bool Checked, RequirementPrototype Prototype);

/// <param name="Experience">Months in the job.</param>
public sealed record WorkRequirementArgument(int Experience);
