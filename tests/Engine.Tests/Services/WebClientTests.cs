/*
 * Tests the web client against a real socket on the loopback address, with answers written as raw
 * bytes so that broken ones can be sent too. Exchange plays the server for one request, and Finish
 * steps the world until the request is done. Where no network is wanted, a Responder delegate
 * gives the answer instead. Failures are read from Result, Status and Error, since sending isn't
 * expected to throw.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tovlin.Engine.Services;
using WebRequest = Tovlin.Engine.Services.WebRequest;

namespace Tovlin.Engine.Tests.Services;

public sealed class WebClientTests : IDisposable
{
    private readonly World world = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, so test runs don't collide.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public WebClientTests()
    {
        server.Start();
        world.Web.IsEnabled = true;
    }

    /// <summary>
    /// The real port is known only once the listener has started, which the constructor sees to.
    /// </summary>
    private string Address => $"http://{server.LocalEndpoint}/path?a=1";

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

    [Fact]
    public void A_form_is_sent_in_order_with_its_headers_and_a_compressed_answer_is_unpacked()
    {
        var request = world.Web.PostForm(Address, [new("version", "1 & 2"), new("device_id", "Zoë")]);
        request.Headers["Authorization"] = "Basic bG9n=";
        request.Headers["Accept-Encoding"] = "gzip";
        var seen = Exchange(request, Answer("200 OK", Pack("{\"x\":\"Zoë\"}"), "Content-Encoding: gzip"));

        Assert.Equal((WebResult.Success, 200, "{\"x\":\"Zoë\"}", ""), (request.Result, request.Status, request.Text, request.Error));
        Assert.StartsWith("POST /path?a=1 ", seen);
        Assert.Contains("\r\nAuthorization: Basic bG9n=\r\n", seen);
        Assert.Contains("\r\nAccept-Encoding: gzip\r\n", seen);
        // The form's own encoding turns spaces into + and escapes & as %26, so the value can't be
        // taken for a second field.
        Assert.EndsWith("\r\n\r\nversion=1+%26+2&device_id=Zo%C3%AB", seen);
    }

    [Fact]
    public void A_request_reports_the_progress_of_its_answer()
    {
        var request = world.Web.Get(Address);
        request.Send();
        using var client = server.AcceptSocket();
        client.Receive(new byte[4096]);
        client.Send("HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\nhalf"u8);
        var watch = Stopwatch.StartNew();
        while (request.Progress == 0 && watch.Elapsed.TotalSeconds < 20)
            world.Step(0.001);
        // Four of the eight promised bytes have arrived, 4 / 8 = 0.5, and the request stays open
        // for the rest.
        Assert.Equal((0.5f, false), (request.Progress, request.IsDone));
        client.Send("done"u8);
        Finish(request);
        Assert.Equal((1, "halfdone"), (request.Progress, request.Text));
    }

    /// <summary>
    /// Only the 500 is a complete, valid answer, so it alone keeps its status and body. The others
    /// promise 99 bytes and send 4, claim gzip for plain text, or lack a status line. "silence" is
    /// a marker and is not sent.
    /// </summary>
    public static TheoryData<string, WebResult, int> Troubles => new()
    {
        { "HTTP/1.1 500 Broken\r\nContent-Length: 4\r\n\r\nbody", WebResult.StatusError, 500 },
        { "HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\nbody", WebResult.DataError, 0 },
        { "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 4\r\n\r\nbody", WebResult.DataError, 0 },
        { "what?\r\n\r\n", WebResult.DataError, 0 },
        { "silence", WebResult.ConnectionError, 0 },
    };

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Every_failure_of_a_request_is_a_result_and_not_an_exception(string answer, WebResult result, int status)
    {
        var request = world.Web.PostJson(Address, "{}");
        if (answer == "silence")
        {
            // The test doesn't wait for the connection: on a slow machine the request can time out before it connects.
            request.TimeOut = 0.2;
            Finish(request);
        }
        else
        {
            Exchange(request, Encoding.ASCII.GetBytes(answer));
        }

        Assert.Equal((result, status, status == 500 ? "body" : ""), (request.Result, request.Status, request.Text));
        Assert.NotEmpty(request.Error);
    }

    [Fact]
    public void A_missing_server_a_bad_address_and_a_switched_off_client_are_connection_errors()
    {
        var refused = world.Web.Get(Address);
        // The address was taken while the listener ran, so the request now goes to a port where
        // nobody listens.
        server.Stop();
        WebRequest[] requests = [refused, world.Web.Get("no address"), world.Web.Get("file:///etc/passwd")];
        foreach (var request in requests)
        {
            Finish(request);
            Assert.Equal((WebResult.ConnectionError, 0), (request.Result, request.Status));
        }

        world.Web.IsEnabled = false;
        var off = world.Web.Get("https://example.com");
        off.Send();
        // Even a request that can't go out ends during a step and not inside Send.
        Assert.False(off.IsDone);
        world.Step();
        Assert.Equal(WebResult.ConnectionError, off.Result);

        // The client is still switched off here: a Responder answers regardless, and its 404 is
        // judged like a real one.
        world.Web.Responder = r => new(404, r.Address);
        var standIn = world.Web.Get("https://example.com");
        standIn.Send();
        world.Step();
        Assert.Equal((WebResult.StatusError, 404, "https://example.com"), (standIn.Result, standIn.Status, standIn.Text));
    }

    [Fact]
    public void An_error_that_nobody_foresaw_ends_the_request_too()
    {
        world.Web.Responder = _ => throw new FormatException("odd");
        var request = world.Web.Get(Address);
        request.Send();
        // Read straight after Send, without a step: the exception's message has become Error.
        Assert.Equal((WebResult.DataError, "odd"), (request.Result, request.Error));
    }

    private static byte[] Answer(string status, byte[] body, string header) =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{header}\r\nContent-Length: {body.Length}\r\n\r\n"), .. body];

    private static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        // The gzip stream must be closed before the bytes are taken, because closing writes the
        // last block. ToArray still works on the closed memory stream.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    /// <summary>Answers one request with raw bytes, and returns the text of the request.</summary>
    private string Exchange(WebRequest request, byte[] answer)
    {
        // AcceptSocket blocks this thread, so Send has to start the connection without the help of
        // a world step.
        request.Send();
        using var client = server.AcceptSocket();
        var seen = "";
        var buffer = new byte[4096];
        // The request can arrive in several pieces. Reading goes on until the blank line after the
        // headers and, if there is a body, until the text ends with it; zero bytes mean that the
        // client has closed.
        while (!seen.Contains("\r\n\r\n") || (request.Body.Length > 0 && !seen.EndsWith(request.Body, StringComparison.Ordinal)))
        {
            var count = client.Receive(buffer);
            if (count == 0)
                break;
            seen += Encoding.UTF8.GetString(buffer, 0, count);
        }

        client.Send(answer);
        // Closing tells the client that nothing more will come, so an answer that is too short
        // fails instead of waiting for the time-out.
        client.Shutdown(SocketShutdown.Both);
        Finish(request);
        return seen;
    }

    private void Finish(WebRequest request)
    {
        // Callers may have sent the request already; a second Send must not start it over. The
        // limit counts real seconds, because the world's own time moves by only 0.001 a step.
        request.Send();
        var watch = Stopwatch.StartNew();
        while (!request.IsDone)
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "the request never ended");
            world.Step(0.001);
        }
    }
}
