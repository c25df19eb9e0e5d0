using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Tutorials;

public class UnlockTests
{
    [Theory]
    [InlineData("CachbackUnlocked", "CashbackUnlocked")]
    [InlineData("HealthJoy", "HealthJoy")]
    [InlineData("SlotsUnlocked", "MiniGamesUnlocked SlotsUnlocked")]
    [InlineData("Gym", "GymUnlocked")]
    [InlineData("GymUnlocked", "")]
    public void Tables_open_features_by_their_own_names(string name, string triggers)
    {
        using var game = new FrameOfGame();
        game.Api.Ftue.UnlockFtue(name);
        Assert.Equal(triggers, string.Join(' ', game.Context.DynamicData.GameTrigger.Events.Keys.Order(StringComparer.Ordinal)));
    }

    [Theory]
    [InlineData(0, BankDepositState.InProgress, BankDepositState.Cooldown)]
    [InlineData(1, BankDepositState.Done, BankDepositState.Available)]
    public void Who_knows_deposits_from_an_earlier_life_finds_them_ready(int opened, params BankDepositState[] expected)
    {
        using var game = new FrameOfGame();
        var bank = game.Context.DynamicData.Bank;
        bank.TotalOpenedDeposits = opened;
        bank.Deposits = [new() { Prototype = new(), State = BankDepositState.InProgress },
            new() { Prototype = new(), State = BankDepositState.Cooldown }];
        game.Api.Ftue.UnlockFtue("DepositUnlocked");
        Assert.Equal(expected, bank.Deposits.Select(deposit => deposit.State));
    }

    [Fact]
    public void A_door_opens_when_the_player_can_see_it()
    {
        using var game = new WholeGame().UntilReady();
        var view = game.Context.DynamicData.MainScreen.FtueView!;
        game.Context.Services.WorkScreen.Show();
        game.World.WaitFor(() => !game.Api.Ftue.IsOnMainScreen(), 5, "the market");
        game.Api.Ftue.UnlockFtue("TransportUnlocked");
        game.World.Run(2);
        var badge = view.TransportLock.Parent!.Find("AlertView")!.Get<Group>()!;
        Assert.Equal((true, 0), (view.TransportLock.IsActive, badge.Alpha));

        game.World.Tap("CloseButton");
        game.World.WaitFor(() => !view.TransportLock.IsActive, 3, "the lock to break");
        Assert.Equal((false, 1), (view.Joy.IsActive, badge.Alpha));
        game.Api.Ftue.UnlockFtue("HealthJoy");
        game.World.WaitFor(() => view.Joy.IsActive, 2, "the bars to fly in");
        game.World.Run(1);
        Assert.Equal(view.JoyTarget.Position, view.Joy.Placement.Position);

        // A lock that is shut again looks as before.
        Tovlin.Tutorials.FtueHub.Lock(view.TransportLock, locked: true);
        Assert.True(view.TransportLock.IsActive && view.TransportLock.Placement.LocalScale == System.Numerics.Vector3.One);
    }

    [Fact]
    public void Doors_at_the_side_come_one_by_one_and_each_says_what_it_is_for()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        var data = game.Context.DynamicData;
        var business = data.MainScreen.FtueView!.BusinessLock.Parent!;
        var seen = new List<bool>();
        foreach (var job in new[] { 4, 5 })
        {
            data.Work.Level = job;
            game.Context.Events.Work.OnWorkChanged.OnNext(data.Work.Current);
            seen.Add(business.IsActive);
        }

        Assert.Equal([false, true], seen);
        game.Api.Ftue.UnlockFtue("Gym");
        game.Api.Ftue.UnlockFtue("CardCollection");
        foreach (var door in new[] { "Gym", "CardCollection" })
        {
            game.World.WaitFor(() => data.UI.Tooltip!.Text.Text == Text($"main_screen.new.{door}Unlocked"), 8, $"a word about {door}");
            Assert.True(data.UI.Tooltip!.Object.IsActive);
        }
    }

    [Fact]
    public void Words_about_a_door_cover_neither_it_nor_what_the_hero_says_nor_a_page()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        var data = game.Context.DynamicData;
        var bubble = data.UI.Tooltip!;
        foreach (var door in new[] { "Gym", "CardCollection", "DailyTasks", "AdCascade", "AdButton", "IapShopButton" })
        {
            game.Api.Persona.DaskSay(new CharacterPhrase { Phrase = "My knees have filed a complaint." }).Forget();
            game.World.Run(0.1);
            game.Api.Ftue.UnlockFtue(door);
            game.World.WaitFor(
                () => bubble.Object.ActiveSelf && bubble.Text.Text == Text($"main_screen.new.{door}Unlocked"), 20, $"words about {door}");
            Assert.Null(game.World.Registry.Find<Tovlin.Relations.ImageTextBubbleView>());
            game.World.Run(1);
            Assert.False(bubble.Text.Placement.CanvasBounds().Overlaps(bubble.Target!.CanvasBounds()), $"words cover {door}");
        }

        game.Api.BattlePass.Show();
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen, 3, "a page");
        Assert.False(bubble.Object.ActiveSelf);
    }

    /// <summary>Only what his answers cost is explained while he is there.</summary>
    [Theory]
    [InlineData("BusinessUnlocked", 0.3)]
    [InlineData("BusinessUnlocked", 3)]
    [InlineData("AchievmentsUnlocked", 0)]
    [InlineData("AchievmentsUnlocked", 3)]
    public void No_lesson_and_no_hand_come_over_a_visitor_and_no_visitor_comes_into_a_lesson(string door, double head)
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        var data = game.Context.DynamicData;
        var finger = data.UI.TapFinger!;
        var player = new Beginner(game);
        var (lessons, visits, together) = (0, 0, 0);
        game.Context.Events.Tutorial.TutorialEndSubject.Subscribe(lesson => lessons += lesson == "story_event" ? 0 : 1);
        game.Context.Events.Story.OnStoryEnd.Subscribe(_ => visits++);
        game.Api.Ftue.UnlockFtue(door);
        game.World.Run(head);
        game.Api.Story.PushToQueue("story_cat_rent");
        game.Api.Story.TryShow().Forget();
        for (var frame = 0; frame < 3000 && (lessons == 0 || visits == 0); frame++)
        {
            game.World.Step(0.05);
            var isAboutAnswers = data.Tutorial.CurrentTutorialStep?.StartsWith("story_event", StringComparison.Ordinal) == true;
            if (!game.Api.Story.HasVisitor || isAboutAnswers)
                Follow();
            else if (frame % 20 == 0)
                Answer();
            Assert.False(game.Api.Story.HasVisitor && data.Tutorial.IsTutorialRun && !isAboutAnswers);
            together = game.Api.Story.HasVisitor && finger.Object is { IsActive: true } hand && hand.Get<Group>() is not { Alpha: 0 }
                ? together + 1
                : 0;
            Assert.True(together < 2);
        }

        Assert.Equal((1, 1), (lessons, visits));

        void Follow()
        {
            if (data.Tutorial.IsTutorialRun)
                player.FollowTutorial();
            else if (game.Api.Ui.IsMainScreen && finger.Object.IsActive)
                game.World.TapAt(finger.Placement.CanvasPosition);
            else if (!game.Api.Ui.IsMainScreen && lessons > 0)
                game.World.Strike(Key.Escape);
        }

        void Answer()
        {
            var button = game.World.Registry.FindAll<Button>().Select(button => button.Object)
                .FirstOrDefault(button => button.Name is "ButtonA" or "OkBtn" && game.World.CanTap(button));
            if (button is not null)
                game.World.Tap(button);
            else if (game.Api.Persona.IsGuestWaiting)
                game.World.TapAt(default);
        }
    }

    [Fact]
    public void What_answers_cost_is_explained_while_they_are_there()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        game.Api.Ftue.UnlockFtue("StoryEvents");
        game.Api.Story.TestShow("story_cat_rent");
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 10, "the lesson");
        Assert.Equal(TovlinViewType.StoryWindowView, game.Api.Ui.Current);
    }

    /// <summary>The drawer moves a door while somebody speaks of it.</summary>
    [Fact]
    public void What_is_said_about_a_door_covers_no_face_wherever_the_door_goes()
    {
        const float Chin = -20;
        const float Brow = 130;
        const float Tail = 52;
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        var hint = game.Context.DynamicData.UI.Tooltip!;
        game.Api.Ftue.UnlockFtue("IapShopButton");
        game.World.WaitFor(() => hint.Object.IsActive, 12, "the words");
        for (var height = -500; height <= 500; height += 50)
        {
            hint.Target!.CanvasPosition = hint.Target.CanvasPosition with { Y = height };
            game.World.Step();
            var (bottom, top) = (hint.Content.CanvasPosition.Y, hint.Content.CanvasPosition.Y + hint.Content.Height);
            Assert.True(top < Chin || bottom + Tail > Brow, $"{height}: from {bottom} to {top}");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_walks_through_an_open_door_for_the_first_time_is_given_a_ticket(bool isLed)
    {
        using var game = new WholeGame().UntilReady();
        var tickets = game.Context.DynamicData.Currency.Tickets;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        if (!isLed)
            _ = game.Context.Services.EducationScreen.ShowAsync("");
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        if (isLed)
        {
            game.World.WaitFor(() => finger.Object.IsActive, 4, "the finger on the door");
            game.World.TapAt(finger.Placement.CanvasPosition);
        }

        game.World.WaitFor(() => tickets.Value == 6, 3, "the ticket");
        Assert.True(game.Api.Ftue.IsOpened(TovlinViewType.EducationWindowView) && !finger.Object.IsActive);

        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => !game.Context.DynamicData.MainScreen.FtueView!.EducationLock.IsActive, 4, "the lock to break");
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.Run(3);
        Assert.Equal((6, false), (tickets.Value, finger.Object.IsActive));
    }

    [Fact]
    public void A_door_that_nobody_went_through_is_forgotten_with_its_life()
    {
        using var game = new WholeGame().UntilReady();
        var tickets = game.Context.DynamicData.Currency.Tickets;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.WaitFor(() => finger.Object.IsActive, 4, "the finger on the door");

        var death = game.Api.Session.Death(DeathType.Manual);
        game.TapWords("The next one");
        game.World.WaitFor(() => death.IsCompleted, 20, "the next life");
        Assert.False(finger.Object.IsActive);

        var before = tickets.Value;
        game.Context.Services.EducationScreen.Show("");
        game.World.WaitFor(() => game.Api.Ftue.IsOpened(TovlinViewType.EducationWindowView), 20, "the courses, after Dot's words");
        game.World.Run(1);
        Assert.Equal(before, tickets.Value);
    }

    [Fact]
    public void The_finger_stays_until_its_button_is_tapped_even_when_others_borrow_it()
    {
        using var game = new WholeGame().UntilReady();
        var view = game.Context.DynamicData.MainScreen.View!;
        var finger = game.Context.DynamicData.UI.TapFinger!;
        var button = view.DaskButton;
        var waiting = game.Api.Ftue.ShowFingerWaitTap(button.Object);
        game.World.Run(0.5);
        var place = finger.Placement.CanvasPosition;

        game.Api.Ui.ShowFingerRaw(view.TopBar.Placement, 0.5f);
        game.Api.Ui.HideFinger();
        game.World.Run(0.1);
        Assert.Equal((true, place), (finger.Object.IsActive, finger.Placement.CanvasPosition));

        var other = game.Api.Ftue.ShowFingerWaitTap("mainwindow_b_home");
        game.World.Tap(button.Object);
        game.World.Run(0.1);
        Assert.True(waiting.IsCompleted);
        Assert.NotEqual(place, finger.Placement.CanvasPosition);
        game.World.TapAt(finger.Placement.CanvasPosition);
        game.World.Run(0.1);
        Assert.True(other.IsCompleted && !finger.Object.IsActive);
    }

    [Theory]
    [InlineData("", 15.5)]
    [InlineData("story_parcel", 6)]
    public void The_hand_on_the_goal_goes_in_time_and_at_once_for_a_guest(string guest, double seconds)
    {
        using var game = new WholeGame().UntilReady();
        var finger = game.Context.DynamicData.UI.TapFinger!;
        game.Api.Ftue.FingerOnGoal();
        game.World.WaitFor(() => finger.Object.IsActive, 12, "the hand on the goal");
        if (guest.Length > 0)
            game.Api.Story.PushToQueue(guest);
        game.World.Run(seconds);
        Assert.Equal((false, guest.Length > 0), (finger.Object.IsActive, game.Api.Persona.HasGuest));
    }

    [Fact]
    public void The_hand_waits_for_a_course_that_the_goal_asks_for()
    {
        using var game = new WholeGame().UntilReady();
        var (data, finger) = (game.Context.DynamicData, game.Context.DynamicData.UI.TapFinger!);
        data.Goal.Goal = new(new(), new CompleteEducation());
        data.Education.State = EducationState.Active;
        game.Api.Ftue.FingerOnGoal();
        game.World.Run(12);
        Assert.False(finger.Object.IsActive);
        data.Education.State = EducationState.Completed;
        game.World.WaitFor(() => finger.Object.IsActive, 1, "the hand on the goal");
    }

    [Fact]
    public void Dot_speaks_of_cars_when_the_new_job_has_been_celebrated()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        var jobs = game.Context.Services.WorkScreen;
        jobs.Show();
        game.World.Run(2);
        var speech = new TaskCompletionSource();
        jobs.Celebrate(game.Context.Services.Work.GetNextWork()!, speech.Task);
        game.Api.Ftue.UnlockFtue("GarageUnlocked");
        game.World.Run(3);
        Assert.False(game.Context.DynamicData.Tutorial.IsTutorialRun);

        speech.SetResult();
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 4, "her words");
    }

    /// <summary>Food, clothes, homes and vehicles are sold on one page.</summary>
    [Fact]
    public void Dot_speaks_of_vehicles_where_they_are_sold()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        game.Context.Events.Tutorial.TutorialEndSubject.OnNext("the lesson before");
        game.Api.Ftue.UnlockFtue("TransportUnlocked");
        game.World.Run(5);
        game.Enter(PropertyType.Transport);
        game.World.Run(1);
        game.World.Strike(Key.Escape);
        game.World.Run(1);
        game.Enter(PropertyType.Food);
        game.World.Run(20);
        Assert.False(game.Context.DynamicData.Tutorial.IsTutorialRun);

        game.World.Strike(Key.Escape);
        game.World.Run(1);
        game.Enter(PropertyType.Transport);
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 4, "her words");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void Nobody_is_taught_what_he_has_done_again_and_again(int courses, bool isTaught)
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        _ = game.Context.Services.EducationScreen.ShowAsync("");
        game.World.Run(1);
        game.Context.DynamicData.Education.CompletedLevel = courses;
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.Run(5);
        Assert.Equal(isTaught, game.Context.DynamicData.Tutorial.IsTutorialRun);
    }

    /// <summary>Or a page would come up below the lesson, and health would never be explained.</summary>
    [Theory]
    [InlineData("BattlePassButton", 0.06, null)]
    [InlineData("", 0.8, "happiness")]
    public void A_lesson_at_home_waits_for_what_is_on_its_way_already(string door, double secondsBefore, string? lesson)
    {
        using var game = new WholeGame().UntilReady();
        game.Context.DynamicData.StoryEvents.AutoStories.Clear();
        game.Api.Ftue.IsGuided = true;
        game.Context.Events.Tutorial.TutorialEndSubject.OnNext("the lesson before");
        game.Api.Ftue.UnlockFtue("BusinessUnlocked");
        game.World.Run(20 - secondsBefore);
        if (door.Length > 0)
            game.World.Tap(door);
        else
            game.Api.Ftue.UnlockFtue("HealthJoy");
        game.World.Run(3);
        Assert.Equal(lesson, game.Context.DynamicData.Tutorial.CurrentTutorialStep);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Two_new_games_are_introduced_one_after_the_other_where_they_are_chosen()
    {
        using var game = new WholeGame().UntilReady();
        game.Api.Ftue.IsGuided = true;
        game.Api.Ftue.UnlockFtue("MoneyGunUnlocked");
        game.Api.Ftue.UnlockFtue("SlotsUnlocked");
        var finger = game.Context.DynamicData.UI.TapFinger!;
        game.World.WaitFor(() => finger.Object.IsActive, 5, "the finger on the door");
        game.World.TapAt(finger.Placement.CanvasPosition);
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 5, "the first introduction");
        game.World.Run(1);
        new Beginner(game).FollowTutorial();
        game.World.Run(3);
        Assert.Equal(TovlinViewType.MoneyGunWindowView, game.Api.Ui.Current);
        Assert.False(game.Context.DynamicData.Tutorial.IsTutorialRun);

        // There is time to choose the first before the second is explained.
        game.World.Strike(Key.Escape);
        game.World.Run(10);
        Assert.False(game.Context.DynamicData.Tutorial.IsTutorialRun);
        game.World.WaitFor(() => game.Context.DynamicData.Tutorial.IsTutorialRun, 10, "the next introduction");
        Assert.Equal(TovlinViewType.MiniGamesWindowView, game.Api.Ui.Current);
    }
}
