using Tovlin.Engine.Windowing;

namespace Tovlin.Desktop;

/// <summary>
/// Tells the player something outside of the game's window: in the terminal, and in a box on Windows, where the game has no terminal.
/// </summary>
internal static class Notice
{
    public static void Show(string text) => Show(text, Console.Out);

    public static void ShowError(string text) => Show(text, Console.Error);

    private static void Show(string text, TextWriter terminal)
    {
        terminal.WriteLine(text);
        if (OperatingSystem.IsWindows())
            GameWindow.ShowNotice("Tovlin", text);
    }
}
