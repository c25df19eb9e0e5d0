/*
 * Tests how MainScreenHub decides, from the windows of past days, when a story, a joke or a
 * complaint of the hero may come. Each test sets up the data of a small game frame by hand;
 * PassDay turns one letter into the state of one day and has the hub count it. The constructor
 * marks a phrase as in process, and only the test on complaints lifts that.
 */
namespace Tovlin.Game.Tests.App;

public sealed class MainScreenHubTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public MainScreenHubTests()
    {
        game.Context.StaticData.Features = new() { HaveStoryNotifier = true };
        game.Context.DynamicData.Character.IsPhraseInProcess.Value = true;
    }

    private MainScreenHub Hub => game.Api.MainScreen;

    public void Dispose() => game.Dispose();

    /// <summary>Each letter is a day: on the main screen (m), there without input (t), in the job market (w), in a tutorial (l).</summary>
    [Theory]
    [InlineData("mmm", false, false)]
    [InlineData("mmmm", true, false)]
    [InlineData("mttt", true, false)]
    [InlineData("mmmmw", false, false)]
    [InlineData("mmmml", false, false)]
    [InlineData("mmmmmmmmmmmmmmm", true, true)]
    [InlineData("mmmmmmmmmmmmmmmm", true, false)]
    public void Stories_and_jokes_come_after_enough_quiet_days(string days, bool isEventReady, bool isJokeReady)
    {
        foreach (var day in days)
            PassDay(day);
        // Three quiet days are not enough for a story, and four are. A day without input counts as
        // well, but a last day in the market or a tutorial undoes the four before it. A joke does
        // not stay ready: one m more and it is not.
        Assert.Equal((isEventReady, isJokeReady), (Hub.NextEventReady(), Hub.NextJokeReady()));
    }

    /// <summary>
    /// One day more in the market tips the count, and a single day on the main screen in between
    /// starts it anew.
    /// </summary>
    [Theory]
    [InlineData("mwwwwwwwww", false)]
    [InlineData("mwwwwwwwwww", true)]
    [InlineData("mwwwwwwwwwmw", false)]
    public void A_player_who_stays_in_the_markets_is_told_that_a_story_waits(string days, bool isTold)
    {
        game.Fill(game.Context.StaticData.StoryEventPrototype, """[{ "ID": "a", "Actions": [{ "Id": "x", "Enabled": true }] }]""");
        game.Context.Events.SaveLoad.AfterDataLoaded!(new());
        foreach (var day in days)
            PassDay(day);
        Assert.Equal(isTold, game.Context.DynamicData.StoryEvents.ShowQueue.Count == 1);
    }

    [Fact]
    public void The_hero_complains_about_health_or_joy_but_not_twice_in_a_row_at_once()
    {
        var data = game.Context.DynamicData;
        data.Character.IsPhraseInProcess.Value = false;
        (data.Health.Value.Value, data.Joy.Value.Value) = (30, 10);
        game.Fill(game.Context.StaticData.PhrasesPrototype, """[{ "ID": "1", "Type": "LowHealth", "Phrases": "ill" }, { "ID": "2", "Type": "LowJoy", "Phrases": "sad" }]""");
        game.Api.LoadStep(3);

        var said = new List<string>();
        // The checks come at 0, 1, 2 and 22 seconds: first health, then joy, then silence as both
        // were just voiced, and health again after the long pause.
        foreach (var seconds in new[] { 0, 1, 1, 20 })
        {
            game.World.Run(seconds);
            Hub.CheckPlayerPhrases();
            said.Add(string.Join('+', data.Character.NextCharacterMainMenuDialog.Keys.Select(type => type.ToString())));
            data.Character.NextCharacterMainMenuDialog.Clear();
        }

        Assert.Equal([nameof(PhraseType.LowHealth), nameof(PhraseType.LowJoy), "", nameof(PhraseType.LowHealth)], said);
    }

    private void PassDay(char day)
    {
        game.Context.DynamicData.UI.CurrentOpenViewCell.Value = day == 'w'
            ? TovlinViewType.WorkScreenWindowView
            : TovlinViewType.MainScreenView;
        game.Context.DynamicData.Input.Enable = day != 't';
        game.Context.DynamicData.Tutorial.IsTutorialRun = day == 'l';
        var passing = Hub.CheckWindowsDayOnFreeMainMenu();

        // A story that waits for the main screen first looks for it in the next frame.
        if (!passing.IsCompleted)
            game.World.Step();
        Assert.True(passing.IsCompletedSuccessfully);
    }
}
