/*
 * Gives fixed names of tables, among them those that StaticDataService passes to its loaders.
 * There a name is both looked up in the balance record's LoadedData and used to find the file, so
 * a changed value must match the record and the files.
 */
namespace Tovlin.App;

/// <summary>The names of the tables that aren't named in the container of their feature.</summary>
public sealed class TovlinPrototypePaths : PrototypePaths
{
    public const string GeneralSettingsPath = "GeneralSettings";
    public const string ClothesPath = "Clothes";
    public const string FoodPath = "Food";
    public const string EducationPath = "Education";
    public const string HousesPath = "Houses";
    public const string TransportPath = "Transport";
    public const string RelationsPath = "Relations";
    public const string HealthPath = "Health";
    public const string HealthStorePath = "HealthStore";
    public const string JoyPath = "Joy";
    public const string JoyStorePath = "JoyStore";
    public const string JoyPenaltiesPath = "JoyPenalties";
    public const string GoalsPath = "Goals";
    public const string PropertiesNamesPath = "PropertiesNames";
    public const string PhrasesPath = "Phrases";
    public const string BoosterPackPath = "BoosterPacks";
    public const string IapOffers = "IapOffers";
    /// <summary>
    /// The value differs from the constant's name: the table is looked up as StoryEvents.
    /// </summary>
    public const string ActionEventsPath = "StoryEvents";
    public const string PremiumModifiersPath = "PremiumModifiers";
    public const string StuckTriggersPath = "StuckTriggers";
}
