/*
 * Walks the digging event through a whole game and saves a picture at each stop. Both tests start
 * from a game that is ready and has the event on, steer it by button names and cells, and let Save
 * settle the screen first. They assert nothing, so only a missing button or view makes them fail.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.DigEvents;

/// <summary>The board at three depths and every window over it, filled by the game, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class DigEventPictures : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().SwitchOn();

    public void Dispose() => game.End();

    [Fact]
    public void Board()
    {
        Save("0-door");
        game.Press("DigEventButton");
        Save("1-intro");
        game.Press("OkButton", rest: 3);
        Save("2-surface");
        game.Api.DigEvent.AddResource(DigCodes.Knife, 200);
        DigTo(28);
        game.World.Tap("DigEventWindowView/Bomb");
        // The finger stays down while the picture is taken, so the cells marked for the bomb are
        // in it.
        game.World.Input.ReportDown(game.Middle(6, 2));
        Save("3-bomb");
        game.World.Input.ReportUp(default);
        game.World.Tap("DigEventWindowView/Pick");
        DigTo(75);
        game.Hit(5, 3, rest: 0.1);
        game.Hit(4, 1, rest: 0);
        game.Hit(7, 2, rest: 0.3);
        // Saved without the 1.5 seconds of Save, which would let the movement from the three quick
        // hits run out.
        game.World.Save("dive-4-deep");
        game.World.Tap(game.World.Registry.FindAll<DigEventDepthRewardView>().Where(prize => prize.Ready.IsActive).ElementAt(4).Object);
        Save("5-prize");
    }

    [Fact]
    public void Windows()
    {
        game.Context.Events.Bank.OnSetDeposit.OnNext(default);
        game.Dive().Api.DigEvent.AddResource(Diving.Fish, 13);
        foreach (var (door, window) in new[] { ("TasksButton", "6-tasks"), ("AddFishButton", "7-fish"), ("AddPearlsButton", "8-pearls") })
        {
            game.Press(door);
            Save(window);
            game.Press("Close");
        }

        game.Press("BombAddButton");
        Save("9-tools");
    }

    private void DigTo(int depth)
    {
        // Stops after 200 taps without failing, so a stuck board shows only in the picture.
        for (var taps = 0; taps < 200 && game.Board.Depth < depth; taps++)
            game.DigDown(2, rest: 1.5);
    }

    private void Save(string name)
    {
        game.World.Run(1.5);
        game.World.Save($"dive-{name}");
    }
}
