/*
 * Brings the money, the income and the other counters of the top bar into view for the first time.
 * Each method puts its counter at a starting place or size, activates it and then animates it, so
 * that it doesn't flash up at its final place. UnlockIncome joins two helpers: PresentIncome
 * darkens the screen and shows the amount, and MoveIncomeToPlace sends it to the top bar and
 * removes the shadow. The two must be used as a pair, or the shadow stays.
 */
using System.Globalization;
using System.Numerics;

namespace Tovlin.Tutorials;

/// <content>The first appearance of the counters in the top bar.</content>
public sealed partial class FtueHub
{
    /// <summary>
    /// The horizontal starting place of the counters in UnlockStats, in local units of their
    /// parents.
    /// </summary>
    private const float OffScreenX = 1000;

    private Placement Income => View.Income.Placement;

    public Task UnlockMoney()
    {
        var money = View.Money.Placement;
        // Size and place are set while the counter is still inactive. It then grows from nothing
        // at the hero's position.
        money.LocalScale = Vector3.Zero;
        money.Position = View.MoneyCharacterPosition.Position;
        View.Money.SetActive(true);
        return money.ScaleTo(1, 0.225f, Ease.OutBack).Ended;
    }

    /// <summary>
    /// Puts the counter at its normal place at once. UnlockMoney leaves it at the hero, so this
    /// belongs after it.
    /// </summary>
    public Task SetMoneyToNormalState()
    {
        View.Money.Placement.Position = View.MoneyOriginalPosition.Position;
        return Task.CompletedTask;
    }

    public float CurrentMonthly() => (float)_dynamic.Income.Total;

    /// <summary>Shows the income in the middle of the screen, counts it up, and moves it to its place.</summary>
    public async Task UnlockIncome()
    {
        // The cast cuts off the fraction, so 1250.9 is counted up to 1250.
        var monthly = (int)CurrentMonthly();
        await PresentIncome("0", scale: 2);
        await Tween.Value(0, monthly, 2, Count).Ended;
        MoveIncomeToPlace();
        // The move and the scaling take 0.5 seconds and aren't awaited. This wait outlasts them,
        // so the income is in place when the method ends.
        await Wait(800);

        void Count(int value)
        {
            WriteIncome(((double)value).ToReadableString());
            // Plays the sound in one frame out of ten, which is about six times a second at 60
            // frames per second.
            if (Time.Frame % 10 == 0)
                _api.Audio.PlaySoundProcess();
        }
    }

    public void UnlockIncomeTest() => UnlockIncome().Forget("showing the income");

    /// <summary>Shows the income without counting it up. Unused.</summary>
    public async Task UnlockIncome2()
    {
        await PresentIncome(CurrentMonthly().ToString(CultureInfo.InvariantCulture), scale: 1.5f);
        MoveIncomeToPlace();
        await Flow.RealDelay(1000);
    }

    /// <summary>Shows the salary beside the place of the income.</summary>
    public Task UnlockIncomeFromLeft()
    {
        // Starts 400 units to the right of the final place. Nothing here moves it on from there.
        Income.CanvasPosition = View.IncomeOriginalPosition.CanvasPosition + new Vector2(400, 0);
        WriteIncome((_dynamic.Work.Current?.Monthly ?? 0).ToReadableString());
        View.Income.SetActive(true);
        return Task.CompletedTask;
    }

    public void _UnlockIncomeFromLeft() => UnlockIncomeFromLeft().Forget("showing the income");

    public Task HiglightIncome()
    {
        // Starts from the normal size, in case an earlier animation has left another one.
        Income.LocalScale = Vector3.One;
        return Income.ScaleTo(1.4f, 0.25f).ThereAndBack(6).Ended;
    }

    /// <summary>Moves health, joy, tickets and the date in from the side, one after another.</summary>
    public async Task UnlockStats()
    {
        (SceneObject Counter, Placement Home)[] stats =
        [
            (View.Health, View.HealthTarget), (View.Joy, View.JoyTarget),
            (View.Tickets, View.TicketsTarget), (View.Calendar, View.CalendarTarget),
        ];
        // All counters are put aside and activated before the first one moves. Each keeps its
        // height.
        foreach (var (counter, _) in stats)
        {
            counter.Placement.LocalPosition = new(OffScreenX, counter.Placement.LocalPosition.Y, 0);
            counter.SetActive(true);
        }

        // Awaiting inside the loop makes the counters follow each other: four moves of 0.4 seconds
        // take 1.6 seconds.
        foreach (var (counter, home) in stats)
            await counter.Placement.MoveWorldTo(home.Position, 0.4f, Ease.OutBack).Ended;
    }

    private Task PresentIncome(string amount, float scale)
    {
        ShadowOn();
        (Income.LocalScale, Income.Position) = (Vector3.Zero, Vector3.Zero);
        WriteIncome(amount);
        View.Income.SetActive(true);
        return Income.ScaleTo(scale, 0.5f, Ease.OutBack).Ended;
    }

    /// <summary>
    /// Returns at once while both animations run together, so the caller has to wait for them.
    /// </summary>
    private void MoveIncomeToPlace()
    {
        Income.MoveWorldTo(View.IncomeOriginalPosition.Position, 0.5f);
        Income.ScaleTo(1, 0.5f);
        ShadowOff();
    }

    private void WriteIncome(string amount) => View.IncomeText.Text = amount + Text("id_month_name_top_bar");
}
