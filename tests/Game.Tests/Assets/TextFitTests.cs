namespace Tovlin.Game.Tests.Assets;

/// <summary>The part of the data check that needs the screens: the words of the tables are put where players read them.</summary>
public sealed class TextFitTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();
    private readonly HashSet<string> problems = [];

    public static TheoryData<string> Languages => [.. TextTable.Languages.Select(language => language.Code)];

    private Services Services => game.Context.Services;

    private StaticData Tables => game.Context.StaticData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Jobs_goals_courses_and_belongings_fit_where_they_are_shown()
    {
        game.Context.DynamicData.Cycle.Work = false;
        Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, false);
        Services.Trigger.Invoke(GameTriggers.DepositsUnlocked, false);
        game.World.Run(1);
        MainScreen();
        Belongings();
        Courses();
        Page(Services.HealthJoyScreen, Services.HealthJoyScreen.ShowHealth);
        Page(Services.HealthJoyScreen, Services.HealthJoyScreen.ShowJoy);
        Page(Services.BankScreen, () => Services.BankScreen.Show());
        Jobs();
        Findings.AssertNone(problems);
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_months_fit_into_the_top_bar(string language)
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

    [Fact]
    public void Every_story_fits_its_window()
    {
        game.Api.Story.TestShow("story_tram");
        game.World.Run(3);
        var view = game.World.Registry.Find<StoryScreenView>()!;
        foreach (var story in Tables.StoryEventPrototype.List)
        {
            view.DescriptionText.Text = Text(story.ID);
            view.RightBubble.Text.Text = Text(story.RightCharacterSpeech);
            view.ButtonA.Label!.Text = Text(Longest(story.Actions, answer => answer.Id).Id);
            Look(view.Object);
        }

        Findings.AssertNone(problems);
    }

    [Fact]
    public void Words_that_are_too_long_are_found()
    {
        var view = Services.MainScreenService.View!;
        view.JobTitle.Text = string.Concat(Enumerable.Repeat("Very ", 30));
        var found = string.Join('\n', TextFit.Problems(view.JobTitle.Object.Parent!));
        Assert.Contains("wider than its place", found);
        Assert.Contains("lies on JobTitle", found);
    }

    [Fact]
    public void The_proofreader_finds_another_row_of_a_table_that_is_too_long_and_leaves_the_screen_as_it_was()
    {
        var tight = new SceneObject("Tight", game.World.Root).Add<Label>();
        (tight.Text, tight.Wraps) = (Text("home.7.title"), false);
        tight.Placement.SizeDelta = tight.Measure(1000);
        Assert.Contains(new Proofreader().Read(tight.Object), found => found.Contains(" home.") && found.Contains("wider"));
        Assert.Equal(Text("home.7.title"), tight.Text);
    }

    private static T Longest<T>(IEnumerable<T> rows, Func<T, string> key) => rows.MaxBy(row => Text(key(row)).Length)!;

    private static IEnumerable<T> Wordiest<T>(IEnumerable<T> rows)
        where T : BaseElementPrototype => new[] { Longest(rows, row => row.Title), Longest(rows, row => row.Description) }.Distinct();

    private void MainScreen()
    {
        var view = Services.MainScreenService.View!;
        view.TopBar.Fill(TopBarData.AlwaysOpen);
        Look(view.TopBar.Object);

        foreach (var goal in Tables.GoalPrototype.List)
        {
            view.GoalContent.HintText.Text = Text(goal.Title);
            Look(view.GoalContent.Object);
        }

        view.SalaryText.Text = "+<sprite name=Money>888.8m";
        view.UpdateSalaryX2Modifier(1);
        foreach (var work in Tables.Work.Repository.List)
        {
            view.JobTitle.Text = Text(work.Title);
            Look(view.FtueView.BigButtons);
        }

        Look(view.FtueView.SmallButtons);
        view.AdsButtonText.Text = "<sprite name=Money> +888.8m";
        Look(view.AdsButton.Object);
    }

    private void Belongings()
    {
        Services.Environment.ChangeProperty(PropertyType.Home, Tables.Environments.GetByType(PropertyType.Home)![14].ID);
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Clothes, PropertyType.Transport, PropertyType.Food, PropertyType.Relations];
        foreach (var kind in kinds)
        {
            Page(Services.EnvironmentScreen, () => game.Api.ShowEnvironment(kind));
            foreach (var thing in kind == PropertyType.Food ? [] : Wordiest(Tables.Environments.GetByType(kind)!))
                Page(Services.EnvironmentConfirmDialog, () => Services.EnvironmentConfirmDialog.Show(thing));
        }

        var foods = Tables.Environments.GetByType(PropertyType.Food)!.OfType<FoodEnvironmentPrototype>();
        var (food, _) = Longest(foods.SelectMany(food => food.Upgrades, (food, dish) => (food, dish)), pair => pair.dish.Title);
        Services.Environment.ChangeProperty(PropertyType.Food, food.ID);
        Page(Services.EnvironmentScreen, () => game.Api.ShowEnvironment(PropertyType.Food));
    }

    private void Courses()
    {
        Page(Services.EducationScreen, () => _ = Services.EducationScreen.ShowAsync(""));
        foreach (var course in Wordiest(Tables.Education.Repository.List))
            Page(Services.EducationConfirmDialog, () => Services.EducationConfirmDialog.Show(course, null, null));
    }

    /// <summary>As the next job, with all that it asks for, and as the present one.</summary>
    private void Jobs()
    {
        foreach (var work in Wordiest(Tables.Work.Repository.List.Skip(1)))
        {
            Services.Work.SetWorkRaw(Services.Work.GetWorkPrototype(work.Level - 1)!.ID);
            Page(Services.WorkScreen, Services.WorkScreen.Show);
            Page(Services.WorkConfirmDialog, () => Services.WorkConfirmDialog.Show(work, null, null));
            Services.Work.SetWorkRaw(work.ID);
            Page(Services.WorkScreen, Services.WorkScreen.Show);
        }
    }

    /// <summary>Opens a window and measures it; of a long list every card.</summary>
    private void Page<TView>(WindowService<TView> window, Action open)
        where TView : WindowView
    {
        open();
        game.World.Run(0.8);
        var view = game.World.Root.Find(window.ViewType.ToString());
        Assert.True(window.IsViewActive && view is not null, $"{window.ViewType} did not open");
        if (view.GetInChildren<RecyclingList>() is not { } list)
            Look(view);
        else
            LookThrough(list);
        window.ForceHide();
        game.World.Step();
    }

    private void LookThrough(RecyclingList list)
    {
        for (var row = 0; row < list.Source!.GetNumberOfCells(list); row += 4)
        {
            list.JumpTo(row);
            game.World.Step();
            foreach (var cell in list.ActiveCells)
                Look(cell.Object);
        }
    }

    private void Look(SceneObject thing)
    {
        problems.UnionWith(TextFit.Problems(thing));
        problems.UnionWith(game.World.Slot<Proofreader>().Read(thing));
    }
}
