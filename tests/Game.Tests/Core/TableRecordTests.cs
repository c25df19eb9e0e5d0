/*
 * Checks how records turn compact text cells into typed values: dishes, prices, rewards, triggers
 * and chips, as well as enum and view names in JSON. Some tests set the text property and read the
 * parsed one; the others deserialize with TableJson.Settings, which the tolerant reading of names
 * depends on. Unreadable parts mostly become a default and do not throw.
 */
using Newtonsoft.Json;

namespace Tovlin.Game.Tests.Core;

public class TableRecordTests
{
    /// <summary>
    /// Each dish is written as title, duration and cost. A negative duration selects Ad and is then
    /// used without its sign: -60 gives 60 s. Spaces and quotes around a part are dropped, and
    /// unreadable numbers become 0.
    /// </summary>
    [Theory]
    [InlineData("Bread:30:100;Cake:-60:250", "Bread 30 s Tap 100, Cake 60 s Ad 250")]
    [InlineData("Fish: 20 :5", "Fish 20 s Tap 5")]
    [InlineData("\"Stew\":soon:cheap", "Stew 0 s Tap 0")]
    [InlineData("", "")]
    public void The_dishes_of_a_food_are_read_from_its_text(string text, string dishes) => Assert.Equal(
        dishes,
        string.Join(", ", new FoodEnvironmentPrototype { UpgradesStr = text }.Upgrades
            .Select(dish => $"{dish.Title} {dish.Duration} s {dish.SpeedUpMode} {dish.Cost}")));

    /// <summary>
    /// Brackets are ignored, and commas, spaces and semicolons all separate. An unreadable price
    /// becomes 0 and is not dropped, so later prices keep their position.
    /// </summary>
    [Theory]
    [InlineData("[1000, 5000, 20000]", new float[] { 1000, 5000, 20000 })]
    [InlineData("1000 5000;20000", new float[] { 1000, 5000, 20000 })]
    [InlineData("100;x;300", new float[] { 100, 0, 300 })]
    public void The_prices_of_home_improvements_are_read_from_their_text(string text, float[] prices) =>
        Assert.Equal(prices, new HomeEnvironmentPrototype { RentUpgrades = text }.RentUpgradeCosts);

    [Fact]
    public void Rewards_triggers_and_chips_of_an_answer_are_read_from_their_texts()
    {
        var answer =
            new StoryActionPrototype { RewardsStr = "TicketReward:2;nothing;StoryReward:a:b", Triggers = "x;y", Chips = "1:2, 3:4" };
        // An entry without a colon is dropped. Only the first colon separates type and value, so
        // a:b stays whole.
        Assert.Equal(["TicketReward 2", "StoryReward a:b"], answer.Rewards!.Select(reward => $"{reward.Type} {reward.Value}"));
        Assert.Same(answer.Rewards, answer.Rewards); // A break-up writes the partner's id into these objects.
        Assert.Equal(["x", "y"], answer.TriggersArray!);
        Assert.Equal(new() { [1] = 2, [3] = 4 }, answer.ChipReward);
        Assert.Null(new StoryActionPrototype().Rewards);
    }

    /// <summary>
    /// Names are matched without regard to case and numbers are accepted. The word is pasted into
    /// the JSON as it is, so the cases for text bring their own quotes.
    /// </summary>
    [Theory]
    [InlineData("\"noadssoldcondition\"", SoldFeatureType.NoAdsSoldCondition)]
    [InlineData("3", SoldFeatureType.X2SalarySoldCondition)]
    [InlineData("\"SomethingNew\"", SoldFeatureType.None)]
    [InlineData("99", SoldFeatureType.None)]
    [InlineData("null", SoldFeatureType.None)]
    public void Unknown_words_of_newer_tables_are_accepted(string written, SoldFeatureType read) =>
        Assert.Equal(read, JsonConvert.DeserializeObject<IapShopItemPrototype>($$"""{"SoldFeatureCheckType": {{written}}}""", TableJson.Settings)!.SoldFeatureCheckType);

    /// <summary>
    /// A missing or null view type keeps the default, simple. The word None selects a view of its
    /// own called none, whereas an unknown word leaves no view at all.
    /// </summary>
    [Theory]
    [InlineData("{}", "simple", "none")]
    [InlineData("{\"TutorialViewType\": \"None\", \"HighlighterType\": \"Finger\"}", "none", "finger")]
    [InlineData("{\"TutorialViewType\": \"nothing\", \"HighlighterType\": \"\"}", null, "none")]
    [InlineData("{\"TutorialViewType\": null}", "simple", "none")]
    public void The_view_and_the_highlighter_of_a_tutorial_step_are_read(string json, string? view, string highlighter)
    {
        var step = JsonConvert.DeserializeObject<TutorialStepPrototype>(json, TableJson.Settings)!;
        Assert.Equal((view, highlighter), (step.TutorialViewType?.Name, $"{step.HighlighterType}"));
    }
}
