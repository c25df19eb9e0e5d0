/*
 * Checks how money, stars and tickets are added, spent, set and saved. The constructor subscribes
 * before any change, so told collects each announcement in order, and tests prepare amounts with
 * notify off to keep it empty. MaxMoney is the record of the most money held: adding can raise it,
 * but spending and setting leave it alone.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Money;

public sealed class CurrencyTests : IDisposable
{
    private readonly FrameOfGame game = new();
    private readonly List<CurrencyUpdatedDate> told = [];

    public CurrencyTests() => game.Context.Events.Currency.OnCurrencyUpdated.Subscribe(told.Add);

    private CurrencyService Purse => game.Context.Services.Currency;

    private CurrencyContainer.Dynamic Held => game.Context.DynamicData.Currency;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A sum too large for a double stops at the largest value instead of becoming infinite.
    /// </summary>
    [Theory]
    [InlineData(100, 250, 350, 350)]
    [InlineData(100, 0, 100, 100)]
    [InlineData(100, -5, 100, 100)]
    [InlineData(1e308, 1e308, double.MaxValue, double.MaxValue)]
    public void Money_is_added_only_if_the_amount_is_positive(double held, double added, double left, double most)
    {
        Purse.Add(CurrencyType.Money, held, notify: false);
        Purse.Add(CurrencyType.Money, added, notify: true);
        Assert.Equal((left, most), (Held.Money.Value, Held.MaxMoney));
        // The announcement comes even when nothing was added, with the amount asked for, such as
        // -5, and the unchanged total.
        Assert.Equal([new(CurrencyType.Money, added, left)], told);
    }

    /// <summary>
    /// The exact amount is enough, and a price of 0 is paid and announced too. A currency that
    /// doesn't exist can't pay even 0, and a refusal isn't announced.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.Money, 100.5, false, 100)]
    [InlineData(CurrencyType.Money, 100, true, 0)]
    [InlineData(CurrencyType.Money, 0, true, 100)]
    [InlineData(CurrencyType.None, 0, false, 0)]
    public void Only_existing_money_can_be_spent(CurrencyType type, double price, bool isPaid, double left)
    {
        Purse.Add(CurrencyType.Money, 100, notify: false);
        Assert.Equal(isPaid, Purse.IsEnough(type, price));
        Assert.Equal(isPaid, Purse.Spent(type, price, notify: true));
        Assert.Equal(isPaid ? [new(type, price, left)] : [], told);
        Assert.Equal(100, Held.MaxMoney);
    }

    [Fact]
    public void Setting_an_amount_does_not_change_the_record_of_the_most_money()
    {
        Purse.Set(CurrencyType.Money, 70);
        Purse.Set(CurrencyType.None, 5);
        // Nothing is held for None, so its announcement shows 5 asked for and 0 left.
        Assert.Equal([new(CurrencyType.Money, 70, 70), new(CurrencyType.None, 5, 0)], told);
        Assert.Equal(0, Held.MaxMoney);
    }

    /// <summary>
    /// A text that isn't a number and a missing row both give 0 tickets.
    /// </summary>
    [Theory]
    [InlineData("3", 3)]
    [InlineData("many", 0)]
    [InlineData(null, 0)]
    public void A_new_life_starts_with_the_tickets_from_the_table(string? tickets, double expected)
    {
        if (tickets is not null)
            game.Context.StaticData.Ftue.Map["tickets"] = tickets;
        foreach (var type in new[] { CurrencyType.Money, CurrencyType.Star, CurrencyType.Ticket })
            Purse.Add(type, 40, notify: false);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Equal((0, 0, expected, 0), (Held.Money.Value, Held.Stars.Value, Held.Tickets.Value, Held.MaxMoney));

        game.Context.Events.SaveLoad.AfterDataLoaded!(saved);
        // Loading replaces what is held: the tickets are 40 again and not 43.
        Assert.Equal((40, 40, 40, 40), (Held.Money.Value, Held.Stars.Value, Held.Tickets.Value, Held.MaxMoney));
    }
}
