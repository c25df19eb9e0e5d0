/*
 * Keeps the state of each achievement from load to save and reports it to the platform when its
 * conditions are met. OnLoad must come first, since it joins the table with the save and creates
 * the triggers that Update checks. Claim is a separate, later step that only sets the flag and
 * tells subscribers.
 */
namespace Tovlin.Progression.PlatformAchievements;

/// <summary>
/// Reports achievements to the player's account with the platform. Nothing calls this service yet; the achievements that players see are
/// those of <see cref="AchievementsNewService"/>.
/// </summary>
public sealed class AchievementService(Context context, IPlatformGameManager platform, AchievementTriggerFabric triggerFabric)
    : IService
{
    private readonly Dictionary<string, AchievementDynamic> _achievements = context.DynamicData.Achievement.Achievements;

    public void OnLoad(PersistentData data)
    {
        // The dictionary is emptied rather than replaced, because the shared data holds the same
        // instance.
        _achievements.Clear();
        foreach (var row in context.StaticData.Achievements.List)
        {
            // A row that isn't in the save starts as neither achieved nor claimed. Saved ids that
            // the table lacks are dropped, and so are missing from the next save.
            var saved = data.Achievement.Achievements?.FirstOrDefault(one => one.Id == row.ID) ?? new();
            _achievements[row.ID] = new(row)
            {
                Achieved = saved.Achieved,
                Claimed = saved.Claimed,
                Triggers = saved.Achieved ? [] : row.Triggers.ConvertAll(CreateTrigger),
            };
        }
    }

    public void OnSave(PersistentData data) => data.Achievement.Achievements =
    [
        .. _achievements.Select(
            one => new AchievementPersistent { Id = one.Key, Achieved = one.Value.Achieved, Claimed = one.Value.Claimed }),
    ];

    public void Update()
    {
        foreach (var achievement in _achievements.Values)
        {
            // A null trigger compares as false and blocks the achievement. An empty list counts as
            // met, so a row without triggers is achieved at the first Update.
            if (!achievement.Achieved && achievement.Triggers.TrueForAll(trigger => trigger?.CheckCondition() == true))
                ApplyAchievement(achievement);
        }
    }

    public void ApplyAchievement(AchievementDynamic achievement)
    {
        achievement.Achieved = true;
        // Without a valid platform id the achievement still counts in the game; only the report is
        // skipped.
        if (achievement.Prototype.PlatformID.IsValid())
            platform.ReportCompletedAchievement(achievement.Prototype.PlatformID);
        Log.Info($"ApplyAchievement: {achievement}");
    }

    /// <summary>Marks the rewards as paid, so that they aren't paid again.</summary>
    public void Claim(AchievementDynamic achievement)
    {
        achievement.Claimed = true;
        context.Events.Achievement.OnClaimed.OnNext(achievement);
    }

    private ICondition? CreateTrigger(TriggerPrototype row)
    {
        var trigger = triggerFabric.Create(row.Type);
        trigger?.Init(context, row.Value);
        return trigger;
    }
}
