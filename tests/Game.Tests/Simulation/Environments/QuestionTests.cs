/*
 * Compares the whole save as text before and after code that should only read. One test finds the
 * questions of EnvironmentService by the beginnings of their names and calls each with all
 * combinations of sample arguments. The other refills the market screen in a whole game. Both
 * first use Live to start improvements and then let much time pass, so that a method that quietly
 * tidied up finished ones would be caught.
 */
using System.Reflection;

namespace Tovlin.Game.Tests.Simulation.Environments;

/// <summary>Checks that methods that only answer a question don't change a single byte of the save.</summary>
public sealed class QuestionTests
{
    /// <summary>
    /// A new public method with such a beginning is tested without further work, so one that
    /// changes something needs another name. TryGetActive is spelled out because other methods with
    /// Try act, such as TryGetRentStarByAd.
    /// </summary>
    private static readonly string[] Beginnings = ["Get", "Is", "Has", "Can", "Supports", "CurrentLevel", "TryGetActive"];

    [Fact]
    public void Methods_that_only_answer_a_question_change_nothing_in_the_save()
    {
        using var life = new SmallLife();
        var service = life.Services.Environment;
        Live(service, home: "h3", improved: "h2", food: "f2");
        service.CreateEnvOfferReward("tp");

        // All that was begun has ended by now, but no method has been called yet that could notice it.
        life.Pass(10_000);
        var before = Saved(life.Services);
        var questions = typeof(EnvironmentService).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(method => Beginnings.Any(beginning => method.Name.StartsWith(beginning, StringComparison.Ordinal))).ToList();
        // Without this, a filter that matches nothing would let the test pass unseen.
        Assert.InRange(questions.Count, 40, 100);
        Findings.AssertNone(questions.Where(question => HasChanged(question)).Select(question => question.Name));

        // The state after one question becomes the start for the next, so a change is blamed only
        // on the method that made it. The right side of the assignment is worked out first, with
        // the old text.
        bool HasChanged(MethodInfo question)
        {
            foreach (var arguments in Choices(question.GetParameters()))
                question.Invoke(service, arguments);
            var after = Saved(life.Services);
            (var hasChanged, before) = (after != before, after);
            return hasChanged;
        }

        // Begins with one empty list, so a method without parameters is called once. Each
        // parameter multiplies the lists by its values: two numbers give 5 × 5 = 25 calls.
        IEnumerable<object?[]> Choices(IEnumerable<ParameterInfo> parameters) =>
            parameters.Aggregate<ParameterInfo, IEnumerable<object?[]>>([[]], (begun, parameter) =>
                begun.SelectMany(arguments => Values(parameter).Select(value => (object?[])[.. arguments, value])));

        // Out parameters come first because their type is a reference with another name, such as
        // Int32&. Unknown IDs and numbers out of range are included on purpose. A new parameter
        // type throws, so no question is passed over.
        object?[] Values(ParameterInfo parameter) => parameter.IsOut ? [null] : parameter.ParameterType.Name switch
        {
            nameof(String) => [.. life.Context.StaticData.Environments.All.Keys, "", "gone"],
            nameof(Int32) => [-1, 0, 1, 2, 3],
            nameof(PropertyType) => [.. life.Data.Environment.Keys],
            nameof(EnvironmentDynamic) => [.. life.Data.Environment.Map.Values.SelectMany(kind => kind.All)],
            _ => throw new NotSupportedException($"{parameter.Member.Name} asks for a {parameter.ParameterType}"),
        };
    }

    [Theory]
    [InlineData(PropertyType.Home)]
    [InlineData(PropertyType.Food)]
    [InlineData(PropertyType.Transport)]
    public void Refreshing_a_market_changes_nothing_in_the_save(PropertyType type)
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        Live(services.Environment, home: "home_5", improved: "home_4", food: "food_3");
        game.Api.ShowEnvironment(type);
        game.World.Run(1);
        game.Clock.Tick(10_000);
        // Taken after the time has passed, so that only the refill lies between the two texts.
        var before = Saved(services);
        services.EnvironmentScreen.ReFill();
        Assert.Equal(before, Saved(services));
        Findings.AssertNone(game.Errors);
    }

    private static void Live(EnvironmentService service, string home, string improved, string food)
    {
        // The hero lives in the improved home when its improvement starts, then moves on, so it
        // runs in a home he has left. The asserts make sure that something really is running.
        service.ChangeProperty(PropertyType.Home, improved);
        Assert.True(service.TryStartHouseUpgrade(improved, 0));
        service.ChangeProperty(PropertyType.Home, home);
        service.ChangeProperty(PropertyType.Food, food);
        Assert.True(service.TryStartFoodUpgrade(food, 0));
    }

    private static string Saved(Services services) => SaveService.SerializeObject(services.Save.Collect());
}
