/*
 * Mirrors the counters, pending job income and install data of AnalyticContainer.Dynamic and adds
 * the sums per business category and collection, with collections that may be null.
 */
namespace Tovlin.Analytics;

public sealed class AnalyticPersistentContainer
{
    public WorkCategory LastLoggedJobLevel;
    public Dictionary<string, int>? EventsCount = [];
    public Dictionary<int, double>? IncomePerBusinessCategory;
    public Dictionary<int, double>? IncomePerCollection;
    public JobIncomeSnapshot? PendingJobIncome = new();
    public string? InstallSourceName;
    public string? InstallCampaign;
    public string? InstallCountry;
}
