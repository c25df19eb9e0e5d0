/*
 * Buys a made-up product through the local store and follows each purchase through its dialogs to
 * the outcome, the money and the saved data. The constructor prepares a table with one product,
 * coins, which costs 4 shells and gives 100 and 5 of money. Most tests call Buy, press buttons by
 * their words and read the dialog that is open at that moment. The outcome reaches the caller
 * after the closing notice is dismissed, so the order of the presses matters. The pocket money
 * depends on the device clock, which the tests move by hand.
 */
namespace Tovlin.Game.Tests.Monetization.Shops;

/// <summary>Buying in the store of this machine, with its real dialogs.</summary>
public sealed class PurchaseTests : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();

    public PurchaseTests()
    {
        // The scene starts with its loading window showing, and no loading runs here that would
        // take it away.
        game.World.Root.Find("LoadingWindowView")!.SetActive(false);
        game.Fill(game.Context.StaticData.IAP.Repository, """[{ "ID": "coins", "Price": 4, "Rewards": [{ "Type": "MoneyReward", "Value": 100 }, { "Type": "MoneyReward", "Value": 5 }] }]""");
        // The start-up is played by hand: the saved data is initialized first, and then the
        // listeners hear that loading is over.
        game.Api.PersistentData.Initialize();
        game.Context.Events.SaveLoad.AfterDataLoaded!(new());
    }

    /// <summary>
    /// Read anew at each use, because the notice takes the place of the payment dialog in the same
    /// cell. The cast fails if another kind of view is open.
    /// </summary>
    private ConfirmDialogView Dialog => (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Buy", PURCHASE_STATUS.SUCCESS, "Done!", 105)]
    [InlineData("Pay later", PURCHASE_STATUS.PROCESSING, "Nearly there", 105)]
    public void A_purchase_is_delivered_at_once_or_when_it_is_paid(string button, PURCHASE_STATUS status, string title, double money)
    {
        PURCHASE_STATUS? told = null;
        game.World.Device.IsDevelopment = status == PURCHASE_STATUS.PROCESSING;
        game.Api.IAP.Buy("coins", result => told = result);
        Press(button);
        // The choice alone reports nothing; the outcome is told when the notice is closed.
        Assert.Null(told);
        // A paid purchase is in the save while its notice is still open, so quitting at this point
        // doesn't lose it.
        if (status == PURCHASE_STATUS.SUCCESS)
            Assert.Contains("coins", game.World.Preferences.GetText("global_save"));
        Assert.Equal(title, Dialog.Title.Text);
        Press(Dialog.Buttons[0].Label!.Text);
        Assert.Equal(status, told);

        // A purchase to be paid later reports PROCESSING and is delivered within these seconds.
        // Both ways end with 100 + 5 = 105.
        game.World.Run(15);
        Assert.Equal((money, true), (game.Context.DynamicData.Currency.Money.Value, game.Api.IAP.IsProductBought("coins")));
    }

    [Fact]
    public void A_cancelled_purchase_costs_nothing_and_gives_nothing()
    {
        // A list rather than a single value, so that an outcome told twice would be noticed.
        List<PURCHASE_STATUS> told = [];
        game.Api.IAP.Buy("coins", told.Add);
        Press("x");
        Assert.Empty(told);
        Press("OK");
        Assert.Equal([PURCHASE_STATUS.FAILED], told);
        Assert.Null(game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value);
        Assert.Equal((0, false), (game.Context.DynamicData.Currency.Money.Value, game.Api.IAP.IsProductBought("coins")));
    }

    [Fact]
    public void The_players_shells_run_out_and_one_more_comes_each_day()
    {
        // The purse starts with 6 shells. One purchase at 4 leaves 2, so the next one fails and
        // needs 2 more, which means 2 days.
        Assert.Equal(1, BuyAndRead(out var till));
        Assert.Contains("You have <sprite name=Shell>6 from Dot in your pocket.\nThis costs <sprite name=Shell>4.", till);

        Assert.Equal(0, BuyAndRead(out till));
        Assert.Contains("You have <sprite name=Shell>2 of pocket money left.\nEnough in 2 real days", till);

        // Setting the clock back gives nothing. The 32 days that follow end 2 days after the
        // start, and count as those 2: 2 + 2 = 4 shells, exactly one purchase.
        PassDays(-30);
        Assert.Equal(0, BuyAndRead(out till));
        PassDays(32);
        Assert.Equal(1, BuyAndRead(out till));
        Assert.Contains("<sprite name=Shell>4 from Dot", till);

        PassDays(1000);
        game.Context.DynamicData.IAP.BoughtProducts.Clear();
        // A thousand days don't give a thousand shells. Four of the five attempts succeed at 4
        // each, so the savings stop somewhere from 16 to 19.
        Assert.Equal(4, Enumerable.Range(0, 5).Sum(purchase => BuyAndRead(out var _)));

        game.World.Device.IsDevelopment = true;
        Assert.Equal(1, BuyAndRead(out till));
        Assert.DoesNotContain("pocket", till);
    }

    [Theory]
    [InlineData("300 0", 6)]
    [InlineData("1 0", 0)]
    [InlineData("800 0", 16)]
    public void Cents_of_older_versions_are_converted_into_shells(string cents, int shells)
    {
        // The newer entry is removed so that the purse in cents is read instead. A shell is worth
        // 50 cents and fractions are dropped: 300 gives 6, 1 gives 0.
        game.World.Preferences.Delete("local_store_shells");
        // The zero is replaced by today's number of days since 1970, so that no daily shells are
        // added to the converted sum.
        game.World.Preferences.SetText("local_store_purse", cents.Replace(" 0", $" {(int)(GameClock.UtcNow - DateTime.UnixEpoch).TotalDays}"));
        game.Api.IAP.Buy("coins", _ => { });
        Assert.Contains($"<sprite name=Shell>{shells} ", Dialog.Info.Text);
    }

    /// <summary>
    /// An empty id fails at once, while an unknown one first shows a notice and fails when that is
    /// closed.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("unknown", true)]
    public void Buying_an_unknown_product_fails(string id, bool hasDialog)
    {
        PURCHASE_STATUS? told = null;
        game.Api.IAP.Buy(id, result => told = result);
        if (hasDialog)
            Press("OK");
        Assert.Equal(PURCHASE_STATUS.FAILED, told);
    }

    /// <summary>
    /// The increased price adds the percentage, 10 × 1.20 = 12.00. The full price is the one that
    /// the discount would bring down to the given price, 10 / 0.80 = 12.50.
    /// </summary>
    [Theory]
    [InlineData(10, 20, "12.00", "12.50")]
    [InlineData(8, 20, "9.60", "10.00")]
    public void Prices_before_and_after_a_discount_are_calculated_correctly(float price, int discount, string increased, string full) =>
        Assert.Equal((increased, full),
            (game.Api.IAP.GetIncreasedPriceByDiscount(price, discount), game.Api.IAP.GetFullPriceByDiscount(price, discount)));

    /// <summary>
    /// With 0 no boost exists beforehand and the start of the life gives one. A boost of 60 seconds
    /// doesn't replace it, so there are two. After a boost of -1 there is still just one.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(60, 2)]
    [InlineData(-1, 1)]
    public void A_purchased_double_salary_is_given_again_in_every_life(int boostSeconds, int boosts)
    {
        game.Context.DynamicData.IAP.X2SalaryBought = true;
        if (boostSeconds != 0)
            game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, boostSeconds, "other");
        game.Context.Events.SaveLoad.OnGameStart!();
        Assert.Equal(boosts, game.Context.DynamicData.Modifiers.Count(ModifierType.SalaryX2));
    }

    /// <summary>
    /// Moves the device clock without running frames, so the effect shows at the next purchase.
    /// Negative days set the clock back.
    /// </summary>
    private void PassDays(int days) => ((ManualDeviceClock)game.World.Clock.Device).UtcNow += TimeSpan.FromDays(days);

    /// <summary>Buys coins. Returns the number of new purchases, and the text of the dialog that asked for the payment.</summary>
    private int BuyAndRead(out string till)
    {
        var before = game.Context.DynamicData.IAP.TransactionHistory.Count;
        var outcomes = 0;
        game.Api.IAP.Buy("coins", _ => outcomes++);
        // The text is read before anything is pressed, because the next dialog replaces this one.
        till = Dialog.Info.Text;
        // The dialog has no active Buy button when the shells don't suffice. OK is pressed then,
        // and the notice that follows is closed in either case.
        var isOnSale = Dialog.Buttons.Exists(button => button.Object.IsActive && button.Label!.Text == "Buy");
        Press(isOnSale ? "Buy" : "OK");
        Press(Dialog.Buttons[0].Label!.Text);
        Assert.Null(game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value);
        Assert.Equal(1, outcomes);
        return game.Context.DynamicData.IAP.TransactionHistory.Count - before;
    }

    /// <summary>
    /// Presses an active button by its words, or the close button for x. The dialog gets half a
    /// second to appear before the search, and the second afterwards lets the next one open. Words
    /// that no active button bears end the test with a null reference.
    /// </summary>
    private void Press(string words)
    {
        game.World.Run(0.5);
        var button = words == "x"
            ? Dialog.CloseButton
            : Dialog.Buttons.Find(other => other.Object.IsActive && other.Label!.Text == words)!;
        button.Button.Press();
        game.World.Run(1);
    }
}
