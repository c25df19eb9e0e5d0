/*
 * Checks that the list of normal treats rises in price and effect. It compares each treat with all
 * that come after it, prices once and effects at each age, and gathers all faults before it
 * asserts. The report is written first, so a failed run leaves its table as well.
 */
using System.Globalization;

namespace Tovlin.Game.Tests.Balance;

/// <summary>Compares prices and effects in the shops for health and joy.</summary>
public sealed class CarePricesTests
{
    /// <summary>Holds at every age from 18 to 80. A dearer treat may give less if its cooldown is shorter.</summary>
    [Theory]
    [InlineData(PropertyType.Health)]
    [InlineData(PropertyType.Joy)]
    public void Dearer_treats_come_later_in_the_list_and_give_more(PropertyType type)
    {
        using var game = new QuietGame();
        game.UntilAlive();
        var (shop, player) = (game.Services.HealthJoyStore, game.Data.PlayerInfo);
        var treats = shop.GetRestorePrototypes(type).Where(item => item.StoreType is HealthJoyStoreType.Normal).ToList();
        // Treats A, B and C give the pairs A-B, A-C and B-C.
        var pairs = treats.SelectMany((item, at) => treats.Skip(at + 1).Select(next => (Item: item, Next: next))).ToList();
        List<string> faults =
            [.. pairs.Where(pair => pair.Item.Cost >= pair.Next.Cost).Select(pair => $"{pair.Next.ID} costs no more than {pair.Item.ID}")];
        List<string> table = [$"WHAT IS SOLD FOR {type}"];
        // GetValue takes no age, so the loop sets it on the player.
        for (player.Age = 18; player.Age <= 80; player.Age++)
        {
            // With 10% each, a later treat with 3 days of cooldown passes against one with 5, but
            // equal cooldowns are a fault.
            faults.AddRange(pairs
                .Where(pair => shop.GetValue(pair.Item) >= shop.GetValue(pair.Next) && pair.Item.Cooldown <= pair.Next.Cooldown)
                .Select(pair => $"{pair.Next.ID} gives no more than {pair.Item.ID} at {player.Age}"));
            if (player.Age % 10 == 0)
                table.Add($"  at {player.Age}: {string.Join(", ", treats.Select(Tell))}");
        }

        Report.Write($"5 care for {type}", string.Join('\n', table));
        Findings.AssertNone(faults);

        string Tell(HealthJoyStorePrototype item) => string.Create(
            CultureInfo.InvariantCulture, $"{item.Cost.ToReadableString()} for {shop.GetValue(item)}% ({item.Cooldown} days)");
    }
}
