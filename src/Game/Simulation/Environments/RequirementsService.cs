namespace Tovlin.Simulation.Environments;

/// <summary>Checks whether the hero meets the requirements of a job.</summary>
public sealed class RequirementsService(Context context) : IService
{
    private readonly StaticData _static = context.StaticData;
    private readonly DynamicData _dynamic = context.DynamicData;

    /// <summary>
    /// Whether the hero has this level of the given kind. For a job, he must also have all its experience. Kinds that no job can ask for
    /// always pass.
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

    /// <summary>Whether the hero meets the item's requirements. Only jobs have any.</summary>
    public bool Check(BaseElementPrototype? item) => item is not WorkPropertyPrototype work || Check(work.GroupedRequirement);

    /// <summary>Whether the hero meets all requirements of the job except the job before it.</summary>
    public bool CheckOnlyEnvironment(WorkPropertyPrototype work) =>
        work.GroupedRequirement.Values.All(requirement => requirement.Type == PropertyType.Work || Check(requirement));

    public bool CheckAllExeptWorkAndJoy(WorkPropertyPrototype work) =>
        work.GroupedRequirement.Values.All(requirement => requirement.Type is PropertyType.Work or PropertyType.Joy || Check(requirement));

    /// <summary>Whether the job asks for more joy than the hero has.</summary>
    public bool JoyRequired(WorkPropertyPrototype? work) =>
        work?.GroupedRequirement.GetValueOrDefault(PropertyType.Joy) is { } joy && !Check(joy);

    /// <summary>Whether the hero meets at least one of the requirements, or there are none.</summary>
    public bool CheckAny(List<RequirementPrototype>? requirements) => requirements is not { Count: > 0 } || requirements.Exists(Check);

    /// <summary>The requirements of the job that the hero doesn't meet, without the job before it.</summary>
    public List<RequirementPrototype> MissingFor(WorkPropertyPrototype work) =>
        work.Requirements.FindAll(requirement => requirement.Type != PropertyType.Work && !Check(requirement));

    /// <summary>Whether the job asks for exactly this belonging and the hero has a lower one.</summary>
    public bool IsNowRequired(EduEnvWorkPrototype item, WorkPropertyPrototype? work)
    {
        if (item is not EnvironmentPropertyPrototype || work?.GroupedRequirement.GetValueOrDefault(item.Type) is not { } requirement)
            return false;
        return _dynamic.Environment[item.Type].Level < requirement.Value && requirement.Value == item.Level;
    }

    /// <summary>
    /// The level of this kind that the next job asks for or, if it asks for none, the nearest job before it; 1 if no job does.
    /// </summary>
    public int NextRequiredLevel(PropertyType type)
    {
        if (context.Services.Work.GetNextWork() is not { } next)
            return 1;
        return LatestWorkRequirement(type, _static.Work.Repository.List.IndexOf(next))?.Value ?? 1;
    }

    /// <summary>The requirement of this kind from the job at that index or, if it has none, from the nearest job before it.</summary>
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

    /// <summary>Whether the hero lives long enough to finish this course and all courses before it.</summary>
    public bool WillSeeTheEndOf(EducationPropertyPrototype course) =>
        context.Services.Education.MonthsUntil(course.Level) * PlayerUtils.DaysInMonth < _dynamic.PlayerInfo.LifeTimeLeft.TotalDays;
}

/// <summary>A requirement, and whether the hero meets it.</summary>
public sealed record RequirementResult(bool Checked, RequirementPrototype Prototype);

/// <param name="Experience">How many months the hero has worked in the job.</param>
public sealed record WorkRequirementArgument(int Experience);
