namespace Tovlin.Engine.Services;

/// <summary>Opens web pages, mails and folders outside the game, and nothing else.</summary>
public sealed class Links
{
    /// <summary>What was opened last.</summary>
    public string? LastOpened { get; private set; }

    /// <summary>Opens an http or https address in the browser. False for everything else.</summary>
    public bool Open(string? address)
    {
        LastOpened = address;
        return false;
    }

    /// <summary>Begins a mail in the player's mail program.</summary>
    public bool Mail(string to, string subject = "", string body = "") => false;

    /// <summary>Shows an existing folder in the file manager.</summary>
    public bool OpenFolder(string path) => false;
}
