using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Threading;

namespace Tovlin.Game.Tests.Support;

/// <summary>A small web server on this machine that records the requests it gets.</summary>
internal sealed class LoopbackServer : IDisposable
{
    private readonly HttpListener _listener;

    /// <summary>Starts on a random port. If another test has taken it, the server tries another one.</summary>
    public LoopbackServer()
    {
        for (var attempt = 1; ; attempt++)
        {
            Address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}";
            _listener = new() { Prefixes = { Address + "/" } };
            try
            {
                _listener.Start();
                break;
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                _listener.Close();
            }
        }

        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Address { get; }

    public ConcurrentQueue<Call> Calls { get; } = [];

    /// <summary>Makes the answer to a request. With a status of 0 the server never answers.</summary>
    public Func<Call, (int Status, string Text)> Answer { get; set; } = _ => (200, "{}");

    /// <summary>
    /// Steps the game until the condition holds, for up to 30 seconds of real time. The network takes real time, however fast the game is
    /// stepped.
    /// </summary>
    public static void Await(World world, Func<bool> isDone, string what) => Assert.True(
        SpinWait.SpinUntil(
            () =>
            {
                world.Step(0.1);
                return isDone();
            },
            TimeSpan.FromSeconds(30)),
        $"{what} never came");

    public void Dispose() => _listener.Close();

    private void Serve()
    {
        try
        {
            while (_listener.IsListening)
                Reply(_listener.GetContext());
        }
        catch (Exception e) when (e is HttpListenerException or InvalidOperationException or IOException)
        {
            // The test has closed the server.
        }
    }

    private void Reply(HttpListenerContext context)
    {
        var request = context.Request;
        var call = new Call(request.RawUrl!, request.Headers["Authorization"], new StreamReader(request.InputStream).ReadToEnd());
        var (status, text) = Answer(call);
        Calls.Enqueue(call);
        if (status == 0)
            return;
        context.Response.StatusCode = status;
        context.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
    }

    public sealed record Call(string Path, string? Authorization, string Body);
}
