/*
 * Saves pictures of stories for a person to look at; the tests themselves check little more than
 * that the game reports no errors. Each case starts its own game, puts a story into the queue by
 * its id, takes it out again at once and shows it, then lets the world run before each picture.
 * One test takes the question and its answer, one the scene that follows an answer, and one the
 * small game inside a story.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>A story as players meet it, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class StoryPictures
{
    [Theory]
    [InlineData("story_chapter_8")]
    [InlineData("story_tram")]
    [InlineData("story_crab_find")]
    [InlineData("story_help_health")]
    [InlineData("story_bruno_bread")]
    [InlineData("story_ill_again")]
    [InlineData("story_roof")]
    [InlineData("story_pier_legs")]
    [InlineData("story_pipe_ooh")]
    [InlineData("story_toaster_due")]
    [InlineData("story_piano_bank")]
    [InlineData("story_pawn_due")]
    [InlineData("story_bench")]
    [InlineData("story_last_tram")]
    [InlineData("story_line_letter")]
    [InlineData("story_tyre")]
    [InlineData("story_bruno_loan")]
    [InlineData("story_aunt_crate")]
    [InlineData("story_old_bell")]
    [InlineData("story_coat_due")]
    [InlineData("story_hundred_due")]
    [InlineData("story_prince_back")]
    [InlineData("story_auction_back")]
    [InlineData("story_file_back")]
    [InlineData("story_last_gift")]
    [InlineData("story_site")]
    public void Story(string id)
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        // A fixed pay, so that sums counted from the salary don't depend on the job the game
        // starts with.
        game.Context.DynamicData.Work.Salary = 2000;
        game.Api.Story.PushToQueue(id);
        // Show is started and not awaited, because the test itself must move the world on and tap
        // the answer.
        game.Api.Story.Show(game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue(), haveAd: true).Forget();
        game.World.Run(2.5);
        game.World.Save($"{id}-question");
        game.World.Tap("StoryWindowView/ButtonA");
        // Gives the answer time to appear; a picture taken right after the tap would catch the
        // window in between.
        game.World.Run(2.5);
        game.World.Save($"{id}-answer");
        Assert.Empty(game.Errors);
    }

    /// <summary>Answers that take the hero away from home.</summary>
    [Theory]
    [InlineData("story_regatta", "A")]
    [InlineData("story_regatta", "B")]
    [InlineData("story_voyage", "B")]
    [InlineData("story_voyage_day", "A")]
    [InlineData("story_voyage_card", "A")]
    [InlineData("story_saturday", "B")]
    [InlineData("story_till", "B")]
    [InlineData("story_belt", "A")]
    [InlineData("story_till_moth", "A")]
    [InlineData("story_coat_due", "B")]
    [InlineData("story_tyre", "B")]
    [InlineData("story_last_tram", "A")]
    [InlineData("story_long_line", "B")]
    [InlineData("story_raffle_due", "B")]
    [InlineData("story_supper", "A")]
    [InlineData("story_snow_won", "B")]
    [InlineData("story_seat_ship", "B")]
    [InlineData("story_laugh", "B")]
    [InlineData("story_steps", "B")]
    [InlineData("story_last_wish", "A")]
    [InlineData("story_last_wish", "B")]
    [InlineData("story_last_wish", "C")]
    [InlineData("story_last_evening", "A")]
    [InlineData("story_last_evening", "C")]
    [InlineData("story_opening", "A")]
    [InlineData("story_line_letter", "A")]
    [InlineData("story_question", "A")]
    [InlineData("story_dark_minute", "A")]
    [InlineData("story_statue", "B")]
    public void Moment(string id, string answer)
    {
        // One rich old hero with a partner serves all the cases. Money matters because an answer
        // that he can't pay may be replaced by another one.
        using var game = new WholeGame().UntilReady();
        game.Context.DynamicData.PlayerInfo.Age = 69;
        game.Context.Services.Currency.Set(CurrencyType.Money, 2_000_000);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_12");
        game.Api.Story.PushToQueue(id);
        game.Api.Story.Show(game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue(), haveAd: true).Forget();
        game.World.Run(2.5);
        // The letter completes the button's name: "B" taps ButtonB. It also goes into the file
        // name, so two answers to one story don't overwrite each other.
        game.World.Tap($"StoryWindowView/Button{answer}");
        game.World.Run(2.5);
        game.World.Save($"{id}-{answer}");
        // Fails if no scene has opened and also if two are there at once, so a picture of the bare
        // window can't pass for a moment.
        Assert.Single(game.World.Registry.FindAll<MomentView>());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("story_chapter_2")]
    [InlineData("story_chapter_4")]
    [InlineData("story_chapter_5")]
    [InlineData("story_chapter_9")]
    [InlineData("story_parcel")]
    [InlineData("story_library")]
    [InlineData("story_violin")]
    [InlineData("story_kite")]
    [InlineData("story_purse")]
    [InlineData("story_piano_bank")]
    [InlineData("story_toaster")]
    [InlineData("story_cat_show")]
    [InlineData("story_radio")]
    [InlineData("story_captain")]
    [InlineData("story_cake")]
    [InlineData("story_massage")]
    public void Game(string id)
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        game.Api.Story.PushToQueue(id);
        var story = game.Context.DynamicData.StoryEvents.ShowQueue.Dequeue();
        game.Api.Story.Show(story, haveAd: true).Forget();
        game.World.Run(2.5);
        // Starts the small game directly instead of tapping an answer. It takes the first action
        // with a valid SubGame; a story without one gives null and fails, so only stories with a
        // game belong in the list above.
        game.Api.Story.PlaySubGame(story, story.Actions.Find(answer => answer.SubGame.IsValid())!).Forget();
        game.World.Run(2.5);
        game.World.Save($"{id}-game");
        Assert.Empty(game.Errors);
    }
}
