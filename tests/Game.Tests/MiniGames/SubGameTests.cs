/*
 * Plays the short games, the exam and the car sale inside a running game and checks their results,
 * payments, saves and endings by death. Start opens a game by name and returns its pending result.
 * Play then steps the world and taps where Aim says a skilled or an unskilled player would, until
 * a condition holds or its time is up. Outcome reads the result only once it is there. The balance
 * tests use HumanHand instead, whose reactions are late and inexact, to measure how hard the games
 * are.
 */
using System.Numerics;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.MiniGames;

/// <summary>The short games, played by taps.</summary>
public sealed class SubGameTests : IDisposable
{
    /// <summary>
    /// The games that stories use. Games adds "clean", which the count of stories per game leaves
    /// out.
    /// </summary>
    private static readonly string[] StoryGames = ["slider", "slider2", "slider3", "flapper", "fight"];

    private readonly WholeGame game = new WholeGame().UntilReady();
    /// <summary>
    /// The length of a step in Play, in seconds. The frame rate test changes it, and other tests
    /// keep 24 frames a second.
    /// </summary>
    private double frame = 1.0 / 24;

    public static TheoryData<string> Games => [.. StoryGames, "clean"];

    private Services Services => game.Context.Services;

    public void Dispose() => game.End();

    [Fact]
    public void Every_story_with_a_slider_game_has_a_hint_of_its_own()
    {
        var stories = game.Context.StaticData.StoryEventPrototype.List
            .Where(story => story.Actions.Any(answer => answer.SubGame is "slider" or "slider2"));
        var hints = stories.Select(story => LocalizationUtils.LocalizedOrSame($"subgame.hint.{story.ID}"));
        // A key begins with "subgame", so one that comes back untranslated fails here too.
        Assert.All(hints, hint => Assert.StartsWith("Green", hint, StringComparison.Ordinal));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_skilled_player_wins_and_an_unskilled_one_loses_at_any_frame_rate(string name)
    {
        // The three rounds run one after another in the same world, so the test also covers
        // playing a game again after a win.
        foreach (var (rate, isSkilled) in new[] { (24, true), (60, true), (24, false) })
        {
            frame = 1.0 / rate;
            var result = Start(name);
            Play(isSkilled, until: () => result.IsCompleted);
            Assert.Equal(isSkilled, Outcome(result));
        }
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_game_whose_window_is_closed_from_outside_is_lost_and_everything_goes_on(string name)
    {
        var callbacks = 0;
        var result = Start(name, () => callbacks++);
        game.World.Run(1.5);
        // The tap gets a game that waits for a start under way, so that the window closes in the
        // middle of play.
        game.World.TapAt(Vector2.Zero);
        game.World.Run(1);
        game.Api.Ui.Hide(View<SubGameView>().Type);
        // Gives a late second callback time to arrive, which the count of exactly one would
        // reveal.
        game.World.Run(3);
        Assert.Equal((false, 1, true), (Outcome(result), callbacks, game.World.Input.Enabled));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_game_that_a_death_interrupts_is_lost_and_can_be_played_in_the_next_life(string name)
    {
        var callbacks = 0;
        var result = Start(name, () => callbacks++);
        game.World.Run(1.5);
        game.World.TapAt(Vector2.Zero);
        game.World.Run(1);
        game.BeginNewLife();
        Assert.Equal((false, 1, true), (Outcome(result), callbacks, game.World.Input.Enabled));
        Assert.Null(View<SubGameView>());

        // Plays a full round in the new life, because a flag or task left over from the
        // interrupted game could block it.
        var next = Start(name);
        Play(isSkilled: true, until: () => next.IsCompleted);
        Assert.True(Outcome(next));
    }

    [Fact]
    public void A_story_whose_game_a_death_interrupts_does_not_go_on_in_the_next_life()
    {
        var story = ChooseTheFight();
        game.World.Run(1.5);
        game.BeginNewLife();
        Assert.Equal((true, true), (story.IsCompleted, game.World.Input.Enabled));
        Assert.Null(View<StoryScreenView>());
        // An interrupted story must not count as completed.
        Assert.DoesNotContain("story_captain", game.Context.DynamicData.StoryEvents.CompletedStories);
    }

    [Theory]
    [InlineData(true, "story_captain.c.result")]
    [InlineData(false, "story_captain.c.lost")]
    public void The_result_of_the_game_decides_the_outcome_of_the_story(bool isSkilled, string ending)
    {
        ChooseTheFight().Forget();
        // Goes on until the window of the game has gone, since the story shows its ending only
        // after that.
        Play(isSkilled, until: () => View<SubGameView>() is null);
        game.World.Run(2);
        Assert.Contains(Text(ending), View<StoryScreenView>().Object.GetAllInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void At_least_three_stories_use_each_game()
    {
        var table = File.ReadAllText(Path.Combine(game.World.Options.AssetsFolder, "PrototypesJson", "StoryEvents.json"));
        // Splitting gives one part more than there are matches, so more than three parts mean at
        // least three stories. The closing quote in the pattern keeps "slider" from matching
        // "slider2".
        Assert.All(StoryGames, name => Assert.True(table.Split($"\"SubGame\": \"{name}\"").Length > 3, name));
    }

    /// <summary>
    /// A right answer adds 2 to the IQ and a wrong one takes 1 away. From 70 the first exam
    /// therefore leads to 72 and then 71, and the second one to 73.
    /// </summary>
    [Fact]
    public void A_wrong_answer_ends_the_exam_and_is_hidden_the_next_time()
    {
        var failed = Services.SubGamesEducationWindow.Exam([1, 3]);
        Answer(1);
        Answer(0);
        Assert.Equal((false, 1, 1, 71), (Outcome(failed).Success, Outcome(failed).Passed, Outcome(failed).Failed, Iq()));

        var passed = Services.SubGamesEducationWindow.Exam([3]);
        game.World.Run(1);
        // Answer 0 was the wrong choice for this question in the first exam.
        Assert.False(View<SubGameEducationWindowView>().GridView.Active[0].ActiveSelf);
        Answer(2);
        Assert.Equal((true, 73), (Outcome(passed).Success, Iq()));
    }

    /// <summary>
    /// Closing the window keeps the 2 points of the right answer, giving 72, and counts a failed
    /// attempt. A death resets both, to 70 and 0.
    /// </summary>
    [Theory]
    [InlineData(false, 72, 1)]
    [InlineData(true, 70, 0)]
    public void An_exam_that_was_left_early_is_not_passed(bool byDeath, int iq, int attempts)
    {
        var left = Services.SubGamesEducationWindow.Exam([1, 3]);
        Answer(1);
        if (byDeath)
            game.BeginNewLife();
        else
            game.Api.Ui.Hide(TovlinViewType.SubGameEducationWindowView);
        game.World.Run(1);
        Assert.Equal((false, iq, attempts), (Outcome(left).Success, Iq(), Services.Save.Collect().SubGames.ExamAttemp));

        var next = Services.SubGamesEducationWindow.Exam([3]);
        Answer(2);
        Assert.True(Outcome(next).Success);
    }

    /// <summary>
    /// The limits are 50 and 150. A wrong answer at 50 changes nothing, and a right one at 149
    /// stops at 150 instead of 151. A failed exam leaves one attempt, and a passed one leaves none.
    /// </summary>
    [Theory]
    [InlineData(70, 0, 69, 1)]
    [InlineData(50, 0, 50, 1)]
    [InlineData(149, 2, 150, 0)]
    public void The_IQ_stays_within_its_limits_and_is_saved_with_the_attempts(int before, int answer, int after, int attempts)
    {
        var wits = game.Context.DynamicData.SubGames;
        wits.EducationCleverness = before;
        game.Api.SubGames.ExamEducation([3]);
        Answer(answer);
        game.Api.HardSave();

        // A new life resets the IQ and the attempts, so their values afterwards come from the save.
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        // Proves that the reset took place, since otherwise the values after loading could simply
        // be the old ones.
        Assert.Equal(70, Iq());
        game.Api.PersistentData.Initialize();
        game.Api.PersistentData.Load();
        game.World.Run(1);
        Assert.Equal((after, attempts), (Iq(), Services.Save.Collect().SubGames.ExamAttemp));
    }

    [Theory]
    [InlineData("SellButton", true)]
    [InlineData("SubGameSellCarWindowView/CloseButton", false)]
    public void Accepting_an_offer_for_the_car_pays_and_removes_the_car(string button, bool isSold)
    {
        var car = Services.Environment.ChangeProperty(PropertyType.Transport, "transport_5");
        // Brings the running costs of the new car into the income, so that their disappearance
        // after a sale can be checked.
        Services.Income.UpdateIncome();
        var money = game.Context.DynamicData.Currency.Money;
        // Stopped before the balance is read, so that the price of the car should be the only
        // change.
        game.Context.DynamicData.GameApi.Stop();
        var before = money.Value;
        var haggle = game.Api.SubGames.SellCar(car);
        game.Press("InitialSkipButton");
        game.Press("SkipButton");
        game.World.Run(4);
        game.Press(button, rest: 4);
        // The price as a share of the usual sale value. Without a sale it is 0 and lies outside
        // the range, so one comparison covers both cases.
        var share = (money.Value - before) / Services.Environment.GetOwnedPropertySellCost(car);
        Assert.Equal((true, isSold, isSold), (haggle.IsCompleted, !Services.Environment.IsCurrent(car), share is >= 0.7 and <= 1.7));
        Assert.Equal(isSold ? 0 : car.Monthly, game.Context.DynamicData.Income.Spent);

        // The player has skipped the first buyer, so the car is sold at the second attempt.
        Assert.Equal(isSold, game.Lines.Exists(line => line.Text.StartsWith("event: CarSold attempts=2", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(3)]
    public void A_sale_that_a_death_interrupts_does_not_happen_and_the_next_life_can_sell(double seconds)
    {
        var haggle = game.Api.SubGames.SellCar(Services.Environment.ChangeProperty(PropertyType.Transport, "transport_12"));
        // The death comes either soon after the first press or well into the haggling.
        game.Press("InitialSkipButton", rest: seconds);
        game.BeginNewLife();
        Assert.Equal((true, true), (haggle.IsCompletedSuccessfully, game.World.Input.Enabled));
        Assert.Null(View<SubGameSellCarWindowView>());
        Assert.InRange(game.Context.DynamicData.Currency.Money.Value, 0, 1000);

        // The next life must be able to open the sale, which a task still pending from the old one
        // could prevent.
        game.Api.SubGames._SellCar();
        game.World.Run(1);
        Assert.NotNull(View<SubGameSellCarWindowView>());
    }

    [Theory]
    [InlineData(true, "dazed")]
    [InlineData(false, "triumph")]
    public void The_opponent_punches_and_shows_whether_he_has_won(bool isSkilled, string ending)
    {
        Start("fight");
        game.World.Run(1);
        var (view, moves) = (View<SubGameFightWindowView>(), new HashSet<string?>());
        // Play calls this condition before and after each step, so it also serves to collect the
        // animations on the three tracks while the fight goes on. Short moves would be missed if
        // they were read only at the end.
        Play(isSkilled, until: () =>
        {
            moves.UnionWith(Enumerable.Range(0, 3).Select(track => view.EnemyFigure.Current(track)?.Animation));
            return view.TapToContinue!.Alpha > 0;
        });
        // The expected set comes first. Further moves are allowed, and so is the null of a track
        // without an animation.
        Assert.Superset(new HashSet<string?> { "guard", "jab", "cross", "flinch" }, moves);
        Assert.Equal((ending, false), (view.EnemyFigure.Current()!.Animation, view.EnemyImage.Object.IsActive));
    }

    [Theory]
    [MemberData(nameof(Games))]
    [Trait("Category", "Balance")]
    public void A_simulated_human_wins_most_rounds(string name)
    {
        const int rounds = 40;
        // The seeds 0 to 39 make the rounds repeatable and vary the foresight of the player. At
        // least 28 of the 40 rounds must be won, and winning all of them is allowed.
        var wins = Enumerable.Range(0, rounds).Count(round => new HumanHand(game.World, seed: round).Wins(Start(name)));
        Console.WriteLine($"{name}: {wins} of {rounds} won");
        Assert.InRange(wins, rounds * 0.7, rounds);
    }

    /// <summary>Some stories have a track of their own, which must be about as hard as the usual one.</summary>
    [Theory]
    [InlineData("story_violin")]
    [InlineData("story_cat_show")]
    [InlineData("story_piano_bank")]
    [InlineData("story_radio")]
    [Trait("Category", "Balance")]
    public void A_simulated_human_wins_most_rounds_on_the_track_of_a_story(string id)
    {
        const int rounds = 40;
        // The queue serves only to get the story object by its ID.
        game.Api.Story.PushToQueue(id);
        var story = game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue();
        game.Api.Story.Show(story, haveAd: true).Forget();
        game.World.Run(2.5);
        var answer = story.Actions.Find(action => action.SubGame.IsValid())!;
        var wins = Enumerable.Range(0, rounds)
            .Count(round => new HumanHand(game.World, seed: round).Wins(game.Api.Story.PlaySubGame(story, answer)));
        Console.WriteLine($"{id}: {wins} of {rounds} won");
        Assert.InRange(wins, rounds * 0.7, rounds);
    }

    [Fact]
    public void The_hero_looks_sad_after_a_lost_game()
    {
        game.Api.Story.PushToQueue("story_cat_show");
        var story = game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue();
        game.Api.Story.Show(story, haveAd: true).Forget();
        game.World.Run(2.5);
        game.Api.Story.PlaySubGame(story, story.Actions.Find(answer => answer.SubGame.IsValid())!).Forget();
        game.World.Run(1.5);
        // Stops as soon as the result begins to appear, because further taps would close it. A
        // window that is not there compares as false.
        Play(isSkilled: false, until: () => View<SubGameView>()?.ResultCanvasGroup.Alpha > 0);
        game.World.Run(0.6);
        var hero = View<SubGameView>()!.Cast!.GetInChildren<MomentView>()!.Hero!;
        Assert.Equal("sad", hero.Animation.Skeleton.Current()!.Animation);
        Picture("cast-lost");
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures_of_losses()
    {
        foreach (var name in StoryGames.Append("clean"))
        {
            var result = Start(name);
            Play(isSkilled: false, until: () => View<SubGameView>()?.ResultCanvasGroup.Alpha > 0);
            // The fight also gets its question about a revenge, so that the picture includes it.
            if (name == "fight")
                Services.SubGameFightWindow.AskToRevenge().Forget();
            game.World.Run(1.2);
            Picture($"{name}-lost");
            // Taps the result away, so that the next game starts from a closed window.
            Play(isSkilled: false, until: () => result.IsCompleted);
        }

        game.Api.Ui.Show(TovlinViewType.BidInfoWindowView, new BidInfoWindowData()).Forget();
        game.World.Run(1);
        Picture("bids");
        game.Api.Ui.Hide(TovlinViewType.BidInfoWindowView);
        game.Context.StaticData.Features.SubGameEducation = true;
        Services.EducationScreen.Show("");
        game.World.Run(2);
        Picture("iq");
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures_of_the_opponents()
    {
        foreach (var opponent in new[] { "action_event_13", "action_event_28", "action_event_33" })
        {
            // The window is shown before the time is read, so the moments below count from the
            // opening.
            var (result, start) = (Services.SubGameFightWindow.Show("", opponent, null), Time.Elapsed);
            // The last three moments are a tenth of a second apart, to catch phases of one
            // movement. With steps of 1/24 of a second, a picture comes at most about one step
            // late.
            foreach (var (index, moment) in new[] { 1.4, 3, 3.1, 3.2 }.Index())
            {
                Play(isSkilled: true, until: () => Time.Elapsed > start + moment);
                Picture($"{opponent}-{index}");
            }

            Play(isSkilled: true, until: () => result.IsCompleted);
        }
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures()
    {
        foreach (var name in StoryGames.Append("clean"))
        {
            var (result, start) = (Start(name), Time.Elapsed);
            // The fight gets more time than the other games before its first picture.
            Play(isSkilled: true, until: () => Time.Elapsed > start + (name == "fight" ? 3.5 : 1.3));
            Picture($"{name}-1");
            Play(isSkilled: true, until: () => View<SubGameView>().ResultCanvasGroup.Alpha > 0);
            game.World.Run(1);
            Picture($"{name}-2");
            Play(isSkilled: true, until: () => result.IsCompleted);
        }

        game.Api.SubGames.ExamEducation([1]);
        game.World.Run(2);
        Picture("exam");
        Answer(1);
        game.Api.SubGames._SellCar();
        game.Press("InitialSkipButton", rest: 3);
        Picture("haggle");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_winner_of_a_race_crosses_the_line_first(bool isSkilled)
    {
        game.Api.Story.TestShow("story_chapter_2");
        game.World.Run(3);
        game.Press("StoryWindowView/ButtonB");
        // The cars may appear later than the window, so the wait is for the active car of the
        // player.
        game.World.WaitFor(() => View<SubGameSliderWindowView>() is { Ride.Object.IsActive: true }, what: "the cars");
        var view = View<SubGameSliderWindowView>();
        Play(isSkilled, until: () => view.ResultCanvasGroup.Alpha == 1);
        var race = view.Courses.Find(course => course.Story == "story_chapter_2")!;
        // Sorts the two cars by the expected result, so that the checks below hold for both cases.
        var (first, second) = isSkilled ? (view.Ride, view.GuestRide) : (view.GuestRide, view.Ride);
        Assert.Equal((isSkilled ? race.End : race.GuestEnd!).AnchoredPosition.X, first.Placement.AnchoredPosition.X, 1f);
        // The loser must be at least 100 behind the winner but not further left than -200.
        Assert.InRange(second.Placement.AnchoredPosition.X, -200, first.Placement.AnchoredPosition.X - 100);
    }

    /// <summary>
    /// Throws if the task is still pending. Reading its result then would block the very thread
    /// that has to step the game.
    /// </summary>
    private static T Outcome<T>(Task<T> task) => task.IsCompleted ? task.Result : throw new InvalidOperationException("It still waits");

    private void Picture(string name) => game.World.Save($"game-{name}");

    /// <summary>
    /// Returns null if there is no such component, despite the type, and some tests rely on that to
    /// see that a window has gone.
    /// </summary>
    private T View<T>()
        where T : Component => game.World.Root.GetInChildren<T>()!;

    private int Iq() => game.Context.DynamicData.SubGames.EducationCleverness;

    /// <summary>
    /// Returns the pending task of the story as soon as the fight is on the screen, so that the
    /// caller can interrupt or play it.
    /// </summary>
    private Task ChooseTheFight()
    {
        game.Api.Story.PushToQueue("story_captain");
        var story = game.Api.Story.Show(game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue(), haveAd: false);
        game.World.Run(3);
        game.Press("StoryWindowView/ButtonC");
        game.World.WaitFor(() => View<SubGameView>() is not null, what: "the fight");
        return story;
    }

    /// <summary>
    /// The index counts the cells of the grid that are in use. The pauses let the question appear
    /// before the tap and the next one, or the end of the exam, after it.
    /// </summary>
    private void Answer(int index)
    {
        game.World.Run(1);
        game.World.Tap(View<SubGameEducationWindowView>().GridView.Active[index].Find("Button")!);
        game.World.Run(3);
    }

    /// <summary>
    /// Any name without a case of its own starts the cleaning game. The callback is handed to the
    /// window, so that tests can count how often it is called.
    /// </summary>
    private Task<bool> Start(string name, Action? onComplete = null) => name switch
    {
        "slider" => Services.SubGameSliderWindow.Show(onComplete),
        "slider2" => Services.SubGameSlider2Window.Show(onComplete),
        "slider3" => Services.SubGameSlider3Window.Show(onComplete),
        "flapper" => Services.SubGameFlapperWindow.Show(onComplete),
        "fight" => Services.SubGameFightWindow.Show("", "action_event_33", onComplete),
        _ => Services.SubGameCleanScreen.Show(onComplete),
    };

    /// <summary>Plays a short game with at most six taps a second, until a condition is true or 30 seconds have passed.</summary>
    private void Play(bool isSkilled, Func<bool> until)
    {
        // Running out of time raises no error here, so callers notice it by a later check, such as
        // the one in Outcome.
        var (end, nextTap) = (Time.Elapsed + 30, 0.0);
        while (!until() && Time.Elapsed < end)
        {
            game.World.Step(frame);
            // The condition is tested again after the step, so that no tap follows once it holds,
            // for example on a result that has just appeared.
            if (Time.Elapsed < nextTap || until() || Aim(isSkilled) is not { } place)
                continue;
            game.World.Input.ReportDown(place);
            game.World.Input.ReportUp(place);
            // A pause of 0.16 seconds allows about six taps a second. In the fight, the unskilled
            // player differs only by the longer pause, which gives two a second.
            nextTap = Time.Elapsed + (!isSkilled && View<SubGameView>() is SubGameFightWindowView ? 0.5 : 0.16);
        }
    }

    /// <summary>
    /// Returns the place to tap, or null if the player should wait.
    /// </summary>
    private Vector2? Aim(bool isSkilled)
    {
        var view = View<SubGameView>();
        // The second comparison applies to the result of the first, so a skilled player gets a
        // tile that matches the target and an unskilled one gets a tile that does not.
        if (view is SubGameCleanWindowView { TapToStartButton.Object.IsActive: false } room)
            return room.Views.Find(
                tile => tile.Image.Object.IsActive && tile.Image.Sprite == room.Target.Sprite == isSkilled)?.Placement.CanvasPosition;
        // The order of the cases matters: a visible result is tapped away before any game logic is
        // asked, whatever the skill. On a score track with 5 points missing, the skilled player
        // waits for "+3", and with 2 missing for "+2", while the unskilled one waits for "-2". In
        // the flapper game, both tap to start, but only the skilled one taps again when the pin is
        // more than 50 below the position of the bounds. Other windows are tapped at each chance.
        var isNow = view switch
        {
            null => false,
            { ResultCanvasGroup.Alpha: > 0 } or SubGameSlider2WindowView { Slider.Value: 0 } => true,
            SubGameSliderWindowView slider => slider.CellUnderPin.Win == isSkilled,
            ScoreTrackView track => track.CellUnderPin.Text!.Text == (isSkilled ? $"+{Math.Min(3, HumanHand.Missing(track))}" : "-2"),
            SubGameFlapperWindowView sky =>
                sky.TapToStart.Alpha == 1 || (isSkilled && sky.Pin.CanvasPosition.Y < sky.Bounds.CanvasPosition.Y - 50),
            _ => true,
        };
        return isNow ? Vector2.Zero : null;
    }
}
