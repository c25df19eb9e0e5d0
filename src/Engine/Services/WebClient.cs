using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;

namespace Tovlin.Engine.Services;

/// <summary>
/// Sends web requests; their answers arrive on the main loop. Off until somebody switches it on: the game needs no server.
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

    /// <summary>While off, every request ends as a connection error in the next frame.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>
    /// Answers in place of the network, for tests and local stand-ins, whether the client is on or off. Null from it lets
    /// the request go out.
    /// </summary>
    public Func<WebRequest, WebAnswer?>? Responder { get; set; }

    internal HttpClient Http => http.Value;

    public WebRequest Get(string address) => new(this, HttpMethod.Get, address, "", "");

    /// <summary>A form, its fields in the order given.</summary>
    public WebRequest PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(this, HttpMethod.Post, address, Encode(fields), "application/x-www-form-urlencoded");

    public WebRequest PostJson(string address, string json) => new(this, HttpMethod.Post, address, json, "application/json");

    /// <summary>
    /// Posts something confidential and holds the caller until the answer's text is there: for workers. A failure is thrown.
    /// </summary>
    public string PostAndWait(string address, HttpContent content)
    {
        if (!IsEnabled)
            throw new HttpRequestException("web requests are switched off");
        using var message = new HttpRequestMessage(HttpMethod.Post, new Uri(address, UriKind.Absolute)) { Content = content };
        EnsurePrivate(message.RequestUri!);
        using var patience = new CancellationTokenSource(LongestWait);
        using var answer = Http.Send(message, patience.Token);
        using var reader = new StreamReader(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    public void Dispose()
    {
        if (http.IsValueCreated)
            http.Value.Dispose();
    }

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

/// <summary>What a stand-in answers.</summary>
public sealed record WebAnswer(int Status, string Text = "");
