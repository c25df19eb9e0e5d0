namespace Tovlin.Game.Tests.Balance;

/// <summary>Plays lives with random decisions, and looks for errors, impossible values and days that don't pass.</summary>
internal sealed class RandomLife : IDisposable
{
    /// <summary>
    /// The number of frames in which the date may stay the same. Usually each frame is a day, but some things take a few.
    /// </summary>
    private const int MostStillDays = 30;

    /// <summary>The time in which a sensible player must get ahead again, in seconds of play.</summary>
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

    /// <summary>
    /// Plays a whole life and a part of the next one at random, and then sensibly. Returns the faults and the number of compared saves.
    /// </summary>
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
            PlaySensibly();
    }

    /// <summary>Lets a normal player go on with the life. However badly it was played before, he must get two jobs further.</summary>
    private void PlaySensibly()
    {
        game.UntilAlive();
        game.Api.PlayerLife.GrandAdditionalLife(12 * 100);
        var (begin, work) = (game.Played, game.Data.Work.Level);
        Life.Live(game, PlayerKind.Normal, isOver: () => IsBroken() || IsAhead() || game.Played > begin + LongestStruggle);
        if (!IsAhead())
            faults.Add($"a normal player got no further than job {game.Data.Work.Level}, with {Possessions()}");

        bool IsAhead() => game.Data.Work.Level >= Math.Min(work + 2, game.Tables.Work.Repository.List.Count);
    }

    private bool IsBroken()
    {
        var (money, health, joy) = (game.Data.Currency, game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (!new[] { money.Money.Value, money.Tickets.Value, money.Stars.Value, health, joy }.All(
            value => value >= 0 && double.IsFinite(value)))
            faults.Add($"a value is negative or no number: {Possessions()}");
        stillDays = game.Data.Cycle.CurrentDate == lastDate ? stillDays + 1 : 0;
        lastDate = game.Data.Cycle.CurrentDate;
        if (stillDays > MostStillDays)
            faults.Add($"no day has passed since {lastDate:d}");
        return faults.Count > 0;
    }

    private string Possessions()
    {
        var money = game.Data.Currency;
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        return $"{money.Money.Value:0} coins, {money.Tickets.Value} tickets, {money.Stars.Value} stars, health {health}, joy {joy}";
    }
}
