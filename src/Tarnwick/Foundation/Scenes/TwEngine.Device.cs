namespace Tarnwick.Foundation.Scenes;

// Keys, links and the clock.
public static partial class TwEngine
{
    /// <summary>The key went down in this frame.</summary>
    public static bool IsDown(Key key) => World.Current.Input.WentDown(key);

    public static bool IsUp(Key key) => World.Current.Input.WentUp(key);

    /// <summary>The lowest digit whose key went down in this frame, or -1.</summary>
    /// <param name="guiEvent">Only an editor would look into it; the game asks the keyboard.</param>
    public static int NumericKeyDown(object? guiEvent = null)
    {
        for (var digit = 0; digit <= 9; digit++)
        {
            if (IsDown(Key.Digit0 + digit))
                return digit;
        }

        return -1;
    }

    /// <summary>Begins a mail in the player's mail program.</summary>
    public static void SendEmail(string address, string subject = "", string body = "") => World.Current.Links.Mail(address, subject, body);

    /// <summary>A text as it may stand inside a link, with "%20" for a blank.</summary>
    public static string MyEscapeUrl(string text) => Uri.EscapeDataString(text);

    /// <summary>Opens a web page, and nothing else.</summary>
    public static void OpenBrowser(string address) => World.Current.Links.Open(address);

    /// <summary>Seconds that have really passed since the game started.</summary>
    public static double TimeSinceStartup() => Time.RealElapsed;
}
