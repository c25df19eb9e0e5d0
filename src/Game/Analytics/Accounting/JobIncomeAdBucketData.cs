namespace Tovlin.Analytics.Accounting;

/// <summary>
/// The adverts of one kind at one place: how many were shown, what they earned, and how much game money the player got for them.
/// </summary>
public sealed class JobIncomeAdBucketData
{
    public int Views;
    public double Revenue;
    public double Income;

    public void AddView(int count) => Views += Math.Max(count, 0);

    public void AddRevenue(double revenue)
    {
        if (revenue > 0)
            Revenue = JobIncomeBucketData.RoundMoney(Revenue + revenue);
    }

    public void AddIncome(double income)
    {
        if (income > 0)
            Income = JobIncomeBucketData.RoundMoney(Income + income);
    }

    public JobIncomeAdBucketData Clone() => new() { Views = Views, Revenue = Revenue, Income = Income };
}
