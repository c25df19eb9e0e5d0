namespace Tovlin.Game.Tests.Balance;

/// <summary>Lives of people who do anything at any time, watched for whatever must never happen.</summary>
internal sealed class RandomLife : IDisposable
{
    /// <summary>A day is a frame; some things take a few, but nothing takes long.</summary>
    private const int MostStillDays = 30;

    /// <summary>Seconds.</summary>
    private const int LongestStruggle = 7200;

    private readonly QuietGame game;
    private readonly Chance chance;
    private readonly List<string> faults = [];
    private readonly PlayerKind kind;
    private DateTime lastDate;
    private int stillDays;

    private RandomLife(int seed)
    {
        game = new(seed) { ComparesEverySave = true };
        chance = new(seed);
        kind = new($"life {seed}")
        {
            Pace = 1 + chance.Next(60),
            Hands = 1 + chance.Next(6),
            Session = TimeSpan.FromMinutes(10 + chance.Next(120)),
            Away = TimeSpan.FromHours(chance.Next(2) * chance.Next(30)),
        };
    }

    /// <summary>Lives a whole life and a part of the next, and then becomes reasonable. Answers what went wrong.</summary>
    public static (List<string> Faults, int Saves) Of(int seed)
    {
        using var life = new RandomLife(seed);
        life.Live();
        var faults = life.faults.Concat(life.game.Errors).Distinct().Take(5).Select(fault => $"{life.kind.Name}: {fault}");
        return ([.. faults], life.game.ComparedSaves);
    }

    public void Dispose() => game.Dispose();

    private void Live()
    {
        var player = new WhimsicalPlayer(game, chance);
        Life.Live(game, kind, player, IsBroken);
        if (faults.Count > 0)
            return;
        game.UntilAlive();
        var end = game.Played + 600 + chance.Next(4 * 3600);
        Life.Live(game, kind, player, () => IsBroken() || game.Played > end);
        if (faults.Count == 0)
            ComeToHisSenses();
    }

    /// <summary>However badly he has lived, from now on he gets ahead again, with an advert and a break now and then.</summary>
    private void ComeToHisSenses()
    {
        game.UntilAlive();
        game.Api.PlayerLife.GrandAdditionalLife(12 * 100);
        var (begin, work) = (game.Played, game.Data.Work.Level);
        Life.Live(game, PlayerKind.Normal, isOver: () => IsBroken() || IsAhead() || game.Played > begin + LongestStruggle);
        if (!IsAhead())
            faults.Add($"nothing leads on from job {game.Data.Work.Level}; he has {Possessions()}");

        bool IsAhead() => game.Data.Work.Level >= Math.Min(work + 2, game.Tables.Work.Repository.List.Count);
    }

    private bool IsBroken()
    {
        var (money, health, joy) = (game.Data.Currency, game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (!new[] { money.Money.Value, money.Tickets.Value, money.Stars.Value, health, joy }.All(
            value => value >= 0 && double.IsFinite(value)))
            faults.Add($"he has {Possessions()}");
        stillDays = game.Data.Cycle.CurrentDate == lastDate ? stillDays + 1 : 0;
        lastDate = game.Data.Cycle.CurrentDate;
        if (stillDays > MostStillDays)
            faults.Add($"the life stands still on {lastDate:d}");
        return faults.Count > 0;
    }

    private string Possessions()
    {
        var money = game.Data.Currency;
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        return $"{money.Money.Value:0} coins, {money.Tickets.Value} tickets, {money.Stars.Value} stars, health {health}, joy {joy}";
    }
}
