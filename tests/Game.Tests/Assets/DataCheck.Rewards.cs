/*
 * Judges whether a reward in a table can be given to the player, and whether the doors that jobs
 * open fit the feature settings. Checks of other tables pass their rewards to Rewards, which tests
 * the type, then the value through IsGood, and at last has the reward service build it through
 * CanBeMade. CheckDoors works from the other end: it takes the known doors and asks OpenedBy for
 * the job that opens each. DoorTriggers serves both ways, so a new door must be entered there
 * before a reward may name it.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks rewards, and the doors that they open.</summary>
public sealed partial class DataCheck
{
    /// <summary>The doors that "UnlockFtueReward" can open, with their triggers.</summary>
    private static readonly Dictionary<string, GameTriggerType> DoorTriggers = new()
    {
        ["TransportUnlocked"] = GameTriggers.TransportUnlocked,
        ["RelationsUnlocked"] = GameTriggers.RelationsUnlocked,
        ["EducationUnlocked"] = GameTriggers.EducationUnlocked,
        ["CachbackUnlocked"] = GameTriggers.CashbackUnlocked,
        ["DepositUnlocked"] = GameTriggers.DepositsUnlocked,
        ["AchievmentsUnlocked"] = GameTriggers.AchievmentsUnlocked,
        ["GarageUnlocked"] = GameTriggers.GarageUnlocked,
        ["BusinessUnlocked"] = GameTriggers.BusinessUnlocked,
        ["DigGameUnlocked"] = GameTriggers.DigGameUnlocked,
        ["MoneyGunUnlocked"] = GameTriggers.MoneyGunUnlocked,
        ["SlotsUnlocked"] = GameTriggers.SlotsUnlocked,
        ["StoryEvents"] = GameTriggers.StoryUnlocked,
        ["StoryUnlocked"] = GameTriggers.StoryUnlocked,
        ["DailyReward"] = GameTriggers.DailyRewardUnlocked,
        ["CrossPromo"] = GameTriggers.CrossPromoUnlocked,
        ["CardCollection"] = GameTriggers.CardCollectionUnlocked,
        ["AdCascade"] = GameTriggers.AdCascadeUnlocked,
        ["DailyTasks"] = GameTriggers.DailyTasksUnlocked,
        ["HealthJoy"] = GameTriggers.HealthJoyUnlocked,
        ["AdButton"] = GameTriggers.AdButtonUnlocked,
        ["IapShopButton"] = GameTriggers.IapShopButtonUnlocked,
        ["Gym"] = GameTriggers.GymUnlocked,
    };

    /// <summary>The level of the job that opens a door, or the highest number if no job does.</summary>
    private int OpenedBy(string door) =>
        _data.Work.Repository.List
            .FirstOrDefault(job => job.OnStart.Any(reward => reward.Type == "UnlockFtueReward" && $"{reward.Value}" == door))?.Level
        ?? int.MaxValue;

    private void CheckDoors()
    {
        var triggers = typeof(GameTriggers).GetFields().Select(field => ((GameTriggerType)field.GetValue(null)!).ID).ToHashSet();
        foreach (var (trigger, level) in _data.GeneralSettings.FeatureSetup!.Features)
        {
            Need(triggers.Contains(trigger), "FeatureSetup", $"there is no trigger \"{trigger}\"");
            // Doors that no job opens are left out, since no level is above int.MaxValue; the loop
            // at the end reports them. Two doors can share a trigger, as "StoryEvents" and
            // "StoryUnlocked" do, and then the level must be above both.
            foreach (var door in DoorTriggers.Where(door => door.Value.ID == trigger && OpenedBy(door.Key) != int.MaxValue))
                Need(level > OpenedBy(door.Key), "FeatureSetup", $"{trigger} fires before its door opens, so the opening isn't shown");
        }

        // "CrossPromo" is the one door that may stay without a job.
        foreach (var door in DoorTriggers.Keys.Except(["CrossPromo"]))
            new Place(this, "Works", "doors").Expect(OpenedBy(door) != int.MaxValue, $"no job opens {door}");
    }

    private void Rewards(Place at, IEnumerable<SimpleRewardPrototype> rewards)
    {
        foreach (var reward in rewards)
        {
            at.Class(nameof(IReward), reward.Type);
            // IsGood comes first, so the service is never asked to build a reward from a value
            // that has already failed.
            at.Expect(
                IsGood(reward.Type, $"{reward.Value}") && CanBeMade(reward),
                $"\"{reward.Value}\" is no valid value for {reward.Type}");
        }
    }

    /// <summary>
    /// A type that isn't in the family counts as makeable here, because Class deals with unknown
    /// types and a second problem would blame the value. For a known type, the service must return
    /// a reward.
    /// </summary>
    private bool CanBeMade(SimpleRewardPrototype reward) =>
        Families.Find(nameof(IReward), reward.Type) is null || _context.Services.Reward.CreateReward(reward) is not null;

    /// <summary>
    /// The type decides what the value must be. Most named types expect an id or key from a table.
    /// "AdsOfferPopupX" takes two positive numbers, such as "3_500". "EnvironmentReward" holds a
    /// JSON object whose thing must exist and cost 0, while the things in the array of
    /// "WorkBoosterReward" may have a price. Any type not listed needs a number with a decimal
    /// point, so "1.5" passes and "1,5" doesn't; a new type with another kind of value needs its
    /// own line.
    /// </summary>
    private bool IsGood(string reward, string value) => reward switch
    {
        "UnlockFtueReward" => DoorTriggers.ContainsKey(value),
        "PremiumModifierReward" => _data.PremiumModifierSettings.Data.ContainsKey(value),
        "StickerPackReward" => _data.StickerPacks.Map.ContainsKey(value),
        "StickerPackCardReward" => _data.Collection.Cards.Any(card => card.ID == value),
        "StoryReward" => _data.StoryEventPrototype.Data.ContainsKey(value),
        "ApplyTriggerReward" => _data.StoryEventPrototype.List.Any(
            story => story.Conditions.Exists(condition => condition.Triggers?.Contains(value) == true)),
        "StuckTriggerDisable" => _data.StuckTriggerPrototype.Data.ContainsKey(value),
        "IAPOffer" => _data.IapOffersNew.RouteMap.ContainsKey(value),
        "AdsOfferPopupX" => value.Split('_') is [var screens, var sum] && screens.ToInt() > 0 && sum.ToInt() > 0,
        "IncomeOfferReward" => _data.IncomeOffers.Repository.Data.ContainsKey(value),
        "EnvOfferReward" => _data.Environments.GetById(value) is not null,
        "EnvironmentReward" => JObject.Parse(value) is var thing
            && _data.Environments.GetBy((PropertyType)(int)thing["Type"]!, (string)thing["Id"]!) is { Cost: 0 },
        "WorkBoosterReward" => JArray.Parse(value).All(thing =>
            _data.Environments.GetBy(thing["PropertyType"]!.ToObject<PropertyType>(), (string)thing["Id"]!) is not null),
        _ => double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
    };
}
