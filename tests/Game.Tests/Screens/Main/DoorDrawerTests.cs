/*
 * Checks which side doors of the main screen can be reached, and when the drawer takes them in,
 * lets one out or calls for them. Open first brings the columns to a known number of quiet doors;
 * then a test presses, calls or points, lets the world run, and compares Reachable or canvas
 * positions. Reachable asks whether a tap would arrive, which a door that is active but shut away
 * fails. The test of a whole life starts from the game's own unlocks instead of Open.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class DoorDrawerTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private MainScreenView View => game.Context.DynamicData.MainScreen.View!;

    /// <summary>Those that the drawer is for.</summary>
    private UIButton[] Doors => [View.CollectionButton, View.AchievementNew, View.AdCascadeButton, View.AdsButton, View.GymButton, View.ShopButton];

    /// <summary>
    /// Evaluated anew at each use, so it follows the present state. It keeps the order of Doors and
    /// can be compared with that array directly.
    /// </summary>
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
        // A tap beside the doors shuts the drawer.
        game.World.TapAt(new(0, 300));
        game.World.Run(0.5);
        Assert.Empty(Reachable);

        game.Press("DrawerButton");
        game.Press("GymButton", rest: 1);
        game.World.Strike(Engine.Input.Key.Escape);
        game.World.Run(1);
        Assert.Empty(Reachable);
    }

    [Fact]
    public void A_door_that_a_hand_points_at_comes_out_and_the_drawer_tells_that_another_calls()
    {
        Open(Doors.Length);
        Assert.False(View.DoorDrawer.DrawerAlert.IsCalling);
        View.AchievementsAlert.SetState(true);
        game.World.Run(0.5);
        // A call alone brings no door out; it is passed on to the drawer's own mark.
        Assert.Empty(Reachable);
        Assert.True(View.DoorDrawer.DrawerAlert.IsCalling);

        game.Api.Ui.ShowFinger(View.ShopButton.Button, 1);
        game.World.Run(0.5);
        Assert.Equal([View.ShopButton], Reachable);
        game.Api.Ui.HideFinger();
        // Once it has been pointed at, the door stays outside, even long after the hand has gone.
        game.World.Run(30);
        Assert.Equal([View.ShopButton], Reachable);
    }

    /// <summary>He goes from one to the next without opening it again and again.</summary>
    [Fact]
    public void The_drawer_stays_open_for_who_comes_back_while_another_door_calls()
    {
        Open(Doors.Length);
        game.Press("DrawerButton");
        // The order matters. While another door calls, the drawer is still open on his return, so
        // the second round can press the gym without opening it. When nothing calls any more, it
        // shuts.
        foreach (var isCalling in new[] { true, false })
        {
            View.AchievementsAlert.SetState(isCalling);
            game.Press("GymButton", rest: 1);
            game.World.Strike(Engine.Input.Key.Escape);
            game.World.Run(1);
            Assert.Equal(isCalling ? Doors : [], Reachable);
        }
    }

    /// <summary>
    /// A hand learns places. So whatever calls, and whether the drawer is open or not, nobody ever stands where another has stood, and
    /// those that are seen stay until a new one opens.
    /// </summary>
    [Fact]
    public void Each_door_keeps_its_place_for_a_whole_life()
    {
        GameTriggerType[] life =
        [
            GameTriggers.BusinessUnlocked, GameTriggers.GarageUnlocked, GameTriggers.CashbackUnlocked, GameTriggers.MiniGamesUnlocked,
            GameTriggers.GymUnlocked, GameTriggers.IapShopButtonUnlocked, GameTriggers.AdButtonUnlocked, GameTriggers.CardCollectionUnlocked,
            GameTriggers.DailyTasksUnlocked, GameTriggers.AchievmentsUnlocked, GameTriggers.AdCascadeUnlocked,
        ];
        // Inactive doors are included, because nearly all the triggers are still to come. The
        // drawer's own button is no door and is left out.
        var doors = View.DoorDrawer.SideDoors.SelectMany(column => column.GetAllInChildren<UIButton>(includeInactive: true))
            .Where(door => door != View.DoorDrawer.DrawerButton).ToList();
        var places = new Dictionary<UIButton, Vector2>();
        foreach (var trigger in life)
        {
            game.Context.Services.Trigger.Invoke(trigger, false);
            game.World.Run(1);
            var outside = LookAround();
            foreach (var isCalling in new[] { true, false })
            {
                // Not every door needs to have a mark, so a missing one is passed over.
                doors.ForEach(door => door.Object.GetInChildren<AlertView>(includeInactive: true)?.SetState(isCalling));
                game.World.Run(0.5);
                Assert.Equal(outside, LookAround());
            }

            if (!View.DoorDrawer.DrawerButton.Object.IsActive)
                continue;
            game.Press("DrawerButton");
            // With the drawer open, each door that is switched on must be within reach. The second
            // press shuts it, and the view from before has to return.
            Assert.Equal(doors.Where(door => door.Object.ActiveSelf), LookAround());
            game.Press("DrawerButton");
            Assert.Equal(outside, LookAround());
        }

        // Eleven triggers have to show twelve doors. If two of them had ever shared a place, there
        // would be fewer distinct positions than doors.
        Assert.Equal((life.Length + 1, life.Length + 1), (places.Count, places.Values.Distinct().Count()));

        // Returns the doors within reach and checks their places on the way. TryAdd keeps only the
        // first position of a door, so each later sighting is compared with that one. The door is
        // part of the compared pair so that a failure names it.
        List<UIButton> LookAround()
        {
            var seen = doors.FindAll(door => game.World.CanTap(door.Object));
            foreach (var door in seen)
            {
                places.TryAdd(door, door.Placement.CanvasPosition);
                Assert.Equal((door, places[door]), (door, door.Placement.CanvasPosition));
            }

            return seen;
        }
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
        // Taken after the calling doors have settled, so that a later difference can only come
        // from the visitor.
        var places = Places();
        game.Api.Story.PushToQueue("story_parcel");
        game.World.Run(0.5);
        Assert.True(game.World.CanTap(View.StoryEventButton.Object));
        Assert.Equal(places, Places());

        // Hides the visitor by hand, as if he had gone; the long run gives the doors time to move
        // if they were going to.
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
        // The position of each hidden door is turned into the drawer's own coordinates and must
        // lie within its rectangle, so a card that flies to the door ends on the drawer.
        Assert.All(Doors, door => Assert.True(drawer.Rect.Contains(drawer.FromCanvas(door.Placement.CanvasPosition))));
    }

    [Fact]
    public void The_door_that_is_one_too_many_brings_the_drawer_and_a_word_about_it()
    {
        game.Api.Ftue.IsGuided = true;
        // Four doors still stand without help; the fifth, switched on next, is the one that brings
        // the drawer and its tooltip.
        Open(4);
        Doors[4].Object.SetActive(true);
        game.World.Run(1);
        Assert.Equal(View.DoorDrawer.DrawerButton.Placement, game.Context.DynamicData.UI.Tooltip!.Target);
    }

    /// <summary>
    /// Switches off whatever is active in the columns, then switches on the first doors of the list
    /// and silences their marks. Without this, doors from the start of the game or old calls would
    /// spoil the counts. The final run lets the drawer arrange itself for the new number.
    /// </summary>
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
