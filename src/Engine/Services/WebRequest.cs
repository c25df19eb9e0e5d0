using System.Net.Http;
using System.Text;
using System.Threading;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Services;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>There is no network or no such host, the connection was refused, or the time is up.</summary>
    ConnectionError,

    /// <summary>The server answered with a status of 400 or above.</summary>
    StatusError,

    /// <summary>An answer came but could not be read.</summary>
    DataError,
}

/// <summary>
/// A web request. Set it up, <see cref="Send"/> it, then await it or check <see cref="IsDone"/>. A failed request has a
/// <see cref="Result"/> that says so; it doesn't throw.
/// </summary>
public sealed class WebRequest : IDisposable
{
    private readonly WebClient client;
    private readonly CancellationTokenSource cancellation = new();
    private readonly Received received = new();
    private long expected;
    private Task? sending;

    internal WebRequest(WebClient client, HttpMethod method, string address, string body, string contentType)
    {
        this.client = client;
        Method = method.Method;
        Address = address;
        Body = body;
        ContentType = contentType;
    }

    public string Method { get; }

    public string Address { get; }

    public string Body { get; }

    public string ContentType { get; }

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The seconds of real time after which the request gives up.</summary>
    public double TimeOut { get; set; } = 30;

    /// <summary>
    /// Whether the body holds a secret. Such a request, like one with an authorisation header, is sent only by https or to this machine.
    /// </summary>
    public bool IsConfidential { get; set; }

    public WebResult Result { get; private set; }

    public bool IsDone => Result != WebResult.InProgress;

    /// <summary>
    /// The share of the answer that has arrived, from 0 to 1. Stays 0 until the end if the server doesn't tell the length.
    /// </summary>
    public float Progress => IsDone ? 1 : expected > 0 ? Math.Min(1, received.Length / (float)expected) : 0;

    /// <summary>The status code, or 0 if no answer came.</summary>
    public int Status { get; private set; }

    /// <summary>The text of the answer, even if its status is an error.</summary>
    public string Text { get; private set; } = "";

    /// <summary>A description of the error; empty if there was none.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Sends the request; further calls don't send it again. The task ends with the request, even if that fails.</summary>
    public Task Send() => sending ??= Run();

    /// <summary>Sends the request and checks at the given interval whether it is done.</summary>
    public async Task SendAndPoll(double milliseconds)
    {
        var sent = Send();
        while (!sent.IsCompleted)
            await Flow.Delay(milliseconds);
        await sent;
    }

    /// <summary>Throws if the request has failed, for callers that prefer exceptions.</summary>
    public void EnsureSuccess()
    {
        if (Result != WebResult.Success)
            throw new HttpRequestException(Error);
    }

    /// <summary>Cancels the request if it is still running.</summary>
    public void Dispose() => cancellation.Cancel();

    private async Task Run()
    {
        try
        {
            if (client.Responder?.Invoke(this) is { } answer)
            {
                await Flow.NextFrame();
                End(answer.Status, answer.Text, "");
            }
            else if (client.IsEnabled)
                await SendOut();
            else
            {
                await Flow.NextFrame();
                Fail(WebResult.ConnectionError, "web requests are switched off");
            }
        }
        catch (OperationCanceledException)
        {
            Fail(WebResult.ConnectionError, "no answer in time");
        }
        catch (HttpRequestException e) when (e.HttpRequestError is not (HttpRequestError.InvalidResponse or HttpRequestError.ResponseEnded
            or HttpRequestError.ConfigurationLimitExceeded))
        {
            Fail(WebResult.ConnectionError, e.Message);
        }
        catch (Exception e) when (e is UriFormatException or NotSupportedException)
        {
            Fail(WebResult.ConnectionError, e.Message);
        }
        catch (Exception e)
        {
            Fail(WebResult.DataError, e.Message);
        }
    }

    private async Task SendOut()
    {
        var uri = new Uri(Address, UriKind.Absolute);
        if (IsConfidential || Headers.ContainsKey("Authorization"))
            WebClient.EnsurePrivate(uri);
        using var message = new HttpRequestMessage(new(Method), uri);
        if (ContentType.Length > 0)
            message.Content = new StringContent(Body, Encoding.UTF8, ContentType);
        foreach (var (name, value) in Headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        cancellation.CancelAfter(TimeSpan.FromSeconds(TimeOut));
        using var answer = await client.Http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        expected = answer.Content.Headers.ContentLength ?? 0;
        await answer.Content.CopyToAsync(received, cancellation.Token);
        using var whole = new ByteArrayContent(received.ToArray());
        whole.Headers.ContentType = answer.Content.Headers.ContentType;
        End((int)answer.StatusCode, await whole.ReadAsStringAsync(), $"{(int)answer.StatusCode} {answer.ReasonPhrase}");
    }

    private void End(int status, string text, string statusLine)
    {
        Status = status;
        Text = text;
        if (status >= 400)
            Fail(WebResult.StatusError, statusLine.Length > 0 ? statusLine : $"status {status}");
        else
            Result = WebResult.Success;
    }

    private void Fail(WebResult result, string error) => (Result, Error) = (result, error);

    /// <summary>Collects the answer and throws if it gets too long.</summary>
    private sealed class Received : MemoryStream
    {
        public override void Write(byte[] buffer, int offset, int count)
        {
            if (Length + count > WebClient.LargestAnswer)
                throw new HttpRequestException(HttpRequestError.ConfigurationLimitExceeded, "the answer is too long");
            base.Write(buffer, offset, count);
        }
    }
}
