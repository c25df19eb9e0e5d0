/*
 * Defines which bucket of a job's income or spending is reported under which category and field
 * name. The two tables are the source: the lookups by bucket, the field lists, the breakdown
 * catalogues and the public whitelist are derived from them when the type is initialised. Static
 * initialisers run from top to bottom, so a derived member has to stand below what it reads. A new
 * bucket therefore needs one new row, and an advert bucket also needs its category in the list
 * behind "incomeAds".
 */
using Income = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Income;
using Spend = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Spend;

namespace Tovlin.Analytics.Accounting;

/// <summary>The names of the buckets in the report of a job.</summary>
public sealed partial class JobIncomeSnapshot
{
    private const string OtherCategory = "other";
    /// <summary>
    /// This field has no row in the table, because it stands for several categories at once. It is
    /// added to the income catalogue separately.
    /// </summary>
    private const string IncomeAdsField = "incomeAds";

    /// <summary>
    /// Bucket and field name must both be unique within the table, since each becomes a dictionary
    /// key and ToDictionary throws on a duplicate, which would make the initialisation of the whole
    /// type fail.
    /// </summary>
    private static readonly (string Bucket, RollupField Field)[] IncomeTable =
    [
        (Income.Work, new("work", "incomeWork")),
        (Income.Business, new("business", "incomeBusiness")),
        (Income.DigGame, new("digGame", "incomeDigGame")),
        (Income.DigEvent, new("digEvent", "incomeDigEvent")),
        (Income.StoryEvent, new("storyEvent", "incomeStoryEvent")),
        (Income.Achievements, new("achievements", "incomeAchievements")),
        (Income.Quests, new("quests", "incomeQuests")),
        (Income.Collections, new("collections", "incomeCollections")),
        (Income.DailyBonus, new("dailyBonus", "incomeDailyBonus")),
        (Income.AdCascade, new("adCascade", "incomeAdCascade")),
        (Income.BankCashback, new("cashback", "incomeCashback")),
        (Income.Deposit, new("deposit", "incomeDeposit")),
        (Income.Rent, new("rent", "incomeRent")),
        (Income.ShopAds, new("shopAds", "incomeShopAds")),
        (Income.MainScreenAd, new("mainScreenAd", "incomeMainScreenAd")),
        (Income.AdsOffer, new("adsOffer", "incomeAdsOffer")),
        (Income.AdsOfferPopup, new("adsOfferPopup", "incomeAdsOfferPopup")),
        (Income.AdsOfferPopupX, new("adsOfferPopupX", "incomeAdsOfferPopupX")),
        (Income.InterstitialAd, new("interstitialAd", "incomeInterstitialAd")),
        (Income.IapShopPurchase, new("iapShopPurchase", "incomeIapShopPurchase")),
        (Income.IapOfferPurchase, new("iapOfferPurchase", "incomeIapOfferPurchase")),
        (Income.IncomeOfferSoft, new("incomeOfferSoft", "incomeIncomeOfferSoft")),
        (Income.IncomeOfferIap, new("incomeOfferIap", "incomeIncomeOfferIap")),
        (Income.Other, new("other", "incomeOther")),
    ];

    /// <summary>
    /// Some categories, such as "deposit" and "storyEvent", also occur in the income table. The
    /// prefixes keep the field names apart: "incomeDeposit" and "spendDeposit".
    /// </summary>
    private static readonly (string Bucket, RollupField Field)[] SpendTable =
    [
        (Spend.EnvironmentRelations, new("relations", "spendRelations")),
        (Spend.EnvironmentFood, new("food", "spendFood")),
        (Spend.EnvironmentEducation, new("education", "spendEducation")),
        (Spend.EnvironmentHome, new("home", "spendHome")),
        (Spend.EnvironmentTransport, new("transport", "spendTransport")),
        (Spend.EnvironmentClothes, new("clothes", "spendClothes")),
        (Spend.Happiness, new("happiness", "spendHappiness")),
        (Spend.Health, new("health", "spendHealth")),
        (Spend.StoryEvent, new("storyEvent", "spendStoryEvent")),
        (Spend.Collections, new("collections", "spendCollections")),
        (Spend.HomeUpgrades, new("homeUpgrades", "spendHomeUpgrades")),
        (Spend.FoodUpgrades, new("foodUpgrades", "spendFoodUpgrades")),
        (Spend.GarageBuy, new("garageBuy", "spendGarageBuy")),
        (Spend.GarageUpgrade, new("garageUpgrade", "spendGarageUpgrade")),
        (Spend.Deposit, new("deposit", "spendDeposit")),
        (Spend.IncomeSoftOffer, new("incomeSoftOffer", "spendIncomeSoftOffer")),
        (Spend.Other, new("other", "spendOther")),
    ];

    /// <summary>
    /// Goes from bucket to category, so Income.BankCashback gives "cashback". The lookup is
    /// case-sensitive.
    /// </summary>
    private static readonly Dictionary<string, string> IncomeBucketToCategory =
        IncomeTable.ToDictionary(row => row.Bucket, row => row.Field.Category);

    private static readonly Dictionary<string, string> SpendBucketToCategory =
        SpendTable.ToDictionary(row => row.Bucket, row => row.Field.Category);

    /// <summary>
    /// Keeps the order of the table's rows.
    /// </summary>
    private static readonly RollupField[] IncomeRollupFields = [.. IncomeTable.Select(row => row.Field)];
    private static readonly RollupField[] SpendRollupFields = [.. SpendTable.Select(row => row.Field)];

    /// <summary>
    /// These texts must equal the categories in the income table letter for letter. The compiler
    /// doesn't check that, so a renamed category has to be changed here too.
    /// </summary>
    private static readonly string[] IncomeAdsBreakdownCategories =
        ["adCascade", "shopAds", "mainScreenAd", "adsOffer", "adsOfferPopup", "adsOfferPopupX", "interstitialAd"];

    private static readonly HashSet<string> IncomeAdsCategories = [.. IncomeAdsBreakdownCategories];

    /// <summary>
    /// Starts as a catalogue with one category per field, for example "incomeRent" with ["rent"],
    /// and then gets "incomeAds" with the seven advert categories. An advert category can thus be
    /// reached by its own field and by the combined one.
    /// </summary>
    private static readonly Dictionary<string, string[]> IncomeBreakdownFieldToCategories =
        new(CatalogOf(IncomeRollupFields)) { [IncomeAdsField] = IncomeAdsBreakdownCategories };

    private static readonly Dictionary<string, string[]> SpendBreakdownFieldToCategories = CatalogOf(SpendRollupFields);

    /// <summary>All names that a whitelist can contain.</summary>
    public static IReadOnlyList<string> SupportedBreakdownFieldWhitelistFields { get; } =
        [.. IncomeBreakdownFieldToCategories.Keys.Concat(SpendBreakdownFieldToCategories.Keys).Order(StringComparer.Ordinal)];

    /// <summary>
    /// Wraps the single category in an array, so that plain fields and the combined advert field
    /// can be read in the same way.
    /// </summary>
    private static Dictionary<string, string[]> CatalogOf(RollupField[] fields) =>
        fields.ToDictionary(field => field.FieldName, field => new[] { field.Category });

    private sealed record RollupField(string Category, string FieldName);
}
