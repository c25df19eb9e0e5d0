/*
 * Checks where a tap on the due plate of the health page leads. With a goal to save for, it opens
 * the page of the environment; with a bill on its way, it opens a dialog that tells when somebody
 * comes for it. Goal, money and bill are set before the page is shown.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class DuePlateTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Theory]
    [InlineData("goal_25", "", nameof(TovlinViewType.EnvironmentScreenWindowView))]
    [InlineData("goal_35", "", nameof(TovlinViewType.EnvironmentScreenWindowView))]
    [InlineData("goal_35", "story_tax_soon", nameof(TovlinViewType.ConfirmDialogView))]
    public void A_tap_leads_to_what_he_saves_for_or_tells_who_comes_for_a_bill(string goal, string owed, string page)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        data.Cycle.Work = false;
        services.Work.SetWorkRaw("2_2");
        services.Goal.SetGoal(goal);
        // With no money the goal can't be paid for yet, so there is still something to save for.
        data.Currency.Money.Set(0);
        if (owed.Length > 0)
            services.Story.CompleteWorkBranchesReward(
                new() { Story = data.StoryEvents.AutoStories[0], Action = new(), ActivateTriggers = [owed] });
        services.HealthJoyScreen.ShowHealth();
        game.World.Run(1);
        game.World.Tap(game.World.Registry.Find<HealthJoyScreenView>()!.DuePlate!.Object);
        game.World.Run(2);
        Assert.Equal(page, game.Api.Ui.Current.Name);
        // Without a dialog there is no bill card; the comparison with true turns that null into
        // false, as the cases without a bill expect.
        Assert.Equal(owed.Length > 0, game.World.Registry.Find<BillCard>()?.Outlook.Text.StartsWith("Comes on", StringComparison.Ordinal) == true);
    }
}
