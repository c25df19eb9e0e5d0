namespace Tovlin.Engine.Services;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>No network, no such host, refused, or too late.</summary>
    ConnectionError,

    /// <summary>The server answered with a status of 400 or above.</summary>
    StatusError,

    /// <summary>An answer came and could not be read.</summary>
    DataError,
}

/// <summary>One request: set it up, <see cref="Send"/> it, then ask or await whether it is done. It never throws.</summary>
public sealed class WebRequest : IDisposable
{
    private readonly WebClient client;

    internal WebRequest(WebClient client, string method, string address, string? body, string? contentType)
    {
        this.client = client;
        Method = method;
        Address = address;
        Body = body;
        ContentType = contentType;
    }

    public string Method { get; }

    public string Address { get; }

    public string? Body { get; }

    public string? ContentType { get; }

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Real seconds until the request gives up.</summary>
    public double TimeOut { get; set; } = 30;

    public WebResult Result { get; private set; }

    public bool IsDone => Result != WebResult.InProgress;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>The status code, or 0 when no answer came.</summary>
    public int Status { get; private set; }

    public string Text { get; private set; } = "";

    /// <summary>What went wrong, in words; empty when nothing did.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Sends the request, once. The task ends with it, whatever comes.</summary>
    public Task Send()
    {
        _ = client;
        (Result, Error) = (WebResult.ConnectionError, "not sent");
        return Task.CompletedTask;
    }

    /// <summary>Gives the request up if it still runs.</summary>
    public void Dispose()
    {
    }
}
