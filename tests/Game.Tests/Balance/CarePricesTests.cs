using System.Globalization;

namespace Tovlin.Game.Tests.Balance;

/// <summary>What stands side by side in the shops for health and joy.</summary>
public sealed class CarePricesTests
{
    private static readonly int[] PrintedJobs = [3, 20, 46, 60, 77];

    /// <summary>In every job and at every age. What rests for less time needn't give more.</summary>
    [Theory]
    [InlineData(PropertyType.Health)]
    [InlineData(PropertyType.Joy)]
    public void What_costs_more_stands_lower_and_gives_more(PropertyType type)
    {
        using var game = new QuietGame();
        game.UntilAlive();
        var (shop, player) = (game.Services.HealthJoyStore, game.Data.PlayerInfo);
        var treats = shop.GetRestorePrototypes(type).Where(item => item.StoreType is HealthJoyStoreType.Normal).ToList();
        var pairs = treats.SelectMany((item, at) => treats.Skip(at + 1).Select(next => (Item: item, Next: next))).ToList();
        List<string> faults = [], table = [$"WHAT IS SOLD FOR {type}"];
        foreach (var job in game.Tables.Work.Repository.List)
        {
            (game.Data.Work.Salary, player.Age) = (job.Monthly, 18 + (job.Level / 2));
            faults.AddRange(pairs.Where(pair => PriceOf(pair.Item) >= PriceOf(pair.Next))
                .Select(pair => $"{pair.Next.ID} costs no more than {pair.Item.ID} in job {job.Level}"));
            if (PrintedJobs.Contains(job.Level))
                table.Add($"  job {job.Level,2}: {string.Join(", ", treats.Select(Tell))}");
        }

        for (player.Age = 18; player.Age <= 80; player.Age++)
            faults.AddRange(pairs
                .Where(pair => shop.GetValue(pair.Item) >= shop.GetValue(pair.Next) && pair.Item.Cooldown <= pair.Next.Cooldown)
                .Select(pair => $"{pair.Next.ID} gives no more than {pair.Item.ID} at {player.Age}"));
        Report.Write($"5 care for {type}", string.Join('\n', table));
        Findings.AssertNone(faults);

        double PriceOf(HealthJoyStorePrototype item) => game.Services.Properies.PriceOf(item);

        string Tell(HealthJoyStorePrototype item) => string.Create(
            CultureInfo.InvariantCulture, $"{PriceOf(item).ToReadableString()} for {shop.GetValue(item)}% ({item.Cooldown} days)");
    }
}
