/*
 * Buys, restores and looks for shop products in a whole headless game, then compares the player's
 * data with what was paid for. Each test works on the game that the constructor builds over a
 * temporary folder. Restart saves that game, disposes it and puts a new one over the same folder
 * into the same field, so what a test reads afterwards has come through the save. Tests act by
 * taps or direct service calls and then let game time pass, because windows and rewards need some
 * of it to arrive.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.Shops;

/// <summary>Goes shopping, as a player does.</summary>
public sealed partial class ShopTests : IDisposable
{
    /// <summary>Products that stay for players who have bought them once.</summary>
    private static readonly string[] _noLongerSold = ["iap.pair", "iap.starter", "iap.three"];

    /// <summary>
    /// xUnit builds a new test object for each case, so every case saves into a folder of its own
    /// and finds no purchases from another one.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tovlin-shop-");
    private WholeGame game;

    public ShopTests() => game = new WholeGame(folder.FullName).UntilReady().Quiet().Unlimited();

    /// <summary>
    /// Looked up through the game on each use, so it follows a restart. A local that keeps an
    /// object from here still belongs to the old game afterwards.
    /// </summary>
    private DynamicData Data => game.Context.DynamicData;

    private StaticData Tables => game.Context.StaticData;

    public void Dispose()
    {
        // The game goes first, because a file that it still held open could make the delete fail.
        game.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// The factor scales each expected value, so the failed payment runs through the same checks
    /// with 0: no tickets, no owned products, no income. A payment in PROCESSING must deliver just
    /// like SUCCESS.
    /// </summary>
    [Theory]
    [InlineData(PURCHASE_STATUS.SUCCESS, 1)]
    [InlineData(PURCHASE_STATUS.PROCESSING, 1)]
    [InlineData(PURCHASE_STATUS.FAILED, 0)]
    public void Every_product_gives_its_rewards_once_if_it_is_paid(PURCHASE_STATUS how, int times)
    {
        var products = Tables.IAP.Repository.List.FindAll(product => !_noLongerSold.Contains(product.ID));
        var tickets = Data.Currency.Tickets.Value;
        // False sorts before true, so products with a row of their own in the shop table come
        // first, and within both groups those with fewer rewards.
        foreach (var product in products.OrderBy(product => !Tables.IapShop.Items.Exists(row => row.IapId == product.ID)).ThenBy(Later))
        {
            AskFor(product.ID);
            game.Pay(how);
            Leave();
        }

        game.World.Run(15, 0.25);
        // The expected tickets are added up from the tables, so a changed reward amount needs no
        // change here.
        var sold = products.SelectMany(product => product.Rewards)
            .Where(reward => reward.Type == nameof(TicketReward))
            .Sum(OfferSale.Amount);
        Assert.Equal(tickets + times * sold, Data.Currency.Tickets.Value);
        // Ownership is checked after the purchases, after a restart, in a new life and after a
        // restart in that life. A product that is lost or delivered again at one of these steps
        // changes the count.
        AssertOwned();
        Restart();
        AssertOwned();
        game.BeginNewLife();
        AssertOwned();
        Restart();
        AssertOwned();
        Assert.Empty(game.Errors);

        void AssertOwned()
        {
            Assert.All(products, product => Assert.Equal(times, Data.IAP.BoughtProducts.Count(id => id == product.ID)));
            // The third value is negated: a purchase must turn interstitials off, and with a
            // factor of 0 they must still be allowed.
            Assert.Equal(
                (times > 0, times > 0, times > 0), (Data.IAP.TimeControlBought, Data.IAP.X2SalaryBought, !Data.Ad.IsInterstitialsAllowed));
            Assert.Equal(times * 200, game.Api.IncomeOffers.Income);
        }

        // Products with fewer rewards are bought first, because a larger one can contain them and tick off their cards.
        static int Later(IAPProductPrototype product) => product.Rewards.Count;
    }

    /// <summary>
    /// Names in brackets are routes that Go plays through services and dialogs. The others are
    /// paths of buttons to tap. The second value is the ID of the table row that must be in view.
    /// </summary>
    [Theory]
    [InlineData("TopBar/Money", "shop_money_lots")]
    [InlineData("TopBar/Tickets", "shop_ticket_lots")]
    [InlineData("ShopButton", "shop_offers")]
    [InlineData("TimeManagement/Buy", "shop_time_control")]
    [InlineData("(ticket dialog)", "shop_ticket_lots")]
    [InlineData("(no money)", "shop_money_lots")]
    [InlineData("(no money, awaited)", "shop_money_lots")]
    [InlineData("(no tickets)", "shop_ticket_lots")]
    [InlineData("(bad news)", "shop_offers")]
    [InlineData("(old age)", "shop_lifetime")]
    public void Every_way_into_the_shop_opens_the_right_section(string way, string row)
    {
        game.Context.Services.Trigger.Invoke(GameTriggers.IapShopButtonUnlocked, false);
        Go(way);
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.NewIapShopView, 3, "the shop");
        game.World.Run(0.4);

        var shop = game.Seen<NewIapShopWindowView>()!;
        // Single fails unless the scroller has exactly one active cell for the row, so a shop that
        // opened too far away from it is noticed here.
        var cell = shop.Scroller.ActiveCells.Single(cell => cell.DataIndex == IndexOf(row)).Object;
        var buttons = cell.GetAllInChildren<UIButton>().ToList();
        Assert.All(buttons, button => Assert.True(game.World.CanTap(button.Object) && button.Placement.LocalScale.X > 1.02f));
        // Compares both ways: the offers must be at the very top, and every other section must
        // have scrolled away from it.
        Assert.Equal(row == "shop_offers", shop.Scroller.ScrollPosition == 0);
    }

    [Fact]
    public void The_locked_time_buttons_lead_to_the_offer_for_them()
    {
        game.World.Tap("TimeManagement/Buy");
        game.World.Run(0.5);
        game.TapWords(Text("ui.button.ok"));
        game.World.WaitFor(() => game.Context.Services.NewIapShopScreen.IsViewActive);
    }

    [Fact]
    public void The_money_for_an_advert_can_be_collected_every_two_minutes()
    {
        var money = Data.Currency.Money.Value;
        game.EnterShop(IapShopLotType.Money);
        // The lot is found by its caption, which turns into a countdown after the tap. The button
        // is therefore kept and not searched for again.
        var button = game.World.Registry.FindAll<IapShopSmallLotView>().Single(
            lot => lot.Button.Label!.Text.EndsWith("Get", StringComparison.Ordinal)).Button;
        Data.Ad.IsDummyWatch = true;
        // The second tap falls into the waiting time. The money may rise by one reward only, give
        // or take 5 for what else changes in these six seconds.
        for (var i = 0; i < 2; i++)
        {
            game.World.Tap(button.Object);
            game.World.Run(3);
        }

        Assert.Equal(money + Data.Work.AdRewardMoney, Data.Currency.Money.Value, tolerance: 5);
        // Matches 1:50 to 1:59. About six of the 120 seconds have passed, so some 1:54 is left,
        // and the 120 seconds that follow are enough to end the wait.
        Assert.StartsWith("00:01:5", button.Label!.Text);
        game.World.Run(120, 0.25);
        Assert.EndsWith("Get", button.Label.Text);
    }

    [Fact]
    public void An_unknown_product_can_not_be_bought_and_an_unknown_small_lot_is_left_out()
    {
        // The rows are replaced before the shop opens, so that it is built from them. Of the four
        // small lots "gone" is no product, which leaves three views.
        Tables.IapShop.Items =
        [
            new() { Title = "shop.title", Description = "shop.title", Image = "Star", IapId = "gone" },
            new() { Type = IapShopItemType.SmallLots, Elements = ["iap.ticket.1", "gone", "iap.ticket.5", "iap.money.1"] },
        ];
        game.EnterShop(IapShopLotType.LifeTime);

        Assert.Equal(3, game.World.Registry.FindAll<IapShopSmallLotView>().Count);
        // The limits are 840 and 1259, so the block may not reach a third multiple of 420 for its
        // three lots.
        Assert.InRange(game.Seen<IapShopBlockView>()!.Placement.Height, 2 * 420, 3 * 420 - 1);
        game.World.Tap(game.Seen<IapShopOfferView>()!.Button.Object);
        game.World.Run(1);
        Assert.Equal(Text("alert_message_purchase_buy_error"), game.Seen<ConfirmDialogView>()!.Info.Text);
    }

    [Fact]
    public void Restoring_purchases_gives_back_permanent_rewards_once_after_the_save_was_lost()
    {
        game.Api.IAP.BuyProduct("iap.quiet");
        game.Pay();
        game.World.Run(3);
        // The receipts are read before the old game is disposed. The next game gets no folder and
        // so no save, and the receipts are all that is carried over.
        var receipts = game.World.Preferences.GetText("local_store_receipts");
        game.Dispose();
        game = new WholeGame().UntilReady().Quiet().Unlimited();
        game.World.Preferences.SetText("local_store_receipts", receipts);
        var tickets = Data.Currency.Tickets.Value;
        Assert.False(Data.IAP.TimeControlBought);

        game.World.Tap("TopBar/Settings", 10);
        // Restores twice. The permanent rewards must be on, while the tickets stay as they were
        // and the product is listed once.
        for (var i = 0; i < 2; i++)
        {
            game.World.Tap("RestorePurchase");
            game.Answer("OK");
            game.World.Run(2);
        }

        Assert.Equal((true, true, tickets), (Data.IAP.TimeControlBought, Data.IAP.NoInterstitialBought, Data.Currency.Tickets.Value));
        Assert.Equal(["iap.quiet"], Data.IAP.BoughtProducts);
    }

    [Theory]
    [InlineData("as the old life ends")]
    [InlineData("and the game is closed at the farewell")]
    [InlineData("between two lives")]
    public void A_purchase_that_is_paid_after_the_end_of_a_life_is_delivered_in_the_next(string when)
    {
        game.BeginNewLife();
        var usual = Data.Currency.Tickets.Value;
        if (when == "between two lives")
        {
            // The task isn't awaited, because the purchase has to happen while it is still under
            // way.
            game.Api.Session.LoadingAfterDeath().Forget();
            game.World.WaitFor(() => Data.GameApi.Stage == LifeStage.Between);
            game.Api.IAP.BuyProduct("iap.ticket.20");
            game.World.Run(0.5);
            game.Seen<ConfirmDialogView>()!.Buttons.Find(button => button.Label!.Text == "Buy")!.Button.Press();
            game.World.Run(0.5);
            // Proves that the purchase was really made between the lives. The eight seconds after
            // it let the next life begin.
            Assert.Equal(LifeStage.Between, Data.GameApi.Stage);
            game.World.Run(8);
        }
        else
        {
            game.Api.IAP.BuyProduct("iap.ticket.20");
            game.Pay(PURCHASE_STATUS.PROCESSING);
            if (when == "and the game is closed at the farewell")
            {
                // Death is started by hand and cut off by the restart after one second, so the
                // loaded game has to take up the farewell by itself.
                Data.PlayerInfo.Dead = DeathType.Manual;
                game.Api.Session.Death(DeathType.Manual).Forget();
                game.World.Run(1);
                Restart();
                game.TapWords("The next one");
                game.World.Run(10);
            }
            else
            {
                game.BeginNewLife();
            }
        }

        Assert.Equal((usual + 20, 1), (Data.Currency.Tickets.Value, Data.IAP.BoughtProducts.Count));
        // Checks the same numbers again from the save, so a delivery that is repeated on loading
        // would show as 40 tickets instead of 20.
        Restart();
        Assert.Equal((usual + 20, 1), (Data.Currency.Tickets.Value, Data.IAP.BoughtProducts.Count));
    }

    [Fact]
    public void A_player_without_tickets_is_offered_one_ticket_and_five_tickets_in_turn()
    {
        Data.Currency.Tickets.Set(0);
        game.Api.Ad.ShowAd("bank", () => { });
        game.World.Tap("AdTicketsDialogView/CloseButton");
        game.World.Run(0.5);
        game.Api.Ad.ShowAd("bank", () => { });
        game.World.Tap("IapLotView/Button");
        game.Pay();
        game.World.Run(2);
        Assert.Equal("5", game.Seen<AdTicketsDialogView>()!.TicketsAmount.Text);
    }

    [Fact]
    public void A_second_request_for_the_ticket_dialog_does_not_disturb_the_first()
    {
        var dialog = game.Context.Services.AdTicketsDialog;
        var first = dialog.Show();
        game.World.Run(1);
        game.Seen<AdTicketsDialogView>()!.GoToShopButton.Button.Press();
        // Asks again right after the button press, with no game time in between. Both tasks must
        // end, so neither caller is left waiting.
        var second = dialog.Show();
        game.World.Run(0.2);
        Assert.True(first.IsCompleted && second.IsCompleted);
    }

    [Fact]
    public void An_income_offer_bought_with_game_money_pays_every_month_until_the_life_ends()
    {
        var income = Data.Income.Income;
        Data.Currency.Money.Set(300);
        var cards = new IncomeOfferNodesService(game.Context);
        var (offer, refusals) = (Tables.IncomeOffers.Repository.Data["income_1"], 0);
        // Only one of the three attempts may take effect: the money falls from 300 to 100, the
        // income rises once by the first offer, and one refusal is reported in all.
        cards.BuySoftOffer(offer, () => refusals++, () => { });
        cards.BuySoftOffer(offer, () => refusals++, () => { });
        cards.BuySoftOffer(Tables.IncomeOffers.Repository.Data["income_2"], () => refusals++, () => { });
        Assert.Equal((100, income + offer.Income, 1), (Data.Currency.Money.Value, Data.Income.Income, refusals));

        // An entry that the table doesn't know must not pay after loading. If it did, the income
        // would be 7 too high.
        Data.IncomeOffers.List.Add(new() { Prototype = new() { ID = "no longer in the table", Income = 7 } });
        Restart();
        Assert.Equal(offer.Income, game.Api.IncomeOffers.Income);
        game.BeginNewLife();
        Assert.Equal(0, game.Api.IncomeOffers.Income);
    }

    private void Restart()
    {
        // Saving and flushing must come before Dispose, since the new game knows only what has
        // reached the folder.
        game.Api.HardSave();
        game.World.Preferences.Flush();
        game.Dispose();
        game = new WholeGame(folder.FullName).UntilReady().Quiet().Unlimited();
    }

    /// <summary>The place of a row in the shop's list. The daily reward, the first row, isn't open yet and doesn't count.</summary>
    private int IndexOf(string row) =>
        Tables.IapShop.Items.Where(item => item.Type != IapShopItemType.DailyBonus).ToList().FindIndex(item => item.ID == row);

    private void Go(string way)
    {
        switch (way)
        {
            case "(ticket dialog)":
                game.Api.Ad.ShowAd("bank", () => { });
                game.World.Tap("GoToShopButton");
                break;
            case "(no money)":
                game.Api.UiTools.GoToIapShopWithAlert();
                break;
            case "(no money, awaited)":
                // Left running, because the caller moves the game on until the shop is open.
                game.Api.UiTools.GoToIapShopWithAlertAsync().Forget();
                break;
            case "(no tickets)":
                // Without tickets the button can't pay for the advert and has to lead to the shop.
                Data.Currency.Tickets.Set(0);
                game.Api.Ad.ShowAd("bank", () => { });
                game.World.Tap("AdTicketsDialogView/TicketButton");
                break;
            case "(bad news)":
                game.Context.Services.Warnings.ShowAdShopWarning("No money").Forget();
                game.Answer(Text("button_title_go_to_shop"));
                break;
            case "(old age)":
                Data.Warnings.NeedShowAgeDeathSoon = true;
                game.Context.Services.Warnings.Update();
                game.Answer(Text("ui.warning.age.shop_button"));
                break;
            // The time button asks a question first, so it needs an answer that the plain taps
            // below don't.
            case "TimeManagement/Buy":
                game.World.Tap(way);
                game.Answer(Text("ui.button.ok"));
                break;
            default:
                game.World.Tap(way);
                break;
        }
    }
}
