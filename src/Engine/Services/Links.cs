using SDL;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

/// <summary>
/// Opens web pages, mails and folders outside the game. Other kinds of address are refused, since an address may come from a table or a
/// server. A manually stepped game only records what it would have opened.
/// </summary>
public sealed class Links(World world)
{
    /// <summary>The address that was opened last, in the form that the system receives.</summary>
    public string? LastOpened { get; private set; }

    /// <summary>The link with which the game was started; empty without one. It may come from anyone, so don't trust it.</summary>
    public string LaunchLink { get; set; } = "";

    /// <summary>Raised when a link reaches the running game.</summary>
    public event Action<string>? Received;

    public void Receive(string link) => Received?.Invoke(link);

    /// <summary>Opens an http or https address in the browser. Returns false for all others.</summary>
    public bool Open(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)
            ? Start(uri.AbsoluteUri)
            : Refuse(address);

    /// <summary>Opens a new mail in the player's mail program.</summary>
    public bool Mail(string to, string subject = "", string body = "")
    {
        if (!to.Contains('@'))
            return Refuse(to);
        var receiver = Uri.EscapeDataString(to).Replace("%40", "@");
        var content = subject + body == "" ? "" : $"?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        return Start($"mailto:{receiver}{content}");
    }

    /// <summary>Opens an existing folder in the file manager.</summary>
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
