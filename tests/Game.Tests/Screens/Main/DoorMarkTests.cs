/*
 * Checks that the mark on a door starts to call when something lies ready behind it, and whether
 * it still calls after the player has looked in and left. Each case switches its door on, lets
 * MakeReady prepare the reward, waits for the mark, visits the page and comes back with Escape.
 * The game is first brought to a later stage with the needed parts unlocked.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>
/// Whatever a player only has to take from behind a door is announced there until he has it. The gift of the day comes by itself.
/// </summary>
public sealed class DoorMarkTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().At(
        "3_1", GameTriggers.BusinessUnlocked, GameTriggers.CashbackUnlocked, GameTriggers.DigGameUnlocked);

    /// <summary>
    /// Runs after the field has made the game ready. With no stories left to come up by themselves,
    /// none can get in the way of the taps.
    /// </summary>
    public DoorMarkTests() => Data.StoryEvents.AutoStories.Clear();

    private DynamicData Data => game.Context.DynamicData;

    private Events Events => game.Context.Events;

    public void Dispose() => game.End();

    /// <summary>
    /// The last value tells whether the mark outlives a visit. It does so for each door here except
    /// the mini-game, where looking in is enough to quiet it.
    /// </summary>
    [Theory]
    [InlineData("BattlePassButton")]
    [InlineData("CollectionButton")]
    [InlineData("DailyTasksButton")]
    [InlineData("AchievementNew")]
    [InlineData("Business")]
    [InlineData("BankButtonView")]
    [InlineData("GymButton")]
    [InlineData("MiniGameContent", false)]
    public void A_door_calls_for_what_lies_ready_there_also_when_he_has_looked_in(string name, bool isHis = true)
    {
        var door = Data.MainScreen.View!.DoorDrawer.Object.Find(name)!;
        // A door is only seen if everything above it is active too, so the walk goes up to the
        // root, whose parent is null.
        for (var part = door; part is not null; part = part.Parent)
            part.SetActive(true);
        var mark = door.GetInChildren<AlertView>(includeInactive: true)!;
        MakeReady(name);
        game.World.Run(1.5);
        Assert.True(mark.IsCalling);

        // The door may be shut away in the drawer, which then has to be opened first.
        if (!game.World.CanTap(door))
            game.Press("DrawerButton");
        game.World.Tap(door);
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen);
        game.World.Run(1);
        game.World.Strike(Engine.Input.Key.Escape);
        game.World.Run(1.5);
        Assert.Equal((TovlinViewType.MainScreenView, isHis), (game.Api.Ui.Current, mark.IsCalling));
    }

    /// <summary>
    /// Puts something to take behind the door, mostly by writing the data directly. Where an event
    /// is raised as well, it announces the change; for cards, business and gym none is raised here,
    /// so their marks must notice the new state by themselves.
    /// </summary>
    private void MakeReady(string door)
    {
        switch (door)
        {
            case "BattlePassButton":
                game.Api.AddStars(9);
                break;
            case "CollectionButton":
                Data.Collection.Cards["card_1"].Stars = 1;
                break;
            case "DailyTasksButton":
                game.Context.Services.DailyTasks.Reset();
                // Set after the reset, so that the reset can't undo it.
                Data.DailyTasks.List[0].Status = DailyTaskStatus.Ready;
                Events.DailyTasks.OnUpdated.OnNext(null);
                break;
            case "AchievementNew":
                Data.AchievementNew.Active[0].Ready = true;
                Events.AchievementNew.OnUpdated.OnNext(default);
                break;
            case "Business":
                var first = game.Context.StaticData.Business.Prototypes.List[0];
                Data.Business.ActiveBusinesses.Add(new() { Id = first.ID, Prototype = first, DaysLeft = 1 });
                break;
            case "BankButtonView":
                game.Api.Bank.AccumulateCashback(1e9f);
                break;
            // The activity ends at the present moment, so it is already over when the mark is next
            // looked at.
            case "GymButton":
                (Data.Gym.CurrentActivityIndex, Data.Gym.ActivityEndTime) = (0, GameClock.Now);
                break;
            // Serves the mini-game, and would also take any name that has no case above.
            default:
                Data.DigMiniGame.EnergyCount = 4;
                Events.DigMiniGame.OnEnergyChanged.OnNext(default);
                break;
        }
    }
}
