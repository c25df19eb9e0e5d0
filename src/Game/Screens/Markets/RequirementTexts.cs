namespace Tovlin.Screens.Markets;

/// <summary>Texts about what jobs require.</summary>
public sealed class RequirementTexts(Context context)
{
    private WorkContainer.Dynamic Work => context.DynamicData.Work;

    /// <summary>How many months the hero still needs in his present job before he can take the next one.</summary>
    public int MonthsLeft => (Work.NeedExperience - Work.Experience).Clamp0();

    /// <summary>How much of the needed time the hero has spent in his present job, from 0 to 1.</summary>
    public float ShareOfPractice => Work.NeedExperience < 1
        ? 1
        : (PlayerUtils.ShareOfMonth(context.DynamicData.Cycle.CurrentDate) + Work.Experience) / Work.NeedExperience;

    public static string InMonths(int months) => Text("id_month_name_short", months);

    /// <summary>Tells which later job requires this kind, and how much of it. Empty if none does.</summary>
    /// <param name="least">Jobs that require less than this are ignored.</param>
    public string WantedLater(PropertyType type, int least = 1) => context.Services.Work.NextToWant(type, least) is var (work, level)
        ? $"{$"{type}".SpriteTag()}{level}  {Text("env.card.later", work.Level)}"
        : "";

    /// <summary>The kind and the name of a requirement.</summary>
    public string Describe(RequirementPrototype requirement) => $"{KindOf(requirement)} : {NameOf(requirement)}";

    /// <summary>Only the name of a requirement, for places where a picture shows the kind.</summary>
    public string NameOf(RequirementPrototype requirement) => requirement.Type switch
    {
        PropertyType.Work => NameOfWork(requirement.Value),
        PropertyType.Education => Title(context.StaticData.Education.Repository.List.Find(course => course.Level == requirement.Value)),
        PropertyType.Health or PropertyType.Joy or PropertyType.Strength => $"{requirement.Value}",
        PropertyType.Garage =>
            context.StaticData.Garage.Repository.List.Find(car => car.WorkLevel == requirement.Value) is { } car ? Text(car.Name) : "",
        var type => Title(context.StaticData.Environments.GetByType(type)?.Find(item => item.Level == requirement.Value)),
    };

    /// <summary>A short name for cards. If it is only a number, the kind is added.</summary>
    public string ShortNameOf(RequirementPrototype requirement) =>
        requirement.Type is PropertyType.Health or PropertyType.Joy or PropertyType.Strength
            ? $"{KindOf(requirement)} {requirement.Value}"
            : NameOf(requirement);

    /// <summary>Names the missing requirement, or tells how many are missing.</summary>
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
