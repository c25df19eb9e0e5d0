/*
 * Runs the whole game without a window and checks how the main screen reacts to taps, service
 * calls and changed data. A test acts first, then lets the world run, because animations and most
 * labels move on only with the world's time, and then reads the view. Work that the game does in
 * tasks is started without awaiting it and driven by WaitFor with Finished, which keeps the world
 * running until the task ends. Where a label is read with no run in between, the test demands that
 * it changes within the call itself. Each case has its own game, made with the instance and
 * disposed after it.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>Plays on the main screen of the whole game, as a player does.</summary>
public sealed class MainScreenTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    /// <summary>
    /// Looked up on each use, so a test doesn't hold on to a view that the game has replaced.
    /// </summary>
    private MainScreenView View => game.Context.DynamicData.MainScreen.View!;

    private MainSceneContent Stage => View.MainSceneContent;

    /// <summary>
    /// Name of the animation the hero's skeleton plays now, or an empty text when it plays none, so
    /// it can be compared without a null check.
    /// </summary>
    private string Move => Stage.Clothes.Animation.Skeleton.Current()?.Animation ?? "";

    /// <summary>
    /// Counted from the middle of the screen: about 0 when the hero stands in his place, and more
    /// than half the canvas width when he has left on the right.
    /// </summary>
    private float HeadX => Stage.Clothes.Animation.Skeleton.BonePosition("head").X;

    private MainScreenService Service => game.Context.Services.MainScreenService;

    private IEnumerable<ImageTextBubbleView> Bubbles => game.World.Registry.FindAll<ImageTextBubbleView>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_main_screen_is_visible_when_the_loading_window_closes()
    {
        Assert.False(game.World.Root.Find("Scene/LoadingWindowView")!.IsActive);
        Assert.True(game.Api.Ui.IsMainScreen);
        Assert.Equal((1f, 1f), (View.UICanvasGroup.Alpha, View.TopBar.CanvasGroup.Alpha));
        Assert.Equal(["300", "5"], [View.TopBar.MoneyText.Text, View.TopBar.TicketsText.Text]);
        Assert.Single(Stage.Home.Object.Children);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_money_counts_up_to_a_higher_amount_and_a_lower_one_shows_at_once()
    {
        var purse = game.Context.Services.Currency;
        var before = game.Context.DynamicData.Currency.Money.Value;
        // Adds just the difference, 900 for a purse of 300, so the sum is 1200 whatever the game
        // starts with.
        purse.Add(CurrencyType.Money, 1200 - before, notify: true);
        game.World.Run(0.5);
        // Half a second is too short for the count to arrive, so a label that jumps to the new sum
        // fails here.
        Assert.NotEqual("1.2k", View.TopBar.MoneyText.Text);
        game.World.WaitFor(() => View.TopBar.MoneyText.Text.StartsWith("1.2", StringComparison.Ordinal), 2, "the sum to be reached");

        purse.Spent(CurrencyType.Money, 1000, notify: true);
        game.World.Run(0.2);
        // 1200 - 1000 leaves 200, which has three characters. The old "1.2k" has four, and so
        // would a sum still counting down through the thousands.
        Assert.Equal(3, View.TopBar.MoneyText.Text.Length);
    }

    [Fact]
    public void An_idle_hero_goes_to_work_and_comes_back_after_a_tap()
    {
        // Without this a story could bring a guest and interrupt the idle hero before he leaves.
        game.Context.DynamicData.StoryEvents.AutoStories.Clear();
        game.World.WaitFor(() => Move == "go-to-work", 120, "the hero to go to work");
        game.World.Run(3.5);
        Assert.True(HeadX > game.World.CanvasSize.X / 2);
        game.World.Tap("DaskButton");
        game.World.Run(0.5);
        Assert.InRange(HeadX, -100, 100);

        // The hero never does the same thing twice in a row. No guest comes meanwhile, and his remarks are closed at once.
        game.Context.DynamicData.StoryEvents.AutoStories.Clear();
        // The move going on now is the starting point and isn't counted, since its beginning
        // wasn't seen.
        var (last, seen) = (Move, new List<string>());
        game.World.WaitFor(() => HasSeen(4), 120, "more of his life");
        // Pairs each move with the one after it, so four moves give three pairs, and a pair of
        // equal names fails the test.
        Assert.DoesNotContain(seen.Zip(seen.Skip(1)), pair => pair.First == pair.Second);

        // WaitFor asks this again and again, so it also does the work: it closes a remark and
        // notes a change of move. Moves that aren't in the list of pastimes are left out of seen
        // but still update last. With pastime A, a neutral move and A again, seen therefore holds
        // A twice in a row, which the check below rejects.
        bool HasSeen(int count)
        {
            if (Bubbles.Any())
                game.World.TapAt(default);
            if (Move != last && HeroLooks.Loaded.Pastimes.Exists(pastime => pastime.Hero == Move))
                seen.Add(Move);
            last = Move;
            return seen.Count == count;
        }
    }

    [Fact]
    public void A_tap_on_the_hero_makes_him_speak_and_the_next_tap_ends_it()
    {
        // Three rounds, because a remark that is closed must leave the hero able to speak again.
        for (var time = 0; time < 3; time++)
        {
            game.World.Tap("DaskButton");
            // The bubble grows from a small scale. Waiting for text and nearly full size makes
            // sure that the next tap meets a remark that is fully open.
            game.World.WaitFor(() => Bubbles.Any(b => b.Text.Text.Length > 0 && b.Placement.LocalScale.X > 0.99f), 2, "the words");
            game.World.Run(1);
            // After another second there is still one bubble: it hasn't closed by itself and no
            // second one has come.
            Assert.Single(Bubbles);

            // Any tap closes the remark, also one on the hero.
            game.World.Tap("DaskButton");
            game.World.WaitFor(() => !Bubbles.Any(), 2, "the silence");
        }
    }

    [Fact]
    public void A_new_home_replaces_the_old_one_and_the_buttons_come_back()
    {
        var first = Stage.Home.Object.Children[0];
        // Each move is awaited before the next begins, so the last key, home_18, decides which
        // picture must be left.
        foreach (var key in new[] { "home_3", "home_18" })
            game.World.WaitFor(Finished(Service.SwitchHome(key)), 5, $"the move to {key}");
        // The object must be destroyed, not just hidden; otherwise old homes would pile up under
        // the stage.
        Assert.False(first.Exists());
        var home = Assert.Single(Stage.Home.Object.Children).Get<HouseObject>()!;
        Assert.Equal(("homes/villa", 0f), (home.Image.Sprite?.Name, home.Placement.AnchoredPosition.X));
        Assert.Equal(1, View.UICanvasGroup.Alpha);
    }

    [Fact]
    public void Partner_and_vehicle_are_removed_in_the_next_life_and_can_return_to_their_places()
    {
        // The places before there is a partner, to show that Live really moves him or her onto the
        // stage.
        var places = new[] { Stage.Relations.Placement.LocalPosition, Stage.Transport.Placement.LocalPosition };
        Live("relation_4", "transport_3");
        var together = Places();
        Assert.NotEqual(places[0], together.Partner);

        // Loading the next life must not subscribe the same view again. A higher count would mean
        // that handlers run twice for one event.
        var listeners = View.Collector.Count;
        game.World.WaitFor(Finished(game.Api.Session.LoadingAfterDeath()), 20, "the next life");
        Assert.Equal(listeners, View.Collector.Count);
        // The partner is moved far off the stage, while the vehicle is switched off where it
        // stands.
        Assert.True(Places().Partner.X > 1000);
        Assert.False(Stage.Transport.Object.IsActive);
        Assert.Single(Stage.Home.Object.Children);

        Live("relation_4", "transport_17");
        // The vehicle is another one than before, yet the place must be equal, so it can't depend
        // on the picture or on what the last life left behind.
        Assert.Equal(together, Places());
        Assert.Equal("transport/17.main_screen", Stage.Transport.Sprite?.Name);
        Assert.True(Stage.Transport.Placement.Height > 300, "a helicopter is as tall as its picture");

        (Vector3 Partner, Vector3 Vehicle) Places() => (Stage.Relations.Placement.LocalPosition, Stage.Transport.Placement.LocalPosition);

        void Live(string relation, string transport)
        {
            game.World.WaitFor(Finished(Service.SwitchRelation(relation, true)), 5, "the partner");
            game.World.WaitFor(Finished(Service.SwitchTransport(transport, true)), 5, "the vehicle");
        }
    }

    [Fact]
    public void A_tap_on_a_locked_door_names_the_job_that_opens_it()
    {
        game.World.Tap(View.PropertyMonitors.Single(monitor => monitor.Type == PropertyType.Transport).Object);
        game.World.Run(0.5);
        // Inactive tooltips may stay in the registry, so only active ones are counted.
        var hint = Assert.Single(game.World.Registry.FindAll<TooltipView>(), tooltip => tooltip.Object.IsActive);
        // The expected name is taken from the same opener and language as the hint, so a new
        // translation or another job doesn't break the test.
        Assert.Contains(LocalizationUtils.GetLocalizedString(game.Api.Ftue.FindOpener("TransportUnlocked")!.Title), hint.Text.Text,
            StringComparison.Ordinal);
    }

    [Fact]
    public void A_door_is_unlocked_while_the_player_watches()
    {
        var door = View.PropertyMonitors.Single(monitor => monitor.Type == PropertyType.Transport);
        Assert.True(View.FtueView.TransportLock.IsActive);
        game.Api.Ftue.UnlockFtue("TransportUnlocked");
        // The lock is given two seconds to go away, since the door opens in front of the player.
        game.World.Run(2);
        Assert.False(View.FtueView.TransportLock.IsActive);
        game.World.Tap(door.Object);
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen);
        game.World.Run(1);
        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);

        Assert.False(View.TopBar.Health.Object.IsActive);
        // The health bar is hidden until this trigger, so tests that look at it as a player sees
        // it invoke the trigger first.
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(0.2);
        Assert.True(View.TopBar.Health.Object.IsActive);
    }

    [Fact]
    public void Income_of_businesses_is_added_up_and_shown_once_a_second()
    {
        // The three calls come at the same moment of the world's time, so they have to end up in
        // one note: 10 + 20 + 30 = 60.
        foreach (var income in new[] { 10, 20, 30 })
            Service.PlayBusinessIncomeAnimation(income);
        game.World.Run(1.5);
        var note = Assert.Single(Notes());
        Assert.EndsWith("60", note.Text.Text, StringComparison.Ordinal);
        // Follows the note for up to 60 × 0.03 = 1.8 seconds and stops early when it is gone, so
        // its whole path is checked and not just one place.
        for (var frame = 0; frame < 60 && Notes().Any(); frame++)
        {
            var place = PlaceOf(note.Placement);
            // What the note and the view have in common equals the note only if no part of it
            // sticks out of the view.
            Assert.Equal(place, place.Common(View.Placement.Rect));
            Assert.False(place.Overlaps(PlaceOf(View.GoalContent.Placement)), "the sum lies over the goal");
            game.World.Run(0.03);
        }

        game.World.Run(1);
        Assert.Empty(Notes());

        IEnumerable<Tovlin.Screens.Main.Widgets.BusinessIncomeView> Notes() =>
            game.World.Registry.FindAll<Tovlin.Screens.Main.Widgets.BusinessIncomeView>();

        // Brings things with different parents into the coordinates of the view, without which
        // their rectangles couldn't be compared.
        Rect PlaceOf(Placement thing) => thing.TransformBoundsTo(View.Placement);
    }

    [Fact]
    public void The_parts_of_the_main_screen_appear_one_by_one_and_the_buttons_last()
    {
        game.World.WaitFor(Finished(Service.Show()), 5, "the empty stage");
        // Started but not awaited, so that the middle of the show can be looked at.
        var coming = Service.ShowAllEnvironment();
        game.World.Run(1.1);
        game.World.TapAt(default);
        game.World.Run(1.1);
        // After 2.2 seconds the hero is there and the buttons are still invisible, although a tap
        // came halfway.
        Assert.Equal((true, 0), (View.MainSceneContent.Clothes.Object.IsActive, View.UICanvasGroup.Alpha));
        game.World.WaitFor(Finished(coming), 1, "the end of it");
    }

    [Fact]
    public void Buttons_are_disabled_while_a_new_home_appears()
    {
        var door = View.PropertyMonitors.First(monitor => monitor.Type == PropertyType.Work).Object;
        var move = Service.SwitchHome(game.Context.StaticData.Environments.GetByType(PropertyType.Home)![4]);
        game.World.Run(0.5);
        // Both must be blocked: the test fails as soon as one of the two can be tapped.
        Assert.False(game.World.CanTap(door) || game.World.CanTap(View.TopBar.Settings.Object));
        Assert.Equal("A new home!", View.StageCaption.Headline.Text);
        game.World.WaitFor(Finished(move), 3, "the end of the move");
        Assert.True(game.World.CanTap(door) && !View.StageCaption.Object.IsActive);
    }

    [Fact]
    public void While_a_guest_stops_the_calendar_a_hint_says_so_and_all_doors_still_work()
    {
        var door = View.StoryEventButton.Object;
        // The button is switched on by hand, and the step lets the world take notice before the
        // first check.
        door.SetActive(true);
        game.World.Step();
        Assert.True(game.World.CanTap(door));
        game.World.WaitFor(Finished(game.Api.Persona.ShowGuest("event_21")), 3, "the visitor");
        Assert.True(View.VisitorHint.IsActive);
        Assert.True(game.World.CanTap(door) && game.World.CanTap(View.GoalContent.Hint.Object));
        Assert.All(View.PropertyMonitors, monitor => Assert.True(game.World.CanTap(monitor.Object)));
        game.World.WaitFor(Finished(game.Api.Persona.HideGuest()), 3, "his leaving");
        game.World.Step();
        Assert.False(View.VisitorHint.IsActive);
        Assert.True(game.World.CanTap(door));
    }

    [Fact]
    public void The_card_of_a_waiting_guest_is_the_only_thing_that_calls_for_a_tap()
    {
        // Both signs are switched on first, so that their absence during the visit can only come
        // from the guest.
        game.Api.MainScreen.ShowStoryNotification();
        game.Api.Ui.ShowFingerRaw(View.GoalContent.Placement, 0.5f);
        game.World.Run(1);
        Assert.Equal((true, 1), Calls());
        game.World.WaitFor(Finished(game.Api.Persona.ShowGuest("event_21")), 3, "the visitor");
        Assert.Equal((false, 0), Calls());
        game.World.WaitFor(Finished(game.Api.Persona.HideGuest()), 3, "his leaving");
        game.World.Run(0.1);
        Assert.Equal((true, 1), Calls());

        (bool, float) Calls() => (
            game.Context.DynamicData.UI.TapFinger!.Arm.Object.IsActive,
            game.World.Registry.Find<StoryNotification>()!.Get<Engine.Drawing.Group>()!.Alpha);
    }

    [Fact]
    public void Low_health_shows_what_it_costs_each_month()
    {
        // The limit itself isn't low: 29 costs life each month, 30 costs nothing.
        game.Context.DynamicData.Health.Value.Value = 29;
        game.World.Step();
        Assert.Equal("Life -2 mo", View.TopBar.Health.Price.Text);
        Assert.EndsWith("/month", View.TopBar.Health.RateValue.Text, StringComparison.Ordinal);
        game.Context.DynamicData.Health.Value.Value = 30;
        game.World.Step();
        Assert.Equal("", View.TopBar.Health.Price.Text);

        // The hero isn't ill yet, but the next month will make him so.
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.Context.DynamicData.Health.Value.Value = 31;
        game.World.Run(0.1);
        // 31 - 5.2 = 25.8, shown as 26, which is below the limit of 30; at 30 without the trigger
        // nothing was shown.
        Assert.Equal(("-5.2/month", "→ 26"), (View.TopBar.Health.RateValue.Text, View.TopBar.Health.Price.Text));
    }

    [Fact]
    public void The_value_expected_after_a_month_is_right_as_soon_as_the_month_begins()
    {
        var data = game.Context.DynamicData;
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        (data.PlayerInfo.Age, data.Joy.Value.Value) = (25, 57);
        game.World.Run(0.2);
        // Passes at least one day, so a calendar that already stands on the first still goes
        // through a whole month to the next one.
        do
            game.Api.PassDay();
        while (data.Cycle.CurrentDate.Day > 1);
        // Read before the world runs again, so the value must already be right when PassDay
        // returns; the second reading shows that it doesn't change afterwards.
        var expected = View.TopBar.Joy.Price.Text;
        game.World.Run(0.2);
        Assert.Equal(("→ 28", "→ 28"), (expected, View.TopBar.Joy.Price.Text));
    }

    [Theory]
    [InlineData(-0.04f, "+0.0/month")]
    [InlineData(-0.06f, "-0.1/month")]
    [InlineData(0.06f, "+0.1/month")]
    public void A_monthly_loss_that_rounds_to_nothing_has_no_minus(float change, string text)
    {
        var joy = game.Context.Services.Joy;
        // Takes the present rate away so that the sum is the wanted change. With a rate of -5, for
        // example, -0.04 + 5 = 4.96 is added and -0.04 remains.
        joy.AddAdditionalExpenses(PropertyType.Food, change - joy.GetRate());
        game.World.Run(0.2);
        Assert.Equal(text, View.TopBar.Joy.RateValue.Text);
        // The colour follows the rounded text: -0.04 is shown as +0.0 and counts as positive,
        // while -0.06 is shown as -0.1 and counts as negative.
        Assert.Equal(change < -0.05f ? View.TopBar.Joy.Negative : View.TopBar.Joy.Positive, View.TopBar.Joy.RateValue.Color);
    }

    [Theory]
    [InlineData(20, 30, 0)]
    [InlineData(25, 30, 12)]
    public void The_bars_have_marks_at_the_limits_of_low_health_and_joy(int age, int health, int joy)
    {
        var data = game.Context.DynamicData;
        data.PlayerInfo.Age = age;
        data.Health.Value.Value = 20;
        // Writing the age into the data tells nobody, so the event is raised by hand to have the
        // marks placed anew.
        game.Context.Events.PlayerInfo.AgeChanged.OnNext(age);
        game.World.Run(0.2);
        Assert.Equal((health, joy), (game.Context.Services.Health.GetLimit(), game.Context.Services.Joy.GetLimit()));
        // A limit of 0, as for joy at the age of 20, has no mark.
        Assert.Equal((true, joy > 0), (View.TopBar.Health.Notch.Object.ActiveSelf, View.TopBar.Joy.Notch.Object.ActiveSelf));

        // The mark is where the bar ends at this value.
        var bar = View.TopBar.Health.Slider.FillImage;
        // Fills the bar up to the limit and compares its visible end with the mark. The end is
        // taken from Fraction, as it need not equal Value.
        bar.Value = health / (float)data.Health.MaxValue;
        Assert.Equal(bar.Fraction, View.TopBar.Health.Notch.AnchorMin.X, 3);
    }

    [Theory]
    [InlineData(EducationState.Active, 3, "3 mo")]
    [InlineData(EducationState.Active, 1, "1 mo")]
    [InlineData(EducationState.Paused, 3, "0 mo")]
    public void The_main_screen_shows_the_months_left_of_a_running_course(EducationState state, int months, string left)
    {
        var data = game.Context.DynamicData;
        var course = game.Context.StaticData.Education.Repository.List[0];
        (data.Education.State, data.Education.Current) = (state, new() { Prototype = course, MonthsLeft = months });
        // State and course are written straight into the data, so the screen has to be told.
        game.Context.Events.Education.OnEducationChange.OnNext(Unit.Default);
        game.World.Run(0.1);
        Assert.Equal(left, View.NavigationView.RestEducationProgress.Text);
    }

    [Fact]
    public void The_top_bar_changes_its_language_at_once()
    {
        // The assignment gives its value on, so the data and the label get the same date.
        View.TopBar.DayUpdate(game.Context.DynamicData.Cycle.CurrentDate = new(2030, 12, 5));
        game.Api.ChangeLocalization("de");
        game.World.Step();
        Assert.Equal("Dez", View.TopBar.Month.Text);
        Assert.EndsWith("/Monat", View.TopBar.Joy.RateValue.Text, StringComparison.Ordinal);
        Assert.EndsWith("Mo.", View.NavigationView.RestWorkProgress.Text, StringComparison.Ordinal);
        Assert.Equal("05 Dez 2030", DateFromLeftToRight());

        game.Api.ChangeLocalization("ja");
        game.World.Step();
        Assert.Equal("2030年 12月 05日", DateFromLeftToRight());

        // Sorts the labels by their place on the screen, so the text shows the order a reader
        // sees: day first in German, year first in Japanese. The expression removes the markup
        // tags inside the labels.
        string DateFromLeftToRight() => string.Join(' ', new[] { View.TopBar.Year, View.TopBar.Month, View.TopBar.Day }
            .OrderBy(label => label.Placement.CanvasPosition.X).Select(label => Regex.Replace(label.Text, "<.*?>", "")));
    }

    [Fact]
    public void The_reward_of_a_goal_grows_with_the_salary()
    {
        var services = game.Context.Services;
        services.Work.SetWork("1_7");
        services.Goal.SetGoal("goal_22");
        game.World.Run(0.1);
        Assert.Equal("+100", View.GoalContent.Reward.Text);

        services.Work.SetWork("2_1");
        // Read without running the world, so the reward must follow the salary within SetWork.
        Assert.Equal("+140", View.GoalContent.Reward.Text);
    }

    /// <summary>
    /// Turns a task into a condition for WaitFor. A failed task throws its own exception at once,
    /// so the cause is reported and not just a timeout; a cancelled task counts as finished.
    /// </summary>
    private static Func<bool> Finished(Task task) => () => task.IsFaulted ? throw task.Exception! : task.IsCompleted;
}
