/*
 * Sends the events of loading, saving and focus by hand and checks the ticks and the absence that
 * the game counts. Start plays the usual order: a load step, a short frame, the loaded data, and
 * the start of the game. Leave takes the focus away, and the tests move the clock to make time
 * pass.
 */
using R3;

namespace Tovlin.Game.Tests.Core;

public sealed class LifeCycleServiceTests : IDisposable
{
    private readonly FrameOfGame game = new();

    private LifecycleEventContainer Events => game.Context.Events.Lifecycle;

    private LifeCycleContainer.Dynamic State => game.Context.DynamicData.Lifecycle;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_long_frame_causes_one_second_tick_and_the_others_follow_later()
    {
        var log = new List<string>();
        Start(new());
        // Raised above the 30 s frame below, so that the frame isn't cut short.
        game.World.Clock.LongestFrame = 100;
        Events.OnSecondTick.Subscribe(_ => log.Add("second"));
        Events.OnTwentySecondsTick.Subscribe(_ => log.Add("twenty"));
        Events.OnHalfMinuteTick.Subscribe(_ => log.Add("thirty"));
        Events.OnUpdate.Subscribe(_ => log.Add("update"));
        foreach (var frame in new[] { 2.5, 0.1, 0.1, 30.0 })
            game.World.Step(frame);
        // The first frame of 2.5 s owes two second ticks, but each frame gives only one, so the
        // second tick comes with the next frame and the third frame has none. The 30 s frame again
        // gives one second tick, together with one of each longer kind.
        Assert.Equal("second update second update update second thirty twenty update", string.Join(' ', log));
    }

    /// <summary>
    /// Exactly 300 s count as nothing. Above that the whole absence counts, not just the part
    /// beyond five minutes.
    /// </summary>
    [Theory]
    [InlineData(300, 0)]
    [InlineData(301, 301)]
    public void Only_an_absence_of_more_than_five_minutes_counts(int away, int counted)
    {
        Start(new());
        Assert.Equal(0, State.TotalLocalOfflineInterval.TotalSeconds);
        Leave();
        game.Clock.UtcNow += TimeSpan.FromSeconds(away);
        game.World.Life.SetFocus(true);
        Assert.Equal(counted, State.TotalLocalOfflineInterval.TotalSeconds);
    }

    [Fact]
    public void Playing_time_before_a_crash_does_not_count_as_an_absence()
    {
        Start(new());
        game.Clock.UtcNow += TimeSpan.FromHours(3);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        // While the game is played, each save moves the pause time to now. After a crash, the
        // absence thus starts at the last save and not three hours earlier.
        Assert.Equal(game.Clock.UtcNow, saved.Lifecycle.GamePausedDateTime);

        Leave();
        game.Clock.UtcNow += TimeSpan.FromHours(1);
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        // During an absence, a save keeps the moment when the focus was lost, one hour ago, or it
        // would shorten the absence.
        Assert.Equal(game.Clock.UtcNow.AddHours(-1), saved.Lifecycle.GamePausedDateTime);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Losing_the_focus_during_the_start_does_not_change_the_counted_absence(bool isSaveReadFirst)
    {
        var data = new PersistentData { Lifecycle = { GamePausedDateTime = game.Clock.UtcNow.AddHours(-8) } };
        game.Context.Events.Loading.OnLoadStep.OnNext(0);
        game.World.Step(0.001);
        // False loses the focus before the save is read. With true it is lost only afterwards, by
        // Leave.
        game.World.Life.SetFocus(isSaveReadFirst);
        game.Context.Events.SaveLoad.AfterDataLoaded!(data);
        Leave();
        game.Context.Events.SaveLoad.BeforeGameStart!();
        game.World.Life.SetFocus(true);
        // The eight hours come from the saved pause time. The loss of focus during the start must
        // not replace it with the present time.
        Assert.Equal(8, State.TotalLocalOfflineInterval.TotalHours, 2);
    }

    private void Leave() => game.World.Life.SetFocus(false);

    private void Start(PersistentData data)
    {
        game.Context.Events.Loading.OnLoadStep.OnNext(0);
        game.World.Step(0.001);
        game.Context.Events.SaveLoad.AfterDataLoaded!(data);
        game.Context.Events.SaveLoad.BeforeGameStart!();
    }
}
