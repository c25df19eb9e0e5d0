namespace Tovlin.Analytics;

/// <summary>The data of the analytics.</summary>
public static class AnalyticContainer
{
    public sealed class Static
    {
        public const string Path = "Analytic";

        public CollectionRepository<AnalyticEventPrototype> Prototypes = new();
    }

    public sealed class Dynamic
    {
        public WorkCategory LastLoggedJobLevel;

        /// <summary>How often each event was sent, in all lives together.</summary>
        public Dictionary<string, int> EventsCount = [];

        /// <summary>The expenses by kind of operation: the total, and the sums by type and id. Not saved.</summary>
        public Dictionary<AccountingType, Dictionary<string, object>> SpendHistory = [];
        public Dictionary<AccountingType, Dictionary<string, object>> IncomeHistory = [];
        public double IncomeSum;
        public double SpendSum;
        public JobIncomeSnapshot PendingJobIncome = new();
        public string? InstallSourceName;
        public string? InstallCampaign;
        public string? InstallCountry;
    }

    public sealed class Events;
}
