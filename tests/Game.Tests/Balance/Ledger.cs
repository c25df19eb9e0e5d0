using Income = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Income;
using Spend = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Spend;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// What the hero earned in each job, by source, and what he paid for care. It is read from the statistics that the game itself keeps.
/// </summary>
internal sealed class Ledger(QuietGame game)
{
    public const string Job = "the job";
    public const string Businesses = "businesses";
    public const string SideIncomes = "side incomes and rent";
    public const string Care = "care";

    /// <summary>Ways to earn money beside the career that cost the player time. Stakes and deposits are subtracted.</summary>
    public static readonly (string Name, Func<JobIncomeSnapshot, double> Read)[] Pastimes =
    [
        ("the money gun", books => Got(books, Income.Other, nameof(AccountingType.money_gun))),
        ("the slots", books =>
            Got(books, Income.Other, nameof(AccountingType.slots)) - Paid(books, Spend.Other, nameof(AccountingType.slots))),
        ("the old harbour", books => Got(books, Income.DigGame)),
        ("the digging event", books => Got(books, Income.DigEvent) + Got(books, Income.Other, nameof(AccountingType.salary_reward))),
        ("the bank", books => Got(books, Income.Deposit) + Got(books, Income.BankCashback) - Paid(books, Spend.Deposit)),
        ("stories", books => Got(books, Income.StoryEvent) - Paid(books, Spend.StoryEvent)),
        ("cards", books => Got(books, Income.Collections)),
    ];

    private static readonly (string Name, Func<JobIncomeSnapshot, double> Read)[] Others =
    [
        (Job, books => Got(books, Income.Work)),
        (Businesses, books => Got(books, Income.Business)),
        (SideIncomes, books => Got(books, Income.IncomeOfferSoft) + Got(books, Income.Rent)),
        ("goals and gifts", books => Got(books, Income.Quests) + Got(books, Income.Achievements) + Got(books, Income.DailyBonus)),
        (Care, books => -Paid(books, Spend.Health) - Paid(books, Spend.Happiness)),
    ];

    private readonly Dictionary<int, (WorkCategory Chapter, Dictionary<string, double> Sums)> jobs = [];
    private double tillsBefore = game.ManagedTills;

    public static IEnumerable<string> Headings => Others.Concat(Pastimes).Select(heading => heading.Name);

    public IEnumerable<WorkCategory> Chapters => jobs.Values.Select(job => job.Chapter).Distinct();

    /// <summary>Copies the figures of the current job. The game clears them with every promotion and at the end of a life.</summary>
    public void Copy()
    {
        var sums = Others.Concat(Pastimes)
            .ToDictionary(heading => heading.Name, heading => heading.Read(game.Data.Analytic.PendingJobIncome));
        sums[Businesses] += game.ManagedTills - tillsBefore;
        jobs[game.Data.Work.Level] = (game.Data.Work.Category, sums);
    }

    public void CloseJob()
    {
        Copy();
        tillsBefore = game.ManagedTills;
    }

    /// <summary>The income under a heading in a chapter, divided by the income from job and businesses together.</summary>
    public double Share(string heading, WorkCategory chapter) => Sum(heading, chapter) / (Sum(Job, chapter) + Sum(Businesses, chapter));

    /// <summary>The part of the income from job, businesses and side incomes that was spent on health and joy.</summary>
    public double CareShare(WorkCategory chapter) =>
        -Sum(Care, chapter) / (Sum(Job, chapter) + Sum(Businesses, chapter) + Sum(SideIncomes, chapter));

    /// <summary>The part of the largest source in all income beside the job, averaged over the chapters.</summary>
    public double ShareOfBestSideWork => Chapters.Average(chapter =>
    {
        string[] sources = [Businesses, SideIncomes, .. Pastimes.Select(pastime => pastime.Name)];
        var sums = sources.Select(source => Math.Max(0, Sum(source, chapter))).ToList();
        return sums.Max() / sums.Sum();
    });

    private static double Got(JobIncomeSnapshot books, string bucket, string? detail = null) => Read(books.IncomeBuckets, bucket, detail);

    private static double Paid(JobIncomeSnapshot books, string bucket, string? detail = null) => Read(books.SpendBuckets, bucket, detail);

    private static double Read(Dictionary<string, JobIncomeBucketData> buckets, string name, string? detail) =>
        !buckets.TryGetValue(name, out var bucket) ? 0 : detail is null ? bucket.Total : bucket.ById.GetValueOrDefault(detail);

    private double Sum(string heading, WorkCategory chapter) =>
        jobs.Values.Where(job => job.Chapter == chapter).Sum(job => job.Sums[heading]);
}
