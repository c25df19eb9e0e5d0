/*
 * Checks that the statistics client loses, repeats and reorders nothing when its server refuses,
 * is too slow or changes its address. A server on this machine plays the other side and notes each
 * accepted batch as one string of event names. The games of a test share a folder, through which
 * the queue of unsent events passes from one to the next. xUnit creates the class anew for each
 * test, so folder and server are fresh.
 */
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Analytics;

public sealed class OrvanelAnalyticTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovlin-statistics").FullName;
    private readonly LoopbackServer _server = new();
    private readonly List<string> _taken = [];
    private int _status = 200;

    public OrvanelAnalyticTests() => _server.Answer = call =>
    {
        // Only batches answered with 200 count as taken. One with the events a and b becomes "ab".
        if (_status == 200)
            _taken.Add(string.Concat(JArray.Parse(call.Body).Select(record => (string?)record["event"])));
        return (_status, "");
    };

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Events_arrive_once_and_in_order_despite_refusals_timeouts_and_restarts()
    {
        using (var game = new FrameOfGame(_folder))
        {
            var client = Connect(game, _server.Address);
            _status = 503;
            client.SimpleEvent("a", []);
            client.SimpleEvent("b", []);
            AwaitWarnings(game, 1);

            _status = 0;
            // The short time limit makes the second failure come quickly.
            game.World.Web.Responder = request =>
            {
                request.TimeOut = 0.05;
                return null;
            };
            client.SimpleEvent("c", []);
            AwaitWarnings(game, 2);
            // Quitting gives the client the chance to save the events it couldn't send.
            game.World.Life.Quit();
        }

        // The next server has another address, so that the request that was given up doesn't reach it late.
        using var later = new LoopbackServer();
        (later.Answer, _server.Answer) = (_server.Answer, _ => (0, ""));
        // The answers have moved to the later server, which fills the same list.
        _server.Dispose();
        _status = 200;
        foreach (var name in new[] { "d", "e" })
        {
            // This game isn't told to quit, like one that is killed.
            using var game = new FrameOfGame(_folder);
            var isTaken = false;
            Connect(game, later.Address).SimpleEventWithCallback(name, [], ok => isTaken = ok);
            LoopbackServer.Await(game.World, () => isTaken, name);
        }

        // The first restart sends the saved a and b, then c together with its own d. The second
        // sends only e, so accepted batches had left the saved queue although no one told that
        // game to quit.
        Assert.Equal(["ab", "cd", "e"], _taken);
        Assert.All(later.Calls, call => Assert.Equal("Basic c2VjcmV0", call.Authorization));
    }

    [Fact]
    public void Passwords_are_only_sent_over_https_and_a_damaged_queue_is_dropped()
    {
        using var game = new FrameOfGame(_folder);
        // The text breaks off inside the list, so it can't be parsed.
        game.World.Files.WriteText("orvanel_analytic", """{"Events": [{"event": "a"}, 7""");
        var client = Connect(game, "http://statistics.invalid");
        client.SimpleEvent("b", new() { ["xp"] = "350", ["age"] = "old", ["nothing"] = null });
        AwaitWarnings(game, 1);
        client.Save();

        Assert.Contains(game.Lines, line => line.Text.Contains("https only"));
        var record = Assert.Single(JObject.Parse(game.World.Files.ReadText("orvanel_analytic")!)["Events"]!);
        // Text that is a number arrives as one, and "old" becomes 0. The body keeps both as text
        // and drops the null.
        Assert.Equal((18, 350, 0), (record.Count(), (int)record["xp"]!, (int)record["age"]!));
        Assert.Equal("""{"xp":"350","age":"old"}""", (string?)record["body"]);
    }

    /// <summary>
    /// A chunk of 2 sets the size of the batches. The address must be set before Initialize.
    /// </summary>
    private static OrvanelAnalyticImplementation Connect(FrameOfGame game, string address)
    {
        var endpoint = new SceneObject("Statistics").Add<OrvanelAnalytic>();
        game.World.Step();
        (endpoint.UrlByBuildType.ReleaseValue, endpoint.Auth, endpoint.Chunk) = (address, "c2VjcmV0", 2);
        var client = new OrvanelAnalyticImplementation();
        client.Initialize();
        return client;
    }

    /// <summary>
    /// Failures are counted from the start of the game, so a second call has to ask for 2.
    /// </summary>
    private static void AwaitWarnings(FrameOfGame game, int count) =>
        LoopbackServer.Await(
            game.World, () => game.Lines.Count(line => line.Text.StartsWith("Statistics were not sent")) == count, "a failure");
}
