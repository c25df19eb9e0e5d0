namespace Tovlin.Screens.Markets;

/// <summary>Says in words what a job asks for.</summary>
public sealed class RequirementTexts(Context context)
{
    private WorkContainer.Dynamic Work => context.DynamicData.Work;

    /// <summary>What is missing until the present job is mastered, in months.</summary>
    public int MonthsLeft => (Work.NeedExperience - Work.Experience).Clamp0();

    /// <summary>How far he has come in his present job, from 0 to 1.</summary>
    public float ShareOfPractice => Work.NeedExperience < 1
        ? 1
        : (PlayerUtils.ShareOfMonth(context.DynamicData.Cycle.CurrentDate) + Work.Experience) / Work.NeedExperience;

    public static string InMonths(int months) => Text("id_month_name_short", months);

    /// <summary>How much of it a job ahead asks for, and which job; empty when none does.</summary>
    /// <param name="least">Jobs that ask for less are passed over.</param>
    public string WantedLater(PropertyType type, int least = 1) => context.Services.Work.NextToWant(type, least) is var (work, level)
        ? $"{$"{type}".SpriteTag()}{level}  {Text("env.card.later", work.Level)}"
        : "";

    /// <summary>The kind, and what of it.</summary>
    public string Describe(RequirementPrototype requirement) => $"{KindOf(requirement)} : {NameOf(requirement)}";

    /// <summary>The thing alone, for places where a picture tells the kind.</summary>
    public string NameOf(RequirementPrototype requirement) => requirement.Type switch
    {
        PropertyType.Work => NameOfWork(requirement.Value),
        PropertyType.Education => Title(context.StaticData.Education.Repository.List.Find(course => course.Level == requirement.Value)),
        PropertyType.Health or PropertyType.Joy or PropertyType.Strength => $"{requirement.Value}",
        PropertyType.Garage =>
            context.StaticData.Garage.Repository.List.Find(car => car.WorkLevel == requirement.Value) is { } car ? Text(car.Name) : "",
        var type => Title(context.StaticData.Environments.GetByType(type)?.Find(item => item.Level == requirement.Value)),
    };

    /// <summary>As short as a card needs it. A bare number gets its kind.</summary>
    public string ShortNameOf(RequirementPrototype requirement) =>
        requirement.Type is PropertyType.Health or PropertyType.Joy or PropertyType.Strength
            ? $"{KindOf(requirement)} {requirement.Value}"
            : NameOf(requirement);

    /// <summary>The one thing that is missing, or how many are.</summary>
    public string NeedOf(List<RequirementPrototype> missing) => missing.Count > 1
        ? Text("work.card.need_several", missing.Count)
        : Text("work.card.need").Format(ShortNameOf(missing[0]));

    private string NameOfWork(int level)
    {
        var title = Title(context.Services.Work.GetWorkPrototype(level));
        return MonthsLeft > 0
            ? Text("requirements_job_by_level", title, InMonths(MonthsLeft))
            : title;
    }

    private string KindOf(RequirementPrototype requirement) => Text(context.Services.Properies.GetPropertyName(requirement.Type));

    private static string Title(BaseElementPrototype? item) => item is null ? "" : Text(item.Title);
}
