namespace Tovlin.Progression.Stories;

/// <summary>Gives the player what an answer brings.</summary>
public sealed partial class StoryService
{
    private const int PauseMs = 300;

    public StoryResult GenerateReward(StoryEvent story, StoryActionPrototype action)
    {
        var (opened, closed) = FindWorks(story, action);
        return new()
        {
            Story = story,
            Action = action,
            Money = action.Money * _context.DynamicData.Work.Salary,
            Happiness = action.Happiness,
            Health = action.Health,
            Rewards = action.Rewards is { } rewards ? _context.Services.Reward.CreateReward(rewards) : [],
            Chips = action.ChipReward,
            ActivateTriggers = action.TriggersArray ?? [],
            ActivatedWorksTitles = [.. opened.Select(work => work.Title)],
            ActivatedWorksIds = [.. opened.Select(work => work.ID)],
            DisabledWorksTitles = [.. closed.Select(work => work.Title)],
        };
    }

    /// <summary>
    /// Marks the story as told, and gives the player what it brings. That comes one after another, so that he sees all of it.
    /// </summary>
    public void Complete(StoryResult result)
    {
        _dynamic.CompletedStories.Add(result.Story.Id);
        Claim(result).Forget($"giving what the story {result.Story.Id} brings");
    }

    /// <summary>Fires the triggers of the answer, which open and close jobs, but gives none of its gains and losses.</summary>
    public void CompleteWorkBranchesReward(StoryResult result)
    {
        foreach (var trigger in result.ActivateTriggers)
            _context.Services.Trigger.Invoke(trigger, removeAfterInvoke: true);
        if (result.ActivateTriggers.Length > 0 && result.ActivatedWorksIds.Length > 0)
            _events.OnNewJobsActivated.OnNext([.. result.ActivatedWorksIds]);
    }

    private async Task Claim(StoryResult result)
    {
        var api = _context.Api;
        api.Input.DisableTouch();
        try
        {
            await api.Deliveries.InTurn(GainsOf(result), PauseMs);
        }
        finally
        {
            api.Input.EnableTouch();
        }
    }

    private IEnumerable<Func<bool>> GainsOf(StoryResult result)
    {
        var api = _context.Api;
        var (story, action) = (result.Story, result.Action);
        var detailId = $"{story.Id}:{action.Id}";
        yield return () =>
        {
            CompleteWorkBranchesReward(result);
            return false;
        };
        yield return () =>
        {
            api.PlayerLife.ApplyJoyReward(result.Happiness);
            return result.Happiness != 0;
        };
        yield return () =>
        {
            api.PlayerLife.ApplyHealthReward(result.Health);
            return result.Health != 0;
        };
        yield return () => ApplyMoney(result, MoneyOperationContext.StoryEvent(detailId));
        yield return () =>
        {
            _context.Services.Reward.GrantScoped(result.Rewards, new("storyEvent", detailId));
            return result.Rewards.Count > 0;
        };
        yield return () =>
        {
            _context.Services.Analytic.OnQuestEvent(
                story.Id, action.Id is [.., var variant] ? $"{variant}" : "", action.Type == OptionType.ad ? "ad" : "default");
            _events.OnStoryEnd.OnNext(story);
            return false;
        };
    }

    /// <summary>
    /// Gives or takes the money of the answer, and returns whether the player got any. That has its own sound; without money, this plays
    /// one for health and joy.
    /// </summary>
    private bool ApplyMoney(StoryResult result, MoneyOperationContext purpose)
    {
        var api = _context.Api;
        if (result.Money > 0)
        {
            api.Reward.ApplyMoneyReward(result.Money, purpose);
            return true;
        }

        if (result.Money < 0)
            api.SpentMoney(-result.Money, purpose, notify: true);
        if (result.Happiness > 0 || result.Health > 0)
        {
            api.PlayHaptic(HapticType.Medium);
            api.PlaySound("CashWin", 0.6f);
        }

        return false;
    }

    /// <summary>The jobs that the answer opens, and those that it closes because they need another answer.</summary>
    private (List<WorkPropertyPrototype> Opened, List<WorkPropertyPrototype> Closed) FindWorks(
        StoryEvent story, StoryActionPrototype action)
    {
        var fired = NewTriggers([action]);
        var missed = NewTriggers(story.Actions.Where(other => other.Id != action.Id));
        missed.ExceptWith(fired);
        if (fired.Count == 0 && missed.Count == 0)
            return ([], []);

        var works = _context.StaticData.Work.Repository.List.Where(work => work.RequiredTriggersSet is { Count: > 0 })
            .ToLookup(work => Outcome(work.RequiredTriggersSet, fired, missed));
        return ([.. works[true]], [.. works[false]]);
    }

    private HashSet<string> NewTriggers(IEnumerable<StoryActionPrototype> actions) =>
        [.. actions.SelectMany(action => action.TriggersArray ?? []).Where(trigger => !_context.Services.Trigger.IsActivatedRAW(trigger))];

    /// <summary>
    /// Whether the job opens (true) or closes (false); null if the answer changes nothing for it. The order of the triggers in the table
    /// matters.
    /// </summary>
    private bool? Outcome(IEnumerable<string> required, HashSet<string> fired, HashSet<string> missed)
    {
        var isTouched = false;
        foreach (var trigger in required)
        {
            if (missed.Contains(trigger))
                return false;
            if (!fired.Contains(trigger))
                return isTouched && _context.Services.Trigger.IsActivatedRAW(trigger) ? true : null;
            isTouched = true;
        }

        return isTouched ? true : null;
    }
}
