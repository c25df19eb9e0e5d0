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

    /// <summary>What has to be bought before he can take a job: things that it asks for, and the cars that open its chapter.</summary>
    public double PriceOfWayTo(WorkPropertyPrototype work)
    {
        var things = MissingFor(work).Where(one => one.Type.IsEnvironment()).Select(one => CheapestOf(one.Type, one.Value));
        return things.OfType<EnvironmentPropertyPrototype>().Sum(context.Services.Properies.PriceOf)
            + MissingCarsFor(work).Sum(car => car.Cost);
    }

    /// <summary>A job may ask for a car, and a new chapter for all those of the last one.</summary>
    public List<GaragePrototype> MissingCarsFor(WorkPropertyPrototype work)
    {
        var asked = work.GroupedRequirement.GetValueOrDefault(PropertyType.Garage)?.Value;
        var chapter = work.Category > _dynamic.Work.Category ? (int)work.Category - 1 : 0;
        return _static.Garage.Repository.List.FindAll(
            car => (car.WorkLevel == asked || car.WorkCategory == chapter) && !context.Services.Garage.WasBought(car));
    }

    /// <summary>Of what is on sale, the cheapest thing that is good enough. None when he has one, and only uses a simpler one.</summary>
    public EnvironmentPropertyPrototype? CheapestOf(PropertyType type, int level)
    {
        var things = _dynamic.Environment[type].All
            .FindAll(item => item.Level >= level && item.Prototype.StoreType == EnvironmentStoreType.Active);
        return things.Exists(IsHis) ? null : things.Select(item => item.Prototype).MinBy(context.Services.Properies.PriceOf);

        bool IsHis(EnvironmentDynamic item) => context.Services.Environment is var his
            && (his.CanSwitchToOwnedRegularClothes(item) || his.CanSwitchToOwnedRegularTransport(item));
    }

    /// <summary>The item is exactly what the job asks for, and the character has less.</summary>
    public bool IsNowRequired(EduEnvWorkPrototype item, WorkPropertyPrototype? work)
    {
        if (item is not EnvironmentPropertyPrototype || work?.GroupedRequirement.GetValueOrDefault(item.Type) is not { } requirement)
            return false;
        return _dynamic.Environment[item.Type].Level < requirement.Value && requirement.Value == item.Level;
    }

    /// <summary>The player can get what the next job asks for of that kind, or at least begin with it.</summary>
    public bool IsInReach(PropertyType type)
    {
        var properties = context.Services.Properies;
        if (type == PropertyType.Work)
            return !_dynamic.Work.IsExperienceShort
                && (context.Services.Work.GetNextWork() is not { } next || context.Api.IsEnoughMoney(PriceOfWayTo(next)));
        if (type == PropertyType.Education)
            return context.Services.Education is var school && school.CanStart
                && _static.Education.Repository.List.Exists(
                    course => school.IsNext(course.Level) && properties.IsEnoughFor(course) && WillSeeTheEndOf(course));
        if (!type.IsEnvironment())
            return true;
        var level = NextRequiredLevel(type);
        return _dynamic.Environment[type].All.Exists(item =>
            item.Level >= level && item.Prototype.StoreType == EnvironmentStoreType.Active && properties.IsEnoughFor(item.Prototype));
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
