/*
 * Reads the JSON tables from disk and compares their columns with the fields of the classes they
 * are loaded into, then checks single settings. CheckSettings starts with CheckColumns for each
 * file in the folder, which treats GeneralSettings as a list of names and looks up any other table
 * in Tables. After that it tests the loaded settings for values that the game can't do without.
 * Need reports a problem under the name of a setting, and the checks of other features use it too.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks the columns of tables, and the settings without which the game does not even start.</summary>
public sealed partial class DataCheck
{
    private const string Settings = "GeneralSettings";

    /// <summary>
    /// Maps a file's name, without its extension, to the class of its records. The names are
    /// case-sensitive. A new table must be entered here, or CheckColumns reports it as unknown;
    /// GeneralSettings is absent because it is handled before the lookup. Tables with the same
    /// columns can share a class, as "Health" and "Joy" do.
    /// </summary>
    private static readonly Dictionary<string, Type> Tables = new()
    {
        ["Achievements"] = typeof(AchievementPrototype),
        ["AchievementsNew"] = typeof(AchievementNewPrototype),
        ["AdCascade"] = typeof(AdCascadePrototype),
        ["Analytic"] = typeof(AnalyticEventPrototype),
        ["BankDeposites"] = typeof(BankDepositPrototype),
        ["BusinessManagers"] = typeof(BusinessManagerPrototype),
        ["Businesses"] = typeof(BusinessPrototype),
        ["Cards"] = typeof(CollectionCardPrototype),
        ["CardsDropLogic"] = typeof(CardsDropLogicPrototype),
        ["Challenges"] = typeof(ChallengePrototype),
        ["Clothes"] = typeof(ClothesEnvironmentPrototype),
        ["DailyReward"] = typeof(DailyRewardPrototype),
        ["DailyTasks"] = typeof(DailyTaskPrototype),
        ["DailyTasksRewards"] = typeof(DailyTaskRewardPrototype),
        ["DigEventData"] = typeof(DigEventDataPrototype),
        ["DigEventShop"] = typeof(DigEventShopPrototype),
        ["DigEventTasks"] = typeof(DigEventTaskPrototype),
        ["DigGame"] = typeof(DigLevelPrototype),
        ["Education"] = typeof(EducationPropertyPrototype),
        ["Food"] = typeof(FoodEnvironmentPrototype),
        ["FtueDefault"] = typeof(FtueContainer.FtueDefaultItemPrototype),
        ["Garage"] = typeof(GaragePrototype),
        ["Goals"] = typeof(GoalPrototype),
        ["Gym"] = typeof(GymLevelPrototype),
        ["Health"] = typeof(PersonalPropertyPrototype),
        ["HealthStore"] = typeof(HealthStorePrototype),
        ["Houses"] = typeof(HomeEnvironmentPrototype),
        ["IapOffers"] = typeof(OfferPrototype),
        ["IapOffersNew"] = typeof(IapOffersNewPrototype),
        ["IapOffersRoutes"] = typeof(IapOffersRoutesPrototype),
        ["IapShop"] = typeof(IapShopItemPrototype),
        ["IncomeOffers"] = typeof(IncomeOfferPrototype),
        ["Joy"] = typeof(PersonalPropertyPrototype),
        ["JoyPenalties"] = typeof(JoyService.JoyPenaltiesPrototype),
        ["JoyStore"] = typeof(JoyStorePrototype),
        ["Phrases"] = typeof(CharacterSystem.PhrasePrototype),
        ["PremiumModifiers"] = typeof(PremiumModifierSettings),
        ["PropertiesNames"] = typeof(PropertyNamesPrototype),
        ["Relations"] = typeof(RelationshipEnvironmentPrototype),
        ["StickerPacks"] = typeof(StickerPackCardPrototype),
        ["StoryEvents"] = typeof(StoryEventPrototype),
        ["StuckTriggers"] = typeof(StuckTriggerPrototype),
        ["Transport"] = typeof(TransportEnvironmentPrototype),
        ["Works"] = typeof(WorkPropertyPrototype),
        ["battle_pass"] = typeof(BattlePassPrototype),
        ["iap"] = typeof(IAPProductPrototype),
        ["sub_games_education"] = typeof(SubGameEducationPrototype),
        ["tutorial"] = typeof(TutorialPrototype),
        [PrototypePaths.LocalizationBasicFile] = typeof(LocalizationStringData),
    };

    private void CheckSettings()
    {
        // The files are read raw, because the loaded objects in _data no longer show a column that
        // was ignored.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(_world.Resources.Folder, PrototypePaths.JsonFolderPath), "*.json"))
            CheckColumns(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));

        var s = _data.GeneralSettings;
        Need(s.FeatureSetup is not null, "FeatureSetup", "no service can be created without it");
        Need(s.reanimation_value is not null, "reanimation_value", "the last chance of a life needs it");
        Need(
            s.LifetimeLowHealthMonthModifier == 2, "LifetimeLowHealthMonthModifier",
            "must be 2, since texts say that a month with low health costs two more months of life");
        Need(s.Cashback is not null, "Cashback", "every payment asks the bank for it");
        Need(s.Megabonus is not null, "Megabonus", "the bonus needs it");
        Need(s.DayInSecond > 0, "DayInSecond", "a day would pass ten times a second");
        // Two rules in one: a range of 50 to 120 passes, 150 to 120 is upside down, and 20 to 80
        // ends too low.
        Need(
            s.MinimalSalaryReward <= s.MaximalSalaryReward && s.MaximalSalaryReward >= 100, "MaximalSalaryReward",
            "must be 100 or more, and not below MinimalSalaryReward");
        Need(s.money_gun_k.Length > 1, "money_gun_k", "the money gun needs two numbers");
        Need(s.StartAge > 0 && s.MaxAge > s.StartAge, "MaxAge", "must be above StartAge, which must be above 0");
        Need(s.languages.Count > 0, "languages", "there must be at least one language");
        // This row holds the name of each language in that language, which the loop compares with
        // the names in the settings.
        var names = ReadTable<LocalizationStringData>(PrototypePaths.LocalizationBasicFile).First(row => row.id == "ui.locale.title");
        // The key is the name shown to the player and the value is the language code. The text for
        // that code must equal the key exactly.
        foreach (var (name, code) in s.languages)
            Need(
                names.GetString(new(code)) == name, "languages",
                $"\"{name}\" isn't the text of ui.locale.title in {code}, so it would never be marked as chosen");
        Need(s.BusinessMaxStars is > 0 and <= 6, "BusinessMaxStars", "the market shows one to six stars");
        Need(
            s.MaxConsecutiveEventsToShow > 0 && s.DelayBetweenEventPacks > 0, "MaxConsecutiveEventsToShow",
            "must be above 0, and so must DelayBetweenEventPacks");
        Need(s.InterstitialAdUnits.Count > 0 && s.RewardedAdUnits.Count > 0, "RewardedAdUnits", "no advert would ever load");
        // The sprites named in this config must be panels of the theme, and a missing one is
        // reported under the name of its look.
        foreach (var look in _world.Resources.Config<UiToolsServiceConfig>("UiToolsServiceConfig")!.Sprites)
            Need(_world.Views.Theme.Panels.Has(look.Sprite), look.Name, $"the theme has no panel \"{look.Sprite}\"");
    }

    /// <summary>
    /// The reason is the text of a failure, so it should say what is wrong or required, while truth
    /// holds the condition that must be met.
    /// </summary>
    private void Need(bool truth, string setting, string reason) => new Place(this, Settings, setting).Expect(truth, reason);

    /// <summary>
    /// Checks that the game knows all columns of a table. It ignores unknown ones, so nobody would notice a misspelt name.
    /// </summary>
    private void CheckColumns(string table, string text)
    {
        var records = JArray.Parse(text);
        if (table == Settings)
        {
            // Here a setting is a record with an "Id", not a column, so the ids are compared with
            // the field names of the class. Both directions count: a field without a record is
            // missing, and a record without a field is misspelt or out of use.
            var known = typeof(GeneralSettingContainer.Static).GetFields().Select(field => field.Name).ToList();
            var written = records.Select(entry => (string)entry["Id"]!).ToList();
            foreach (var name in known.Except(written))
                Need(false, name, "the setting is missing");
            foreach (var name in written.Except(known))
                Need(false, name, "the game has no such setting");
            return;
        }

        if (!Tables.TryGetValue(table, out var type))
        {
            new Place(this, table, "file").Expect(false, "the game has no such table");
            return;
        }

        // Tables write the column as "ID" or "id". A record with neither gets an empty id, which
        // the next check reports.
        string Id(int index) => (string?)(records[index]["ID"] ?? records[index]["id"]) ?? "";
        // Groups the positions of the records by id. The ids a, b, a put two records under "a",
        // which is reported once with the count 2. An empty id is reported even if it occurs once.
        foreach (var same in Enumerable.Range(0, records.Count).GroupBy(Id).Where(same => same.Key.Length == 0 || same.Count() > 1))
            new Place(this, table, $"\"{same.Key}\"").Expect(false, $"{same.Count()} records have this id");

        // The result is dropped, since the errors are what matters. The settings are a copy of
        // those for tables, so values are read by the same rules, while the stricter handling of
        // unknown columns stays in this check.
        JsonConvert.DeserializeObject(text, typeof(List<>).MakeGenericType(type), new JsonSerializerSettings(TableJson.Settings)
        {
            MissingMemberHandling = MissingMemberHandling.Error,
            Error = (_, error) =>
            {
                // Marking the error as handled lets the reader go on, so one run can report
                // several bad columns instead of stopping at the first.
                error.ErrorContext.Handled = true;
                // The path begins with the position of the record. Splitting "[12].Cost" at the
                // brackets gives an empty text, "12" and ".Cost", so the second part is the index
                // that Id turns into a name.
                var record = int.Parse(error.ErrorContext.Path.Split('[', ']')[1]);
                new Place(this, table, Id(record)).Expect(false, error.ErrorContext.Error.Message);
            },
        });
    }
}
