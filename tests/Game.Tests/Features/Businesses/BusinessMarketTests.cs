/*
 * Plays the business market from opening a business to its manager, including stars, skipped
 * timers, store purchases and the upgrade dialog. Tests press real buttons and then compare the
 * cards and dialogs with the live state. BeginToOpen enters the market and starts the timer of the
 * first business, and LetItOpen lets that timer end, so they are called in this order before
 * ActiveBusinesses[0] is used.
 */
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.Features.Businesses;

public sealed class BusinessMarketTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().Unlimited().At("1_6", GameTriggers.BusinessUnlocked);

    private BusinessContainer.Dynamic State => game.Context.DynamicData.Business;

    private BusinessScreenNodeView Card => game.Shown<BusinessScreenNodeView>("business_1");

    /// <summary>
    /// Turns the income of one cycle into that of a 30-day month: 2 per cycle of 3 days would be
    /// 20. It is worked out anew on each read, so it follows new stars, and it needs an active
    /// business.
    /// </summary>
    private float MonthlyIncome =>
        game.Context.Services.Business.GetIncome(State.ActiveBusinesses[0]) * 30 / State.ActiveBusinesses[0].Prototype.CycleDays;

    public void Dispose() => game.End();

    [Fact]
    public void A_business_opens_pays_and_gets_stars_until_it_has_a_manager()
    {
        BeginToOpen();
        // The text begins with "00:00:1", so between 10 and 19 seconds are left. The 15 seconds in
        // LetItOpen rely on this.
        Assert.StartsWith("00:00:1", Card.OpenTimerText.Text, StringComparison.Ordinal);
        LetItOpen();
        var business = Assert.Single(State.ActiveBusinesses);

        // Each entry of Stars is the number of collections that the next star costs, so the loop
        // earns three stars in turn.
        foreach (var collections in business.Prototype.Stars.Take(3))
        {
            for (var i = 0; i < collections; i++)
            {
                // Leaves one day of the cycle, so that the test needn't wait for a whole one
                // before each collection.
                business.DaysLeft = 1;
                game.Press("business_1/Button", rest: 0.2);
            }

            Assert.Equal($"{collections}/{collections}", Card.CollectedTimes.Text);
            game.Press("business_1/GetStarButton");
            var star = game.Shown<BusinessInfoDialogView>("BusinessInfoDialogView");
            Assert.Contains($"{MonthlyIncome:0} /month", star.NextIncome.Text, StringComparison.Ordinal);
            // The dialog makes a promise after the first and second star, but not after the third,
            // when the manager has come.
            Assert.Equal(business.Stars <= 2, star.Promise.IsActive);
            game.Press("BusinessInfoDialogView/OkButton");
        }

        Assert.Equal(("Runs by itself", $"+{MonthlyIncome:0}/month"), (Card.ProgressButtonText.Text, Card.Income.Text));
        var market = game.World.Registry.Find<BusinessScreenView>()!;
        Assert.Contains($"{MonthlyIncome:0} /month", market.BusinessIncome.Text, StringComparison.Ordinal);
        Assert.Equal("business/manager_01", Card.ManagerIcon.Sprite?.Name);
        // The second star has made the next business available, so its card must offer to open it.
        Assert.True(game.Shown<BusinessScreenNodeView>("business_2").ReadyToOpenContent.IsActive);
    }

    /// <summary>Three pictures show six stars: from the fourth star on, the first picture stands for the fourth.</summary>
    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(4, 3, 1)]
    public void A_tapped_star_explains_itself(int stars, int shown, int gold)
    {
        BeginToOpen();
        LetItOpen();
        State.ActiveBusinesses[0].Stars = stars;
        game.World.Tap(Card.StarsButtons[0].Object);
        game.World.Run(1);

        var dialog = game.Shown<BusinessInfoDialogView>("BusinessInfoDialogView");
        // With three stars the tapped picture is the first star, shown alone and not gold. With
        // four it stands for the fourth, shown as three pictures with one in gold.
        Assert.Equal(
            (shown, gold),
            (dialog.Stars.Count(star => star.Object.IsActive), dialog.Stars.Count(star => star.Sprite == dialog.GoldStar)));
    }

    [Theory]
    [InlineData("business_2", true)]
    [InlineData("business_3", false)]
    public void The_second_star_promises_the_next_business_where_the_chapter_has_one(string id, bool hasNext)
    {
        var prototype = game.Context.StaticData.Business.Prototypes.List.First(row => row.ID == id);
        // The business is made up for the dialog and never joins the active ones, so the chapter's
        // table alone decides whether a next business is promised.
        game.Context.Services.BusinessInfoDialog.Show(new() { Id = id, Prototype = prototype, Stars = 1 }, 1);
        game.World.Run(1);

        Assert.Equal(hasNext, game.Shown<BusinessInfoDialogView>("BusinessInfoDialogView").BonusInfo.Object.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Skipping_the_timer_opens_one_business_even_if_the_timer_ends_first(bool isLate)
    {
        BeginToOpen();
        // While the timer runs, the button that started it offers to skip it instead.
        game.Press("business_1/Button");
        game.Press(isLate ? "AdTicketsDialogView/AdButton" : "AdTicketsDialogView/TicketButton");
        if (isLate)
        {
            // The timer ends while the advert is still open and the market is closed. Finishing
            // the advert afterwards must not add the same business a second time.
            game.Context.Services.BusinessScreen.ForceHide();
            LetItOpen();
            Assert.Single(State.ActiveBusinesses);
            game.Press("PracticeAdvertView/Done", rest: 3);
        }

        Assert.Single(State.ActiveBusinesses);
    }

    [Fact]
    public void The_offer_to_skip_the_timer_ends_with_the_timer()
    {
        BeginToOpen();
        game.Press("business_1/Button");
        Assert.True(game.Context.Services.AdTicketsDialog.IsViewActive);
        // Once the business has opened there is nothing left to skip, so the dialog must close by
        // itself.
        LetItOpen();
        Assert.False(game.Context.Services.AdTicketsDialog.IsViewActive);
    }

    [Fact]
    public void A_star_bought_with_a_ticket_is_given_even_if_the_market_has_closed()
    {
        BeginToOpen();
        LetItOpen();
        // No money has been collected yet, so the star isn't earned and the button leads to the
        // offer for a ticket.
        game.Press("business_1/GetStarButton");
        // The market closes before the offer is answered. The star must reach the business itself
        // and not depend on the card.
        game.Context.Services.BusinessScreen.ForceHide();
        game.Press("AdTicketsDialogView/TicketButton");

        Assert.Equal(1, State.ActiveBusinesses[0].Stars);
    }

    [Fact]
    public void The_manager_sold_in_the_store_runs_all_businesses_and_the_cards_still_show_changes()
    {
        BeginToOpen();
        game.Press("GlobalManagerNode/InfoButton");
        game.TapWords(Text("ui.button.got"));
        game.TapWords("Buy");
        game.TapWords(Text("ui.button.accept"));
        // The manager is bought before the business opens, so the card must pick up both the
        // manager and the income when it does.
        LetItOpen();

        Assert.Equal(("business/manager_03", $"+{MonthlyIncome:0}/month"), (Card.ManagerIcon.Sprite?.Name, Card.Income.Text));
        Assert.False(game.Shown<BusinessGlobalManagerNode>("GlobalManagerNode").BuyButton.Object.IsActive);
    }

    [Fact]
    public void The_card_of_the_manager_sold_in_the_store_says_per_month_in_the_chosen_language()
    {
        BeginToOpen();
        LetItOpen();
        game.Api.ChangeLocalization("de");
        game.World.Run(1);
        var lines = game.Shown<BusinessGlobalManagerNode>("GlobalManagerNode").DescriptionGrid.Object.GetAllInChildren<Label>();
        // The line is expected to promise twice the present monthly income, with the German words
        // for "per month".
        Assert.Contains(lines, line => line.Text.EndsWith($">{2 * MonthlyIncome:0}</b> / Monat</b>", StringComparison.Ordinal));
    }

    [Fact]
    public void The_upgrade_dialog_gives_a_star_only_after_enough_collections()
    {
        BeginToOpen();
        LetItOpen();
        var business = State.ActiveBusinesses[0];
        game.Context.Services.UpgradeBusiness.Show(business);
        // Nothing has been collected, so the press must leave the business without a star.
        game.Press("UpgradeBusinessDialogView/UpgradeButton");
        Assert.Equal(0, business.Stars);

        game.Context.Services.BusinessScreen.ForceHide();
        // Exactly the required number is enough. The market is closed, so the dialog has to work
        // without its cards.
        business.CollectedTimes = business.Prototype.Stars[0];
        game.Press("UpgradeBusinessDialogView/UpgradeButton");
        var dialog = game.Shown<UpgradeBusinessDialogView>("UpgradeBusinessDialogView");
        Assert.Equal(("Stars: 1", "20 /month", "2 /month"), (dialog.Title.Text, dialog.IncomeText.Text, dialog.AddIcomeText.Text));
    }

    /// <summary>Lets the time pass that a new business needs to open.</summary>
    private void LetItOpen()
    {
        // The clock moves past the opening time in one jump, and the run afterwards gives the game
        // time to notice it and update its views.
        game.Clock.Tick(15);
        game.World.Run(2);
    }

    /// <summary>Enters the market and begins to open the first business.</summary>
    private void BeginToOpen()
    {
        // The tickets pay for the choices that some tests make later, such as skipping the timer
        // or buying a star.
        game.Context.Services.Currency.Set(CurrencyType.Ticket, 5);
        game.Enter(PropertyType.Business);
        game.Press("business_1/Button");
    }
}
