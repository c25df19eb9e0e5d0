using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Support;

/// <summary>
/// A player who has never seen the game. He taps the goal, goes where the finger points, and there tries the most inviting button that he
/// can reach. He does nothing else, and leaves the shop at once.
/// </summary>
internal sealed class NewPlayer(WholeGame game)
{
    private const double Frame = 1.0 / 6;

    /// <summary>The names of buttons that the player tries, the most inviting first.</summary>
    private static readonly string[] Inviting =
        ["Go", "Accept", "BuyButton", "Start", "OkButton", "ConfirmButton", "SoftButton", "ButtonBuy", "GoButton", "Buttons", "Buy",
            "Apply", "ClaimButton", "Button", "ButtonA", "ButtonB", "GetStarButton", "OkBtn", "GiveUpButton", "AdButton", "Done"];

    private readonly HashSet<string> tried = [];
    private readonly List<string> diary = [];

    /// <summary>Plays until the condition holds. If it takes too long, fails with the player's last taps.</summary>
    public void PlayUntil(Func<bool> isDone, double minutes, string what) => Until(isDone, minutes, what, followsGoals: true);

    /// <summary>Ignores goals until the condition holds, and only taps away what opens.</summary>
    public void IdleUntil(Func<bool> isDone, double minutes, string what) => Until(isDone, minutes, what, followsGoals: false);

    private void Until(Func<bool> isDone, double minutes, string what, bool followsGoals)
    {
        var end = game.World.Clock.Elapsed + (minutes * 60);
        while (!isDone())
        {
            Assert.True(game.World.Clock.Elapsed < end,
                $"No {what} in {minutes} minutes. What he did last:\n{string.Join('\n', diary.TakeLast(40))}");
            if (game.Context.DynamicData.Tutorial.IsTutorialRun)
                new Beginner(game).FollowTutorial();
            else if (!game.Api.Ui.IsMainScreen)
                TryButton(isCurious: followsGoals && game.Api.Ui.Current != TovlinViewType.NewIapShopView);
            else
                UseMainScreen(followsGoals);
            Wait(1);
        }
    }

    private void UseMainScreen(bool followsGoals)
    {
        tried.Clear();
        if (game.Api.Persona.HasGuest)
            game.World.TapAt(default);
        var goal = game.World.Root.Find("GoalContent/Hint")!;
        if (!followsGoals || !game.World.CanTap(goal))
            return;
        var isReached = game.Context.DynamicData.Goal.Goal?.Status == GoalStatus.Completed;
        Tap(goal);
        Wait(1);
        if (!isReached && game.Context.DynamicData.UI.TapFinger is { Object.IsActive: true } finger)
            game.World.TapAt(finger.Placement.CanvasPosition);
    }

    /// <summary>
    /// Taps the most inviting button. The player tries each one only once between two visits to the main screen, unless there is no other
    /// way out. After closing a window he lets some time pass.
    /// </summary>
    private void TryButton(bool isCurious)
    {
        var buttons = game.World.Registry.FindAll<Button>().Select(button => button.Object).Where(game.World.CanTap).ToList();
        buttons.RemoveAll(CostsRealMoney);
        var inviting = Inviting.SelectMany(name => buttons.Where(button => button.Name == name))
            .OrderByDescending(button => IsCalling(button) || IsPrice(button)).ToList();
        var closing = buttons.Where(button => button.Name is "CloseButton" or "Close");
        var untried = isCurious ? inviting.Where(button => !tried.Contains(PathOf(button))) : [];
        if (untried.Concat(closing).Concat(inviting).FirstOrDefault() is not { } best)
            return;
        tried.Add(PathOf(best));
        Tap(best);
        if (closing.Contains(best))
            Wait(5);
    }

    private void Tap(SceneObject button)
    {
        diary.Add(
            $"{game.World.Clock.Elapsed:0} s, {game.Api.Ui.Current}: {PathOf(button)}, {game.Context.DynamicData.Goal.Goal?.Prototype.ID}");
        game.World.Tap(button);
    }

    private static bool CostsRealMoney(SceneObject button) =>
        button.GetInParents<BusinessGlobalManagerNode>() is not null || button.Parent?.Name == "TimeManagement";

    /// <summary>Whether there is a red badge on the button.</summary>
    private static bool IsCalling(SceneObject button) =>
        button.Children.Concat(button.Parent!.Children).Any(near => near.IsActive && near.Name.EndsWith("Alert", StringComparison.Ordinal));

    /// <summary>Whether this is the price button of a confirmation. The player prefers it, since he wants what he has chosen.</summary>
    private static bool IsPrice(SceneObject button) =>
        button.Name == "Buttons" && button.GetInChildren<Label>()?.Text.StartsWith("<sprite name=Money>", StringComparison.Ordinal) == true;

    private static string PathOf(SceneObject o) => o.Parent is { } above ? $"{PathOf(above)}/{o.Name}" : "";

    private void Wait(double seconds)
    {
        for (var left = seconds; left > 0; left -= Frame)
            game.World.Step(Frame);
    }
}
