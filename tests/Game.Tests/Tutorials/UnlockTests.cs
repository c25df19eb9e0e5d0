/*
 * Checks what a call of UnlockFtue sets off: the triggers it fires, the state it changes, the lock
 * that breaks, the lesson that starts and the finger that leads to the new feature. Tests of plain
 * data use a FrameOfGame, while those that need the main screen start a WholeGame and wait until
 * it is ready. In the latter the effects come with time, so an unlock is followed by Run or
 * WaitFor before anything is asserted. Each test makes and disposes its own game.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Tutorials;

public class UnlockTests
{
    /// <summary>
    /// A name from the tables is not always the name of its trigger. Gym fires GymUnlocked, while
    /// GymUnlocked itself fires nothing, and SlotsUnlocked brings MiniGamesUnlocked along.
    /// </summary>
    [Theory]
    [InlineData("CachbackUnlocked", "CashbackUnlocked")]
    [InlineData("HealthJoy", "HealthJoy")]
    [InlineData("SlotsUnlocked", "MiniGamesUnlocked SlotsUnlocked")]
    [InlineData("Gym", "GymUnlocked")]
    [InlineData("GymUnlocked", "")]
    public void Names_in_the_tables_fire_the_right_triggers(string name, string triggers)
    {
        using var game = new FrameOfGame();
        game.Api.Ftue.UnlockFtue(name);
        // The keys are sorted by ordinal value before they are joined, so the order in which the
        // triggers fired does not matter. An empty text means that none fired.
        Assert.Equal(triggers, string.Join(' ', game.Context.DynamicData.GameTrigger.Events.Keys.Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// With no deposit opened so far the two states stay as they were. With one, the running
    /// deposit becomes Done and the one cooling down becomes Available.
    /// </summary>
    [Theory]
    [InlineData(0, BankDepositState.InProgress, BankDepositState.Cooldown)]
    [InlineData(1, BankDepositState.Done, BankDepositState.Available)]
    public void Players_who_have_used_deposits_before_get_all_of_them_at_once(int opened, params BankDepositState[] expected)
    {
        using var game = new FrameOfGame();
        var bank = game.Context.DynamicData.Bank;
        bank.TotalOpenedDeposits = opened;
        bank.Deposits = [new() { Prototype = new(), State = BankDepositState.InProgress },
            new() { Prototype = new(), State = BankDepositState.Cooldown }];
        game.Api.Ftue.UnlockFtue("DepositUnlocked");
        Assert.Equal(expected, bank.Deposits.Select(deposit => deposit.State));
    }

    [Fact]
    public void A_door_is_unlocked_when_the_player_is_on_the_main_screen()
    {
        using var game = new WholeGame().UntilReady();
        var view = game.Context.DynamicData.MainScreen.FtueView!;
        game.Context.Services.WorkScreen.Show();
        game.World.WaitFor(() => !game.Api.Ftue.IsOnMainScreen(), 5, "the market");
        game.Api.Ftue.UnlockFtue("TransportUnlocked");
        game.World.Run(2);
        var badge = view.TransportLock.Parent!.Find("AlertView")!.Get<Group>()!;
        // Two seconds after the unlock the lock is still whole and the badge invisible, because
        // another screen covers the main one. Closing that screen is what lets the lock break.
        Assert.Equal((true, 0), (view.TransportLock.IsActive, badge.Alpha));

        game.World.Tap("CloseButton");
        game.World.WaitFor(() => !view.TransportLock.IsActive, 3, "the lock to break");
        // Joy has not been unlocked yet, so its bar must still be hidden. This makes the wait for
        // it below meaningful.
        Assert.Equal((false, 1), (view.Joy.IsActive, badge.Alpha));
        game.Api.Ftue.UnlockFtue("HealthJoy");
        game.World.WaitFor(() => view.Joy.IsActive, 2, "the bars to fly in");
        game.World.Run(1);
        Assert.Equal(view.JoyTarget.Position, view.Joy.Placement.Position);

        // A lock that is shut again looks as before.
        Tovlin.Tutorials.FtueHub.Lock(view.TransportLock, locked: true);
        // Being active is not enough: a lock that has been broken must also be back at full scale
        // when it is shut again.
        Assert.True(view.TransportLock.IsActive && view.TransportLock.Placement.LocalScale == System.Numerics.Vector3.One);
    }

    [Fact]
    public void The_tutorial_about_answers_is_shown_over_the_story()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        game.Api.Ftue.UnlockFtue("StoryEvents");
        game.Api.Story.TestShow("story_cat_rent");
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 10, "the lesson");
        // The story is still the current screen while the lesson runs, so the lesson lies on top
        // of it and has not replaced it.
        Assert.Equal(TovlinViewType.StoryWindowView, game.Api.Ui.Current);
    }

    [Fact]
    public void A_guest_does_not_block_the_tutorial_about_businesses()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        game.Api.Story.PushToQueue("story_cat_rent");
        // This spares the test the usual wait between stories. The guest has to be there before
        // the door is unlocked, or nothing could stand in the way of the lesson.
        game.Api.MainScreen.NextStoryWithoutTimer = true;
        game.World.WaitFor(() => game.Api.Persona.HasGuest, 20, "a guest");
        game.Api.Ftue.UnlockFtue("BusinessUnlocked");
        new NewPlayer(game).IdleUntil(() => game.Api.Ftue.IsOpened(TovlinViewType.BusinessesScreenView), 0.5, "page of businesses");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_visit_to_a_new_feature_gives_a_ticket(bool isLed)
    {
        using var game = new WholeGame().UntilReady();
        var tickets = game.Context.DynamicData.Currency.Tickets;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        // Without guidance the player opens the page before the unlock. The task is dropped on
        // purpose, as the page goes on opening while the world runs.
        if (!isLed)
            _ = game.Context.Services.EducationScreen.ShowAsync("");
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        if (isLed)
        {
            game.World.WaitFor(() => finger.Object.IsActive, 4, "the finger on the door");
            game.World.TapAt(finger.Placement.CanvasPosition);
        }

        // Both ways in must end with the same count of 6. The number is checked again at the end,
        // where a second unlock of the same door may bring neither another ticket nor the finger.
        game.World.WaitFor(() => tickets.Value == 6, 3, "the ticket");
        Assert.True(game.Api.Ftue.IsOpened(TovlinViewType.EducationWindowView) && !finger.Object.IsActive);

        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => !game.Context.DynamicData.MainScreen.FtueView!.EducationLock.IsActive, 4, "the lock to break");
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.Run(3);
        Assert.Equal((6, false), (tickets.Value, finger.Object.IsActive));
    }

    [Fact]
    public void A_feature_that_was_not_visited_gives_no_ticket_in_the_next_life()
    {
        using var game = new WholeGame().UntilReady();
        var tickets = game.Context.DynamicData.Currency.Tickets;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.WaitFor(() => finger.Object.IsActive, 4, "the finger on the door");

        // The death is started but not awaited, since it needs a tap on the words of its window
        // before it can finish.
        var death = game.Api.Session.Death(DeathType.Manual);
        game.TapWords("The next one");
        game.World.WaitFor(() => death.IsCompleted, 20, "the next life");
        Assert.False(finger.Object.IsActive);

        // The count is read after the new life has begun, so whatever the change of lives did to
        // the tickets is left out of the comparison.
        var before = tickets.Value;
        game.Context.Services.EducationScreen.Show("");
        game.World.WaitFor(() => game.Api.Ftue.IsOpened(TovlinViewType.EducationWindowView), 20, "the courses, after Dot's words");
        // One more second gives a late ticket the chance to show up and fail the test.
        game.World.Run(1);
        Assert.Equal(before, tickets.Value);
    }

    [Fact]
    public void The_finger_returns_to_its_button_until_the_button_is_tapped()
    {
        using var game = new WholeGame().UntilReady();
        var view = game.Context.DynamicData.MainScreen.View!;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        var button = view.DaskButton;
        var waiting = game.Api.Ftue.ShowFingerWaitTap(button.Object);
        game.World.Run(0.5);
        var place = finger.Placement.CanvasPosition;

        // Another caller borrows the finger and then hides it. Because the wait for the first
        // button is still open, the finger must come back to exactly the place it had.
        game.Api.Ui.ShowFingerRaw(view.TopBar.Placement, 0.5f);
        game.Api.Ui.HideFinger();
        game.World.Run(0.1);
        Assert.Equal((true, place), (finger.Object.IsActive, finger.Placement.CanvasPosition));

        // This second wait begins while the first is still open. The tap on the first button
        // completes that one, and the finger then moves on to the home button.
        var other = game.Api.Ftue.ShowFingerWaitTap("mainwindow_b_home");
        game.World.Tap(button.Object);
        game.World.Run(0.1);
        Assert.True(waiting.IsCompleted);
        Assert.NotEqual(place, finger.Placement.CanvasPosition);
        game.World.TapAt(finger.Placement.CanvasPosition);
        game.World.Run(0.1);
        Assert.True(other.IsCompleted && !finger.Object.IsActive);
    }
}
