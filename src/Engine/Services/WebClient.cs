using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;

namespace Tovlin.Engine.Services;

/// <summary>
/// Sends web requests, whose answers arrive on the main thread. It is off until switched on, since the game needs no server.
/// </summary>
public sealed class WebClient : IDisposable
{
    internal const long LargestAnswer = 64 << 20;

    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(30);

    private readonly Lazy<HttpClient> http = new(() => new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.GZip,
        UseCookies = false,
    })
    {
        MaxResponseContentBufferSize = LargestAnswer,
        Timeout = Timeout.InfiniteTimeSpan,
    });

    /// <summary>
    /// Whether requests go to the network. While this is off, every request ends with a connection error in the next frame.
    /// </summary>
    public bool IsEnabled { get; set; }

    /// <summary>
    /// Answers requests in place of the network, for tests and local stand-ins, whether the client is on or off. If it returns null, the
    /// request goes to the network.
    /// </summary>
    public Func<WebRequest, WebAnswer?>? Responder { get; set; }

    internal HttpClient Http => http.Value;

    public WebRequest Get(string address) => new(this, HttpMethod.Get, address, "", "");

    /// <summary>Creates a request that posts a form. The fields keep their order.</summary>
    public WebRequest PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(this, HttpMethod.Post, address, Encode(fields), "application/x-www-form-urlencoded");

    public WebRequest PostJson(string address, string json) => new(this, HttpMethod.Post, address, json, "application/json");

    /// <summary>
    /// Posts confidential content and blocks until the answer's text has arrived. Only for worker threads. Throws if the request fails.
    /// </summary>
    public string PostAndWait(string address, HttpContent content)
    {
        if (!IsEnabled)
            throw new HttpRequestException("web requests are switched off");
        using var message = new HttpRequestMessage(HttpMethod.Post, new Uri(address, UriKind.Absolute)) { Content = content };
        EnsurePrivate(message.RequestUri!);
        using var timeout = new CancellationTokenSource(LongestWait);
        using var answer = Http.Send(message, timeout.Token);
        using var reader = new StreamReader(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    public void Dispose()
    {
        if (http.IsValueCreated)
            http.Value.Dispose();
    }

    /// <summary>Throws if others could read what is sent to this address.</summary>
    internal static void EnsurePrivate(Uri address)
    {
        if (address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            throw new NotSupportedException($"{address.Host} is not asked: secrets travel by https only");
    }

    private static string Encode(IEnumerable<KeyValuePair<string, string>> fields)
    {
        var form = new StringBuilder();
        foreach (var (name, value) in fields)
            form.Append(form.Length > 0 ? "&" : "").Append(WebUtility.UrlEncode(name)).Append('=').Append(WebUtility.UrlEncode(value));
        return form.ToString();
    }
}

/// <summary>The answer of a <see cref="WebClient.Responder"/>.</summary>
public sealed record WebAnswer(int Status, string Text = "");
