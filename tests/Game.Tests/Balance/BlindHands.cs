/*
 * Plays the whole game without a display by random waits, key strikes and taps, to find errors and
 * dead ends. FaultsOf starts a game for one seed, then takes turns: DoSomething lets time pass and
 * acts once, and FindFault looks at the outcome. The list of last taps, the last date and the
 * count of still turns carry over between turns. The first fault ends the run.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Balance;

/// <summary>A player who taps at random on the real screen. Whatever opens, nothing may log an error, and the days must go on.</summary>
internal sealed class BlindHands : IDisposable
{
    /// <summary>After more taps than this without a new day, the game counts as stuck.</summary>
    private const int MostStillTaps = 300;

    private readonly WholeGame game = new WholeGame().UntilReady();
    private readonly Chance chance;
    private readonly Queue<string> lastTaps = new();
    private DateTime lastDate;
    /// <summary>
    /// Counts turns, not taps: a turn in which no button could be tapped counts too.
    /// </summary>
    private int stillTaps;

    private BlindHands(int seed)
    {
        chance = new(seed);
        game.World.Clock.LongestFrame = 2;
    }

    private DynamicData Data => game.Context.DynamicData;

    /// <summary>Taps up to `taps` times. Returns the first fault, with the last taps before it, or nothing.</summary>
    public static IEnumerable<string> FaultsOf(int seed, int taps)
    {
        using var hands = new BlindHands(seed);
        for (var i = 0; i < taps; i++)
        {
            hands.DoSomething();
            if (hands.FindFault() is { } fault)
                return [$"hands {seed}, after {string.Join(", ", hands.lastTaps)}: {fault}"];
        }

        return [];
    }

    public void Dispose() => game.Dispose();

    private void DoSomething()
    {
        // The loop runs once more than the number drawn, so 1 to 4 steps pass before each act.
        for (var pause = chance.Next(4); pause >= 0; pause--)
            game.World.Step(chance.Next(3) == 0 ? 0.9 : 0.2);
        // Of ten numbers, 0 is the back key, 1 a random point, 2 to 6 a button on the top window,
        // and 7 to 9 a button from anywhere.
        switch (chance.Next(10))
        {
            case 0:
                Remember("the back key");
                game.World.Strike(Key.Escape);
                break;
            case 1:
                Remember("somewhere");
                game.World.TapAt(new(chance.Next(-540, 540), chance.Next(-960, 960)));
                break;
            case var luck:
                TapButton(isOnTop: luck < 7);
                break;
        }
    }

    private void TapButton(bool isOnTop)
    {
        var top = Data.UI.CurrentOpenTypedViewCell.Value;
        // Without an open window, the choice falls back to all buttons in the registry.
        var seen = isOnTop && top.Exists() ? top!.Object.GetAllInChildren<Button>() : game.World.Registry.FindAll<Button>();
        List<Button> buttons = [.. seen.Where(button => button.Interactable && button.Object.IsActive)];
        if (buttons.Count == 0)
            return;
        var button = buttons[chance.Next(buttons.Count)];
        Remember($"{top?.Type}/{button.Object.Name}");
        game.World.TapAt(button.Placement.ToCanvas(button.Placement.Rect.Center));
    }

    private void Remember(string what)
    {
        lastTaps.Enqueue(what);
        if (lastTaps.Count > 6)
            lastTaps.Dequeue();
    }

    private string? FindFault()
    {
        if (game.Errors.FirstOrDefault() is { } error)
            return error;
        // A pause is no standstill: it sets the count back to 0, just as a new date does.
        var isStill = Data.Cycle.CurrentDate == lastDate && Data.TimeManagement.CurrentState != TimeState.Pause;
        stillTaps = isStill ? stillTaps + 1 : 0;
        lastDate = Data.Cycle.CurrentDate;
        // The 300th still turn in a row passes, the 301st is a fault.
        return stillTaps > MostStillTaps ? $"no day has passed since {lastDate:d}, with {Data.UI.CurrentOpenViewCell.Value} on top" : null;
    }
}
