/*
 * Keeps the running sum of one bucket and splits the same money by detail id. Add is the way in:
 * it cleans the id and rounds both figures, so they stay whole cents. The classifier and the
 * report share the two static helpers, which keeps ids and amounts comparable.
 */
namespace Tovlin.Analytics.Accounting;

/// <summary>The money of one bucket, in total and by its source or purpose.</summary>
public sealed class JobIncomeBucketData
{
    public const string CommonId = "common";

    public double Total;
    public Dictionary<string, double> ById = [];

    /// <summary>
    /// Halves go away from zero, so 0.125 becomes 0.13; the default rounding of .NET would give
    /// 0.12.
    /// </summary>
    public static double RoundMoney(double value) => Math.Round(value, 2, MidpointRounding.AwayFromZero);

    public static string NormalizeDetailId(string? id)
    {
        var trimmed = id?.Trim() ?? "";
        var isPlaceholder = trimmed.Length == 0
            || JobIncomeClassifier.EqualsIgnoreCase(trimmed, "default") || JobIncomeClassifier.EqualsIgnoreCase(trimmed, "empty");
        return isPlaceholder ? CommonId : trimmed;
    }

    public void Add(string? detailId, double value)
    {
        // Written as a negation so that NaN is turned away too, along with zero and negative
        // amounts.
        if (!(value > 0))
            return;
        var id = NormalizeDetailId(detailId);
        Total = RoundMoney(Total + value);
        ById[id] = RoundMoney(ById.GetValueOrDefault(id) + value);
    }

    public JobIncomeBucketData Clone() => new() { Total = Total, ById = AnalyticService.SnapshotDictionary(ById) };

    public Dictionary<string, object?> ToPayload() => new() { ["total"] = Total, ["byId"] = AnalyticService.SnapshotDictionary(ById) };
}
