/*
 * Completes stories with chosen answers in a whole game and checks what becomes of the partner's
 * state, and with it the main screen, the joy she gives, the visits to come and the hero's face
 * and words. Give hands over a thing and plays its scene, Answer completes a story and does the
 * same, and WinBack uses both to go the way back after a loss. A partner has to be given before a
 * story can change her state. Scenes go on only while the world is run, and dates move only where
 * a test sets them.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Relations;

/// <summary>What an answer does to the partner can be seen on the main screen for months.</summary>
public sealed class PartnerStateTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryService Stories => game.Context.Services.Story;

    private PartnerMood Partner => game.Context.Services.Partner;

    private MainScreenView Main => game.Context.DynamicData.MainScreen.View!;

    private IEnumerable<string> Coming => game.Context.DynamicData.StoryEvents.OnTheirWay.Select(story => story.Id);

    /// <summary>
    /// Without an entry for relations the bonus counts as 0.
    /// </summary>
    private float JoyOfLove => game.Context.DynamicData.Joy.AdditionalBonus.GetValueOrDefault(PropertyType.Relations);

    private string Love => game.Context.DynamicData.Environment[PropertyType.Relations].Current.ID;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// An empty last column stands for a partner who is lost: the property falls back to relation_1
    /// and only WinBack helps. Otherwise the visits named there, answered in that order with their
    /// first answer, bring her back.
    /// </summary>
    [Theory]
    [InlineData("story_birthday", PartnerState.Hurt, "relation_5", "story_last_tram")]
    [InlineData("story_goose_day", PartnerState.Hurt, "relation_5", "story_last_tram")]
    [InlineData("story_long_line", PartnerState.Away, "relation_5", "story_line_ink story_line_home")]
    [InlineData("story_hundred_due", PartnerState.Away, "relation_5", "story_hundred_bus")]
    [InlineData("story_last_shift", PartnerState.Hurt, "relation_5", "story_empty_seat")]
    [InlineData("story_last_tram", PartnerState.Gone, "relation_1", "")]
    [InlineData("story_line_letter", PartnerState.Gone, "relation_1", "")]
    [InlineData("story_sad_again", PartnerState.Gone, "relation_1", "")]
    public void Who_puts_love_last_has_a_partner_who_is_hurt_or_not_there_until_he_makes_up_for_it(
        string story, PartnerState state, string left, string comesOfIt)
    {
        Give("relation_5");
        // In story_sad_again the first answer loses her, in the other rows the second one.
        Answer(story, story == "story_sad_again" ? 0 : 1);
        // Her button stays on the main screen while she is hurt, and is hidden while she is away
        // or gone.
        Assert.Equal((state, state == PartnerState.Hurt, left), (Partner.State, Main.PartnerButton.Object.IsActive, Love));
        Assert.Equal(0, JoyOfLove);

        foreach (var visit in comesOfIt.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Answer(visit, 0);
        if (comesOfIt.Length == 0)
            WinBack();
        Assert.Equal((PartnerState.Well, true), (Partner.State, Main.PartnerButton.Object.IsActive));
        // Whoever made up still has relation_5, which gives 5 joy; whoever had to win her back has
        // the relation_2 from WinBack, which gives 2.
        Assert.Equal(comesOfIt.Length > 0 ? 5 : 2, JoyOfLove);
    }

    /// <summary>She walks out, or to her place, when she has spoken. After that nobody sees her come or go again.</summary>
    [Theory]
    [InlineData("", "story_long_line:1", false)]
    [InlineData("story_long_line:1 story_line_ink:0", "story_line_home:0", true)]
    public void Who_leaves_or_comes_home_with_his_answer_does_so_once(string before, string visit, bool stays)
    {
        Give("relation_5");
        foreach (var answer in before.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Answer(answer.Split(':')[0], int.Parse(answer.Split(':')[1]));
        // A guest stands in the scene while the story is completed and leaves only afterwards, as
        // in a real visit. The tasks are not awaited, because they need the world to run.
        game.Api.Persona.ShowGuest("action_event_16").Forget();
        game.World.Run(1);
        // Complete is used and not Answer, which would run the world for another six seconds and
        // play the change before anybody looks.
        Complete(visit.Split(':')[0], int.Parse(visit.Split(':')[1]));
        game.Api.Persona.HideGuest().Forget();
        game.World.WaitFor(() => !game.Api.Persona.HasGuest);
        var partner = Main.MainSceneContent.Relations;
        // Sixty looks at intervals of 0.05 seconds cover three seconds, so a short walk in or out
        // is caught, which a single look at the end would miss. More than 540 from the middle
        // counts as off the screen.
        for (var i = 0; i < 60; i++)
        {
            Assert.Equal(stays, partner.Object.IsActive && Math.Abs(partner.Placement.CanvasPosition.X) < 540);
            game.World.Run(0.05);
        }
    }

    /// <summary>Also when somebody else has only just left.</summary>
    [Fact]
    public void News_of_her_comes_on_the_day_that_the_page_of_love_names()
    {
        var data = game.Context.DynamicData;
        Give("relation_5");
        Answer("story_long_line", 1);
        // With the other waiting stories gone, story_line_ink is the only one of them that can be
        // called.
        data.StoryEvents.AutoStories.RemoveAll(story => story.Id != "story_line_ink");
        // The date stops one day short of the news. Another story is completed on that day, so
        // that a guest has just left, and still nobody may be called until the date moves on by
        // one.
        data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(Partner.DaysToNews - 1);
        Answer("story_regatta", 1);
        Assert.False(Stories.CallUrgentGuest());
        data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(1);
        Assert.True(Stories.CallUrgentGuest());
    }

    [Theory]
    [InlineData("story_birthday", PartnerState.Hurt)]
    [InlineData("story_long_line", PartnerState.Away)]
    public void Nothing_that_he_buys_makes_up_for_it(string story, PartnerState state)
    {
        Give("relation_5");
        Answer(story, 1);
        // A better step of love is given while she is hurt or away, and must leave her state as it
        // was.
        Give("relation_6");
        Assert.Equal(state, Partner.State);
    }

    /// <summary>However low his joy is, and only for some days.</summary>
    [Theory]
    [InlineData("home_5", "")]
    [InlineData("transport_5", "")]
    [InlineData("relation_6", "")]
    [InlineData("", "story_long_line:1 story_line_ink:1 story_line_letter:0")]
    public void A_great_moment_makes_him_smile(string gift, string visits)
    {
        var (data, mood) = (game.Context.DynamicData, game.Context.Services.Mood);
        Give("relation_5");
        data.Cycle.Work = false;
        // The new partner is a great moment in itself, as the row with relation_6 shows, so twenty
        // days go by before the sad face is taken as the starting point.
        Pass(20);
        Assert.Equal(Emotion.Sad, mood.Face);
        // A row fills either the gift or the visits; the empty one is skipped here or yields no
        // rounds in the loop below.
        if (gift.Length > 0)
            Give(gift);
        foreach (var visit in visits.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Answer(visit.Split(':')[0], int.Parse(visit.Split(':')[1]));
        Assert.Equal(Emotion.Happy, mood.Face);
        // Twenty days are also enough to end the smile that the gift or the visits brought.
        Pass(20);
        Assert.Equal(Emotion.Sad, mood.Face);

        // Health and joy are put back to 15 after the date has moved, so that gifts and answers
        // leave no lasting cheer in them. Only then are the listeners told of the new day.
        void Pass(int days)
        {
            data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(days);
            (data.Health.Value.Value, data.Joy.Value.Value) = (15, 15);
            game.Context.Services.PlayerInfo.Update();
            game.Context.Events.Cycle.DayObservable.OnNext(data.Cycle.CurrentDate);
        }
    }

    /// <summary>What she says about the next step depends on how they met, on what he did, and on how he is.</summary>
    [Theory]
    [InlineData("relation_10", "story_first_tram", 2, 90, "relation_11.says.story_met_soup", true)]
    [InlineData("relation_6", "story_first_tram", 2, 90, "relation_7.says", true)]
    [InlineData("relation_6", "story_first_tram", 2, 20, "love.says.ill", true)]
    [InlineData("relation_6", "story_birthday", 1, 90, "love.says.Hurt", false)]
    [InlineData("relation_6", "story_long_line", 1, 90, "love.says.Away", false)]
    public void She_answers_for_herself(string love, string story, int answer, float health, string words, bool saysYes)
    {
        var data = game.Context.DynamicData;
        (data.PlayerInfo.Age, data.Cycle.Work) = (50, false);
        // With plenty of money the price cannot be the reason for a missing buy button.
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000_000);
        Give(love);
        // The story is answered before health and joy are set, so that its reward cannot shift the
        // values of the row. At a health of 20 her words are about his illness in place of the
        // next step, yet she still says yes.
        Answer(story, answer);
        (data.Health.Value.Value, data.Joy.Value.Value) = (health, 90);
        game.Api.ShowEnvironment(PropertyType.Relations);
        game.World.Run(2);
        // Single also checks that exactly one card carries an invitation.
        var card = game.World.Registry.FindAll<EnvironmentMarketNodeView>().Single(card => card.Invitation is not null);
        Assert.Equal(Text(words), card.Invitation!.Words.Text);
        game.World.Tap(card.Object.Name);
        game.World.Run(1);
        // The button has to exist and be active; a dialog that did not open counts as a no.
        Assert.Equal(saysYes, game.World.Root.Find("EnvironmentConfirmDialogView/BuyButton") is { IsActive: true });
    }

    /// <summary>Her visit was on its way before she left for the capital.</summary>
    [Fact]
    public void While_she_is_away_she_does_not_drop_by()
    {
        var (data, queue) = (game.Context.DynamicData.StoryEvents, game.Context.DynamicData.StoryEvents.ShowQueue);
        Give("relation_5");
        Answer("story_long_line", 1);
        // The record of recent visits is emptied before both attempts, so that it cannot be what
        // holds the visit back.
        data.LastVisits.Clear();
        data.AutoStories.RemoveAll(story => story.Id != "story_island_hat" && story.Prototype.PartnerUntilThen == PartnerState.Well);
        // The condition is met as of today, so the visit is due and only her absence can keep the
        // queue empty. The same call after her return proves it.
        data.AutoStories.Find(story => story.Id == "story_island_hat")!.ConditionCompleteDate = game.Context.DynamicData.Cycle.CurrentDate;
        Stories.TryPushAutoStory();
        Assert.Empty(queue);

        // These two visits, both with their first answer, bring her home.
        Answer("story_line_ink", 0);
        Answer("story_line_home", 0);
        data.LastVisits.Clear();
        Stories.TryPushAutoStory();
        Assert.Equal(["story_island_hat"], queue.Select(story => story.Id));
    }

    [Fact]
    public void Who_loses_her_again_has_the_whole_way_before_him_again()
    {
        // She is lost twice, through two different stories. WinBack expects her to be away before
        // each of its steps, so progress left over from the first time would make the second round
        // fail.
        foreach (var story in new[] { "story_last_tram", "story_empty_seat" })
        {
            Give("relation_5");
            Answer(story, 1);
            WinBack();
        }

        Assert.Equal(PartnerState.Well, Partner.State);
    }

    /// <summary>The years turn for everybody at once, and his words about it may have waited for a free moment since.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void He_speaks_of_his_birthday_only_while_the_year_is_new(int month, bool isTold)
    {
        var data = game.Context.DynamicData;
        // Month 1 gives the 9th of January, when the phrase comes back unchanged; month 2 gives
        // the 9th of February, when other words take its place.
        data.Cycle.CurrentDate = new(data.Cycle.CurrentDate.Year + 1, month, 9);
        var words = game.Context.Services.Mood.InPlaceOf(new() { Type = PhraseType.BirthDay, Phrase = "A year older" });
        Assert.Equal(isTold, words.Phrase == "A year older");
    }

    /// <summary>Whatever else goes well: a loss weighs on him for two months.</summary>
    [Theory]
    [InlineData("story_last_tram", 1, "grief_Relations")]
    [InlineData("story_bailiff", 0, "grief_Home")]
    [InlineData("story_tow", 0, "grief_Transport")]
    public void Nobody_smiles_or_jokes_after_a_loss(string story, int answer, string words)
    {
        var (data, mood) = (game.Context.DynamicData, game.Context.Services.Mood);
        (data.Health.Value.Value, data.Joy.Value.Value) = (90, 90);
        // He owns a home, a car and a partner, so each row has something to lose, and the happy
        // face checked next shows that the later sadness comes from the loss.
        foreach (var thing in new[] { "home_5", "transport_5", "relation_5" })
            Give(thing);
        Assert.Equal(Emotion.Happy, mood.Face);

        Answer(story, answer);
        Assert.Equal(Emotion.Sad, mood.Face);
        // A cheerful phrase about his health is replaced by one from the row of this grief, while
        // the following phrase about low health stays as it is.
        Assert.Contains(mood.InPlaceOf(new() { Type = PhraseType.Health, Phrase = "As good as new" }).Phrase, SadWords(words));
        Assert.Equal("Soup!", mood.InPlaceOf(new() { Type = PhraseType.LowHealth, Phrase = "Soup!" }).Phrase);

        // Sixty-one days lie just beyond the time of grief. The day event follows the new date, so
        // that listeners compare with the right day.
        data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(61);
        game.Context.Events.Cycle.DayObservable.OnNext(data.Cycle.CurrentDate);
        Assert.Equal(Emotion.Happy, mood.Face);
    }

    /// <summary>A home and a partner of his age cheer him up, but not now.</summary>
    [Fact]
    public void Nobody_dances_while_he_mourns_for_his_home()
    {
        Give("home_5");
        Give("relation_5");
        Answer("story_bailiff", 0);
        // Picks the pastimes that need both company and a good mood. Those are the ones that home
        // and partner would otherwise allow.
        var cheerful = HeroLooks.Loaded.Pastimes.FindAll(pastime => pastime.When.Contains(Circumstance.Together)
            && pastime.When.Exists(when => when is Circumstance.Well or Circumstance.Glad)).ConvertAll(pastime => pastime.Hero);
        var seen = Watch(Main.MainSceneContent.Clothes.Animation.Skeleton);
        Assert.True(game.Context.Services.Mood.IsGrieving.Value);
        // He has to be seen at some pastime; otherwise the check below would pass even if he had
        // done nothing.
        Assert.Contains(HeroLooks.Loaded.Pastimes, pastime => seen.Contains(pastime.Hero));
        Assert.DoesNotContain(seen, cheerful.Contains);
    }

    [Fact]
    public void Nobody_praises_his_food_while_he_mourns_for_his_car()
    {
        Give("transport_5");
        Answer("story_tow", 0);
        // A search of length 1 is over within the two seconds between the taps: the first tap
        // starts the search, the second takes the food.
        game.Context.Services.Environment.GetFoodPrototype("food_2")!.SearchDuration = 1;
        game.Enter(PropertyType.Food);
        game.World.Tap("Food_food_2/Button");
        game.World.Run(2);
        game.World.Tap("Food_food_2/Button");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        var said = new HashSet<string>();
        // Bubbles come and go, so their texts are gathered ten times over two seconds.
        for (var i = 0; i < 10; i++)
        {
            game.World.Run(0.2);
            said.UnionWith(game.World.Registry.FindAll<ImageTextBubbleView>().Select(bubble => bubble.Text.Text));
        }

        // Silence would satisfy the next check, so something must have been said.
        Assert.NotEmpty(said);
        Assert.Empty(said.Except(SadWords("grief_Transport")));
    }

    [Fact]
    public void Who_is_hurt_does_not_wave_him_off_to_work()
    {
        Give("relation_5");
        Answer("story_birthday", 1);
        var seen = Watch(Main.MainSceneContent.Relations.Skeleton);
        // Checked after watching, to show that she was still hurt at the end of it.
        Assert.Equal(PartnerState.Hurt, Partner.State);
        Assert.DoesNotContain("wave", seen);
    }

    [Fact]
    public void Who_has_left_does_not_come_for_her_birthday()
    {
        Give("relation_5");
        Answer("story_weekend", 1);
        // Her birthday has to be on its way first, or its absence after the loss would prove
        // nothing.
        Assert.Contains(Coming, story => story == "story_birthday");
        Answer("story_sad_again", 0);
        Assert.DoesNotContain(Coming, story => story == "story_birthday");
    }

    /// <summary>In the whole table: where she can be lost, another answer is open to the poor, too.</summary>
    [Fact]
    public void Nobody_loses_her_for_want_of_money()
    {
        // Poor here means a small salary and no money at all.
        game.Context.DynamicData.Work.Salary = 1000;
        game.Context.Services.Currency.Set(CurrencyType.Money, 0);
        // An answer that triggers story_robin_left marks a visit in which she can be lost.
        var visits = game.Context.StaticData.StoryEventPrototype.List.Where(
            row => row.Actions.Exists(answer => answer.TriggersArray?.Contains("story_robin_left") == true)).ToList();
        // Guards against a filter that finds nothing, which would let the next check pass on an
        // empty list.
        Assert.True(visits.Count > 3);
        // Fewer than two answers that are enabled and affordable is a failure, because a single
        // open answer could be the one that loses her.
        Assert.DoesNotContain(visits.Select(Stories.CreateStory), visit => visit.Actions.Count(
            answer => answer.Enabled && Stories.Costs.Affordable(visit, answer) is not null) < 2);
    }

    /// <summary>
    /// Single throws if the table has no row with this id, or more than one.
    /// </summary>
    private IEnumerable<string> SadWords(string row) =>
        game.Context.StaticData.PhrasesPrototype.List.Single(other => other.ID == row).Phrases.Split(", ").Select(key => Text(key));

    /// <summary>What somebody does in the next 50 seconds, in which nothing else ails the hero.</summary>
    private HashSet<string> Watch(Figure figure)
    {
        var (data, seen) = (game.Context.DynamicData, new HashSet<string>());
        // One hundred steps of half a second. Health and joy are set again before each step, so
        // that passing time cannot bring him into another mood. A figure without a current move is
        // noted as an empty name.
        for (var i = 0; i < 100; i++)
        {
            (data.Health.Value.Value, data.Joy.Value.Value) = (90, 90);
            game.World.Run(0.5);
            seen.Add(figure.Current()?.Animation ?? "");
        }

        return seen;
    }

    /// <summary>She takes her time, and wants to hear something first.</summary>
    private void WinBack()
    {
        // A first step of love is needed before she answers again; it leaves her away, not well.
        Give("relation_2");

        // As they are read from a save.
        var stories = game.Context.DynamicData.StoryEvents.AutoStories.ConvertAll(story => story.Id);
        var rows = game.Context.StaticData.StoryEventPrototype.List.OrderBy(row => row.Priority).Select(row => row.ID);
        // The waiting stories must stand in the order of their rows' priority. The comparison is
        // exact, so a story listed twice or unknown to the table fails as well.
        Assert.Equal(rows.Where(stories.Contains), stories);
        // She stays away with her button hidden until the second story is answered, so the state
        // is checked before each of them.
        foreach (var story in new[] { "story_back_cup", "story_back_letter" })
        {
            Assert.Equal((PartnerState.Away, false), (Partner.State, Main.PartnerButton.Object.IsActive));
            Answer(story, 0);
        }
    }

    /// <summary>
    /// Uses the thing at once, without a price, and then plays the scene of the change. The scene
    /// can proceed only while the world runs, so it is started without waiting and given four
    /// seconds.
    /// </summary>
    private void Give(string thing)
    {
        game.Api.UseProperty(game.Context.StaticData.Environments.All[thing]);
        game.Api.ShowChangeProperty().Forget();
        game.World.Run(4);
    }

    /// <summary>
    /// The first two seconds let the effects of the story settle; then the scene of a changed
    /// property is played as in Give.
    /// </summary>
    private void Answer(string id, int answer)
    {
        Complete(id, answer);
        game.World.Run(2);
        game.Api.ShowChangeProperty().Forget();
        game.World.Run(4);
    }

    /// <summary>
    /// Builds the story straight from its row, whether or not its conditions are met or it is
    /// queued. The answer is an index into its actions and starts at 0.
    /// </summary>
    private void Complete(string id, int answer)
    {
        var story = Stories.CreateStory(game.Context.StaticData.StoryEventPrototype.Data[id]);
        Stories.Complete(Stories.GenerateReward(story, story.Actions[answer]));
    }
}
