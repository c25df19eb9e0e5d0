/*
 * Turns the context of a money operation into a bucket and a detail id, or into the decision not
 * to record it. Classify tries the sources in order of precedence and falls back to the tables for
 * income and spending. Their results pass through Track, which rejects a blank bucket and cleans
 * the id. The only state read from outside is the reward scope that is open in the running game.
 */
using Income = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Income;
using Spend = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Spend;

namespace Tovlin.Analytics.Accounting;

/// <summary>The bucket that a change of money belongs to, and whether it is recorded at all.</summary>
public readonly record struct JobIncomeRecordInfo(bool ShouldTrack, string Bucket, string DetailId)
{
    /// <summary>
    /// The texts are empty rather than null, unlike those of a default value of this struct.
    /// ShouldTrack is what callers have to check.
    /// </summary>
    public static JobIncomeRecordInfo Ignore => new(false, "", "");
}

/// <summary>
/// Finds the bucket for a change of money. The operation's own bucket comes first, then that of the reward being paid, then one that fits
/// the kind of operation.
/// </summary>
public static class JobIncomeClassifier
{
    public static JobIncomeRecordInfo Classify(JobIncomeDirection direction, MoneyOperationContext? context)
    {
        // Comes first, so that the flag also beats a bucket set on the operation and an open
        // reward scope.
        if (context is null || context.IgnoreJobIncome)
            return JobIncomeRecordInfo.Ignore;
        // A bucket named by the operation wins even inside a reward scope that ignores its money.
        if (!string.IsNullOrWhiteSpace(context.JobIncomeBucket))
            return Track(context.JobIncomeBucket, ResolveDetailId(context.JobIncomeDetailId, context));
        // Reading the scope needs a running game on this thread, because the open scopes live in a
        // slot of the world. A scope with a blank bucket also leads to Ignore, and the tables
        // below are then not consulted.
        if (JobIncomeRewardScopeContext.Current is { } scope)
            return scope.Ignore ? JobIncomeRecordInfo.Ignore : Track(scope.Bucket, ResolveDetailId(scope.DetailId, context));
        return direction == JobIncomeDirection.Spend ? ClassifySpend(context) : ClassifyIncome(context);
    }

    /// <summary>
    /// Types without an entry go to Other, so income that gets this far is recorded whatever its
    /// type.
    /// </summary>
    public static JobIncomeRecordInfo ClassifyIncome(MoneyOperationContext context) => InBucket(context, context.Type switch
    {
        AccountingType.income_soft_offer => Income.IncomeOfferSoft,
        AccountingType.income_iap_offer => Income.IncomeOfferIap,
        AccountingType.home_rent => Income.Rent,
        AccountingType.main_screen => Income.MainScreenAd,
        AccountingType.events => Income.StoryEvent,
        AccountingType.dig_game => Income.DigGame,
        AccountingType.business => Income.Business,
        AccountingType.challenge or AccountingType.goals => Income.Quests,
        AccountingType.iap_shop => Income.ShopAds,
        AccountingType.daily => Income.DailyBonus,
        AccountingType.work => Income.Work,
        AccountingType.bank => Income.Deposit,
        AccountingType.cashback => Income.BankCashback,
        AccountingType.ad_offer => Income.AdsOffer,
        AccountingType.interstitial => Income.InterstitialAd,
        AccountingType.collection_reward => Income.Collections,
        _ => Income.Other,
    });

    /// <summary>
    /// The first two arms apply only if the spend type names a fitting property; otherwise the
    /// operation drops to the last arm. An environment expense with the spend type "joy" thus ends
    /// in Other. The upgrade arms take the id straight from the context: "kitchen" becomes
    /// "home:kitchen", and a missing id "home:common". Garage upgrades are tested before the
    /// general garage arm, which counts the rest as purchases.
    /// </summary>
    public static JobIncomeRecordInfo ClassifySpend(MoneyOperationContext context) => context.Type switch
    {
        AccountingType.environment when TryClassifyEnvironmentSpend(context.SpendType, context, out var found) => found,
        AccountingType.health_joy when TryClassifyHealthJoySpend(context.SpendType, context, out var found) => found,
        AccountingType.income_soft_offer => InBucket(context, Spend.IncomeSoftOffer),
        AccountingType.house_upgrades => Track(Spend.HomeUpgrades, PrefixDetail("home", context.Id)),
        AccountingType.food_upgrades => Track(Spend.FoodUpgrades, PrefixDetail("food", context.Id)),
        AccountingType.events => InBucket(context, Spend.StoryEvent),
        AccountingType.bank => InBucket(context, Spend.Deposit),
        AccountingType.relation => InBucket(context, Spend.EnvironmentRelations),
        AccountingType.garage when EqualsIgnoreCase(context.SpendType, MoneyOperationContext.GarageUpgradeOperationType) =>
            InBucket(context, Spend.GarageUpgrade),
        AccountingType.garage => InBucket(context, Spend.GarageBuy),
        AccountingType.collection_reward => InBucket(context, Spend.Collections),
        _ => InBucket(context, Spend.Other),
    };

    public static bool TryClassifyEnvironmentSpend(string? spendType, MoneyOperationContext context, out JobIncomeRecordInfo result)
    {
        // A null bucket makes Track return Ignore, and its ShouldTrack serves as the answer
        // whether the property was recognised.
        result = InBucket(context, PropertyOf(spendType) switch
        {
            PropertyType.Home => Spend.EnvironmentHome,
            PropertyType.Clothes => Spend.EnvironmentClothes,
            PropertyType.Transport => Spend.EnvironmentTransport,
            PropertyType.Food => Spend.EnvironmentFood,
            PropertyType.Relations => Spend.EnvironmentRelations,
            PropertyType.Education => Spend.EnvironmentEducation,
            _ => null,
        });
        return result.ShouldTrack;
    }

    /// <summary>
    /// Works like TryClassifyEnvironmentSpend but accepts only Joy and Health, so each method
    /// refuses the properties of the other.
    /// </summary>
    public static bool TryClassifyHealthJoySpend(string? spendType, MoneyOperationContext context, out JobIncomeRecordInfo result)
    {
        result = InBucket(context, PropertyOf(spendType) switch
        {
            PropertyType.Joy => Spend.Happiness,
            PropertyType.Health => Spend.Health,
            _ => null,
        });
        return result.ShouldTrack;
    }

    /// <summary>Returns the first id that tells where the money came from or what it was spent on.</summary>
    public static string ResolveDetailId(string? explicitId, MoneyOperationContext? context)
    {
        // Ordered from the most to the least specific. With no explicit id, no JobIncomeDetailId,
        // the Id "empty" and the SpendType "Food", the result is "Food".
        ReadOnlySpan<string?> candidates = [explicitId, context?.JobIncomeDetailId, context?.Id, context?.SpendType];
        foreach (var candidate in candidates)
        {
            if (!IsPlaceholder(candidate))
                return candidate!;
        }

        return JobIncomeBucketData.CommonId;
    }

    /// <summary>
    /// Every recorded result is made here, so a tracked bucket is never blank and its id is never
    /// empty.
    /// </summary>
    public static JobIncomeRecordInfo Track(string? bucket, string? detailId) =>
        string.IsNullOrWhiteSpace(bucket) ? JobIncomeRecordInfo.Ignore : new(true, bucket, JobIncomeBucketData.NormalizeDetailId(detailId));

    /// <summary>
    /// The id is cleaned before the prefix goes on, because "home:" with nothing behind it would no
    /// longer be seen as a missing id.
    /// </summary>
    public static string PrefixDetail(string prefix, string? detailId) => $"{prefix}:{JobIncomeBucketData.NormalizeDetailId(detailId)}";

    public static bool IsPlaceholder(string? text) => string.IsNullOrWhiteSpace(text) || text == "empty";

    public static bool EqualsIgnoreCase(string? one, string? other) => string.Equals(one, other, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Passing null as the explicit id lets the context's own ids decide.
    /// </summary>
    private static JobIncomeRecordInfo InBucket(MoneyOperationContext context, string? bucket) =>
        Track(bucket, ResolveDetailId(null, context));

    /// <summary>
    /// Null and unknown names give Unknown, which the callers' tables turn into a null bucket.
    /// </summary>
    private static PropertyType PropertyOf(string? name) =>
        Enum.TryParse<PropertyType>(name, ignoreCase: true, out var type) ? type : PropertyType.Unknown;
}
