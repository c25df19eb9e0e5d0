/*
 * Taps the goal card on the main screen of a whole game and checks what a single tap does. For an
 * active goal it points a finger at the place for a short time, and for a completed one it claims
 * just that goal. Goals are set by ID through the goal service, and a short run lets the card
 * catch up before the tap.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Goals;

public sealed class GoalCardTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private GoalEntity Goal => game.Context.DynamicData.Goal.Goal!;

    public void Dispose() => game.End();

    /// <summary>Goals of a job, a car, clothes and money. A goal of money has no place to point at.</summary>
    [Theory]
    [InlineData("ApplyWork", GoalTarget.Work)]
    [InlineData("ApplyGarage", GoalTarget.Work)]
    [InlineData("ApplyClothes", GoalTarget.Clothes)]
    [InlineData("MoneyCollect", GoalTarget.None)]
    public void A_tap_on_a_goal_points_at_its_place_for_a_moment(string kind, GoalTarget place)
    {
        var row = game.Context.StaticData.GoalPrototype.List.FindLast(goal => goal.Conditions[0].Type == kind)!;
        game.Context.Services.Goal.SetGoal(row.ID);
        game.World.Run(0.1);
        game.World.Tap("GoalContent/Hint");
        game.World.Run(1);
        var finger = game.Context.DynamicData.UI.TapFinger!;
        Assert.Equal(game.Context.Services.MainScreenService.FindGoalTarget(place), finger.Target);
        // The finger must still point 1 second after the tap and be gone after 1.7.
        game.World.Run(0.7);
        Assert.Null(finger.Target);
        Assert.True(game.Api.Ui.IsMainScreen);
    }

    [Fact]
    public void Each_tap_claims_only_one_goal()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        game.Context.Services.Goal.SetGoal("goal_24");
        game.World.Run(0.1);
        // The counter rises by one per tap, so a tap that claimed two goals would put GoalIndex
        // ahead of it and fail the check.
        for (var goal = game.Context.DynamicData.Goal.GoalIndex; Goal.Status == GoalStatus.Completed; goal++)
        {
            Assert.Equal(goal, game.Context.DynamicData.Goal.GoalIndex);
            game.World.Tap("GoalContent/Hint");
            game.World.Run(0.3);
        }

        // Without this the test would pass even if the loop never ran.
        Assert.NotEqual("goal_24", Goal.Prototype.ID);
    }
}
