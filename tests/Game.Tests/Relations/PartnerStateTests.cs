namespace Tovlin.Game.Tests.Relations;

/// <summary>What an answer does to the partner can be seen on the main screen for months.</summary>
public sealed class PartnerStateTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryService Stories => game.Context.Services.Story;

    private PartnerMood Partner => game.Context.Services.Partner;

    private MainScreenView Main => game.Context.DynamicData.MainScreen.View!;

    private string Love => game.Context.DynamicData.Environment[PropertyType.Relations].Current.ID;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("story_birthday", PartnerState.Hurt, "relation_5", "story_last_tram")]
    [InlineData("story_goose_day", PartnerState.Hurt, "relation_5", "story_last_tram")]
    [InlineData("story_long_line", PartnerState.Away, "relation_5", "story_line_letter")]
    [InlineData("story_last_shift", PartnerState.Hurt, "relation_5", "story_empty_seat")]
    [InlineData("story_last_tram", PartnerState.Gone, "relation_1", "")]
    [InlineData("story_line_letter", PartnerState.Gone, "relation_1", "")]
    [InlineData("story_sad_again", PartnerState.Gone, "relation_1", "")]
    public void Who_puts_love_last_has_a_partner_who_is_hurt_or_not_there_until_he_does_something_for_love(
        string story, PartnerState state, string left, string comesOfIt)
    {
        Give("relation_5");
        Answer(story, story == "story_sad_again" ? 0 : 1);
        Assert.Equal((state, state == PartnerState.Hurt, left), (Partner.State, Main.PartnerButton.Object.IsActive, Love));

        if (comesOfIt.Length > 0)
            Answer(comesOfIt, 0);
        else
            Give("relation_2");
        Assert.Equal((PartnerState.Well, true), (Partner.State, Main.PartnerButton.Object.IsActive));
    }

    [Theory]
    [InlineData("story_birthday")]
    [InlineData("story_long_line")]
    public void A_step_for_love_is_forgiveness_enough(string story)
    {
        Give("relation_5");
        Answer(story, 1);
        Give("relation_6");
        Assert.Equal((PartnerState.Well, true), (Partner.State, Main.PartnerButton.Object.IsActive));
    }

    /// <summary>In the whole table: where she can be lost, another answer is open to the poor, too.</summary>
    [Fact]
    public void Nobody_loses_her_for_want_of_money()
    {
        game.Context.DynamicData.Work.Salary = 1000;
        game.Context.Services.Currency.Set(CurrencyType.Money, 0);
        var visits = game.Context.StaticData.StoryEventPrototype.List.Where(
            row => row.Actions.Exists(answer => answer.TriggersArray?.Contains("story_robin_left") == true)).ToList();
        Assert.True(visits.Count > 3);
        Assert.DoesNotContain(visits.Select(Stories.CreateStory), visit => visit.Actions.Count(
            answer => answer.Enabled && Stories.Costs.Affordable(visit, answer) is not null) < 2);
    }

    private void Give(string relation)
    {
        game.Api.UseProperty(game.Context.DynamicData.Environment[PropertyType.Relations].All.Single(item => item.ID == relation).Prototype);
        game.Api.ShowChangeProperty().Forget();
        game.World.Run(4);
    }

    private void Answer(string id, int answer)
    {
        var story = Stories.CreateStory(game.Context.StaticData.StoryEventPrototype.Data[id]);
        Stories.Complete(Stories.GenerateReward(story, story.Actions[answer]));
        game.World.Run(2);
        game.Api.ShowChangeProperty().Forget();
        game.World.Run(4);
    }
}
