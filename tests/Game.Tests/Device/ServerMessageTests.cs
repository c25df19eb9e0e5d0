/*
 * Checks how a server command builds its request and how it reads the answer. Web.Responder stands
 * in for the server, so a test decides the status and text and can record what was asked. The
 * commands are instances of Question, a small command defined at the end, and the world must run
 * after Push before the outcome can be checked.
 */
using Tovlin.Device.Server;
using static Tovlin.Device.Server.MessageResponseResultType;

namespace Tovlin.Game.Tests.Device;

public class ServerMessageTests
{
    /// <summary>
    /// The .invalid domain is reserved and never resolves, so a request that bypassed the Responder
    /// could not reach a real server.
    /// </summary>
    private static readonly ServerSetting Server = new("https://game.invalid", "felix", "toast", "");

    /// <summary>
    /// A code inside the answer outweighs the HTTP status: 200 with code 0 is no success, and 404
    /// with code 200 is one. Without a code the status decides. An empty object counts as invalid,
    /// and a value of the wrong type as a failure in processing. Only 429 and 500 are asked a
    /// second time.
    /// </summary>
    [Theory]
    [InlineData(200, """{"Coins": 3}""", Success, true, 1)]
    [InlineData(200, """{"Coins": 3, "Result": {"Code": 0}}""", Success, false, 1)]
    [InlineData(404, """{"Coins": 3}""", Success, false, 1)]
    [InlineData(404, """{"Result": {"Code": 200}}""", Success, true, 1)]
    [InlineData(200, "{}", JsonInvalid, false, 1)]
    [InlineData(200, "<html>", JsonInvalid, false, 1)]
    [InlineData(200, """{"Coins": "many"}""", ExceptionInDataProcessing, false, 1)]
    [InlineData(401, "", AuthorizationError, false, 1)]
    [InlineData(503, "", TechnicalError, false, 1)]
    [InlineData(429, "", DuplicateMessage, false, 2)]
    [InlineData(500, "", ServerCrash, false, 2)]
    public void Whatever_the_server_says_ends_the_command(
        int status, string text, MessageResponseResultType type, bool isSuccess, int attempts)
    {
        using var game = new FrameOfGame();
        var asked = 0;
        game.World.Web.Responder = _ =>
        {
            // Counts requests and not commands, so a repeated attempt shows up as 2.
            asked++;

            // The game reads an answer of this length on a background thread.
            return new(status, text + new string(' ', 30_001));
        };
        var command = new Question();
        // A list and not a single flag, so that the check also fails if the callback runs twice or
        // not at all.
        var verdicts = new List<bool>();
        var result = command.Push(done => verdicts.Add(done.IsSuccess), Server);
        game.World.Run(3);

        Assert.Equal((type, attempts, true), (command.ResponseResultType, asked, result.OperationIsCompleteCell.Value));
        Assert.Equal([isSuccess], verdicts);
    }

    [Fact]
    public void Values_are_escaped_in_the_address_and_a_server_setting_stays_for_later_commands()
    {
        using var game = new FrameOfGame();
        var asked = new List<string>();
        game.World.Web.Responder = request =>
        {
            asked.Add($"{request.Address} {request.Headers["Authorization"]}");
            return new(200, """{"Coins": 3}""");
        };
        var command = new Question().Add("name", "a&b=c").Add("rich", true);
        // The second push passes no setting. Both requests must still be equal, which shows that
        // the first setting was kept.
        foreach (var setting in new[] { Server, null })
        {
            command.Push(null, setting);
            game.World.Run(1);
        }

        // The list is written as JSON and then escaped, so [1,2] becomes %5B1%2C2%5D. In the name,
        // & and = are escaped as %26 and %3D, or they would split it into further parameters.
        const string expected = "https://game.invalid/ask?jobs=%5B1%2C2%5D&name=a%26b%3Dc&rich=True&unique_key=& Basic ZmVsaXg6dG9hc3Q=";
        Assert.Equal([expected, expected], asked);
        Assert.Equal(3, command.OperationResult.Result!.Coins);
    }

    public sealed class Purse : ResponseBase
    {
        public int Coins { get; set; }
    }

    /// <summary>
    /// The public field is sent as a parameter under its own name, so renaming it would change the
    /// address expected above. NeedsAuth adds the Authorization header.
    /// </summary>
    private sealed class Question() : MessageCommand<Purse>("/ask")
    {
        public List<int> jobs = [1, 2];

        public override bool NeedsAuth => true;
    }
}
