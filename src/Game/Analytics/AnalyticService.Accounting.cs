/*
 * Books each money operation twice: in a history by type, spend type and id, and in the pending
 * job snapshot by bucket. LogSpend and LogIncome lead to Record, which updates the history, passes
 * the operation to TrackJobIncome and then recalculates the overall sum. Advert views and revenue
 * reach the same snapshot by their own methods. Purchases work in two steps: the place is
 * registered at the start and consumed when the rewards are delivered. ClearRecords empties the
 * histories, sums and snapshot together.
 */
using History = System.Collections.Generic.Dictionary<
    Tovlin.Simulation.Money.AccountingType, System.Collections.Generic.Dictionary<string, object>>;
using Income = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Income;

namespace Tovlin.Analytics;

/// <summary>Records all income and expenses during a job, for the report at its end.</summary>
public sealed partial class AnalyticService
{
    /// <summary>
    /// Stands in the same dictionary as the spend types. Those are converted to lower case first,
    /// so the capital V keeps this key from ever clashing with one of them.
    /// </summary>
    private const string _sumKey = "sumValue";

    /// <summary>
    /// The position decides the number under which income is stored: "Watches" is 1 and "Cinema" is
    /// 7. Add new names at the end, because inserting or reordering would give existing sums
    /// another meaning.
    /// </summary>
    private static readonly string[] CollectionCategories = ["Watches", "Auto", "Paintings", "Transport", "Villa", "Gemstones", "Cinema"];

    /// <summary>
    /// Keyed by product id. An entry lives from its registration until it is consumed.
    /// </summary>
    private readonly Dictionary<string, JobIncomeRewardScope> _pendingIapRewardSources = [];
    private Dictionary<int, double> _incomePerBusinessCategory = [];
    private Dictionary<int, double> _incomePerCollection = [];

    /// <summary>
    /// Reads the container each time, so a snapshot that is replaced there is used at once.
    /// </summary>
    private JobIncomeSnapshot PendingJobIncome => _dynamicContainer.PendingJobIncome;

    public void LogSpend(MoneyOperationContext? context, float value) =>
        Record(JobIncomeDirection.Spend, context, value, _dynamicContainer.SpendHistory, ref _dynamicContainer.SpendSum);

    public void LogIncome(MoneyOperationContext? context, float value) =>
        Record(JobIncomeDirection.Income, context, value, _dynamicContainer.IncomeHistory, ref _dynamicContainer.IncomeSum);

    public void LogSpend(AccountingType type, string spendType, string id, float value) => LogSpend(new(type, spendType, id), value);

    public void LogIncome(AccountingType type, string spendType, string id, float value) => LogIncome(new(type, spendType, id), value);

    public void LogBusinessIncome(int prototypeLevel, int prototypeCategory, float income) =>
        _incomePerBusinessCategory[prototypeCategory] = _incomePerBusinessCategory.GetValueOrDefault(prototypeCategory) + income;

    /// <summary>
    /// Adds the income of a category of cards. Known categories are counted under their number, starting from 1; all others under 0.
    /// </summary>
    public void LogCollectionIncome(string category, float reward)
    {
        // IndexOf returns -1 for an unknown name, which becomes 0. The comparison is
        // case-sensitive: "Auto" gives 2, but "auto" gives 0.
        var key = Array.IndexOf(CollectionCategories, category) + 1;
        _incomePerCollection[key] = _incomePerCollection.GetValueOrDefault(key) + reward;
    }

    /// <summary>Clears the recorded income without sending an event, because the report of the job contains it.</summary>
    public void SendBusinessIncome() => _incomePerBusinessCategory.Clear();

    /// <inheritdoc cref="SendBusinessIncome"/>
    public void SendCollectionIncome() => _incomePerCollection.Clear();

    /// <summary>
    /// Remembers where the player is buying a product. The rewards are recorded for that place when the product is delivered.
    /// </summary>
    public void RegisterPendingIapRewardSource(string? productId, string? bucket, string? detailId)
    {
        // Registering the same product again replaces the earlier place. A blank bucket becomes
        // the one for offers, and a null detail becomes the product id, the same values that are
        // used when nothing was registered.
        if (!string.IsNullOrWhiteSpace(productId))
            _pendingIapRewardSources[productId] =
                new(string.IsNullOrWhiteSpace(bucket) ? Income.IapOfferPurchase : bucket, detailId ?? productId);
    }

    /// <summary>Returns and forgets the place where the player has bought the product.</summary>
    public JobIncomeRewardScope ConsumePendingIapRewardSource(string? productId) =>
        _pendingIapRewardSources.Remove(productId ?? "", out var source) ? source : new(Income.IapOfferPurchase, productId);

    public void TrackJobIncome(JobIncomeDirection direction, MoneyOperationContext? context, float value)
    {
        // Zero, negative and NaN amounts are left out, as are operations that the classifier
        // doesn't want tracked.
        if (!(value > 0) || JobIncomeClassifier.Classify(direction, context) is not { ShouldTrack: true } found)
            return;
        PendingJobIncome.Track(direction, found.Bucket, found.DetailId, value);
        // The pattern matches only if the bucket belongs to an advert. The amount is then also
        // credited to that advert's placement, without raising the total again.
        if (direction == JobIncomeDirection.Income && AdvertOf(found.Bucket) is var (placement, type))
            PendingJobIncome.TrackAdIncome(placement, type, value);
    }

    public void TrackJobIncomeAdView(string? placement, string type) => PendingJobIncome.TrackAdView(placement, type, 1);

    public void TrackJobIncomeAdRevenue(AdRevenueInfo? adRevenueInfo, string? placementOverride, AdType? adTypeOverride)
    {
        if (adRevenueInfo is null)
            return;
        // Matches formats such as "INTER" in any case. A missing format counts as not
        // interstitial.
        var looksInterstitial = adRevenueInfo.AdFormat?.Contains("inter", StringComparison.OrdinalIgnoreCase) ?? false;
        var isInterstitial = adTypeOverride is null ? looksInterstitial : adTypeOverride == AdType.INTERSTITIAL;
        // The first rule that applies wins: an explicit interstitial, then the given placement,
        // then the format, then the placement in the revenue data. With no type given, the format
        // "INTER" and the placement "wheel", the revenue is booked under "wheel" as interstitial.
        var placement = adTypeOverride == AdType.INTERSTITIAL ? JobIncomeAdTypes.Interstitial
            : !string.IsNullOrWhiteSpace(placementOverride) ? placementOverride
            : looksInterstitial ? JobIncomeAdTypes.Interstitial
            : adRevenueInfo.Placement;
        PendingJobIncome.TrackAdRevenue(
            placement, isInterstitial ? JobIncomeAdTypes.Interstitial : JobIncomeAdTypes.Rewarded, adRevenueInfo.Revenue);
    }

    /// <summary>
    /// The three offer buckets share one placement. Income joins the views and revenue of an advert
    /// only where these are tracked under the same placement and type.
    /// </summary>
    private static (string Placement, string Type)? AdvertOf(string bucket) => bucket switch
    {
        Income.MainScreenAd => ("free_money", JobIncomeAdTypes.Rewarded),
        Income.ShopAds => ("iap_shop", JobIncomeAdTypes.Rewarded),
        Income.AdCascade => ("ad_cascade", JobIncomeAdTypes.Rewarded),
        Income.AdsOffer or Income.AdsOfferPopup or Income.AdsOfferPopupX => ("ad_offer", JobIncomeAdTypes.Rewarded),
        Income.InterstitialAd => ("interstitial", JobIncomeAdTypes.Interstitial),
        _ => null,
    };

    private static void AddToHistory(History history, MoneyOperationContext context, float value)
    {
        // Only null becomes "empty"; an empty text stays as it is.
        var (booking, thing) = (context.SpendType?.ToLowerInvariant() ?? "empty", context.Id?.ToLowerInvariant() ?? "empty");
        // The zero must be a long, because the sum is unboxed as long later and any other number
        // type would make that cast fail.
        if (!history.TryGetValue(context.Type, out var ofType))
            history[context.Type] = ofType = new() { [_sumKey] = 0L };
        if (!ofType.TryGetValue(booking, out var entry))
            ofType[booking] = entry = new Dictionary<string, long>();
        try
        {
            var byThing = (Dictionary<string, long>)entry;
            // Fractions are cut off, so 2.7 adds 2 here, while the job's snapshot receives the
            // full amount. The checked context turns an overflow, or a value that doesn't fit into
            // a long, into an exception.
            byThing[thing] = checked(byThing.GetValueOrDefault(thing) + (long)value);
            ofType[_sumKey] = checked((long)((long)ofType[_sumKey] + value));
        }
        catch (OverflowException e)
        {
            // The error ends here, so Record continues and the operation still reaches the job's
            // snapshot.
            Log.Info("LogSpend error: " + e.Message);
        }
    }

    /// <summary>
    /// The direction, history and sum must belong together; LogSpend and LogIncome pass matching
    /// sets.
    /// </summary>
    private void Record(JobIncomeDirection direction, MoneyOperationContext? context, float value, History history, ref double sum)
    {
        if (context is null)
            return;
        AddToHistory(history, context, value);
        TrackJobIncome(direction, context, value);
        // Built anew from the sums of all types instead of being increased, so it always agrees
        // with the history.
        sum = 0;
        foreach (var ofType in history.Values)
            sum += (long)ofType[_sumKey];
    }

    private void ClearRecords()
    {
        // Empties the snapshot in place and keeps the object. The sums per business category and
        // collection and the registered purchases aren't touched here.
        PendingJobIncome.Clear();
        _dynamicContainer.IncomeHistory.Clear();
        _dynamicContainer.SpendHistory.Clear();
        (_dynamicContainer.IncomeSum, _dynamicContainer.SpendSum) = (0, 0);
    }
}
