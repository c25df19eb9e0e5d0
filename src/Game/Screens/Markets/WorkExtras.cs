namespace Tovlin.Screens.Markets;

/// <summary>
/// Short texts about what a job brings besides its salary: new features, cards, a car, new guests, or how near the next employer is.
/// </summary>
public sealed class WorkExtras(Context context)
{
    /// <summary>
    /// The features that jobs unlock, by the name that tables use, with their picture and name. Single mini-games aren't listed, because
    /// all of them can be played as soon as their page is open.
    /// </summary>
    private static readonly Dictionary<string, WorkExtra> Doors = new()
    {
        ["EducationUnlocked"] = new("icons/education", "property.education"),
        ["TransportUnlocked"] = new("icons/transport", "property.transport"),
        ["HealthJoy"] = new("icons/health", "property.health"),
        ["BusinessUnlocked"] = new("icons/business", "property.business"),
        ["GarageUnlocked"] = new("icons/garage", "property.garage"),
        ["CachbackUnlocked"] = new("icons/bank", "ui.bank.title"),
        ["RelationsUnlocked"] = new("icons/relations", "property.relations"),
        ["DigGameUnlocked"] = new("icons/slots", "ui.minigames.title"),
        ["Gym"] = new("icons/gym", "main_screen.gym"),
        ["IapShopButton"] = new("icons/bag", "shop.title"),
        ["CardCollection"] = new("icons/card", "collection.title"),
        ["DailyTasks"] = new("icons/calendar", "daily.tasks.title"),
        ["AchievmentsUnlocked"] = new("icons/trophy", "achievement.new.title"),
        ["AdCascade"] = new("icons/cinemaon", "ad_cascade.title"),
    };

    private StoryDynamicContainer Stories => context.DynamicData.StoryEvents;

    /// <summary>How much more the job pays than the one before it, in per cent. Empty for the first job.</summary>
    public string RaiseOf(WorkPropertyPrototype work) =>
        context.Services.Work.GetWorkPrototype(work.Level - 1) is { } below ? $"+{(work.Monthly / below.Monthly - 1) * 100:0}%" : "";

    /// <summary>How much the hero's lasting boosts would add to the job's salary each month. Empty if there are none.</summary>
    /// <param name="work">The job.</param>
    /// <param name="unit">Stands behind the sum, if the monthly salary isn't beside it.</param>
    public string BonusOf(WorkPropertyPrototype work, string unit = "") =>
        context.Services.Work.Raised(work.Monthly) - work.Monthly is > 0 and var bonus
            ? Text("work.card.bonus", bonus.ToReadableString() + unit)
            : "";

    /// <summary>The first feature that the job unlocks, for places with little room. Empty for most jobs.</summary>
    public string GiftOf(WorkPropertyPrototype work) => GiftsOf(work).FirstOrDefault()?.Words ?? "";

    /// <summary>Everything that the job brings, rare things first.</summary>
    public IEnumerable<WorkExtra> ListOf(WorkPropertyPrototype work) =>
        [.. GiftsOf(work), .. CarsOf(work), .. VisitorsOf(work), .. EmployerAfter(work)];

    private static IEnumerable<WorkExtra> GiftsOf(WorkPropertyPrototype work) =>
        work.OnStart.Select(GiftOf).OfType<WorkExtra>().Select(gift => gift with { Words = Text("work.card.new", Text(gift.Words)) });

    private IEnumerable<WorkExtra> CarsOf(WorkPropertyPrototype work) => context.StaticData.Garage.Repository.List
        .Where(car => car.WorkLevel == work.Level && !context.Services.Garage.IsBought(car))
        .Select(car => new WorkExtra(PictureKeys.AddressOf(car.Image), Text("work.card.on_sale", Text(car.Name))));

    /// <summary>A guest who only comes from this job on, if there is one.</summary>
    private IEnumerable<WorkExtra> VisitorsOf(WorkPropertyPrototype work) => Stories.WorkChoiceStories.Concat(Stories.AutoStories)
        .Where(story => story.Id == work.RunStory || story.Conditions.Exists(condition => condition.WaitsOnlyForJob(work.Level)))
        .Select(story => context.Services.Sprites.InYears(PictureKeys.AddressOf(story.Prototype.Face)))
        .Select(face => new WorkExtra(face, Text("work.card.visitor")))
        .Take(1);

    private IEnumerable<WorkExtra> EmployerAfter(WorkPropertyPrototype work)
    {
        if (context.StaticData.Work.Repository.List.Find(other => other.Category > work.Category) is not { } next)
            return [];
        var words = Text("work.card.employer", Text($"work.category.{next.Category}"), next.Level - work.Level);
        return [new(PictureKeys.AddressOf(next.Key), words)];
    }

    private static WorkExtra? GiftOf(SimpleRewardPrototype reward) => reward.Type switch
    {
        nameof(UnlockFtueReward) => Doors.GetValueOrDefault(reward.Value?.ToString() ?? ""),
        nameof(DigEventOn) => new("dig/helmet", "dig_event.title"),
        nameof(StickerPackReward) => new("icons/card", "reward.pack"),
        _ => null,
    };
}

/// <summary>Something that a job brings besides its salary.</summary>
public sealed record WorkExtra(string Picture, string Words);
