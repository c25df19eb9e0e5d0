/*
 * Turns the measurements of simulated lives into aligned plain text, with a title at the left and
 * one column for each life, chapter or job. The three Of methods each choose their columns and
 * pass every row to Line, which does all the padding. For the comparison of lives, Rows pairs each
 * title with a function that reads one value from a Diary. Times in a diary are in seconds and are
 * shown in minutes or hours.
 */
namespace Tovlin.Game.Tests.Balance;

/// <summary>Formats what was measured in lives as text tables.</summary>
internal static class BalanceTable
{
    /// <summary>
    /// Padding never cuts, so a title longer than this pushes the cells of its row out of line.
    /// </summary>
    private const int TitleWidth = 58;
    private const int ChapterWidth = 6;

    /// <summary>
    /// The order here is the order of the lines. The chapters start after GasStation, as the first
    /// one is not waited for. ShortDays holds days, so 45 are shown as 1.5 months, and
    /// DefaultIfEmpty gives 0 for a life that never waited.
    /// </summary>
    private static readonly IEnumerable<(string Title, Func<Diary, string> Value)> Rows =
    [
        .. Enum.GetValues<WorkCategory>()
        .Where(chapter => chapter is > WorkCategory.GasStation and <= WorkCategory.Boss)
        .Select(ChapterRow),
        .. new[] { 15, 60, 120, 240 }.Select(MoneyRow),
        ("money at the end", diary => Short(diary.Money)),
        ("last job", diary => $"{diary.Work}"),
        ("age at the start of the last job", diary => $"{diary.Jobs[diary.Work]}"),
        ("goals reached", diary => $"{diary.Goals}"),
        DangerRow("minute of the first month with health below 30", PropertyType.Health),
        ("months with health below 30", diary => $"{diary.Dangers[PropertyType.Health].Count}"),
        DangerRow("minute of the first month with joy below 30", PropertyType.Joy),
        ("months with joy below 30", diary => $"{diary.Dangers[PropertyType.Joy].Count}"),
        ("rescues when health or joy had run out", diary => $"{diary.Rescues}"),
        ("shortest time between warning and rescue, s", diary => $"{diary.ShortestWarning:0}"),
        ("promotions that waited for money", diary => $"{diary.HeldByMoney:0%}"),
        ("longest wait for money, months", diary => $"{diary.ShortDays.Values.DefaultIfEmpty().Max() / 30.0:0.0}"),
        ("job with the longest wait for money", diary => $"{diary.ShortDays.DefaultIfEmpty().MaxBy(job => job.Value).Key}"),
        ("age at the end", diary => $"{diary.Age}"),
        ("hours of play", diary => $"{diary.Length / 3600:0.0}"),
        ("longest time between two deeds in the first 15 minutes, s", diary => $"{diary.LongestQuiet:0}"),
        ("longest time with nothing to do in the first hour, s", diary => $"{diary.LongestWait:0}"),
        ("longest time with nothing new in the first hour, s", diary => $"{diary.LongestWithoutNews:0}"),
    ];

    /// <summary>
    /// The columns follow the order of the lives, and each row function is called once for each
    /// life.
    /// </summary>
    public static string Of(IReadOnlyList<(string Name, Diary Diary)> lives) => string.Join('\n',
    [
        Line("", lives.Select(life => life.Name)),
        .. Rows.Select(row => Line(row.Title, lives.Select(life => row.Value(life.Diary)))),
    ]);

    /// <summary>Where the money of one life came from, a column for each chapter.</summary>
    public static string Of(string name, Ledger ledger) => string.Join('\n',
    [
        Line($"{name}: job and businesses together are 100", ledger.Chapters.Select(chapter => $"{(int)chapter}"), ChapterWidth),
        .. Ledger.Headings.Select(
            heading => Line(heading, ledger.Chapters.Select(chapter => $"{100 * ledger.Share(heading, chapter):0}"), ChapterWidth)),
        Line(
            "care, when job, businesses and side incomes are 100",
            ledger.Chapters.Select(chapter => $"{100 * ledger.CareShare(chapter):0}"), ChapterWidth),
    ]);

    /// <summary>
    /// What pays beside the job, a column for each job: the largest single payment and the sum of half an hour, in % of a month's pay.
    /// </summary>
    public static string Of(IReadOnlyList<Windfalls> jobs) => string.Join('\n',
    [
        Line("% of a month's pay, at once and in half an hour", jobs.Select(one => $"job {one.Job}")),
        .. jobs.SelectMany(one => one.Paid.Keys).Distinct().Select(name => Line(name, jobs.Select(one => Paid(one, name)))),
    ]);

    /// <summary>
    /// The shares are fractions of a month's pay: 0.25 at most and 1.5 in sum become 25 and 150. A
    /// dash means that this job has no payment of that name.
    /// </summary>
    private static string Paid(Windfalls job, string name) =>
        job.Paid.TryGetValue(name, out var paid) ? $"{100 * paid.Most:0} {100 * paid.Sum,5:0}" : "-";

    /// <summary>
    /// Cells are aligned to the right: "1.5M" gets seven spaces before it at the usual width of 11.
    /// </summary>
    private static string Line(string title, IEnumerable<string> cells, int width = 11) =>
        title.PadRight(TitleWidth) + string.Concat(cells.Select(cell => cell.PadLeft(width)));

    /// <summary>
    /// A chapter that the life never reached shows a dash.
    /// </summary>
    private static (string, Func<Diary, string>) ChapterRow(WorkCategory chapter) =>
        ($"minutes until chapter {(int)chapter}, {chapter}", diary =>
            diary.Chapters.TryGetValue(chapter, out var time) ? Minutes(time) : "-");

    /// <summary>
    /// Needs an entry in Wealth for exactly this minute; without one the cell is a dash.
    /// </summary>
    private static (string, Func<Diary, string>) MoneyRow(int minutes) =>
        ($"money after {minutes} minutes", diary => diary.Wealth.TryGetValue(minutes, out var money) ? Short(money) : "-");

    /// <summary>
    /// Shows the first entry of the list, so the entries must be in order of time. An empty list
    /// becomes "never".
    /// </summary>
    private static (string, Func<Diary, string>) DangerRow(string title, PropertyType type) =>
        (title, diary => diary.Dangers[type] is [var first, ..] ? Minutes(first) : "never");

    /// <summary>
    /// Rounds to whole minutes, so 100 seconds are shown as 2.
    /// </summary>
    private static string Minutes(double seconds) => $"{seconds / 60:0}";

    /// <summary>
    /// The first matching case wins, so the limits must fall from top to bottom. For example,
    /// 2,340,000 becomes "2.3M". The limit is tested before rounding, so 999,960 becomes "1000.0k";
    /// negative amounts are written out in full.
    /// </summary>
    private static string Short(double money) => money switch
    {
        >= 1e9 => $"{money / 1e9:0.0}B",
        >= 1e6 => $"{money / 1e6:0.0}M",
        >= 1e3 => $"{money / 1e3:0.0}k",
        _ => $"{money:0}",
    };
}
