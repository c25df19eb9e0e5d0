namespace Tovlin.Analytics.Accounting;

public enum JobIncomeDirection
{
    Income = 0,
    Spend = 1,
}

/// <summary>Which lists the report of a job has in addition to the totals.</summary>
[Flags]
public enum JobIncomePayloadBreakdownFlags
{
    None = 0,
    Income = 1,
    Spend = 2,
    Money = Income | Spend,
    Ads = 4,
    All = Money | Ads,
}

public static class JobIncomeAdTypes
{
    public const string Rewarded = "rewarded";
    public const string Interstitial = "interstitial";
}
