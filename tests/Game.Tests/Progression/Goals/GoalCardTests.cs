using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Goals;

public sealed class GoalCardTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private GoalEntity Goal => game.Context.DynamicData.Goal.Goal!;

    public void Dispose() => game.End();

    [Fact]
    public void One_tap_takes_all_that_was_reached_before_its_turn()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        game.Context.Services.Goal.SetGoal("goal_24");
        game.World.Run(1);
        game.World.Tap("GoalContent/Hint");
        game.World.Run(3);
        Assert.Equal(("goal_79", GoalStatus.Active), (Goal.Prototype.ID, Goal.Status));
    }
}
