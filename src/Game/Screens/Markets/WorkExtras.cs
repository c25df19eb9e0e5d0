namespace Tovlin.Screens.Markets;

/// <summary>
/// Says in a few words what a job brings beside its pay: a door that opens, cards, or how near the next employer is.
/// </summary>
public sealed class WorkExtras(Context context)
{
    /// <summary>What opens, by the name that tables write, and what it is called.</summary>
    private static readonly Dictionary<string, string> Doors = new()
    {
        ["EducationUnlocked"] = "property.education",
        ["TransportUnlocked"] = "property.transport",
        ["HealthJoy"] = "property.health",
        ["BusinessUnlocked"] = "property.business",
        ["GarageUnlocked"] = "property.garage",
        ["CachbackUnlocked"] = "ui.bank.title",
        ["RelationsUnlocked"] = "property.relations",
        ["DigGameUnlocked"] = "ui.minigames.title",
        ["Gym"] = "main_screen.gym",
        ["IapShopButton"] = "shop.title",
        ["MoneyGunUnlocked"] = "money_gun.title",
        ["CardCollection"] = "collection.title",
        ["DailyTasks"] = "daily.tasks.title",
        ["AchievmentsUnlocked"] = "achievement.new.title",
        ["SlotsUnlocked"] = "slots.title",
        ["AdCascade"] = "ad_cascade.title",
    };

    /// <summary>Empty for the last ones, after which nothing comes.</summary>
    public string Of(WorkPropertyPrototype work)
    {
        if (GiftOf(work) is { } gift)
            return $"+ {Text(gift)}";
        var next = context.StaticData.Work.Repository.List.Find(other => other.Category > work.Category);
        return next is null ? "" : Text("work.card.employer", Text($"work.category.{next.Category}"), next.Level - work.Level);
    }

    private static string? GiftOf(WorkPropertyPrototype work) =>
        work.OnStart.Select(NameOf).FirstOrDefault(name => name is not null)
        ?? (work.OnStart.Exists(reward => reward.Type == nameof(StickerPackReward)) ? "reward.pack" : null);

    private static string? NameOf(SimpleRewardPrototype reward) => reward.Type switch
    {
        nameof(UnlockFtueReward) => Doors.GetValueOrDefault(reward.Value?.ToString() ?? ""),
        nameof(DigEventOn) => "dig_event.title",
        _ => null,
    };
}
