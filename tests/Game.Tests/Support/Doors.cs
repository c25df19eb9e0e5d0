using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Support;

/// <summary>Opens doors, closes windows and taps buttons as a player does.</summary>
internal static class Doors
{
    public static void Enter(this WholeGame game, PropertyType type) =>
        game.World.Tap(game.World.Registry.FindAll<UIPropertyMonitorNode>(includeInactive: true).First(door => door.Type == type).Object);

    /// <summary>Closes a window by its "cross", by the back "key", or else from code.</summary>
    public static void Close(this WholeGame game, string view, string way, Action hide)
    {
        if (way == "cross")
            game.World.Tap(view + "/CloseButton");
        else if (way == "key")
            game.World.Strike(Key.Escape);
        else
            hide();
    }

    /// <summary>Taps the button with these words on it as soon as nothing covers it.</summary>
    public static void TapWords(this WholeGame game, string words) => game.TapWords([words]);

    /// <summary>Taps the first button that can be tapped and has some of these words on it, and says which.</summary>
    public static string TapWords(this WholeGame game, string[] words)
    {
        UIButton? button = null;
        game.World.WaitFor(() => (button = Find()) is not null, 20, $"the button \"{string.Join("\" or \"", words)}\"");
        var label = button!.Label!.Text;
        game.World.Tap(button.Object);
        return words.First(word => label.Contains(word, StringComparison.Ordinal));

        UIButton? Find() => game.World.Registry.FindAll<UIButton>().Find(b =>
            b.Label is { } label && words.Any(word => label.Text.Contains(word, StringComparison.Ordinal)) && game.World.CanTap(b.Object));
    }

    /// <summary>Taps the answer with this letter, such as "A", to the guest's question.</summary>
    /// <param name="isRead">Whether the player also reads the result and closes the window.</param>
    public static void Answer(this WholeGame game, string letter, bool isRead = true)
    {
        game.World.Run(2.5);
        game.World.Tap($"StoryWindowView/Button{letter}");
        game.World.Run(2);
        if (!isRead)
            return;
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.WaitFor(() => !game.Api.Story.IsShowing);
    }
}
