/*
 * Plays lessons and single tutorial steps in a running headless game and checks how they start,
 * what they let the player touch and how they end. Introduce unlocks a door and plays the lesson
 * behind it until the service reports it completed; Run stores a one-step tutorial under the id
 * "test", registers it and starts it. Starting merely sets a step going, so the tests move the
 * world's clock on with Run or WaitFor before they look at the outcome. xUnit builds a new
 * instance of the class for each case, so changes to the done list or the game's state stay within
 * one case.
 */
using System.Numerics;
using Newtonsoft.Json;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Tutorials;

/// <summary>Tutorials of the table, in a life that has the opening behind it.</summary>
public sealed class TutorialTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private TutorialService Service => game.Context.Services.Tutorial;

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The first value goes to UnlockFtue as it stands, the second is the id whose completion ends
    /// the loop in Introduce. Neither is derived from the other: CachbackUnlocked leads to bank and
    /// HealthJoy to happiness, so a renamed key has to be changed here by hand. A null look means
    /// that no pictures are taken.
    /// </summary>
    [Theory]
    [InlineData("EducationUnlocked", "education")]
    [InlineData("TransportUnlocked", "transport")]
    [InlineData("CachbackUnlocked", "bank")]
    [InlineData("DepositUnlocked", "deposit")]
    [InlineData("BusinessUnlocked", "business")]
    [InlineData("HealthJoy", "happiness")]
    [InlineData("AchievmentsUnlocked", "achievements")]
    [InlineData("DigGameUnlocked", "dig_game")]
    [InlineData("MoneyGunUnlocked", "money_gun")]
    [InlineData("SlotsUnlocked", "slots")]
    public void Each_new_feature_leads_to_its_tutorial(string door, string tutorial) => Introduce(door, tutorial, null);

    [Theory]
    [Trait("Category", "Pictures")]
    [InlineData("CachbackUnlocked", "bank")]
    [InlineData("BusinessUnlocked", "business")]
    [InlineData("HealthJoy", "happiness")]
    [InlineData("AchievmentsUnlocked", "achievements")]
    [InlineData("DigGameUnlocked", "dig_game")]
    [InlineData("MoneyGunUnlocked", "money_gun")]
    [InlineData("SlotsUnlocked", "slots")]
    public void Pictures(string door, string tutorial)
    {
        // The lambda captures this counter and Introduce calls it once per move, so the pictures
        // of one lesson are numbered in the order of play: tutorial-bank-1, tutorial-bank-2 and so
        // on.
        var shots = 0;
        Introduce(door, tutorial, () => game.World.Save($"tutorial-{tutorial}-{++shots}"));
    }

    /// <summary>All of a game's card can be pressed, but only a part of it looks like a button.</summary>
    [Theory]
    [InlineData("minigames_b_dig")]
    [InlineData("minigames_b_money_gun")]
    [InlineData("minigames_b_slots")]
    public void The_finger_points_at_the_part_that_looks_like_a_button(string id)
    {
        game.Context.Services.MiniGamesScreen.Show();
        game.World.Run(1);
        // The card is looked up after the screen has had a second to open, and the same object is
        // kept for the checks before and after it moves.
        var card = FtueHub.FindTutorialTarget(id)!.Object;
        // With two dollar signs the doubled braces insert the id, while single braces stay part of
        // the JSON.
        Run($$"""{"Type": "PushButtonTutorialStep", "TargetIds": ["{{id}}"], "HighlighterType": "finger", "HasBlock": true}""");
        game.World.Run(0.5);
        AssertOnButton();

        // The card is moved while the step is running, and the finger has a tenth of a second to
        // catch up. A finger that was placed once at the start would pass the first check and fail
        // the second.
        card.Placement.AnchoredPosition += new Vector2(40, -120);
        game.World.Run(0.1);
        AssertOnButton();

        void AssertOnButton()
        {
            // The button is found through its caption: the parent of the one label that carries
            // the localized word for play. Single throws if the card has no such label or more
            // than one.
            var button = card.GetAllInChildren<Label>().Single(label => label.Text == Text("ui.minigames.play")).Object.Parent!.Placement;
            // The fingertip is given in canvas coordinates and the rectangle in the button's own,
            // so the point has to be converted before Contains can compare them.
            var tip = button.FromCanvas(game.World.Registry.Find<FingerHighlighter>()!.Arm.CanvasPosition);
            Assert.True(button.Rect.Contains(tip), $"the fingertip is at {tip} of {button.Rect}");
        }
    }

    [Fact]
    public void Skipping_the_tutorial_for_health_and_joy_restores_the_life()
    {
        var date = Data.Cycle.CurrentDate;
        game.Api.Ftue.IsGuided = true;
        game.Api.Ftue.UnlockFtue("HealthJoy");
        game.World.Tap("SkipTutorial", patience: 20);
        // An empty executor shows that nothing queued by the lesson is still holding up the game
        // loop.
        game.World.WaitFor(() => !game.Api.Executor.Any(), 1, "the game loop to go on");
        // Some days may pass between the unlock and the end of the skip, so the date is held to a
        // span of twenty days and not to one value. The lower bound catches a calendar that was
        // set back.
        Assert.InRange(Data.Cycle.CurrentDate, date, date.AddDays(20));
        // A skip has to leave joy at 100 and DisableUpdate off; if the flag stayed on, it would
        // outlast the lesson that was skipped.
        Assert.Equal((100, false), (Data.Joy.Value.Value, game.Context.Services.HealthJoyScreen.DisableUpdate));
    }

    [Fact]
    public void During_the_first_visit_to_the_market_for_joy_no_day_passes_while_an_advert_shows()
    {
        game.Api.Ftue.IsGuided = true;
        // PlayUntil below stops when happiness counts as completed. If the list already held that
        // id, it would stop before the lesson was played.
        Data.Tutorial.TutorialsDone.Clear();
        game.Api.Ftue.UnlockFtue("HealthJoy");
        new Beginner(game).PlayUntil(() => Service.TutorialIsCompleted("happiness"));
        game.World.Tap("HealthJoyScreenView/AdNode/Button");
        game.World.Tap("AdTicketsDialogView/AdButton");
        game.World.WaitFor(() => Data.Ad.IsAdShows, 2, "the advert");
        // The date is read while the advert is on and compared as soon as Done could be tapped.
        // The wait for a later date at the end proves that the calendar does move again, so the
        // equal dates don't come from a clock that had stopped for good.
        var date = Data.Cycle.CurrentDate;
        game.World.Tap("PracticeAdvertView/Done", patience: 8);
        Assert.Equal(date, Data.Cycle.CurrentDate);
        game.World.WaitFor(() => Data.Cycle.CurrentDate > date, 4, "the next day");
    }

    [Fact]
    public void The_lesson_about_cars_begins_after_the_feast_of_the_chapter()
    {
        game.Context.Services.Work.SetWorkRaw("1_7");
        game.Context.Services.WorkScreen.Show();
        game.World.Run(1);
        game.Api.Ftue.IsGuided = true;
        // The object of the feast is fetched before the celebration, so the last line can ask
        // about it whatever has become of the screen by then.
        var feast = game.World.Registry.Find<WorkScreenWindowView>()!.Feast.Object;
        // The feast has to be started before the door is unlocked, otherwise there would be
        // nothing for the lesson to wait for. The task passed in is already completed, so it adds
        // no delay of its own.
        game.Context.Services.WorkScreen.Celebrate(game.Context.StaticData.Work.Repository.Get("1_7")!, Task.CompletedTask);
        game.Api.Ftue.UnlockFtue("GarageUnlocked");
        game.World.WaitFor(() => game.World.Registry.Find<TVTutorialActor>() is not null, 9, "the lesson");
        // WaitFor returns when the actor of the lesson is found, so this looks at the feast close
        // to the moment the lesson begins.
        Assert.False(feast.IsActive);
    }

    [Fact]
    public void A_highlighted_button_leaves_its_neighbours_in_place_and_comes_back()
    {
        var tile = FtueHub.FindTutorialTarget("mainwindow_b_clothes")!.Object;
        // ToList takes a copy of the children. Without it the later comparison with row.Children
        // could compare a list with itself and miss a tile that came back in the wrong order.
        var (row, tiles) = (tile.Parent!, tile.Parent!.Children.ToList());
        var before = Places();
        Run("""{"Type": "PushButtonTutorialStep", "TargetIds": ["mainwindow_b_clothes"], "HighlighterType": "finger", "HasBlock": true}""");
        game.World.Run(0.5);
        // Half a second into the step the finger and the block are up. The neighbours must not
        // have closed the gap, and because of HasBlock the first tile of the row must not react to
        // a tap.
        Assert.Equal(before, Places());
        Assert.False(game.World.CanTap(tiles[0]));

        game.World.Tap(tile);
        game.World.Run(1);
        Assert.True(Service.TutorialIsCompleted("test") && game.Api.Ftue.IsOpened(TovlinViewType.EnvironmentScreenWindowView));
        Assert.Equal(tiles, row.Children);
        Assert.Equal(before, Places());

        // The centres are taken in canvas space, so a tile keeps its place in this comparison even
        // if its parent changes. Rounding to whole units keeps tiny float differences from failing
        // the test. The highlighted tile is in the list as well.
        Vector2[] Places() => [.. tiles.Select(one => Vector2.Round(one.Placement.ToCanvas(one.Placement.Rect.Center)))];
    }

    [Theory]
    [InlineData("mainwindow_b_clothes", false)]
    [InlineData("mainwindow_b_business", false)]
    [InlineData("mainwindow_b_home", true)]
    public void The_hand_of_the_finger_stays_on_the_screen(string id, bool isMirrored)
    {
        // The target is switched on by hand, so that a button which is hidden at this point of the
        // game can be pointed at too.
        FtueHub.FindTutorialTarget(id)!.Object.SetActive(true);
        // The flag is written as quoted text, "True" or "False", because that is how a bool is
        // formatted here.
        Run($$"""
            {"Type": "PushButtonTutorialStep", "TargetIds": ["{{id}}"], "HighlighterType": "finger", "HasBlock": true,
             "HorizontalMirror": "{{isMirrored}}"}
            """);
        game.World.Run(0.5);
        var (target, finger) = (FtueHub.FindTutorialTarget(id)!.Object.Placement, game.World.Registry.Find<FingerHighlighter>()!);
        // The finger must sit within one canvas unit of the middle of its target, mirrored or not.
        Assert.InRange(Vector2.Distance(target.ToCanvas(target.Rect.Center), finger.Placement.CanvasPosition), 0, 1);

        var hand = finger.GetInChildren<Image>()!.Placement;
        // The wrist is the middle of the lower edge of the hand: the centre moved down by half the
        // height. Canvas coordinates start in the middle of the screen, so Abs folds the four
        // edges into two comparisons: a wrist at (-300, 200) is tested as (300, 200) against half
        // the width and half the height.
        var wrist = Vector2.Abs(hand.ToCanvas(hand.Rect.Center - new Vector2(0, hand.Height / 2)));
        Assert.True(wrist.X < game.World.CanvasSize.X / 2 && wrist.Y < game.World.CanvasSize.Y / 2, $"the wrist is at {wrist}");
    }

    /// <summary>
    /// The number is the time in seconds after which the step should end. A duration of 3 is waited
    /// out, but 2.5 is expected to end at once, as are steps whose condition is already met.
    /// </summary>
    [Theory]
    [InlineData("""{"Type": "WaitTutorialStep", "AdditionalParameters": {"duration": 3}}""", 3)]
    [InlineData("""{"Type": "WaitTutorialStep", "AdditionalParameters": {"duration": 2.5}}""", 0)]
    [InlineData("""{"Type": "HighlightObjectTutorialStep", "DelayAfterText": 2, "HasBlur": true}""", 2)]
    [InlineData("""{"Type": "EmptyTutorialStep", "BlockAndWait": 1, "WaitViewReady": "MainScreenView"}""", 1)]
    [InlineData("""{"Type": "WaitQuestComplete", "AdditionalParameters": {"id": "id_goal_tap_0"}}""", 0)]
    public void Steps_of_a_tutorial_end_after_their_time(string step, double seconds)
    {
        var start = game.World.Clock.Elapsed;
        Run(step);
        game.World.WaitFor(() => Service.TutorialIsCompleted("test"), 5);
        // The clock was read before Run, so the time of the start is included. A step of 2 seconds
        // may take from 1.99 to 2.5.
        Assert.InRange(game.World.Clock.Elapsed - start, seconds - 0.01, seconds + 0.5);
    }

    /// <summary>
    /// Each row breaks a tutorial in another place: a trigger that never fires, a view that cannot
    /// be loaded, a quest that is unknown and a step type that is unknown. The last is reported as
    /// a missing tutorial, not as a bad step.
    /// </summary>
    [Theory]
    [InlineData("""{"Type": "TutorialStep", "Triggers": [{"Type": "TutorialNeverStartTrigger"}]}""", "Tutorial step start timeout")]
    [InlineData("""{"Type": "TutorialStep", "TutorialViewType": "None"}""", "LoadTutorialView failed")]
    [InlineData("""{"Type": "WaitQuestComplete", "AdditionalParameters": {"id": "nothing"}}""", "routine")]
    [InlineData("""{"Type": "NoSuchStep"}""", "Tutorial not exist: test")]
    public void A_faulty_tutorial_ends_by_itself_and_logs_the_error(string step, string error)
    {
        Run(step);
        // Both halves are needed: the run flag must be down and no tutorial view may be left on
        // the screen. The limit is long because the first row ends by a timeout.
        game.World.WaitFor(() => !Data.Tutorial.IsTutorialRun && game.World.Registry.Find<TutorialViewBase>() is null, 45);
        // Ending by a failure must not count as completing, or the player would be marked as
        // having seen the lesson.
        Assert.False(Service.TutorialIsCompleted("test"));
        Assert.Contains(game.Errors, line => line.Contains(error, StringComparison.Ordinal));
    }

    /// <summary>All other guests wait until the story of the step is over.</summary>
    [Fact]
    public void A_step_can_show_a_story_and_ends_with_it()
    {
        Run("""{"Type": "PushStoryEventTutorialStep", "AdditionalParameters": {"eventId": "story_cat_rent"}}""");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 9, "the guest");
        game.World.TapAt(default);
        game.World.WaitFor(() => game.World.Registry.Find<StoryScreenView>() is { QuestionContent.IsActive: true }, 9, "the question");
        // The story has reached its question here, so the step must still be pending. It completes
        // after an answer has been chosen and the result closed with OkBtn.
        Assert.False(Service.TutorialIsCompleted("test"));
        game.World.Run(2);
        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(4);
        game.World.Tap("OkBtn");
        game.World.WaitFor(() => Service.TutorialIsCompleted("test"), 9, "the end of the lesson");
        Assert.False(Data.Tutorial.IsTellingStory);
    }

    [Fact]
    public void A_step_that_asks_for_a_drag_ends_only_with_a_drag()
    {
        Run("""{"Type": "ScrollTutorialStep", "TargetIds": ["mainwindow_b_home"], "HighlighterType": "scroll", "NotSkippable": true}""");
        game.World.Run(1);
        // The tap comes first as the counter-check: half a second later the tutorial must still be
        // running. The drag then starts from the same point, so the movement is what makes the
        // difference.
        game.World.TapAt(default);
        game.World.Run(0.5);
        Assert.True(Data.Tutorial.IsTutorialRun);

        game.World.Drag(default, new(0, 300));
        game.World.WaitFor(() => Service.TutorialIsCompleted("test"), 1);
        Findings.AssertNone(game.Errors);
    }

    [Fact]
    public void A_step_can_press_a_button_itself()
    {
        Run("""{"Type": "SilentButtonPush", "TargetIds": ["mainwindow_b_home"]}""");
        // The test sends no input at all, so leaving the main screen shows that the step has set
        // off the button's own action.
        game.World.WaitFor(() => Service.TutorialIsCompleted("test") && !game.Api.Ftue.IsOnMainScreen(), 2, "the homes");
        Findings.AssertNone(game.Errors);
    }

    [Fact]
    public void Start_conditions_of_tutorials_are_checked()
    {
        (string Type, string Value, string Args, bool Holds)[] cases =
        [
            ("TutorialPropertyOwnedTrigger", "age", "'levelCurrent': 18", true),
            ("TutorialPropertyOwnedTrigger", "Age", "'levelCurrent': '20', 'isFit': false", true),
            ("TutorialPropertyOwnedTrigger", "Work", "'levelCurrent': 1, 'CheckFromBalance': 'OpenCasinoAtWork'", false),
            ("TutorialPropertyAvailableTrigger", "Work", "'levelAvailable': 3", false),
            ("TutorialPropertyAvailableTrigger", "Home", "'levelAvailable': 999", true),
            ("TutorialEnvironmentIdTrigger", "Home", "'ids': 'home_2,1'", true),
            ("TutorialEnvironmentIdTrigger", "Home", "'ids': 'home_2, 1'", false),
            ("GameEventTrigger", "TutorialCompleted", "", true),
            ("WaitClosedTutorialTrigger", "MainScreenView", "", false),
            ("ReadyToEducationTutorialTrigger", "", "", true),
        ];
        Assert.All(cases, one =>
        {
            // Doubled braces stand for one brace each, so empty Args still give a valid 'Args':
            // {}. Json.NET accepts the single quotes, which keeps the table free of escapes.
            var json = $"{{'Type': '{one.Type}', 'Value': '{one.Value}', 'Args': {{{one.Args}}}}}";
            var record = JsonConvert.DeserializeObject<TutorialTriggerPrototype>(json)!;
            Assert.Equal(one.Holds, new TutorialTriggerFactory().Create(game.Context, record).CheckStart());
        });
    }

    [Fact]
    public void During_a_highlight_only_the_target_can_be_tapped()
    {
        // This view is made by hand and not by the service, so the outcome is read from HasResult
        // and not from a completed tutorial.
        var view = ShowLightView();
        Assert.False(game.World.CanTap(FtueHub.FindTutorialTarget("mainwindow_b_home")!.Object) || view.HasResult);
        Assert.Equal(1, view.Bubble.FadeGroup.Alpha);

        new Beginner(game).FollowTutorial();
        game.World.Run(1);
        Assert.True(view.HasResult && game.Api.Ftue.IsOpened(TovlinViewType.EnvironmentScreenWindowView));
        Findings.AssertNone(game.Errors);
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Picture_of_the_light_view()
    {
        // The helper has already run the world for a second, by which time the bubble is fully
        // opaque.
        ShowLightView();
        game.World.Save("tutorial-light");
    }

    [Fact]
    public void A_phrase_of_the_hero_closes_by_itself_after_four_seconds()
    {
        // Phrases that are already queued are dropped, so they can't be spoken ahead of the one
        // under test.
        Data.Character.NextCharacterMainMenuDialog.Clear();
        game.Context.Services.Character.AddCustomPhrase("ftue.happiness.01");
        game.World.WaitFor(() => Data.Character.SpokenPhrase?.Type == PhraseType.Custom, 20, "the phrase");
        // The phrase must still be there after 3.8 seconds and be gone within another 1.5. A
        // bubble that closes early fails the first check, one that stays beyond about 5.3 seconds
        // fails the second.
        game.World.Run(3.8);
        Assert.Equal(PhraseType.Custom, Data.Character.SpokenPhrase?.Type);
        game.World.WaitFor(() => Data.Character.SpokenPhrase?.Type != PhraseType.Custom, 1.5, "the bubble to close");
    }

    /// <summary>
    /// Builds the highlight view directly on the tutorial canvas. Construct has to come before
    /// FillAsync, which gets its step from the record made here. FillAsync runs as a routine of the
    /// world and is not awaited, so the second at the end is what brings the view up.
    /// </summary>
    private HighlightTutorialView ShowLightView()
    {
        var view = game.World.Views.Create("HighlightTutorialView", Data.UI.TutorialCanvas!.Object).Get<HighlightTutorialView>()!;
        view.Construct(game.Api, game.Context);
        game.World.Routines.Start(view.FillAsync(new()
        {
            Type = nameof(PushButtonTutorialStep),
            BodyText = "ftue.tap_to_clothes.04",
            TargetIds = ["mainwindow_b_clothes"],
            HighlighterType = HighlightTypeEnum.finger,
            HasBlock = true,
            HasShadow = true,
        }));
        game.World.Run(1);
        return view;
    }

    /// <summary>Goes back to the main screen. The introductions of the pier end inside one of its games.</summary>
    private void LeaveThePier()
    {
        // Escape is pressed up to three times, stopping as soon as the main screen is reached. If
        // three are not enough the method returns quietly, and the wait at the end of Introduce
        // reports it.
        for (var pages = 0; pages < 3 && !game.Api.Ui.IsMainScreen; pages++)
        {
            game.World.Run(1.5);
            game.World.Strike(Key.Escape);
            game.World.Run(1);
        }
    }

    /// <summary>
    /// The key in the table, the ID of the record and the id given to the service must all be
    /// "test", the name the tests ask about. The record has to be in the table before the service
    /// is told to add and start it. A second call replaces the step of the first.
    /// </summary>
    private void Run(string step)
    {
        game.Context.StaticData.Tutorial.Repository.Data["test"] =
            new() { ID = "test", Steps = [JsonConvert.DeserializeObject<TutorialStepPrototype>(step, TableJson.Settings)!] };
        Service.CheatAddTutorial("test");
        Service.StartTutorial("test");
    }

    private void Introduce(string door, string tutorial, Action? look)
    {
        game.Api.Ftue.IsGuided = true;
        // An id left in this list would count as completed and end the loop before the first move.
        Data.Tutorial.TutorialsDone.Clear();
        game.Api.Ftue.UnlockFtue(door);
        for (var moves = 0; !Service.TutorialIsCompleted(tutorial); moves++)
        {
            // Ten moves are the limit, so a lesson that stops reacting fails with its name instead
            // of looping for ever.
            Assert.True(moves < 10, $"{tutorial} never ended");
            game.World.Run(1.5);
            look?.Invoke();
            // The finger of the main screen takes precedence: while it is shown, the place it
            // points at is tapped. Otherwise the open tutorial is followed.
            if (Data.UI.TapFinger is { Object.IsActive: true } finger)
                game.World.TapAt(finger.Arm.CanvasPosition);
            else
                new Beginner(game).FollowTutorial();
            game.World.Run(0.3);
        }

        // One Escape leaves the page the lesson has led to. The screen of mini games may need
        // more, which LeaveThePier sends.
        game.World.Strike(Key.Escape);
        if (game.Api.Ftue.IsOpened(TovlinViewType.MiniGamesWindowView))
            LeaveThePier();
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen && !game.Api.Executor.Any(), 3, "the way home");
        Findings.AssertNone(game.Errors);
    }
}
