/*
 * Plays the opening of a whole game by itself, so that tests can get past it or watch it.
 * PlayUntil repeats one move and two frames until its condition holds, and fails the test after
 * 900 seconds on the game's clock. Move chooses the action from what is on the screen.
 * FollowTutorial can also be called alone, by a player with a loop of his own.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Support;

/// <summary>A player in his first minutes, who taps only what the game points him to.</summary>
internal sealed class Beginner(WholeGame game)
{
    private const double Frame = 0.15;
    private const string StepLine = "Ftue step: ";

    /// <summary>The names of buttons in pages and dialogs, in the order in which the player tries them.</summary>
    private static readonly string[] Offers = ["Accept", "BuyButton", "ButtonBuy", "OkButton", "Buy", "Button", "CloseButton", "Cancel"];

    /// <summary>
    /// Offers tapped since the last clearing. It holds the objects and not their names, so two
    /// buttons called "Buy" are tried separately.
    /// </summary>
    private readonly HashSet<SceneObject> tried = [];
    /// <summary>
    /// Only taps made through Tap are noted here. Those at a finger's position leave no entry.
    /// </summary>
    private readonly List<string> diary = [];

    /// <summary>
    /// Taken from the game's log at each enumeration, so it includes steps reached in the meantime.
    /// </summary>
    public IEnumerable<string> Steps =>
        game.Lines.Select(line => line.Text)
            .Where(text => text.StartsWith(StepLine, StringComparison.Ordinal))
            .Select(text => text[StepLine.Length..]);

    /// <summary>Called before each of the player's moves.</summary>
    public Action? Meanwhile { get; init; }

    /// <summary>Whether he sees the main screen, perhaps below the windows of the opening.</summary>
    public bool IsAtHome => Data.UI.CurrentOpenTypedViewCell.Value is MainScreenView or OverlayWindowView;

    private DynamicData Data => game.Context.DynamicData;

    public void PlayOpening() => PlayUntil(() => Data.Ftue.Completed);

    public void PlayUntil(Func<bool> isDone)
    {
        // With 0.3 seconds for each move, this allows about 3000 moves.
        var end = game.World.Clock.Elapsed + 900;
        while (!isDone())
        {
            if (game.World.Clock.Elapsed > end)
                Assert.Fail($"Stuck after {Steps.LastOrDefault()}:\n{string.Join('\n', game.Errors.Concat(diary.TakeLast(12)))}");
            Meanwhile?.Invoke();
            Move();
            game.World.Step(Frame);
            game.World.Step(Frame);
        }
    }

    public void FollowTutorial()
    {
        // The apply button goes before the finger. If neither is there, nothing is tapped and the
        // game just runs on.
        if (Reachable("ApplyButton") is { } apply)
            Tap(apply);
        else if (game.World.Registry.Find<FingerHighlighter>() is { } finger)
            game.World.TapAt(finger.Arm.CanvasPosition);
    }

    private void Move()
    {
        // The order matters, since only the first case that fits is played: a late hint goes
        // before the tutorial, and windows are dealt with before anything on the main screen.
        if (game.World.Registry.Find<LateHint>() is not null)
            game.World.TapAt(default);
        else if (Data.Tutorial.IsTutorialRun)
            FollowTutorial();
        else if (!IsAtHome)
            TakeOffer();
        else if (Data.UI.TapFinger is { Object.IsActive: true } finger)
            game.World.TapAt(finger.Arm.CanvasPosition);
        else if ((Reachable("FlyersTapArea") ?? Reachable("Hint")) is { } calling)
            Tap(calling);
    }

    private void TakeOffer()
    {
        var offers = Offers.SelectMany(AllReachable).ToList();
        // Add returns true only for a new button, so Find stops at the first untried one and marks
        // just that. With "Accept" and "CloseButton" in reach, he taps one, then the other, then
        // only clears the set, and begins again with "Accept" on the fourth move.
        if (offers.Find(tried.Add) is { } offer)
            Tap(offer);
        else
            tried.Clear();
    }

    private SceneObject? Reachable(string name) => AllReachable(name).FirstOrDefault();

    private IEnumerable<SceneObject> AllReachable(string name) =>
        game.World.Registry.FindAll<Button>()
            .Select(button => button.Object)
            .Where(button => button.Name == name && game.World.CanTap(button));

    private void Tap(SceneObject button)
    {
        // Written before the tap, which may open another window or change the goal and the money.
        diary.Add($"{game.Api.Ui.Current}: {button.Name}, {Data.Goal.Goal?.Prototype.ID}, {Data.Currency.Money.Value} coins");
        game.World.Tap(button);
    }
}
