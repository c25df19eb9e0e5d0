using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class DoorDrawerTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private MainScreenView View => game.Context.DynamicData.MainScreen.View!;

    private UIButton[] Doors => [View.CollectionButton, View.DailyTasksButton, View.AchievementNew, View.GarageButton, View.GymButton, View.ShopButton];

    private IEnumerable<UIButton> Reachable => Doors.Where(door => game.World.CanTap(door.Object));

    public void Dispose() => game.End();

    [Fact]
    public void A_few_doors_need_no_drawer()
    {
        Open(3);
        Assert.Equal(3, Reachable.Count());
        Assert.False(View.DoorDrawer.DrawerButton.Object.IsActive);
    }

    [Fact]
    public void Many_doors_leave_the_room_free_until_they_are_wanted()
    {
        Open(Doors.Length);
        Assert.Empty(Reachable);

        game.Press("DrawerButton");
        Assert.Equal(Doors, Reachable);
        game.World.TapAt(new(0, 300));
        game.World.Run(0.5);
        Assert.Empty(Reachable);

        game.Press("DrawerButton");
        game.Press("GarageButton", rest: 1);
        game.World.Strike(Engine.Input.Key.Escape);
        game.World.Run(1);
        Assert.Empty(Reachable);
    }

    [Fact]
    public void A_door_comes_forward_when_something_waits_there_or_a_hand_points_at_it()
    {
        Open(Doors.Length);
        View.DailyTasksAlert.SetState(true);
        game.World.Run(0.5);
        Assert.Equal([View.DailyTasksButton], Reachable);

        game.Api.Ui.ShowFinger(View.ShopButton.Button, 1);
        game.World.Run(0.5);
        Assert.Equal([View.DailyTasksButton, View.ShopButton], Reachable);
        game.Api.Ui.HideFinger();
        game.World.Run(0.5);
        Assert.Equal([View.DailyTasksButton, View.ShopButton], Reachable);
    }

    /// <summary>He may be about to tap it.</summary>
    [Fact]
    public void A_door_that_he_sees_stands_still_whatever_the_others_do()
    {
        OpenAllWithTwoCalling();
        var places = PlacesOf(View.CollectionButton, View.DailyTasksButton);
        foreach (var alert in new[] { View.CollectionsAlert, View.DailyTasksAlert })
        {
            alert.SetState(false);
            game.World.Run(0.5);
            Assert.Equal(places, PlacesOf(View.CollectionButton, View.DailyTasksButton));
            Assert.Equal([View.CollectionButton, View.DailyTasksButton], Reachable);
        }

        Vector2[] PlacesOf(params UIButton[] doors) => [.. doors.Select(door => door.Placement.CanvasPosition)];
    }

    /// <summary>He reaches for the next one where he has seen it.</summary>
    [Fact]
    public void Doors_stand_where_they_stood_when_he_comes_back_from_one()
    {
        OpenAllWithTwoCalling();
        var place = View.DailyTasksButton.Placement.CanvasPosition;
        game.Press("CollectionButton", rest: 1);
        Assert.False(game.Api.Ui.IsMainScreen);
        View.CollectionsAlert.SetState(false);
        game.World.Strike(Engine.Input.Key.Escape);
        game.World.Run(1);
        Assert.Equal((true, place), (game.Api.Ui.IsMainScreen, View.DailyTasksButton.Placement.CanvasPosition));
    }

    /// <summary>Nor does he look for it anew after some minutes at home, or a short errand.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(30, false)]
    [InlineData(70, true)]
    public void A_door_moves_up_only_when_he_has_been_away_for_long(double secondsAway, bool movesUp)
    {
        OpenAllWithTwoCalling();
        var (first, second) = (View.CollectionButton.Placement.CanvasPosition, View.DailyTasksButton.Placement.CanvasPosition);
        View.CollectionsAlert.SetState(false);
        game.World.Run(90);
        Assert.Equal([View.CollectionButton, View.DailyTasksButton], Reachable);

        if (secondsAway > 0)
        {
            game.Press("DailyTasksButton", rest: secondsAway);
            game.World.Strike(Engine.Input.Key.Escape);
            game.World.Run(1);
        }

        Assert.Equal((true, movesUp ? first : second), (game.Api.Ui.IsMainScreen, View.DailyTasksButton.Placement.CanvasPosition));
    }

    [Fact]
    public void Who_calls_takes_the_place_of_a_door_that_nobody_needs_and_the_last_one_just_goes()
    {
        OpenAllWithTwoCalling();
        var (first, second) = (View.CollectionButton.Placement.CanvasPosition, View.DailyTasksButton.Placement.CanvasPosition);
        View.CollectionsAlert.SetState(false);
        View.AchievementsAlert.SetState(true);
        game.World.Run(30);
        Assert.Equal([View.CollectionButton, View.DailyTasksButton], Reachable);

        game.World.Run(40);
        Assert.Equal([View.DailyTasksButton, View.AchievementNew], Reachable);
        Assert.Equal((second, first), (View.DailyTasksButton.Placement.CanvasPosition, View.AchievementNew.Placement.CanvasPosition));

        View.DailyTasksAlert.SetState(false);
        game.World.Run(70);
        Assert.Equal([View.AchievementNew], Reachable);
    }

    /// <summary>And he moves nobody, neither when he comes nor when he has gone.</summary>
    [Fact]
    public void Who_waits_for_an_answer_is_seen_however_many_doors_call()
    {
        Open(Doors.Length);
        UIButton[] calling = [View.CollectionButton, View.DailyTasksButton, View.AchievementNew];
        foreach (var alert in new[] { View.CollectionsAlert, View.DailyTasksAlert, View.AchievementsAlert })
            alert.SetState(true);
        game.World.Run(0.5);
        var places = Places();
        game.Api.Story.PushToQueue("story_parcel");
        game.World.Run(0.5);
        Assert.True(game.World.CanTap(View.StoryEventButton.Object));
        Assert.Equal(places, Places());

        View.StoryEventButton.Object.SetActive(false);
        game.World.Run(20);
        Assert.Equal(places, Places());

        Vector2[] Places() => [.. calling.Select(door => door.Placement.CanvasPosition)];
    }

    [Fact]
    public void The_door_that_the_goal_asks_for_stands_outside()
    {
        Open(Doors.Length);
        var games = View.MiniGameContent;
        games.Object.SetActive(true);
        game.Context.Services.Goal.SetGoal("goal_32");
        game.World.Run(0.5);
        Assert.True(game.World.CanTap(games.Button.Object));
    }

    /// <summary>Cards fly to their door, and it may be shut away.</summary>
    [Fact]
    public void What_flies_to_a_hidden_door_reaches_the_drawer()
    {
        Open(Doors.Length);
        var drawer = View.DoorDrawer.DrawerButton.Placement;
        Assert.All(Doors, door => Assert.True(drawer.Rect.Contains(drawer.FromCanvas(door.Placement.CanvasPosition))));
    }

    [Fact]
    public void The_door_that_is_one_too_many_brings_the_drawer_and_a_word_about_it()
    {
        game.Api.Ftue.IsGuided = true;
        Open(4);
        Doors[4].Object.SetActive(true);
        game.World.Run(1);
        Assert.Equal(View.DoorDrawer.DrawerButton.Placement, game.Context.DynamicData.UI.Tooltip!.Target);
    }

    private void OpenAllWithTwoCalling()
    {
        Open(Doors.Length);
        View.CollectionsAlert.SetState(true);
        View.DailyTasksAlert.SetState(true);
        game.World.Run(0.5);
    }

    private void Open(int count)
    {
        foreach (var column in View.DoorDrawer.SideDoors)
            column.GetAllInChildren<UIButton>().ToList().ForEach(door => door.Object.SetActive(false));
        foreach (var door in Doors.Take(count))
        {
            door.Object.SetActive(true);
            door.Object.GetInChildren<AlertView>(includeInactive: true)?.SetState(false);
        }

        game.World.Run(0.5);
    }
}
