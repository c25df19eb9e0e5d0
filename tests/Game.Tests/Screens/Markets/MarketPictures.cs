/*
 * Brings the pages for jobs, belongings, courses and care into chosen states and saves pictures of
 * them for a person to look at. Each test owns a game of its own, prepares it through the
 * services, opens a page, lets time run so that it settles, and saves. The last step is always the
 * check that the game has recorded no errors. Theory arguments go into the names of the pictures,
 * so that the cases don't overwrite one another.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Screens.Markets;

/// <summary>The markets as players meet them, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class MarketPictures
{
    [Fact]
    public void Jobs()
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        game.Context.Services.WorkScreen.Show();
        game.World.Run(2);
        game.World.Save("market-jobs");
        game.World.Tap("Work_1_3/Button");
        game.World.Run(1.5);
        game.World.Save("market-job");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("3_4")]
    [InlineData("11_6")]
    public void Jobs_of_a_career(string work)
    {
        using var game = Rich();
        game.Context.Services.Work.SetWorkRaw(work);
        game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, 3600, "an hour");
        // The filter reads the level of the job set above, so the cars can be added only after
        // SetWorkRaw. Cars up to and including that level go to the garage.
        foreach (
            var car in game.Context.StaticData.Garage.Repository.List.Where(car => car.WorkLevel <= game.Context.DynamicData.Work.Level))
            game.Context.Services.Garage.Add(car);
        game.World.Run(3);
        game.Context.Services.WorkScreen.Show();
        game.World.Run(2);
        game.World.Save($"market-jobs-{work}");
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetNextWork()!, null, null);
        game.World.Run(1);
        game.World.Save($"market-job-{work}");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(PropertyType.Home)]
    [InlineData(PropertyType.Clothes)]
    [InlineData(PropertyType.Transport)]
    [InlineData(PropertyType.Food)]
    [InlineData(PropertyType.Relations)]
    public void Belongings(PropertyType type)
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        game.Api.ShowEnvironment(type);
        game.World.Run(2);
        game.World.Save($"market-{type}");
        // Food gets no dialog here; its dishes have a test of their own below.
        if (type != PropertyType.Food)
        {
            // Index 2 takes the third entry, so each of the other types needs at least three.
            game.Context.Services.EnvironmentConfirmDialog.Show(game.Context.StaticData.Environments.GetByType(type)![2]);
            game.World.Run(1);
            game.World.Save($"market-{type}-dialog");
        }

        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("de")]
    [InlineData("ru")]
    public void Other_languages(string language)
    {
        using var game = Rich();
        game.Api.ChangeLocalization(language);
        game.World.Run(3);
        game.Context.Services.WorkScreen.Show();
        game.World.Run(1);
        game.World.Save($"market-jobs-{language}");
        game.World.Tap("Work_1_3/Button");
        game.World.Run(1);
        game.World.Save($"market-job-{language}");
        // The dialog lies over the page of jobs, so it is closed first, then the page, and only
        // then is the home page opened.
        game.World.Tap("WorkConfirmDialogView/CloseButton");
        game.World.Run(1);
        game.World.Tap("WorkScreenWindowView/CloseButton");
        game.World.Run(1);
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(1);
        game.World.Save($"market-home-{language}");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("home_prem_1")]
    [InlineData("transport_prem_1")]
    public void An_offer_for_a_while(string id)
    {
        using var game = Rich();
        var offer = game.Context.Services.Environment.CreateEnvOfferReward(id)!;
        // The type comes from the created offer, so one test serves both homes and vehicles.
        game.Api.ShowEnvironment(offer.Prototype.Type);
        game.World.Run(1);
        var list = game.World.Root.Find("EnvironmentScreenWindowView/Scroller")!.Get<RecyclingList>()!;
        // Moves the list to the end of its range at 1, and the second after it lets the rows
        // settle before the picture.
        list.NormalizedPosition = 1;
        game.World.Run(1);
        game.World.Save($"market-offer-{id}");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Courses()
    {
        using var game = Rich();
        var education = game.Context.Services.Education;
        foreach (var course in game.Context.StaticData.Education.Repository.List.Take(3))
        {
            education.StartEducation(course);
            // The course of level 3 is moved on by just 2 and the others by their whole duration,
            // so the page can show a course under way next to finished ones.
            education.SpeedUp(course.Level == 3 ? 2 : course.Duration);
        }

        game.Context.Services.EducationScreen.Show("");
        game.World.Run(2);
        game.World.Save("market-courses");
        game.World.Tap("edu_3/SoftButton");
        game.World.Run(1);
        game.World.Save("market-course");
        game.World.Tap("EducationConfirmDialogView/Cancel");
        game.World.Run(1);
        game.World.Tap("edu_4/SoftButton");
        game.World.Run(1);
        game.World.Save("market-course-locked");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(PropertyType.Health)]
    [InlineData(PropertyType.Joy)]
    public void Care(PropertyType type)
    {
        using var game = Rich();
        // The trigger comes before the screen is opened, with six seconds for the game to react to
        // it.
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(6);
        game.Context.Services.HealthJoyScreen.Show(type);
        game.World.Run(1);
        // The row name is built from the type in lower case: Health gives "health_2/ButtonBuy".
        game.World.Tap($"{type.ToString().ToLowerInvariant()}_2/ButtonBuy");
        game.World.Run(1);
        game.World.Save($"market-{type}");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Dishes_of_a_food()
    {
        using var game = Rich();
        var environment = game.Context.Services.Environment;
        environment.ChangeProperty(PropertyType.Food, "food_6");
        environment.TryStartFoodUpgrade("food_6", 0);
        // Dish 0 gets 23 seconds to become ready, because it has to be collected before dish 1 is
        // started. The results of the Try methods are not looked at here; the check of the hint
        // below depends on these steps.
        game.World.Run(23);
        environment.TryCollectFoodUpgrade("food_6", 0);
        environment.TryStartFoodUpgrade("food_6", 1);
        game.World.Run(8);
        game.Api.ShowEnvironment(PropertyType.Food);
        game.World.Run(2);
        // The registry may hold several food blocks, so the one that is active is taken.
        var dishes = game.World.Registry.FindAll<FoodBlockView>().Find(block => block.Object.IsActive)!;
        // The hint has to name the dish at index 1, the one started last, as the one that the next
        // dish waits for.
        Assert.Equal(Text("ui.relation.need_previous", dishes.FoodUpgradesGrid.Active[1].GetInChildren<FoodUpgradeButtonView>()!.Title1.Text),
            dishes.FoodUpgradesHintText.Text);
        game.World.Save("market-food-dishes");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Rooms_to_let(int step)
    {
        // The steps build on one another. Step 0 has the second room started after the first had
        // its time, step 1 has all three rooms collected, step 2 adds the rent, and step 3 adds
        // two stars and 400 seconds of renting.
        using var game = Rich();
        var environment = game.Context.Services.Environment;
        environment.ChangeProperty(PropertyType.Home, "home_5");
        environment.TryStartHouseUpgrade("home_5", 0);
        // Only step 0 waits for the first room; the later steps skip the waiting with an advert
        // below.
        if (step == 0)
            game.World.Run(121);
        environment.TryStartHouseUpgrade("home_5", 1);
        if (step > 0)
        {
            // The third room is started before the skip, so that one call finishes all three and
            // the loop can collect them.
            environment.TryStartHouseUpgrade("home_5", 2);
            environment.TrySkipAllHouseUpgradesByAd("home_5");
            for (var i = 0; i < 3; i++)
                environment.TryCollectHouseUpgrade("home_5", i);
        }

        if (step > 1)
            environment.TryStartRent("home_5");
        if (step > 2)
        {
            environment.TryGetRentStarByAd("home_5");
            environment.TryGetRentStarByAd("home_5");
            game.World.Run(400);
        }

        game.World.Run(8);
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(2);
        game.World.Save($"market-home-{step}");
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Gives a ready game with 25000 money for tests that buy or start things. The caller owns the
    /// game and has to dispose of it, as the tests do with using.
    /// </summary>
    private static WholeGame Rich()
    {
        var game = new WholeGame().UntilReady();
        game.Context.Services.Currency.Set(CurrencyType.Money, 25000);
        return game;
    }
}
