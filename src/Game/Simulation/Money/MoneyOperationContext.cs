/*
 * Labels a change of money with an accounting type, a finer text type and an id, so that
 * IncomeService can report each part of a payment to the statistics under its own purpose. The
 * static factories each fix the first two values, or take the second from the caller, and pass the
 * id on. A bare AccountingType converts implicitly through the one-argument constructor.
 * SetJobIncome and IgnoreInJobIncome then alter the instance in place and can be chained after a
 * factory.
 */
namespace Tovlin.Simulation.Money;

/// <summary>Says what a change of the player's money was for: its kind, and the thing that it concerns.</summary>
public sealed class MoneyOperationContext(AccountingType type, string spendType, string id = MoneyOperationContext.NoId)
{
    public const string GarageBuyOperationType = "GarageBuy";
    public const string GarageUpgradeOperationType = "GarageUpgrade";
    public const string CollectionUpgradeOperationType = "CollectionUpgrade";
    public const string IncomeSoftOfferSpendOperationType = "IncomeSoftOfferSpend";
    public const string IncomeSoftOfferIncomeOperationType = "IncomeSoftOfferIncome";
    public const string IncomeIapOfferIncomeOperationType = "IncomeIapOfferIncome";
    public const string BusinessOperationType = "Business";
    public const string GoalsOperationType = "Goals";
    public const string DailyOperationType = "Daily";
    public const string CashbackOperationType = "Cashback";
    public const string StoryEventOperationType = "StoryEvent";
    public const string MainScreenAdOperationType = "MainScreenAd";
    public const string ShopAdOperationType = "ShopAd";
    public const string InterstitialAdOperationType = "Interstitial";

    /// <summary>
    /// Fills Id when the argument is left out, so such a change carries the text "empty" and not
    /// null.
    /// </summary>
    private const string NoId = "empty";

    public AccountingType Type = type;
    public string SpendType = spendType;
    public string Id = id;
    /// <summary>
    /// Null until SetJobIncome fills it, and null again after IgnoreInJobIncome; the same holds for
    /// the detail id.
    /// </summary>
    public string? JobIncomeBucket;
    public string? JobIncomeDetailId;
    public bool IgnoreJobIncome;

    /// <summary>
    /// Takes the text type from the enum member's name: AccountingType.work gives "work", while the
    /// factory WorkIncome gives "Work", so the two differ in reports that compare case.
    /// </summary>
    public MoneyOperationContext(AccountingType type)
        : this(type, type.ToString())
    {
    }

    /// <summary>For changes that concern no particular thing, the kind is enough.</summary>
    public static implicit operator MoneyOperationContext(AccountingType type) => new(type);

    public static MoneyOperationContext GarageBuy(string id) => new(AccountingType.garage, GarageBuyOperationType, id);

    public static MoneyOperationContext GarageUpgrade(string id) => new(AccountingType.garage, GarageUpgradeOperationType, id);

    public static MoneyOperationContext CollectionUpgrade(string id) =>
        new(AccountingType.collection_reward, CollectionUpgradeOperationType, id);

    public static MoneyOperationContext WorkIncome(string workId) => new(AccountingType.work, nameof(PropertyType.Work), workId);

    public static MoneyOperationContext BusinessIncome(string businessId) =>
        new(AccountingType.business, BusinessOperationType, businessId);

    /// <summary>
    /// Shares its accounting type with IncomeOfferSoftIncome; only SpendType tells the price of an
    /// offer from what it earns.
    /// </summary>
    public static MoneyOperationContext IncomeOfferSoftPurchase(string id) =>
        new(AccountingType.income_soft_offer, IncomeSoftOfferSpendOperationType, id);

    public static MoneyOperationContext IncomeOfferSoftIncome(string offerId) =>
        new(AccountingType.income_soft_offer, IncomeSoftOfferIncomeOperationType, offerId);

    public static MoneyOperationContext IncomeOfferIapIncome(string offerId) =>
        new(AccountingType.income_iap_offer, IncomeIapOfferIncomeOperationType, offerId);

    public static MoneyOperationContext QuestIncome(string goalId) => new(AccountingType.goals, GoalsOperationType, goalId);

    public static MoneyOperationContext DailyBonusIncome(string rewardId) => new(AccountingType.daily, DailyOperationType, rewardId);

    public static MoneyOperationContext BankCashback(string detailId) => new(AccountingType.cashback, CashbackOperationType, detailId);

    public static MoneyOperationContext StoryEvent(string detailId) => new(AccountingType.events, StoryEventOperationType, detailId);

    public static MoneyOperationContext MainScreenAd(string detailId) =>
        new(AccountingType.main_screen, MainScreenAdOperationType, detailId);

    public static MoneyOperationContext ShopAds(string detailId) => new(AccountingType.iap_shop, ShopAdOperationType, detailId);

    public static MoneyOperationContext InterstitialAd(string detailId) =>
        new(AccountingType.interstitial, InterstitialAdOperationType, detailId);

    /// <summary>
    /// The category becomes SpendType as it is, so the caller must keep it distinct from
    /// "CollectionUpgrade", which is booked under the same accounting type.
    /// </summary>
    public static MoneyOperationContext CollectionIncome(string category, string detailId) =>
        new(AccountingType.collection_reward, category, detailId);

    /// <summary>Assigns the change to a heading of the report about the income during a job.</summary>
    public MoneyOperationContext SetJobIncome(string bucket, string detailId)
    {
        (JobIncomeBucket, JobIncomeDetailId, IgnoreJobIncome) = (bucket, detailId, false);
        // Returns this same object, not a copy, so a context that is kept and reused keeps the
        // heading too.
        return this;
    }

    /// <summary>
    /// Clears the heading along with setting the flag, so a change is never both assigned and
    /// ignored through these methods; whichever of the two is called last wins.
    /// </summary>
    public MoneyOperationContext IgnoreInJobIncome()
    {
        (JobIncomeBucket, JobIncomeDetailId, IgnoreJobIncome) = (null, null, true);
        return this;
    }
}
