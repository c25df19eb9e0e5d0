/*
 * Checks when StuckHelperService sends its hints to a player who is stuck. The constructor
 * supplies three hints and loads a life whose opening is completed, since none come before that.
 * Tests change the life, then run frames or call Update, and read the hints marked as triggered.
 */
namespace Tovlin.Game.Tests.Simulation.Triggers;

public sealed class StuckHelperTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public StuckHelperTests()
    {
        // The hint poor needs little money and a death, so it waits for the first one. The hint
        // broken has a value that isn't a number and never comes, while sad comes in spite of its
        // unknown condition.
        game.Fill(
            game.Context.StaticData.StuckTriggerPrototype,
            """
            [
              {"ID": "poor", "Conditions": [{"Type": "MoneyLessThanCondition", "Value": 10}, {"Type": "DeathCondition"}]},
              {"ID": "broken", "Conditions": [{"Type": "MoneyLessThanCondition", "Value": "x"}]},
              {"ID": "sad", "Conditions": [{"Type": "JoyLessThanCondition", "Value": 200}, {"Type": "NoSuchCondition"}]}
            ]
            """);
        Load(new());
    }

    private StuckHelperService Helper => game.Context.Services.StuckHelperService;

    /// <summary>
    /// Evaluated anew at each use and listed in prototype order, so poor stands before sad even if
    /// it was sent later.
    /// </summary>
    private IEnumerable<string> Sent => Helper.Triggers.Where(t => t.IsTriggered).Select(t => t.Prototype.ID);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_hint_comes_when_the_changes_of_a_frame_are_over()
    {
        game.Context.Services.Cycle.SimulateInterval(TimeSpan.FromDays(40));
        // The simulated days alone send nothing; the check waits for the frames that follow.
        Assert.Empty(Sent);
        game.World.Run(0.2);
        Assert.Equal(["sad"], Sent);

        game.Context.DynamicData.Death.DeathCount = 1;
        Helper.Update();
        Assert.Equal(["poor", "sad"], Sent);
    }

    [Fact]
    public void During_the_opening_no_hint_comes()
    {
        game.Context.DynamicData.Ftue.States = [];
        Helper.Update();
        Assert.Empty(Sent);
    }

    [Fact]
    public void A_hint_that_was_used_does_not_come_again_in_this_life()
    {
        // The hint is finished without having been sent, and the save alone must keep it from
        // coming.
        Helper.FinishTrigger("sad");
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Load(saved);
        Helper.Update();
        Assert.Empty(Sent);

        Load(new());
        Helper.Update();
        Assert.Equal(["sad"], Sent);
    }

    private void Load(PersistentData data)
    {
        // Overwrites the opening's state in the data passed in, including a real save, so that
        // hints are allowed after each load.
        data.Ftue.States = [State.Completed];
        game.Context.Events.SaveLoad.AfterDataLoaded!(data);
    }
}
