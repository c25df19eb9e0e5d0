/*
 * Checks when reminders are planned and how they travel between two runs of the game. The table
 * test sets up a player from a few words, asks for a plan at a given moment and compares it as one
 * line of text. The other test quits one game and starts a second on the same folder, opened
 * through a saved reminder.
 */
using System.Globalization;
using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.Device;

public class NotificationTests
{
    // The first of January 2024 was a Monday.
    [Theory]
    [InlineData("3 21:00", "job course left", "Thu 08:00 Education, Thu 08:45, Thu 12:45, Thu 20:00, Fri 08:45, Fri 12:45, Fri 20:00")]
    [InlineData("1 07:30", "left", "Mon 12:45, Mon 20:00, Tue 08:45, Tue 12:45, Tue 20:00")]
    [InlineData("1 07:30", "", "Mon 08:45, Mon 12:45, Mon 20:00, Tue 08:45, Tue 12:45, Tue 20:00")]
    [InlineData("1 07:30", "traveller", "Mon 08:45, Mon 12:45, Mon 20:00, Tue 08:45, Tue 12:45, Tue 20:00")]
    [InlineData("6 20:00", "job", "Sat 21:30, Sun 08:00 Work, Sun 11:30, Sun 15:30, Sun 21:30, Mon 08:45, Mon 12:45, Mon 20:00")]
    [InlineData("1 08:45", "payer", "Mon 12:45, Tue 08:45, Tue 12:45, Wed 08:45")]
    [InlineData("1 10:15", "job payer", "Mon 12:15 Work, Tue 08:45, Tue 12:45, Wed 08:45")]
    public void Reminders_are_planned_for_the_right_times(string when, string player, string expected)
    {
        using var game = new FrameOfGame();
        // The text supplies the last digit of the day and the time, so "3 21:00" becomes 21:00 on
        // Wednesday, 3 January. Only the days 1 to 9 can be written this way.
        var now = DateTime.Parse("2024-01-0" + when, CultureInfo.InvariantCulture);
        var data = game.Context.DynamicData;
        // The words in the player text switch conditions on, and an empty text leaves them all
        // off. "left" makes the pause begin at the very moment of planning.
        data.Work.Current = player.Contains("job") ? new() : null;
        data.Lifecycle.GamePausedDateTime = player.Contains("left") ? now : default;
        if (player.Contains("course"))
            (data.Education.Current, data.Education.State) = (new() { Prototype = new() }, EducationState.Active);
        if (player.Contains("payer"))
            data.IAP.TransactionHistory.Add("one");
        // The row with this word expects the same times as the row without any: a change of time
        // zone during the game must not shift the plan.
        if (player.Contains("traveller"))
            FlyWest(game.Clock);

        // Sorting makes the text independent of the order in which the plan was built. Only
        // Charged reminders show their kind, as in "Thu 08:00 Education". A time equal to now is
        // left out: at Monday 08:45 the first entry is 12:45.
        var plan = game.Context.Services.Notification.BuildPlan(now).OrderBy(item => item.FireTime).Select(
            item =>
                item.FireTime.ToString("ddd HH:mm", CultureInfo.InvariantCulture) + (item.Type == PushType.Charged ? $" {item.Kind}" : ""));
        Assert.Equal(expected, string.Join(", ", plan));
    }

    /// <summary>Moves the device to another time zone, after the game's clock has begun in the first one.</summary>
    private static void FlyWest(ManualDeviceClock clock)
    {
        // Reading the clock makes it begin in the first zone. Without this the new zone would be
        // the only one it ever saw, and the row would test nothing.
        _ = GameClock.Now;
        clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-9), null, null);
    }

    [Fact]
    public void Reminders_are_saved_while_the_player_is_away_and_can_open_the_game()
    {
        using var folder = new AssetFolder();
        using (var game = new WholeGame(folder.Root).UntilReady())
        {
            game.World.Run(2);
            // Quitting makes the game store its reminders in the folder, where the second game
            // finds them. The block ends the first game before the other one starts.
            game.World.Life.Quit();
            game.End();
        }

        using var again = new WholeGame(folder.Root);
        var system = (LocalNotifications)again.World.Outside.Notifications;
        // The reminder is chosen before UntilReady, because the game looks during its start for
        // the one that opened it.
        system.OpenThrough(1);
        again.UntilReady().World.Run(2);
        // A title or body with "push.v2" in it would be a text key that was never replaced by its
        // translation.
        Assert.DoesNotContain("push.v2", system.Opened!.Title + system.Opened.Body);
        Assert.Contains(again.Lines, line => line.Text.StartsWith("event: PushNotificationClicked data=push_v2:type="));

        // Losing the focus is another moment at which reminders are saved. While they are muted,
        // no file may remain.
        again.Context.Services.Notification.SetMute(true);
        again.World.Life.SetFocus(false);
        Assert.False(again.World.Files.Exists(LocalNotifications.FileName));
        again.End();
    }
}
