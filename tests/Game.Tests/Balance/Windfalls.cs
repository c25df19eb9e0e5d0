using Income = Tovlin.Analytics.Accounting.JobIncomeBucketNames.Income;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// A player who comes back after a day, stays in his job for half an hour, and takes everything that pays at once for some taps or an
/// advert.
/// </summary>
internal sealed class Windfalls : IPlayer
{
    private const double HalfAnHour = 1800;
    private const double Month = 30;

    /// <summary>Seconds between two adverts for money. Hardly any player would watch more.</summary>
    private const int AdvertPause = 300;

    /// <summary>The player does one thing a second, so that the income from each can be told apart.</summary>
    private static readonly PlayerKind Greedy = new("greedy") { Pace = 1, Hands = 1 };

    /// <summary>Income that comes every month without the player's help.</summary>
    private static readonly string[] Regular = [Income.Work, Income.Business, Income.IncomeOfferSoft, Income.IncomeOfferIap, Income.Rent];

    private readonly QuietGame game;
    private readonly Choices choices;
    private double booked;
    private string last = "";
    private double nextAdvert;

    private Windfalls(QuietGame game)
    {
        (this.game, choices) = (game, new(game));
        (Job, booked) = (game.Data.Work.Level, Booked);
    }

    public int Job { get; }

    /// <summary>For each deed's name, the highest single payment and the sum of all payments, in salaries.</summary>
    public Dictionary<string, (double Most, double Sum)> Paid { get; } = [];

    private double Booked => game.Data.Analytic.PendingJobIncome.IncomeBuckets.Where(bucket => !Regular.Contains(bucket.Key))
        .Sum(bucket => bucket.Value.Total);

    public static Windfalls In(int job)
    {
        using var game = new QuietGame();
        Life.Live(game, PlayerKind.Unaided, isOver: () => game.Data.Work.Level >= job);
        game.Reopen(TimeSpan.FromDays(1));
        var (player, end) = (new Windfalls(game), game.Played + HalfAnHour);
        Life.Live(game, Greedy, player, () => game.Played >= end);
        Findings.AssertNone(game.Errors);
        return player;
    }

    public IEnumerable<Verdict> Judge() =>
    [
        Verdict.AtMost(
            $"% of a month's pay: the highest single payment from anything beside the job, in job {Job}",
            100 * Paid.Values.Select(paid => paid.Most).DefaultIfEmpty().Max(), 50),
        Verdict.AtMost(
            $"% of the pay in half an hour: all payments from anything beside the job, after a day away, in job {Job}",
            100 * Paid.Values.Sum(paid => paid.Sum) / (HalfAnHour / Month), 25),
    ];

    public Deed? Choose()
    {
        var paid = (Booked - booked) / game.Data.Work.Salary;
        if (paid > 0)
        {
            var (most, sum) = Paid.GetValueOrDefault(last);
            Paid[last] = (Math.Max(most, paid), sum + paid);
        }

        booked = Booked;
        var next = Care().Concat(choices.Windfalls.SelectMany(page => page())).FirstOrDefault(
            deed => deed.Price <= game.Data.Currency.Money.Value && (!IsAdvert(deed) || game.Played >= nextAdvert));
        return next is null ? null : next with { Do = () => Take(next) };
    }

    public bool IsShortOfMoney() => false;

    public void Leave()
    {
    }

    private static bool IsAdvert(Deed deed) => deed.Name.Contains("advert", StringComparison.Ordinal);

    private void Take(Deed deed)
    {
        last = deed.Name;
        if (IsAdvert(deed))
            nextAdvert = game.Played + AdvertPause;
        deed.Do();
    }

    private IEnumerable<Deed> Care()
    {
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        return Math.Min(health, joy) > 50 ? [] : choices.Care(health < joy ? PropertyType.Health : PropertyType.Joy).Reverse();
    }
}
