/*
 * Sends one problem report and follows it to its destination. With a chat address in the
 * configuration it must arrive at a local server, and without one it must lie in the outbox. In
 * both cases the packed file is read back and its contents are compared.
 */
using System.IO.Compression;
using Newtonsoft.Json;
using Tovlin.Device.Reports;

namespace Tovlin.Game.Tests.Device;

public class ReportTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_report_is_sent_to_the_chat_or_written_into_the_outbox(bool hasChat)
    {
        using var server = new LoopbackServer();
        // An empty ApiUrl is what tells the game that there is no chat.
        var chat = new { ApiUrl = hasChat ? server.Address : "", Token = "t0ken", ReportsChannelId = "reports" };
        using var folder = new AssetFolder().With("config/TeamChat.json", JsonConvert.SerializeObject(chat));
        using var game = new FrameOfGame(Path.Combine(folder.Root, "data"), folder.Root);
        // The file name contains the month and day, so the clock is fixed to make the name
        // predictable.
        game.Clock.UtcNow = new(2030, 12, 20, 12, 0, 0, DateTimeKind.Utc);
        new LogSenderServiceCore().SendReport(IssueType.UserProblem, "the cat is stuck");
        game.World.Step();

        const string name = "6595_Android_RELEASE_12_20__1_UserProblem.text.gz";
        using var report =
            new StreamReader(new GZipStream(new MemoryStream(game.World.Files.ReadBytes(name)!), CompressionMode.Decompress));
        // The reader moves on with each line: these two are consumed here, and ReadToEnd below
        // sees only the rest.
        Assert.Equal(["UserProblem", "the cat is stuck"], [report.ReadLine()!, report.ReadLine()!]);
        Assert.Matches($"processorCount: {Environment.ProcessorCount}\\s", report.ReadToEnd());
        Assert.Equal(!hasChat, game.World.Files.Exists("outbox/" + name));
        Assert.Equal(hasChat ? ["/api/files.upload"] : [], server.Calls.Select(call => call.Path));
        // (?s) lets the dot match line breaks, since the body has several lines. The token,
        // channel and file name must come in this order. Without a chat there are no calls, and
        // Assert.All passes on an empty list.
        Assert.All(server.Calls, call => Assert.Matches($"(?s)t0ken.*reports.*{name}", call.Body));
    }
}
