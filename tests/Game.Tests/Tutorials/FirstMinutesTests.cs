/*
 * Plays the guided opening with a scripted Beginner and checks that it ends properly whatever the
 * player does: following it, tapping at random, closing the game or leaving a page. Start opens a
 * game on the folder of the test, so several games in one test continue from each other's saves.
 * Beginner reports the steps it has passed, which are compared with AllSteps, and its Meanwhile
 * callback lets a test watch or disturb the play. Tests finish with End or with a look at the
 * logged errors where these matter.
 */
using System.Numerics;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Tutorials;

/// <summary>Plays the opening from an empty folder.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    /// <summary>
    /// The order counts: the tests compare it with the steps of a player, and LeaveAt takes the
    /// last entry for the end of the opening.
    /// </summary>
    private static readonly string[] AllSteps =
    [
        "ftue_started", "intro_home_bought", "intro_car_bought", "intro_food_bought", "intro_completed", "zth_completed", "money_completed",
        "clothes_completed", "food_completed", "home_explore_completed", "home_completed", "work_completed", "next_work_completed",
        "ftue_completed",
    ];

    /// <summary>
    /// xUnit creates the class anew for each test, so no test sees the save of another, while the
    /// games within one test share the folder.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-life-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_player_who_follows_the_game_finishes_the_opening_once()
    {
        // The first game ends as in a crash, without a last save.
        var game = Start();
        var remarks = new HashSet<PhraseType>();
        var player = new Beginner(game)
        {
            Meanwhile = () =>
            {
                // Only the phrase of the moment can be read, so the remarks are gathered while the
                // game is played.
                if (game.Context.DynamicData.Character.SpokenPhrase is { } phrase)
                    remarks.Add(phrase.Type);
            },
        };
        player.PlayOpening();
        Assert.Equal(AllSteps, player.Steps);
        AssertOneStarForEachGoal(game);
        // The three kinds must be among the remarks; others may be there, too.
        Assert.Superset(new HashSet<PhraseType> { PhraseType.Clothes, PhraseType.Home, PhraseType.Work }, remarks);
        game.End();

        // The second game reads the save of the first. It must report no steps and still have the
        // job and the home that the opening led to.
        game = Start();
        game.World.Run(2);
        Assert.Empty(new Beginner(game).Steps);
        Assert.Equal(("1_2", "home_2"),
            (game.Context.DynamicData.Work.Current?.ID, game.Context.DynamicData.Environment[PropertyType.Home].Current.ID));
        game.End();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_taps_do_not_end_the_opening(int seed) => PlayRestlessly(seed);

    /// <summary>
    /// Range(3, 40) gives the seeds 3 to 42, which follow the two of the quicker test above. The
    /// first seed that fails ends the run.
    /// </summary>
    [Fact]
    [Trait("Category", "Balance")]
    public void Random_taps_never_block_the_opening() => Enumerable.Range(3, 40).ToList().ForEach(PlayRestlessly);

    /// <summary>
    /// The last step is left out because LeaveAt appends it. The 13 others and that one make 14
    /// games.
    /// </summary>
    [Fact]
    [Trait("Category", "Balance")]
    public void The_game_can_be_closed_at_every_step_of_the_opening() => LeaveAt(AllSteps[..^1]);

    [Fact]
    public void After_closing_the_game_during_the_opening_it_starts_again() => LeaveAt(["clothes_completed", "work_completed"]);

    [Fact]
    public void A_player_who_leaves_the_page_of_homes_without_buying_gets_its_button_back()
    {
        var game = Start();
        var player = new Beginner(game);
        // Both conditions are needed: the step alone may be reached before the page is open, and
        // then there would be nothing to close.
        player.PlayUntil(
            () => player.Steps.Contains("food_completed") && game.Api.Ftue.IsOpened(TovlinViewType.EnvironmentScreenWindowView));
        game.World.Tap("CloseButton");
        player.PlayUntil(() => player.Steps.Contains("home_explore_completed"));
        game.End();
    }

    [Fact]
    public void The_street_is_hidden_while_the_markets_are_shown_and_comes_back_empty()
    {
        using var game = Start();
        var player = new Beginner(game);
        player.PlayUntil(() => player.Steps.Contains("money_completed"));
        var view = game.World.Registry.Find<FtueFlyersWindowView>()!;
        var crowd = view.Passer.Object.Parent!;
        // Counted before anybody comes for a flyer, as the measure for the crowd at the end.
        var empty = crowd.Children.Count;
        var most = 0;
        // A second player takes over the same game, because the crowd has to be watched from here
        // on. Its peak proves that people came; without it, a street that stayed empty would pass,
        // too.
        player = new(game) { Meanwhile = () => most = Math.Max(most, crowd.Children.Count) };
        player.PlayUntil(() => player.Steps.Contains("clothes_completed"));
        Assert.True(most > empty, "nobody took a flyer");
        Assert.Equal((false, empty), (view.Street.Object.IsActive, crowd.Children.Count));
        Assert.DoesNotContain(view.Scenes, scene => scene.Object.ActiveSelf);
    }

    [Fact]
    public void A_save_without_a_record_of_the_opening_keeps_the_heros_job()
    {
        var game = new WholeGame(folder).UntilReady();
        game.Context.Services.Work.SetWork("1_5");
        // Leaves a save that has a job but no states of the opening. The guided game below must
        // take the opening as completed and not put the hero into another job.
        game.Context.DynamicData.Ftue.States.Clear();
        game.Api.HardSave();
        game.End();

        game = Start();
        game.World.Run(1);
        Assert.Equal(("1_5", true), (game.Context.DynamicData.Work.Current?.ID, game.Context.DynamicData.Ftue.Completed));
        game.End();
    }

    [Fact]
    public void If_a_chapter_of_the_opening_fails_the_game_can_be_played_on()
    {
        // Disposed of by using and not by End, which would fail on the error that this test
        // provokes.
        using var game = Start();
        game.Context.DynamicData.Environment[PropertyType.Transport].All.RemoveAll(item => item.ID == "ftue_12");
        // Waits until all three flags are on, so that finding them off at the end shows that they
        // were cleared after the failure.
        game.World.WaitFor(() => Flags().All(isOn => isOn), 20, "the opening");
        new Beginner(game).PlayOpening();
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.WaitFor(() => game.Api.Ftue.IsOpened(TovlinViewType.WorkScreenWindowView), 3, "the jobs");
        Assert.Single(game.Errors);
        Assert.All(Flags(), Assert.False);

        // A function and not a stored array, so each call reads the flags afresh.
        bool[] Flags() =>
        [
            game.Context.DynamicData.Ftue.FtueEnabled,
            game.Context.Services.WorkScreen.FtueEnabled,
            game.Context.Services.NewIapShopScreen.FtueEnabled,
        ];
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures()
    {
        using var game = Start();
        var (last, shots) = ("", 0);
        new Beginner(game) { Meanwhile = Shoot }.PlayOpening();

        void Shoot()
        {
            // Takes a picture whenever the game waits for something new.
            var words = game.World.Registry.Find<ImageTextBubbleView>()?.Text.Text;
            // A change in any part of this text, such as the window, the words of the bubble or
            // the turn of the finger, counts as something new.
            var now = $"{game.Api.Ui.Current} {words} {game.World.Registry.Find<LateHint>() is null} {game.Context.DynamicData.UI.TapFinger!.Turn}";
            if (now == last)
                return;
            last = now;
            game.World.Run(0.6);
            // With a late hint on the screen, or away from home, the picture is taken after 3.1
            // seconds in all instead of 0.6.
            if (game.World.Registry.Find<LateHint>() is not null || !new Beginner(game).IsAtHome)
                game.World.Run(2.5);
            game.World.Save($"opening-{++shots:000}");
        }
    }

    private static void PlayRestlessly(int seed)
    {
        using var game = new WholeGame(isGuided: true).UntilReady();
        var chance = new Chance(seed);
        new Beginner(game) { Meanwhile = Fidget }.PlayOpening();
        Findings.AssertNone(game.Errors);

        void Fidget()
        {
            // Drawn on each call, even if no tap follows.
            var spot = new Vector2(chance.Next(-530, 530), chance.Next(-950, 950));
            // 0 presses Escape, 1 resizes the window and 2 to 5 tap the spot twice. Higher numbers
            // do nothing, which leaves the beginner time to get on.
            switch (chance.Next(0, 24))
            {
                case 0:
                    game.World.Strike(Key.Escape);
                    break;
                case 1:
                    // The window keeps its shape of 9 to 16: a draw of 45 makes it 405 by 720
                    // pixels.
                    game.World.PixelSize = new Vector2(9, 16) * chance.Next(45, 120);
                    break;
                case < 6:
                    game.World.TapAt(spot);
                    game.World.TapAt(spot);
                    break;
            }
        }
    }

    private WholeGame Start() => new WholeGame(folder, isGuided: true).UntilReady();

    /// <summary>The opening has nine goals. A quick player reaches the next one while Dot is still speaking.</summary>
    private static void AssertOneStarForEachGoal(WholeGame game)
    {
        var data = game.Context.DynamicData;
        Assert.InRange(data.Goal.GoalIndex, 9, 10);
        Assert.Equal(data.Goal.GoalIndex, data.Currency.Stars.Value);
    }

    /// <summary>
    /// Plays one game for each step, all on the same folder, and quits as soon as the step is
    /// reached. The appended last step makes the final game play to the end.
    /// </summary>
    private void LeaveAt(string[] steps)
    {
        foreach (var step in steps.Append(AllSteps[^1]))
        {
            using var game = Start();
            var player = new Beginner(game);
            player.PlayUntil(() => player.Steps.Contains(step));
            // Each game has to go through the opening from its beginning. For "intro_car_bought",
            // both sides must be "ftue_started" and "intro_home_bought"; what comes after the step
            // isn't compared.
            Assert.Equal(AllSteps.TakeWhile(one => one != step), player.Steps.TakeWhile(one => one != step));
            // Checked after all the broken attempts, so stars left over from them would show here.
            if (step == AllSteps[^1])
                AssertOneStarForEachGoal(game);
            // Quits before the errors are read, so that those logged while quitting count as well.
            game.World.Life.Quit();
            Findings.AssertNone(game.Errors);
        }
    }
}
