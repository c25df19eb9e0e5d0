using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Tutorials;

/// <summary>Plays the first minutes of a new player.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-life-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_visitor_welcomes_the_first_life_and_only_that()
    {
        using (var game = new WholeGame(folder, hasWelcome: true).UntilReady())
        {
            var guest = Guest(game);
            game.World.WaitFor(() => guest.Object.IsActive && Words(game).Length > 0, 5, "the visitor's words");
            var first = Words(game);

            // A tap brings the next line; nothing has to be read to the end.
            game.World.Tap("DaskButton");
            game.World.WaitFor(() => Words(game).Length > 0 && Words(game) != first, 2, "the next line");
            game.World.Run(0.5);
            Assert.Single(game.World.Registry.FindAll<ImageTextBubbleView>());
            game.World.WaitFor(() => !guest.Object.IsActive, 30, "the visitor to go");
            game.World.WaitFor(() => PointsAt(game, "Hint"), 1, "the finger on the goal");
            Assert.Empty(game.Errors);
            game.Api.HardSave();
        }

        using (var game = new WholeGame(folder, hasWelcome: true).UntilReady())
        {
            game.World.Run(6);
            Assert.False(Guest(game).Object.IsActive);
        }
    }

    [Fact]
    public void Who_hesitates_is_led_from_the_goal_to_the_door()
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(7);
        Assert.Null(Finger(game));
        game.World.WaitFor(() => PointsAt(game, "Hint"), 3, "the finger on the goal");

        game.World.Tap("Hint");
        game.World.WaitFor(() => Finger(game) is not null, 1, "the finger on the door");
        var door = View(game).FtueView.ClothesLock.Parent!;
        Assert.Equal(door.Placement.ToCanvas(door.Placement.Rect.Center), Finger(game)!.Value);

        game.World.WaitFor(() => Finger(game) is null, 6, "the finger to leave him alone");
        game.World.Run(30);
        Assert.Null(Finger(game));
    }

    private static MainScreenView View(WholeGame game) => game.Context.DynamicData.MainScreen.View!;

    private static Tovlin.Engine.Placing.Placement Guest(WholeGame game) => game.Context.DynamicData.Persona.Targets!.GuestContent;

    private static string Words(WholeGame game) =>
        game.World.Registry.FindAll<ImageTextBubbleView>().Select(bubble => bubble.Text.Text).FirstOrDefault("");

    private static System.Numerics.Vector2? Finger(WholeGame game) =>
        game.Context.DynamicData.UI.TapFinger is { Object.IsActive: true } finger ? finger.Placement.CanvasPosition : null;

    private static bool PointsAt(WholeGame game, string name)
    {
        var target = View(game).Object.Find("UICanvasGroup/SafeArea/NavigationView/GoalContent/" + name)!.Placement;
        return Finger(game) == target.ToCanvas(target.Rect.Center);
    }
}
