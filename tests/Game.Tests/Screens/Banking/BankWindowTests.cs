/*
 * Plays the bank window in a complete headless game: taps and drags go in through game.World, and
 * the outcome is read from the game's data, its labels and the sums it reports. The constructor
 * fixes the job and the money and starts recording payments in a shared list, so it must run
 * before anything is claimed. Most tests then call OpenWithDeposits, which unlocks the deposits
 * before showing the window. Time moves only as far as a test asks, by World.Run, World.WaitFor or
 * Clock.Tick.
 */
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Banking;

/// <summary>Opens and closes deposits in the window of the bank, by taps.</summary>
public sealed class BankWindowTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();
    /// <summary>
    /// Claimed deposits and cashback both land here in order, so comparing the whole list also
    /// proves that nothing was paid twice.
    /// </summary>
    private readonly List<double> paid = [];

    public BankWindowTests()
    {
        // The hero is so rich that only his job limits how much he may invest.
        game.Context.Services.Work.SetWorkRaw("3_2");
        game.Context.Services.Currency.Set(CurrencyType.Money, 1_000_000);
        game.Context.Events.Bank.OnClaimDeposit.Subscribe(sums => paid.Add(sums.Money));
        game.Context.Events.Bank.OnCashbackClaimed.Subscribe(paid.Add);
    }

    private BankContainer.Dynamic Bank => game.Context.DynamicData.Bank;

    /// <summary>
    /// Read from the live data because it follows from the job set in the constructor; the expected
    /// sums scale with it.
    /// </summary>
    private double Limit => game.Context.DynamicData.Work.MaxDeposit;

    public void Dispose() => game.End();

    /// <summary>
    /// The names of deposits count from 1 and the list from 0, so deposit_2 is Deposits[1]. The
    /// stored money already includes the 4% interest, and the same sum is paid out at the end.
    /// </summary>
    [Fact]
    public void A_deposit_is_opened_and_pays_its_interest_when_it_is_done()
    {
        OpenWithDeposits();
        game.World.Tap("deposit_2/Button");
        game.World.Run(1);
        // The drag goes far to the right so that the slider stops at its maximum, which makes the
        // stake equal to Limit.
        game.World.DragFrom("MoneySlider/Handle", new(2000, 0));
        game.World.Tap("BankDepositConfirmDialogView/Apply");
        game.World.WaitFor(() => Bank.Deposits[1].State == BankDepositState.InProgress);
        Assert.Equal(Math.Round(Limit * 1.04f), Bank.Deposits[1].Money);

        // A tap on a running deposit only explains the wait. About a second of the half hour has
        // gone, hence 29 minutes and some seconds; the seconds are left out of the comparison.
        game.World.Run(1);
        game.World.Tap("deposit_2/Button");
        Assert.StartsWith("It wakes up in 00:29:", game.Context.DynamicData.UI.WarningText!.Text.Text, StringComparison.Ordinal);
        // 1800 seconds are the full half hour, so the next tap claims the deposit.
        game.Clock.Tick(1800);
        game.World.Run(1.5);
        game.World.Tap("deposit_2/Button");
        game.World.Run(1);
        Assert.Equal([Math.Round(Limit * 1.04f)], paid);
        Assert.Equal((@"2\3", "Put in"), (TextOf("deposit_2/Counter"), TextOf("deposit_2/Button/Text")));
    }

    /// <summary>
    /// The slider isn't touched here, so the stake is its starting place, 30% of the limit. The
    /// stake is rounded before the interest is added: a limit of 1005 gives 301.5, then 302, and
    /// 302 * 1.32 = 398.64 becomes 399, whereas rounding only once would give 398. One of five
    /// tickets is used.
    /// </summary>
    [Fact]
    public void During_a_cooldown_a_ticket_opens_the_deposit_at_a_better_rate()
    {
        Bank.Deposits[3].State = BankDepositState.Cooldown;
        Bank.Deposits[3].TimeOut = game.Clock.UtcNow.AddHours(5);
        OpenWithDeposits();
        Assert.Equal("+32%", TextOf("deposit_4/RewardPerMonth"));
        game.World.Tap("deposit_4/Button");
        game.World.Tap("BankDepositConfirmDialogView/ApplyTicket");
        game.World.WaitFor(() => Bank.Deposits[3].State == BankDepositState.InProgress);
        Assert.Equal((4, Math.Round(MathF.Round((float)Limit * 0.3f) * 1.32f)),
            (game.Context.DynamicData.Currency.Tickets.Value, Bank.Deposits[3].Money));
    }

    [Fact]
    public void Without_money_no_ticket_is_spent_on_a_deposit()
    {
        OpenWithDeposits();
        Bank.Deposits[3].State = BankDepositState.Cooldown;
        Bank.Deposits[3].TimeOut = game.Clock.UtcNow.AddHours(5);
        game.World.Tap("deposit_4/Button");
        game.World.Run(1);
        // The money goes away while the dialog is already open, so the refusal has to come from
        // the ticket button itself.
        game.Context.Services.Currency.Set(CurrencyType.Money, 0);
        game.World.Tap("BankDepositConfirmDialogView/ApplyTicket");
        game.World.Run(0.5);
        Assert.Equal((5, BankDepositState.Cooldown), (game.Context.DynamicData.Currency.Tickets.Value, Bank.Deposits[3].State));
        game.World.Tap("BankDepositConfirmDialogView/CloseButton");
    }

    /// <summary>
    /// OpenWithDeposits would unlock the deposits, so this test opens the bank itself. The second
    /// tap follows at once, before any time is run, and must not add another 120.
    /// </summary>
    [Fact]
    public void Cashback_is_collected_once_even_before_deposits_are_unlocked()
    {
        game.Context.Services.Trigger.Set(GameTriggers.DepositsUnlocked, false);
        Bank.Cashback.Accumulated = 120;
        game.Api.Ui.ShowBank();
        game.World.Tap("CashbackView/Button");
        game.World.Tap("CashbackView/Button");
        game.World.Run(0.5);
        Assert.Equal([120], paid);
        Assert.False(game.World.Root.Find("DepositsContainer")!.IsActive);
    }

    [Fact]
    public void The_bank_shows_the_same_monthly_total_as_the_top_bar()
    {
        OpenWithDeposits();
        // The offer is added while the window is open, so the label has to follow the change and
        // not just be right on opening. The format keeps at most one decimal: 12.34 is shown as
        // 12.3 and 12 as 12.
        game.Api.IncomeOffers.Add(game.Context.StaticData.IncomeOffers.Repository.List.MinBy(offer => offer.Income)!.ID);
        game.World.Run(0.1);
        var sum = game.World.Root.Find("Operations/Money/Total")!.Get<Label>()!.Text;
        Assert.Equal($"+<sprite name=\"Money\">{game.Context.DynamicData.Income.Total:0.#}", sum);
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("key")]
    [InlineData("code")]
    public void The_bank_and_its_dialog_can_be_closed_in_every_way(string way)
    {
        OpenWithDeposits();
        game.World.Tap("deposit_1/Button");
        game.World.Run(1);
        // The dialog lies over the bank, so it is closed first, and the test waits until the bank
        // is the current view again before closing that in the same way. The deposit stays
        // available because nothing was confirmed.
        game.Close("BankDepositConfirmDialogView", way, game.Context.Services.BankDepositConfirmDialog.Hide);
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.BankScreenView);
        game.World.Run(0.5);
        game.Close("BankScreenView", way, game.Context.Services.BankScreen.Hide);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        Assert.Equal(BankDepositState.Available, Bank.Deposits[0].State);
    }

    private void OpenWithDeposits()
    {
        game.Context.Services.Trigger.Invoke(GameTriggers.DepositsUnlocked, false);
        game.Api.Ui.ShowBank();
        game.World.Run(1);
    }

    private string TextOf(string path)
    {
        // Each name is looked up below the object found for the name before it, so
        // "deposit_2/Button/Text" finds the text of that deposit's button and not of another one.
        // A name that doesn't exist fails the test with a null reference.
        var names = path.Split('/');
        return names.Aggregate(game.World.Root, (found, name) => found.Find(name)!).Get<Label>()!.Text;
    }
}
