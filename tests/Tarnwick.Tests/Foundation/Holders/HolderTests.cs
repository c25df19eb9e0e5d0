/*
 * Covers the small stateful helpers of the game code: stored preferences, requests, counters,
 * timers, segmenters, task results, weighted lists and limited loggers. Most tests drive one
 * object through a sequence of calls, so each assertion depends on the state left by those before
 * it. A World supplies preferences, time and device settings wherever a helper reads them, and has
 * to be created first. LogBook collects the messages that the logging tests compare.
 */
using System.Numerics;

namespace Tarnwick.Tests.Foundation.Holders;

public class HolderTests
{
    [Fact]
    public void A_stored_value_is_read_once_and_written_with_every_change()
    {
        using var world = new World();
        world.Preferences.SetInt("on", 5);
        world.Preferences.SetInt("off", -1);
        // A Bool is stored as a number: 5 reads as true and -1 as false. Each default is the
        // opposite, so the stored number must have been used.
        Assert.True(new PlayerPrefValue.Bool("on", false).GetValue());
        Assert.False(new PlayerPrefValue.Bool("off", true).GetValue());

        var first = new PlayerPrefValue.Int("speed", 3);
        var second = new PlayerPrefValue.Int("speed", 4);
        Assert.Equal((3, false), (first.GetValue(), first.SetByUser()));
        // Two holders of one key don't see each other's changes. The first has already read its
        // value and keeps 3, while the preferences hold 7.
        second.SetValue(7);
        Assert.Equal((3, 7), (first.GetValue(), world.Preferences.GetInt("speed")));
        // Clear writes the default of this holder to the preferences instead of removing the key.
        // It therefore counts as set by the user, and a later holder with default 9 still reads 3.
        first.Clear();
        Assert.Equal((true, 3), (first.SetByUser(), world.Preferences.GetInt("speed")));
        Assert.Equal(3, new PlayerPrefValue.Int("speed", 9).GetValue());
    }

    [Fact]
    public void A_developer_can_let_the_game_behave_as_in_a_release()
    {
        using (new World())
            Assert.True(TwDebug.IsRelease);
        using var world = new World();
        world.Device.IsDevelopment = true;
        Assert.False(TwDebug.IsRelease);
        // The choice overrides the device, which is still in development, and is kept in the
        // preferences as 1.
        TwDebug.IsRelease = true;
        Assert.Equal((true, 1), (TwDebug.IsRelease, world.Preferences.GetInt("tw_emlRls")));
    }

    [Fact]
    public void Requests_are_used_once()
    {
        var request = new LogicWrappers.Request();
        request.CreateRequest();
        // Feeding false does not withdraw a request that is already waiting; only using it does.
        request.Feed(false);
        Assert.Equal((true, false), (request.TryUseRequest(), request.TryUseRequest()));
    }

    [Fact]
    public void A_countdown_counts_as_finished_until_it_is_started_and_shows_its_progress()
    {
        // Before Restart nothing is left to count, so it reads as finished. The percentage is the
        // part already removed: 1 of 4 is 25%.
        var count = new LogicWrappers.CountDownFromMax(4);
        Assert.Equal("Finished", count.GetReadOnlyName());
        count.Restart();
        Assert.Equal("0% (4/4)", count.GetReadOnlyName());
        count.RemoveOne();
        Assert.Equal("25% (3/4)", count.GetReadOnlyName());
    }

    [Fact]
    public void The_maximum_of_a_counter_can_be_edited_only_in_an_authoring_tool()
    {
        var count = new LogicWrappers.CountUpToMax(4);
        using var page = new PageOnScreen(count);
        Assert.DoesNotContain("Max Count", page.Captions);
        page.World.Device.IsEditor = true;
        // The page shows the field only after another step, so the step has to come before typing.
        page.World.Step();
        page.Type("Max Count", "0\n");
        // With a maximum of 0 a single step finishes the counter; with the original 4 it would
        // not.
        count.AddOne();
        Assert.True(count.IsFinished);
    }

    [Fact]
    public void A_deadline_can_only_be_moved_to_a_later_time()
    {
        using var world = new World();
        var timer = new LogicWrappers.Timer();
        Assert.True(timer.IsFinished);
        timer.Restart(5);
        // One second would end before the five already running, so this call changes nothing: the
        // timer still runs after 4 s and is finished after 5.1 s.
        timer.SetMax(1);
        world.Run(4);
        Assert.False(timer.IsFinished);
        world.Run(1.1);
        Assert.True(timer.IsFinished);
    }

    [Fact]
    public void Time_and_movement_are_divided_into_whole_steps_and_the_rest_is_kept()
    {
        using var world = new World();
        // The first call only starts the measurement. After 2.5 s there are 2 whole segments and
        // 0.5 s is kept, so another 0.5 s completes the third.
        var time = new LogicWrappers.TimeFixedSegmenter(1, 0);
        Assert.Equal(0, time.GetSegmentsAndUpdate());
        world.Run(2.5, 0.25);
        Assert.Equal(2, time.GetSegmentsAndUpdate());
        world.Run(0.5, 0.25);
        Assert.Equal(1, time.GetSegmentsAndUpdate());

        // The second argument is handed out at once as segments in advance. Half a second later
        // the count is -1, so callers must be ready for a negative number.
        var early = new LogicWrappers.TimeFixedSegmenter(1, 1);
        Assert.Equal(1, early.GetSegmentsAndUpdate());
        world.Run(0.5, 0.25);
        Assert.Equal(-1, early.GetSegmentsAndUpdate());

        // The way starts at the origin and gives a point for each whole step. The rest is measured
        // from the last point, 2, not from the last position, 2.5, so 2.9 is too near and 3 is
        // enough.
        var way = new LogicWrappers.DeltaPositionSegments();
        Assert.True(way.TryGetSegments(new(2.5f, 0, 0), 1, out var points));
        Assert.Equal([Vector3.UnitX, Vector3.UnitX * 2], points);
        Assert.False(way.TryGetSegments(new(2.9f, 0, 0), 1, out _));
        Assert.True(way.TryGetSegments(new(3, 0, 0), 1, out _));
    }

    [Fact]
    public void The_result_of_a_task_is_kept_and_its_error_thrown_once()
    {
        var task = new TaskCompletionSource<List<int>>();
        var waiter = new LogicWrappers.TaskResultWaiter<List<int>>(task.Task);
        Assert.False(waiter.TryGetValue(out _));
        Assert.Equal("Yielding", waiter.Status);
        task.SetResult([1]);
        Assert.Equal("Ready", waiter.Status);
        Assert.True(waiter.TryGetValue(out var list));
        Assert.Single(list);

        // Set replaces the finished task and its value. Throwing the error also resets the waiter,
        // so the same error is not thrown again.
        waiter.Set(Task.FromException<List<int>>(new InvalidOperationException()));
        Assert.Throws<InvalidOperationException>(() => waiter.TryGetValue(out _));
        Assert.Equal(LogicWrappers.TaskResultWaiter<List<int>>.StatusEnum.NotStarted, waiter.GetStatusEnum());

        // Before the task is done there is no value, not even the default of a number.
        Assert.False(new LogicWrappers.TaskResultWaiter<int>(new TaskCompletionSource<int>().Task).TryGetValue(out _));
    }

    [Fact]
    public void Weighted_picks_follow_the_running_sum_of_the_weights()
    {
        var list = new List<SimpleWeighted<string>> { new("a", 1), new("b", 2), new("c", 3) };
        // PrepareMap stores the running sums 1, 3 and 6 in the elements and has to run before a
        // pick. A random number is multiplied by the last sum, and the first element whose sum
        // reaches the result wins: 0.5 gives 3, still "b", and 0.6 gives 3.6, so "c". Numbers
        // above 1 end at the last element.
        ListsExtensions.PrepareMap(list);
        Assert.Equal([1, 3, 6], list.Select(e => e.WeightIndex));
        (double Random, bool IsTrial, string Picked)[] cases =
            [(0, false, "a"), (0.5, false, "b"), (0.6, false, "c"), (0.25, true, "b"), (1.5, false, "c")];
        Assert.All(cases, c => Assert.Equal(c.Picked, ListsExtensions.SelectRandomWeighted(list, c.Random, c.IsTrial)!.Value));

        // The share of a removed element falls to the next one.
        list.RemoveAt(1);
        // The sums are not rebuilt after the removal and are now 1 and 6. 0.4 gives 2.4, which
        // used to be "b" and now reaches "c".
        Assert.Equal("c", ListsExtensions.SelectRandomWeighted(list, 0.4)!.Value);
        Assert.Null(ListsExtensions.SelectRandomWeighted(new List<SimpleWeighted<int>>(), 0.4));

        var letters = new List<char>("abcd");
        // The last element fills the gap, which avoids moving the others but changes the order.
        // Removing something that isn't there changes nothing.
        ListsExtensions.RemoveUnordered(letters, 'b');
        ListsExtensions.RemoveUnordered(letters, 'x');
        Assert.Equal("adc", string.Concat(letters));
    }

    [Fact]
    public void Repeated_errors_are_logged_less_and_less_often()
    {
        using var world = new World();
        using var log = new LogBook();
        for (var i = 1; i <= 20; i++)
            TwLog.ChillLogger.LogErrosExpOnly(() => "down", "net");
        // Twenty calls leave seven entries: the plain text, the counts 1 to 4, and after that only
        // the doubled counts 8 and 16.
        Assert.Equal(
            ["down", "1 times: down", "2 times: down", "3 times: down", "4 times: down", "8 times: down", "16 times: down"], log.Errors);
    }

    [Fact]
    public void A_limited_log_reports_how_many_messages_were_left_out()
    {
        using var world = new World();
        using var log = new LogBook();
        var net = new TwLog.ChillLogger("Net", logInBuild: true);
        // The calls come at 10, 11, 12 and 16 s. With a pause of 5 s, the two in the middle are
        // held back and reported by the fourth, 6 s after the first.
        foreach (var wait in new[] { 10, 1, 1, 4 })
        {
            world.Run(wait, 1);
            net.Log("down", 5);
        }

        var every = new TwLog.ChillLogger("", logInBuild: true);
        for (var i = 0; i < 5; i++)
            every.Log_Every(2, "up");
        Assert.Equal(["Net: down [at 10]", "Net: down [+ 2 calls] [6 s. later]", "up [at 16]", "up [+ 3 calls] [0 s. later]"], log.Errors);

        // Without logInBuild a logger stays silent here, because the world is not a development
        // device. The total therefore remains at the four messages above.
        new TwLog.ChillLogger("quiet").Log_Now("nobody hears this in a release");
        Assert.Equal(4, log.All.Count());
        Assert.Equal("Case [Monday] for [DayOfWeek] is not implemented for tests", TwLog.CaseNotImplemented(DayOfWeek.Monday, "tests"));
    }
}
