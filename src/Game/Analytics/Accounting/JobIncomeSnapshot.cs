/*
 * Adds up money, advert views and advert revenue by bucket and by placement. The Track methods
 * drop unusable input without an error, create missing entries on demand and, where a total
 * exists, update it together with the entry. They expect the collections to be present, so a
 * snapshot whose collections may be null has to go through EnsureCollections first. Clone does
 * this itself.
 */
using static Tovlin.Analytics.Accounting.JobIncomeBucketData;

namespace Tovlin.Analytics.Accounting;

/// <summary>
/// The income, expenses and adverts since the hero took his present job. It is saved, because a job can last for several sessions.
/// </summary>
public sealed partial class JobIncomeSnapshot
{
    public const int SchemaVersion = 1;

    /// <summary>
    /// How far a revenue may lie from the forged value and still count as equal to it, because
    /// doubles are seldom exactly equal.
    /// </summary>
    private const double Tolerance = 0.000001;

    /// <summary>The revenue that manipulated versions of the game report for every advert.</summary>
    private const double ForgedRevenue = 1.0;

    public double IncomeTotal;
    public double SpendTotal;
    public int RewardedViews;
    public int InterstitialViews;
    public double AdRevenueTotal;
    public Dictionary<string, JobIncomeBucketData> IncomeBuckets = [];
    public Dictionary<string, JobIncomeBucketData> SpendBuckets = [];
    /// <summary>
    /// The outer key is the normalised placement, the inner key the advert type as NormalizeAdType
    /// returns it.
    /// </summary>
    public Dictionary<string, Dictionary<string, JobIncomeAdBucketData>> AdsByPlacementAndType = [];

    /// <summary>
    /// Returns the constant's own spelling whatever the case of the input, so that one type can't
    /// end up under two keys. Null means unknown, and the callers then record nothing.
    /// </summary>
    public static string? NormalizeAdType(string? type) =>
        JobIncomeClassifier.EqualsIgnoreCase(type, JobIncomeAdTypes.Interstitial) ? JobIncomeAdTypes.Interstitial
        : JobIncomeClassifier.EqualsIgnoreCase(type, JobIncomeAdTypes.Rewarded) ? JobIncomeAdTypes.Rewarded
        : null;

    public void Track(JobIncomeDirection direction, string? bucket, string? detailId, double value)
    {
        // Written as a negation so that NaN is rejected along with zero and negative values; NaN
        // would spoil the total for good.
        if (!(value > 0) || string.IsNullOrWhiteSpace(bucket))
            return;
        var isSpent = direction == JobIncomeDirection.Spend;
        EntryOf(isSpent ? SpendBuckets : IncomeBuckets, bucket).Add(detailId, value);
        // A reference to the field itself, so that the assignment below changes the snapshot and
        // not a local copy.
        ref var total = ref isSpent ? ref SpendTotal : ref IncomeTotal;
        total = RoundMoney(total + value);
    }

    public void TrackAdView(string? placement, string? type, int count)
    {
        if (NormalizeAdType(type) is not { } kind || count <= 0)
            return;
        AdBucket(placement, kind).AddView(count);
        if (kind == JobIncomeAdTypes.Rewarded)
            RewardedViews += count;
        else
            InterstitialViews += count;
    }

    public void TrackAdRevenue(string? placement, string? type, double revenue)
    {
        // Drops a revenue from 0.999999 to 1.000001: 1.0000005 is ignored, while 1.01 is counted.
        if (NormalizeAdType(type) is not { } kind || !(revenue > 0) || Math.Abs(revenue - ForgedRevenue) <= Tolerance)
            return;
        AdBucket(placement, kind).AddRevenue(revenue);
        AdRevenueTotal = RoundMoney(AdRevenueTotal + revenue);
    }

    /// <summary>
    /// Adds the money that the player got for an advert. The total income doesn't change, because <see cref="Track"/> has counted this
    /// money already.
    /// </summary>
    public void TrackAdIncome(string? placement, string? type, double income)
    {
        if (NormalizeAdType(type) is { } kind && income > 0)
            AdBucket(placement, kind).AddIncome(income);
    }

    public void Clear()
    {
        (IncomeTotal, SpendTotal, RewardedViews, InterstitialViews, AdRevenueTotal) = (0, 0, 0, 0, 0);
        IncomeBuckets.Clear();
        SpendBuckets.Clear();
        AdsByPlacementAndType.Clear();
    }

    /// <summary>Makes an independent copy, with empty collections where the save had none.</summary>
    public JobIncomeSnapshot Clone()
    {
        // This also replaces null collections in the snapshot being copied, not only in the copy.
        EnsureCollections();
        // The shallow copy takes over the numbers but shares the dictionaries, so all three must
        // be replaced below.
        var copy = (JobIncomeSnapshot)MemberwiseClone();
        copy.IncomeBuckets = Copy(IncomeBuckets, bucket => bucket.Clone());
        copy.SpendBuckets = Copy(SpendBuckets, bucket => bucket.Clone());
        copy.AdsByPlacementAndType = Copy(AdsByPlacementAndType, byType => Copy(byType, bucket => bucket.Clone()));
        return copy;
    }

    public void EnsureCollections()
    {
        IncomeBuckets ??= [];
        SpendBuckets ??= [];
        AdsByPlacementAndType ??= [];
    }

    /// <summary>
    /// An entry whose value is null becomes an empty object in the copy.
    /// </summary>
    private static Dictionary<string, T> Copy<T>(Dictionary<string, T> source, Func<T, T> copy)
        where T : class, new() => source.ToDictionary(entry => entry.Key, entry => entry.Value is null ? new() : copy(entry.Value));

    /// <summary>
    /// Creates and stores the entry if the key is missing or its value is null.
    /// </summary>
    private static T EntryOf<T>(Dictionary<string, T> map, string key)
        where T : class, new() => map.GetValueOrDefault(key) ?? (map[key] = new());

    private JobIncomeAdBucketData AdBucket(string? placement, string type) =>
        EntryOf(EntryOf(AdsByPlacementAndType, NormalizeDetailId(placement)), type);
}
