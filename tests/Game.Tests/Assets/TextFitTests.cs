/*
 * Shows texts from the game's tables in the windows and labels of a running game, and collects
 * each text that does not fit. Each test prepares the game data, then goes through helpers that
 * open windows with CheckWindow or fill labels directly. Both ways end in TextFit and mostly also
 * in the Proofreader, whose findings go into one shared set. The test asserts on this set only at
 * the end, so one run reports every problem it met. To save time, many helpers show only the rows
 * with the longest texts.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Puts the texts of the tables where players read them, and checks that they fit there.</summary>
public sealed class TextFitTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test and each language, so every case has its own game,
    /// and changes to its data need not be undone.
    /// </summary>
    private readonly WholeGame game = new WholeGame().UntilReady();
    /// <summary>
    /// A set, because the same label is checked many times and its problem should be listed once.
    /// </summary>
    private readonly HashSet<string> problems = [];

    public static TheoryData<string> Languages => [.. TextTable.Languages.Select(language => language.Code)];

    private Services Services => game.Context.Services;

    private StaticData Tables => game.Context.StaticData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_of_jobs_goals_courses_and_belongings_fit()
    {
        // The data must be prepared before the first window opens, and the step of the world lets
        // the triggers take effect.
        game.Context.DynamicData.Cycle.Work = false;
        Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, false);
        Services.Trigger.Invoke(GameTriggers.DepositsUnlocked, false);
        game.World.Run(1);
        MainScreen();
        Belongings();
        Courses();
        CheckWindow(Services.HealthJoyScreen, Services.HealthJoyScreen.ShowHealth);
        CheckWindow(Services.HealthJoyScreen, Services.HealthJoyScreen.ShowJoy);
        CheckWindow(Services.BankScreen, () => Services.BankScreen.Show());
        Jobs();
        Findings.AssertNone(problems);
    }

    /// <summary>
    /// Runs once per language code. Only the month name changes between the passes, and day 28
    /// exists in all twelve months.
    /// </summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Month_names_fit_into_the_top_bar(string language)
    {
        game.Api.ChangeLocalization(language);
        game.World.Run(0.5);
        var bar = Services.MainScreenService.View!.TopBar;
        bar.Fill(TopBarData.AlwaysOpen);
        foreach (var month in Enumerable.Range(1, 12))
        {
            bar.DayUpdate(new(2088, month, 28));
            problems.UnionWith(TextFit.Problems(bar.Object));
        }

        Findings.AssertNone(problems);
    }

    /// <summary>
    /// The window is opened once and then refilled for each story, which spares opening it again.
    /// Each story is checked in two states: the question with its answers, then the result with the
    /// reply of the character.
    /// </summary>
    [Fact]
    public void The_texts_of_every_story_fit_its_window()
    {
        game.Api.Story.TestShow("story_tram");
        game.World.Run(3);
        var view = game.World.Registry.Find<StoryScreenView>()!;
        foreach (var story in Tables.StoryEventPrototype.List)
        {
            view.DescriptionText.Text = Text(story.ID);
            view.RightBubble.Text.Text = Text(story.RightCharacterSpeech);
            // One button stands for all answers: it gets the longest answer text, and its icon as
            // soon as any answer has one. This may combine two different answers, which is the
            // tightest case.
            view.ButtonA.Label!.Text = Text(Longest(story.Actions, answer => answer.Id).Id);
            view.ButtonAIcon.Object.SetActive(story.Actions.Any(answer => answer.Emoji.IsValid()));
            CheckTexts(view.Object);
            view.DescriptionText.Text = Text(Longest(story.Actions, answer => answer.ResultId).ResultId);
            // Keys that contain "emoji" are left out of the replies. If no key remains, MaxBy
            // returns null and the bubble becomes empty, so that the text of the story before does
            // not stay in it.
            var replies = story.Actions.Select(answer => answer.RightCharacterSpeechResult)
                .Where(key => key.IsValid() && !key.Contains("emoji", StringComparison.OrdinalIgnoreCase));
            view.RightBubble.Text.Text = replies.Select(key => Text(key)).MaxBy(reply => reply.Length) ?? "";
            CheckTexts(view.Object);
        }

        Findings.AssertNone(problems);
    }

    [Fact]
    public void Texts_of_cars_gym_businesses_shop_and_battle_pass_fit()
    {
        game.Context.DynamicData.Cycle.Work = false;
        Services.Work.SetWorkRaw(Tables.Work.Repository.List[^1].ID);
        game.World.Run(1);
        Cars();
        Gym();
        Businesses();
        CheckWindow(Services.NewIapShopScreen, () => game.Api.Ui.ShowShop(IapShopLotType.None));
        Pass();
        Promotions();
        Findings.AssertNone(problems);
    }

    /// <summary>
    /// Tests the checker itself, since a checker that finds nothing would let the other tests pass.
    /// The title becomes 150 characters long, and the parent is examined so that neighbours covered
    /// by the title are found too.
    /// </summary>
    [Fact]
    public void The_check_finds_texts_that_are_too_long()
    {
        var view = Services.MainScreenService.View!;
        view.JobTitle.Text = string.Concat(Enumerable.Repeat("Very ", 30));
        var found = string.Join('\n', TextFit.Problems(view.JobTitle.Object.Parent!));
        Assert.Contains("wider than its place", found);
        Assert.Contains("lies on JobTitle", found);
    }

    /// <summary>
    /// The label gets exactly the size measured for its own text and may not wrap, so a longer text
    /// of the same family must be reported as wider. The last assertion makes sure that the trial
    /// texts are gone afterwards.
    /// </summary>
    [Fact]
    public void The_proofreader_finds_longer_texts_for_the_same_place_and_changes_nothing_on_the_screen()
    {
        var tight = new SceneObject("Tight", game.World.Root).Add<Label>();
        (tight.Text, tight.Wraps) = (Text("home.7.title"), false);
        tight.Placement.SizeDelta = tight.Measure(1000);
        Assert.Contains(new Proofreader().Read(tight.Object), found => found.Contains(" home.") && found.Contains("wider"));
        Assert.Equal(Text("home.7.title"), tight.Text);
    }

    /// <summary>
    /// Compares the number of characters in the looked-up text, not the drawn width, and takes the
    /// first row on a tie. Rows must not be empty: the result would be null, or an exception for a
    /// value type.
    /// </summary>
    private static T Longest<T>(IEnumerable<T> rows, Func<T, string> key) => rows.MaxBy(row => Text(key(row)).Length)!;

    /// <summary>
    /// Gives the row with the longest title and the one with the longest description, or a single
    /// row if it has both.
    /// </summary>
    private static IEnumerable<T> Wordiest<T>(IEnumerable<T> rows)
        where T : BaseElementPrototype => new[] { Longest(rows, row => row.Title), Longest(rows, row => row.Description) }.Distinct();

    private void MainScreen()
    {
        var view = Services.MainScreenService.View!;
        view.TopBar.Fill(TopBarData.AlwaysOpen);
        CheckTexts(view.TopBar.Object);

        view.GoalContent.Reward.Text = "+8.8m";
        foreach (var goal in Tables.GoalPrototype.List)
        {
            view.GoalContent.HintText.Text = Text(goal.Title);
            CheckTexts(view.GoalContent.Object);
        }

        // The amounts here are invented wide values, so that the texts beside them get little
        // room.
        view.SalaryText.Text = $"+<sprite name=Money>888.8m<size=26>{Text("label_text_per_month")}</size>";
        view.UpdateSalaryX2Modifier(1);
        foreach (var work in Tables.Work.Repository.List)
        {
            view.JobTitle.Text = Text(work.Title);
            CheckTexts(view.FtueView.BigButtons);
        }

        CheckTexts(view.FtueView.SmallButtons);
        view.AdsButtonText.Text = "<sprite name=Money> +888.8m";
        CheckTexts(view.AdsButton.Object);
    }

    private void Belongings()
    {
        // Index 14 is the fifteenth home, so the table needs at least that many.
        Services.Environment.ChangeProperty(PropertyType.Home, Tables.Environments.GetByType(PropertyType.Home)![14].ID);
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Clothes, PropertyType.Transport, PropertyType.Food, PropertyType.Relations];
        foreach (var kind in kinds)
        {
            CheckWindow(Services.EnvironmentScreen, () => game.Api.ShowEnvironment(kind));
            // Food shows no confirm dialog here; its dishes are checked below through the screen.
            foreach (var thing in kind == PropertyType.Food ? [] : Wordiest(Tables.Environments.GetByType(kind)!))
                CheckWindow(Services.EnvironmentConfirmDialog, () => Services.EnvironmentConfirmDialog.Show(thing));
        }

        var foods = Tables.Environments.GetByType(PropertyType.Food)!.OfType<FoodEnvironmentPrototype>();
        // Pairs each food with each of its dishes, so that the longest dish title also tells which
        // food must be owned for the screen to show it.
        var (food, _) = Longest(foods.SelectMany(food => food.Upgrades, (food, dish) => (food, dish)), pair => pair.dish.Title);
        Services.Environment.ChangeProperty(PropertyType.Food, food.ID);
        CheckWindow(Services.EnvironmentScreen, () => game.Api.ShowEnvironment(PropertyType.Food));
    }

    private void Courses()
    {
        CheckWindow(Services.EducationScreen, () => _ = Services.EducationScreen.ShowAsync(""));
        foreach (var course in Wordiest(Tables.Education.Repository.List))
            CheckWindow(Services.EducationConfirmDialog, () => Services.EducationConfirmDialog.Show(course, null, null));
    }

    /// <summary>Shows the jobs with the longest texts, each as the next job with its requirements and as the present one.</summary>
    private void Jobs()
    {
        // The first job is skipped because it has no job before it, which the next step looks up
        // by level.
        foreach (var work in Wordiest(Tables.Work.Repository.List.Skip(1)))
        {
            Services.Work.SetWorkRaw(Services.Work.GetWorkPrototype(work.Level - 1)!.ID);
            CheckWindow(Services.WorkScreen, Services.WorkScreen.Show);
            CheckWindow(Services.WorkConfirmDialog, () => Services.WorkConfirmDialog.Show(work, null, null));
            Services.Work.SetWorkRaw(work.ID);
            CheckWindow(Services.WorkScreen, Services.WorkScreen.Show);
        }
    }

    /// <summary>
    /// All cars are added first, so the list screen shows the whole table before each car is opened
    /// alone.
    /// </summary>
    private void Cars()
    {
        var cars = Tables.Garage.Repository.List;
        cars.ForEach(Services.Garage.Add);
        CheckWindow(Services.GarageListScreen, Services.GarageListScreen.Show);
        foreach (var car in cars)
            CheckWindow(Services.GarageScreen, () => Services.GarageScreen.Show(car));
    }

    private void Gym()
    {
        // Builds the title key from the number of the level, for example "gym.3.title" for level
        // 3, and moves the player to the level with the longest title.
        game.Context.DynamicData.Gym.Level = Longest(Tables.Gym.List, level => $"gym.{level.Level}.title").Level;
        CheckWindow(Services.GymWindow, () => game.Api.Gym.Show());
    }

    /// <summary>
    /// Does not use CheckWindow, because each row of the pass is checked by itself; therefore it
    /// must also close the window itself.
    /// </summary>
    private void Pass()
    {
        Services.BattlePassScreen.Show();
        game.World.Run(0.8);
        foreach (var row in game.World.Registry.FindAll<BattlePassItemView>())
            CheckTexts(row.Object);
        game.Press("BattlePassWindowView/CloseButton");
    }

    private void Businesses()
    {
        foreach (var chapter in Tables.Business.Prototypes.List.Select(firm => firm.Category).Distinct())
        {
            game.Context.DynamicData.Work.Category = (WorkCategory)chapter;
            CheckWindow(Services.BusinessScreen, Services.BusinessScreen.Show);
        }
    }

    /// <summary>Shows each new chapter, and the card of a promotion to the jobs with the longest texts.</summary>
    private void Promotions()
    {
        foreach (var chapter in Tables.Work.Repository.List.Select(work => work.Category).Distinct())
        {
            game.Context.DynamicData.Work.MaxAvailableCategory = (int)chapter;
            CheckWindow(Services.ChapterCongratulationDialog, Services.ChapterCongratulationDialog.Show);
        }

        // Nothing below closes this window again, so this helper belongs at the end of a test.
        Services.WorkScreen.Show();
        game.World.Run(0.8);
        var banner = game.World.Registry.Find<WorkScreenWindowView>()!.Promotion;
        foreach (var work in Wordiest(Tables.Work.Repository.List))
        {
            banner.Show(work, game.Context, Flow.Delay(900)).Forget();
            game.World.Run(0.6);
            CheckTexts(banner.Card.Object);
        }
    }

    /// <summary>Opens a window and checks its texts, in a long list those of every card.</summary>
    private void CheckWindow<TView>(WindowService<TView> window, Action open)
        where TView : WindowView
    {
        // The world must run before the search, so that the window can open. Without the
        // assertion, a window that stays shut would be taken for one without problems or end in a
        // null reference.
        open();
        game.World.Run(0.8);
        var view = game.World.Root.Find(window.ViewType.ToString());
        Assert.True(window.IsViewActive && view is not null, $"{window.ViewType} did not open");
        // A recycling list has live cells only for the rows in view, so it is scrolled through. In
        // that case only the cells are checked.
        if (view.GetInChildren<RecyclingList>() is not { } list)
            CheckTexts(view);
        else
            CheckCards(list);
        // Closes the window and steps once, so that the next check does not start with this one
        // still open.
        window.ForceHide();
        game.World.Step();
    }

    /// <summary>
    /// Jumps to rows 0, 4, 8 and so on, and steps so that the cells are filled before they are
    /// read. Each jump must bring at least four rows into view, or rows between the jumps are
    /// missed. An empty list checks nothing.
    /// </summary>
    private void CheckCards(RecyclingList list)
    {
        for (var row = 0; row < list.Source!.GetNumberOfCells(list); row += 4)
        {
            list.JumpTo(row);
            game.World.Step();
            foreach (var cell in list.ActiveCells)
                CheckTexts(cell.Object);
        }
    }

    /// <summary>
    /// TextFit judges the texts as they stand, while the Proofreader also tries other texts of the
    /// table in the same places.
    /// </summary>
    private void CheckTexts(SceneObject thing)
    {
        problems.UnionWith(TextFit.Problems(thing));
        problems.UnionWith(game.World.Slot<Proofreader>().Read(thing));
    }
}
