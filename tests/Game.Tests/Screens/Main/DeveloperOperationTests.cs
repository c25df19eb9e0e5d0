/*
 * Runs the commands for trying out goals, stories and guests, and checks that each leaves the
 * expected trace in the scene, the story queue or the persona. The commands are called directly on
 * services and Api, and the world runs afterwards where something has to appear or go.
 */
namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>What developers call to try out goals, stories and guests.</summary>
public sealed class DeveloperOperationTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Fact]
    public void The_developer_command_for_a_goal_points_at_its_place_for_a_moment()
    {
        game.World.Run(1);
        game.Context.Services.Goal._GoToWork();
        game.World.Run(0.5);
        var finger = game.Context.DynamicData.UI.TapFinger!.Object;
        Assert.True(finger.IsActive);
        game.World.Run(5);
        Assert.False(finger.IsActive);
    }

    [Fact]
    public void A_story_can_be_queued_before_its_time_until_all_are_marked_as_told()
    {
        var (stories, data) = (game.Context.Services.Story, game.Context.DynamicData.StoryEvents);
        var (last, before) = (data.AutoStories[^1], data.AutoStories[^2]);
        stories.PushToQueue(last.Id);
        stories.CompleteAllStories();
        // Pushed only after the stories were marked as told, so it must be turned away, while the
        // one queued earlier keeps its place.
        stories.PushToQueue(before.Id);
        Assert.Equal([last], data.ShowQueue);
    }

    [Fact]
    public void The_partner_can_come_as_a_guest_and_go_back()
    {
        game.Api.Persona.ShowRelationAsGuestTest("");
        game.World.Run(1);
        Assert.True(game.Api.Persona.HasGuest);
        game.Api.Persona.ReturnRelationTest();
        game.World.Step();
        Assert.False(game.Api.Persona.HasGuest);
    }
}
