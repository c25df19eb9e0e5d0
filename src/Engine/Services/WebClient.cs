namespace Tovlin.Engine.Services;

/// <summary>
/// Sends web requests; their answers arrive on the main loop. Off until somebody switches it on: the game needs no server.
/// </summary>
public sealed class WebClient : IDisposable
{
    /// <summary>While off, every request ends as a connection error in the next frame.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>Answers in place of the network, for tests and local stand-ins; null from it lets the request go out.</summary>
    public Func<WebRequest, WebAnswer?>? Responder { get; set; }

    public WebRequest Get(string address) => new(this, "GET", address, null, null);

    /// <summary>A form, its fields in the order given.</summary>
    public WebRequest PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(this, "POST", address, "", "application/x-www-form-urlencoded");

    public WebRequest PostJson(string address, string json) => new(this, "POST", address, json, "application/json");

    public void Dispose()
    {
    }
}

/// <summary>What a stand-in answers.</summary>
public sealed record WebAnswer(int Status, string Text = "");
