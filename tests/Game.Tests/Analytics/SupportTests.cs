/*
 * Plays the two ways in which a player writes to the maker: entering a support code and sending
 * feedback. Both tests run a whole game against a server on this machine, type into the real
 * windows and tap their buttons. Rewards are measured by the booked support income, and letters
 * are read from the server's calls or from a local file.
 */
using Newtonsoft.Json.Linq;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Analytics;

public class SupportTests
{
    [Fact]
    public void A_support_code_pays_once_and_a_bad_answer_pays_nothing()
    {
        using var server = new LoopbackServer();
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        // Spaces and capitals don't matter, so the second entry is the same code again and pays
        // nothing.
        Assert.Equal([true, false], [Pays(" soup", 100), Pays("SOUP", 100)]);

        var config = game.World.Registry.Find<SupportRewardServiceConfig>()!;
        (config.UrlByBuildType.ReleaseValue, config.Auth) = (server.Address, "c2VjcmV0");
        (int Status, string Text, int Paid)[] answers =
        [
            (200, """{"success": true, "itemType": "Money", "value": "5000"}""", 5000),
            (200, """{"success": false}""", 0),
            (500, """{"success": true, "itemType": "Money", "value": "5000"}""", 0),
            (200, "<html>", 0),
            (200, new string('[', 2_000_000), 0),
            (200, """{"success": true, "itemType": "Money", "value": "lots"}""", 0),
            (200, """{"success": true, "itemType": "money", "value": "5000"}""", 0),
            (200, """{"success": true, "itemType": "IAP", "value": "no such thing"}""", 0),
        ];
        // Only the first answer pays. A status of 500 outweighs a proper body, "money" isn't
        // accepted for "Money", and the two million brackets must end in a refusal rather than
        // exhaust the stack of the parser.
        foreach (var (status, text, paid) in answers)
        {
            server.Answer = _ => (status, text);
            Assert.Equal(paid > 0, Pays("k3y-of-mine", paid));
        }

        // The first call carries this code, so "soup" was never sent to this server.
        Assert.Equal($$"""{"device_id":"{{game.World.Device.Id}}","reward_key":"k3y-of-mine"}""", server.Calls.First().Body);
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("k3y-of-mine") || line.Text.Contains("c2VjcmV0"));

        // Enters a code and returns whether the game reported success. It also checks the booking,
        // where the amount only counts after a success.
        bool Pays(string code, int amount)
        {
            var before = Received();
            var flow = game.Context.Services.SupportReward.ShowWindow();
            game.World.Run(0.5);
            game.World.Type(code);
            game.World.Tap("InputFieldDialog/Confirm");
            // The flow either ends by itself or waits behind a dialog, so both count as a verdict.
            LoopbackServer.Await(game.World, () => flow.IsCompleted || game.Context.Services.ConfirmDialog.IsViewActive, "a verdict");
            game.World.Run(0.5);
            var isPraised = game.World.Registry.FindAll<Label>().Exists(label => label.Text == Text("ui.support_reward.warning.success"));
            // The open dialog holds up the flow until it is confirmed.
            if (!flow.IsCompleted)
                game.TapWords("OK");
            game.World.WaitFor(() => flow.IsCompletedSuccessfully);
            Assert.Equal(isPraised ? amount : 0, Received() - before);
            return isPraised;
        }

        long Received() =>
            (long?)game.Context.DynamicData.Analytic.IncomeHistory.GetValueOrDefault(AccountingType.support)?["sumValue"] ?? 0;
    }

    [Theory]
    [InlineData("Apply", true)]
    [InlineData("CloseButton", false)]
    public void Feedback_is_asked_for_once_and_sent_or_saved(string button, bool hasServer)
    {
        using var server = new LoopbackServer();
        using var game = new WholeGame().UntilReady();
        var settings = game.Context.StaticData.Feedback;
        (settings.Url, settings.AccessCode) = (hasServer ? server.Address + "/mail/send" : "", "abcd1234");
        var feedback = game.Context.Services.Feedback;
        Assert.False(feedback.Check());
        game.World.Run(3);
        // One second past the required playing time is enough to make the question due.
        game.Context.DynamicData.Lifecycle.TotalGameplayTime = settings.TimeInGameCondition + 1;
        Assert.True(feedback.Check());

        var asked = feedback.ShowReview();
        game.World.Run(1);
        game.World.Type("more cats");
        game.World.Tap($"FeedbackWindowView/{button}");
        // The window may be done before the letter arrives, so with a server its call is awaited
        // as well.
        LoopbackServer.Await(game.World, () => asked.IsCompleted && (!hasServer || !server.Calls.IsEmpty), "the letter");

        // Closing the window doesn't discard the text: without a server it is found in the local
        // file.
        var letter = hasServer
            ? (string?)JObject.Parse(server.Calls.Single().Body)["text"]
            : game.World.Files.ReadText(FeedbackService.LocalFile);
        Assert.Matches("^Platform: Android Version: 6595 Balance: .+ Feedback: more cats", letter);
        // The playing time is still reached, so only the earlier question can be what prevents
        // another.
        Assert.False(feedback.Check());
        Assert.False(game.Api.Ui.ViewService.Exists(TovlinViewType.FeedbackWindowView));
        game.End();
    }
}
