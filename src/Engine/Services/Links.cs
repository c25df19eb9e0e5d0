using SDL;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

/// <summary>
/// Opens web pages, mails and folders outside the game, and nothing else: an address may come from a table or a server.
/// A hand-stepped game only remembers what it would have opened.
/// </summary>
public sealed class Links(World world)
{
    /// <summary>What was opened last, as the system gets it.</summary>
    public string? LastOpened { get; private set; }

    /// <summary>The link that the game was started with; empty when there was none. Anybody may have written it.</summary>
    public string LaunchLink { get; set; } = "";

    /// <summary>A link has reached the running game.</summary>
    public event Action<string>? Received;

    public void Receive(string link) => Received?.Invoke(link);

    /// <summary>Opens an http or https address in the browser. False for everything else.</summary>
    public bool Open(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)
            ? Start(uri.AbsoluteUri)
            : Refuse(address);

    /// <summary>Begins a mail in the player's mail program.</summary>
    public bool Mail(string to, string subject = "", string body = "")
    {
        if (!to.Contains('@'))
            return Refuse(to);
        var receiver = Uri.EscapeDataString(to).Replace("%40", "@");
        var content = subject + body == "" ? "" : $"?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        return Start($"mailto:{receiver}{content}");
    }

    /// <summary>Shows an existing folder in the file manager.</summary>
    public bool OpenFolder(string path) => Directory.Exists(path) ? Start(new Uri(Path.GetFullPath(path) + "/").AbsoluteUri) : Refuse(path);

    private static bool Refuse(string? address)
    {
        if (!string.IsNullOrEmpty(address))
            Log.Warn($"\"{address}\" is nothing that the game opens");
        return false;
    }

    private bool Start(string address)
    {
        LastOpened = address;
        if (world.IsManual || SDL3.SDL_OpenURL(address))
            return true;
        Log.Warn($"The system could not open {address}: {SDL3.SDL_GetError()}");
        return false;
    }
}
