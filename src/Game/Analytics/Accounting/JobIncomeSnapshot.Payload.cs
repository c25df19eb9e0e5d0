/*
 * Builds the report of a job as nested dictionaries from the collected buckets and advert counts.
 * ToPayload first maps each direction's buckets to a sorted list of entries by category and id.
 * From these lists it sums the single category fields, and only then filters them by the whitelist
 * for the optional breakdowns. Amounts are rounded to cents at each stage, so the parts of the
 * report use the same figures.
 */
using static Tovlin.Analytics.Accounting.JobIncomeBucketData;

namespace Tovlin.Analytics.Accounting;

/// <summary>The report that is sent when a job ends.</summary>
public sealed partial class JobIncomeSnapshot
{
    /// <summary>
    /// All bits of the breakdown must be set: flags with only Income don't include Money.
    /// </summary>
    public static bool IncludesBreakdown(JobIncomePayloadBreakdownFlags flags, JobIncomePayloadBreakdownFlags breakdown) =>
        (flags & breakdown) == breakdown;

    /// <param name="currentBalance">The player's present money.</param>
    /// <param name="includeZeroValues">Whether the report also has categories without money.</param>
    /// <param name="flags">Which lists are added to the totals.</param>
    /// <param name="whitelist">The fields that the lists may contain; null for all. The totals always cover everything.</param>
    public Dictionary<string, object?> ToPayload(
        double currentBalance, bool includeZeroValues, JobIncomePayloadBreakdownFlags flags, IReadOnlyCollection<string>? whitelist = null)
    {
        EnsureCollections();
        // Entries of zero or less are already gone from these lists, and the same list feeds both
        // the category fields and the breakdown.
        var income = BuildMoneyBreakdown(JobIncomeDirection.Income, IncomeBuckets);
        var spend = BuildMoneyBreakdown(JobIncomeDirection.Spend, SpendBuckets);
        // The net is taken from the rounded totals, so that it agrees with the two figures beside
        // it. Totals of 10.006 and 3.004 are reported as 10.01 and 3, and the net as 7.01 instead
        // of 7.
        var payload = new Dictionary<string, object?>
        {
            ["schemaVersion"] = SchemaVersion,
            ["currentBalance"] = RoundMoney(currentBalance),
            ["incomeTotal"] = RoundMoney(IncomeTotal),
            ["spendTotal"] = RoundMoney(SpendTotal),
            ["netTotal"] = RoundMoney(RoundMoney(IncomeTotal) - RoundMoney(SpendTotal)),
        };

        // Uses the unfiltered list, so the whitelist can't lower these sums.
        foreach (var field in IncomeRollupFields)
            AddRollup(field.FieldName, income.Where(entry => entry.Category == field.Category));
        // One field for several categories together, unlike the fields above, which cover one
        // category each.
        AddRollup(IncomeAdsField, income.Where(entry => IncomeAdsCategories.Contains(entry.Category)));
        foreach (var field in SpendRollupFields)
            AddRollup(field.FieldName, spend.Where(entry => entry.Category == field.Category));

        // The advert figures are written even when they are 0; includeZeroValues governs only the
        // category fields.
        payload["adsViewedTotal"] = RewardedViews + InterstitialViews;
        payload["adsRewarded"] = RewardedViews;
        payload["adsInterstitial"] = InterstitialViews;
        payload["adRevenueTotal"] = RoundMoney(AdRevenueTotal);
        AddList("incomeBreakdown", JobIncomePayloadBreakdownFlags.Income, Filter(income, IncomeBreakdownFieldToCategories, whitelist));
        AddList("spendBreakdown", JobIncomePayloadBreakdownFlags.Spend, Filter(spend, SpendBreakdownFieldToCategories, whitelist));
        if (IncludesBreakdown(flags, JobIncomePayloadBreakdownFlags.Ads))
            payload["adsBreakdown"] = BuildAdsBreakdown();
        return payload;

        void AddRollup(string name, IEnumerable<MoneyBreakdownEntry> entries)
        {
            // Without matching entries the sum is 0, and the field is then left out unless zero
            // values are wanted.
            var total = Sum(entries);
            if (includeZeroValues || Math.Abs(total) > Tolerance)
                payload[name] = total;
        }

        void AddList(string name, JobIncomePayloadBreakdownFlags flag, List<Dictionary<string, object?>> list)
        {
            // An empty list is left out even if zero values are wanted. The advert list doesn't
            // pass through here and is added even when empty.
            if (IncludesBreakdown(flags, flag) && list.Count > 0)
                payload[name] = list;
        }
    }

    private static double Sum(IEnumerable<MoneyBreakdownEntry> entries) => RoundMoney(entries.Sum(entry => entry.Amount));

    /// <summary>Lists the money by category and id. Entries from different buckets with the same category and id are added up.</summary>
    private static List<MoneyBreakdownEntry> BuildMoneyBreakdown(
        JobIncomeDirection direction, Dictionary<string, JobIncomeBucketData> buckets) =>
    [
        .. buckets
            .SelectMany(bucket => bucket.Value.ById.Select(detail => TryMapBreakdown(direction, bucket.Key, detail.Key, detail.Value)))
            .OfType<MoneyBreakdownEntry>()
            .GroupBy(entry => (entry.Category, entry.Id), (key, same) => new MoneyBreakdownEntry(key.Category, key.Id, Sum(same)))
            .OrderBy(entry => entry.Category, StringComparer.Ordinal)
            .ThenBy(entry => entry.Id, StringComparer.Ordinal),
    ];

    /// <summary>The entry for an amount of a bucket; null if the amount isn't above 0.</summary>
    private static MoneyBreakdownEntry? TryMapBreakdown(JobIncomeDirection direction, string bucket, string detailId, double amount)
    {
        // Tests the rounded amount, so 0.004 becomes 0 and yields no entry. The pattern also names
        // the rounded value for use below.
        if (RoundMoney(amount) is not (> 0 and var rounded))
            return null;
        var id = NormalizeDetailId(detailId);
        // Buckets without a category of their own share OtherCategory, so their money still
        // appears.
        if (direction == JobIncomeDirection.Income)
            return new(IncomeBucketToCategory.GetValueOrDefault(bucket, OtherCategory), id, rounded);

        // Undoes JobIncomeClassifier.PrefixDetail for the two upgrade buckets; the texts must
        // match the prefixes used there, including the colon.
        var prefix = bucket switch
        {
            JobIncomeBucketNames.Spend.HomeUpgrades => "home:",
            JobIncomeBucketNames.Spend.FoodUpgrades => "food:",
            _ => "",
        };
        // "home:kitchen" becomes "kitchen", and a bare "home:" becomes "common". In other buckets
        // the empty prefix matches any id and removes nothing.
        if (id.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
            id = NormalizeDetailId(id[prefix.Length..]);
        return new(SpendBucketToCategory.GetValueOrDefault(bucket, OtherCategory), id, rounded);
    }

    private static List<Dictionary<string, object?>> Filter(
        List<MoneyBreakdownEntry> entries, Dictionary<string, string[]> catalog, IReadOnlyCollection<string>? whitelist)
    {
        // One field name can stand for several categories. Blank names are skipped and unknown
        // ones add nothing, so a whitelist of only such names gives an empty set, which lets no
        // entry through. A null whitelist leaves the set null, which lets everything through.
        var allowed = whitelist?.Where(name => !string.IsNullOrWhiteSpace(name))
            .SelectMany(name => catalog.GetValueOrDefault(name, []))
            .ToHashSet();
        return [.. entries.Where(entry => allowed?.Contains(entry.Category) ?? true).Select(entry => entry.ToPayload())];
    }

    /// <summary>
    /// Sorted by place and then by kind in ordinal order, so the same data gives the same list on
    /// every device. Neither the whitelist nor a check for zero applies.
    /// </summary>
    private List<Dictionary<string, object?>> BuildAdsBreakdown() =>
    [
        .. from place in AdsByPlacementAndType.OrderBy(entry => entry.Key, StringComparer.Ordinal)
           from kind in place.Value.OrderBy(entry => entry.Key, StringComparer.Ordinal)
           select new Dictionary<string, object?>
           {
               // A place without a usable name is reported as "common", and a kind that
               // NormalizeAdType returns null for as rewarded.
               ["placement"] = NormalizeDetailId(place.Key),
               ["type"] = NormalizeAdType(kind.Key) ?? JobIncomeAdTypes.Rewarded,
               ["views"] = kind.Value.Views,
               ["revenue"] = RoundMoney(kind.Value.Revenue),
               ["income"] = RoundMoney(kind.Value.Income),
           },
    ];

    /// <summary>
    /// TryMapBreakdown returns null for amounts that don't count, and OfType drops those before the
    /// entries are grouped.
    /// </summary>
    private sealed record MoneyBreakdownEntry(string Category, string Id, double Amount)
    {
        public Dictionary<string, object?> ToPayload() => new() { ["category"] = Category, ["id"] = Id, ["amount"] = Amount };
    }
}
