namespace Tarnwick.Foundation.Scenes;

// Functions for keys, links and time.
public static partial class TwEngine
{
    /// <summary>Whether the key was pressed in this frame.</summary>
    public static bool IsDown(Key key) => World.Current.Input.WentDown(key);

    public static bool IsUp(Key key) => World.Current.Input.WentUp(key);

    /// <summary>Returns the lowest digit whose key was pressed in this frame, or -1.</summary>
    /// <param name="guiEvent">Not used in the game, which reads the keyboard. Only an authoring tool passes events.</param>
    public static int NumericKeyDown(object? guiEvent = null)
    {
        for (var digit = 0; digit <= 9; digit++)
        {
            if (IsDown(Key.Digit0 + digit))
                return digit;
        }

        return -1;
    }

    /// <summary>Opens a new mail in the player's mail program.</summary>
    public static void SendEmail(string address, string subject = "", string body = "") => World.Current.Links.Mail(address, subject, body);

    /// <summary>Encodes a text for use in a link, with "%20" for a space.</summary>
    public static string MyEscapeUrl(string text) => Uri.EscapeDataString(text);

    /// <summary>Opens a web page. Other addresses are refused.</summary>
    public static void OpenBrowser(string address) => World.Current.Links.Open(address);

    /// <summary>Returns the real time since the game started, in seconds.</summary>
    public static double TimeSinceStartup() => Time.RealElapsed;
}
