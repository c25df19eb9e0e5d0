namespace Tovlin.Game.Tests.Balance;

/// <content>What waits for a player who only opens the game: guests, the daily reward, tasks, achievements, money for adverts.</content>
internal sealed partial class Choices
{
    /// <summary>
    /// A deed for each answer to the waiting story that needs no advert and that the player can pay for, the one with the highest `liking`
    /// first.
    /// </summary>
    public IEnumerable<Deed> Story(Func<StoryActionPrototype, float> liking)
    {
        if (WaitingStory() is not { } story)
            return [];
        return
            from answer in story.Actions
            where answer is { Enabled: true, Type: not OptionType.ad } && game.Api.IsEnoughMoney(-answer.Money * game.Data.Work.Salary)
            orderby liking(answer) descending
            select FreeDeed($"the answer {answer.Id}", () => Answer(story, answer)) with { IsNews = true };
    }

    public IEnumerable<Deed> Gifts()
    {
        if (game.Api.IsDailyRewardUnlocked() && game.Data.DailyReward.CanClaim)
            yield return FreeDeed("the daily reward", game.Services.DailyReward.Claim);
        var tasks = game.Data.DailyTasks.List;
        if (IsOn(GameTriggers.DailyTasksUnlocked) && tasks.Find(task => task.Status == DailyTaskStatus.Ready) is { } done)
            yield return FreeDeed($"daily {done.Prototype.ID}", () => Claim(done));
        var achievements = game.Data.AchievementNew.Active;
        if (IsOn(GameTriggers.AchievmentsUnlocked) && achievements.Find(one => one.Ready || one.Task!.Check()) is { } reached)
            yield return FreeDeed($"achievement {reached.Prototype.ID}", () => Collect(reached));
    }

    /// <summary>The offers of the markets that pay every month, the cheapest first.</summary>
    public IEnumerable<Deed> SideIncomes() =>
        from offer in game.Tables.IncomeOffers.Repository.List
        where !offer.Iap.IsValid() && IsOpen(offer.Type) && !game.Api.IncomeOffers.IsBought(offer.ID)
        orderby offer.SoftCost
        select new Deed(PropertyType.Business, offer.ID, offer.SoftCost, () => game.Api.BuySoftIncomeOffer(offer.SoftCost, offer.ID));

    public IEnumerable<Deed> MoneyAdvert()
    {
        var booking = MoneyOperationContext.MainScreenAd("free_money");
        if (IsOn(GameTriggers.AdButtonUnlocked))
            yield return FreeDeed("an advert for money", () => game.Api.Reward.ApplyMoneyReward(game.Data.Work.AdRewardMoney, booking));
    }

    public IEnumerable<Deed> FilmClub()
    {
        if (IsOn(GameTriggers.AdCascadeUnlocked) && game.Services.AdCascade.AdReady)
            yield return FreeDeed("the film club", WatchNext);
    }

    private static Deed FreeDeed(string name, Action act) => new(PropertyType.None, name, 0, act);

    /// <summary>
    /// The story that the game would show now, if any. The story of the current job comes at once, the others when it is their turn.
    /// </summary>
    private StoryEvent? WaitingStory()
    {
        var stories = game.Data.StoryEvents;
        if (game.Data.Work.Current?.RunStory is { Length: > 0 } id && !stories.CompletedStories.Contains(id))
            return stories.WorkChoiceStories.First(story => story.Id == id);
        if (!game.Api.Story.CanShowEventBasedOnLimits())
            return null;
        game.Api.Story.PushAutoStory();
        return stories.ShowQueue.FirstOrDefault();
    }

    /// <summary>Gives an answer. If it starts a small game, the player wins that two times out of three.</summary>
    private void Answer(StoryEvent story, StoryActionPrototype answer)
    {
        var (rules, stories) = (game.Services.Story, game.Data.StoryEvents);
        if (answer.SubGame.IsValid() && Chance.Shared.Next(3) == 0)
            answer = story.Actions[answer.SubGameFailAction];

        rules.Complete(rules.GenerateReward(story, answer));
        if (story.Prototype.WorkChoice || !stories.ShowQueue.TryDequeue(out _))
            return;
        if (++stories.CurrentConsecutiveShownEvents >= game.Tables.GeneralSettings.MaxConsecutiveEventsToShow)
            (stories.CurrentConsecutiveShownEvents, stories.LastEventPackEndTime) = (0, GameClock.Now);
    }

    private void Claim(DailyTaskEntity task)
    {
        if (game.Services.DailyTasks.Claim(task) is { } milestone)
            game.Api.Reward.GrantScoped(milestone.Rewards, new(JobIncomeBucketNames.Income.Quests, milestone.ID));
    }

    private void Collect(AchievementNewDynamic achievement)
    {
        achievement.Ready = true;
        game.Services.AchievementsNew.Collect(achievement);
    }

    private void WatchNext()
    {
        var (club, steps) = (game.Data.AdCascade, game.Tables.AdCascade.Repository.List);
        var step = steps[club.CurrentAdIndex];
        game.Api.Reward.GrantScoped(step.Rewards, new("adCascade", step.ID));
        (club.CurrentAdIndex, club.LastAdWatchTime) = ((club.CurrentAdIndex + 1) % steps.Count, GameClock.Now);
    }
}
