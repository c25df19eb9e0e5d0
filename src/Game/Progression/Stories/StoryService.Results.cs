namespace Tovlin.Progression.Stories;

/// <summary>What comes of an answer.</summary>
public sealed partial class StoryService
{
    private const int PauseMs = 300;
    private const string PartnerLeft = "story_robin_left";

    /// <summary>What an answer asks for and he hasn't, the least evil first.</summary>
    private enum Lack
    {
        Nothing,
        Strength,
        Money,
    }

    /// <summary>The next bill that the player has been told of, and the day on which somebody comes for it.</summary>
    public Bill? AnnouncedBill => _dynamic.AutoStories
        .Where(story => story.Prototype.IsAnnounced && IsOnItsWay(story))
        .OrderBy(story => story.ConditionCompleteDate)
        .Select(story => (story, Salaries: -story.Actions[0].Money))
        .Select(due => new Bill(
            $"{due.story.Id}.bill", due.Salaries, due.Salaries * _context.DynamicData.Work.Salary, due.story.ConditionCompleteDate))
        .FirstOrDefault();

    /// <summary>What an answer has done to the partner stays until the story that comes of it.</summary>
    public PartnerState Partner => HasLeft
        ? PartnerState.Gone
        : _dynamic.AutoStories.Find(BurdensPartner)?.Prototype.PartnerUntilThen ?? PartnerState.Well;

    /// <summary>What somebody has left in the room until he comes back; empty for nothing.</summary>
    public string Pledge =>
        _dynamic.AutoStories.Find(story => story.Prototype.PledgeUntilThen.Length > 0 && IsOnItsWay(story))?.Prototype.PledgeUntilThen ?? "";

    public bool IsPartnerHome => Partner is PartnerState.Well or PartnerState.Hurt;

    /// <summary>Until he wins her back.</summary>
    private bool HasLeft => _context.Services.Trigger.IsActivatedRAW(PartnerLeft)
        && _context.DynamicData.Environment[PropertyType.Relations].Current.Level <= 1;

    public StoryResult GenerateReward(StoryEvent story, StoryActionPrototype action)
    {
        var (opened, closed) = FindWorks(story, action);
        var (paid, months) = PayDebt(story, action);
        var rewards = _context.Services.Reward;
        return new()
        {
            Story = story,
            Action = action,
            Money = (action.Money * _context.DynamicData.Work.Salary) - paid,
            Happiness = action.Happiness,
            Health = action.Health,
            Rewards =
            [
                .. rewards.CreateReward(action.Rewards ?? []),
                .. months > 0 ? rewards.CreateReward([new() { Type = nameof(LifeTimeReward), Value = -months }]) : [],
            ],
            Chips = action.ChipReward,
            ActivateTriggers = action.TriggersArray ?? [],
            ActivatedWorksTitles = [.. opened.Select(work => work.Title)],
            ActivatedWorksIds = [.. opened.Select(work => work.ID)],
            DisabledWorksTitles = [.. closed.Select(work => work.Title)],
        };
    }

    /// <summary>
    /// What becomes of an answer on this day: who can't pay for it may have another one in its place. Null when he can't give it. Who can
    /// give none gives the last of his health or joy, and collapses over it, before he pays with money that he hasn't.
    /// </summary>
    public StoryActionPrototype? Affordable(StoryEvent story, StoryActionPrototype answer)
    {
        var least = story.Actions.Where(other => other.Enabled).Min(other => WhatLacks(Payable(story, other)));
        return Payable(story, answer) is var payable && WhatLacks(payable) <= least ? payable : null;
    }

    /// <summary>This answer, or the one in its place when that one is easier to pay.</summary>
    public StoryActionPrototype Payable(StoryEvent story, StoryActionPrototype answer)
    {
        var other = answer.CantPayAction > 0 ? story.Actions.ElementAtOrDefault(answer.CantPayAction) : null;
        return other is not null && WhatLacks(other) < WhatLacks(answer) ? other : answer;
    }

    /// <summary>It isn't the money that an answer asks too much of, but health or joy.</summary>
    public bool IsBeyondHisStrength(StoryActionPrototype answer)
    {
        return TakesAll(_context.DynamicData.Health, answer.Health) || TakesAll(_context.DynamicData.Joy, answer.Happiness);

        static bool TakesAll(VitalDynamic vital, int change) => change < 0 && vital.Value.Value + change <= 0;
    }

    /// <summary>The story is over. What it brings comes one after another, so that the player sees it.</summary>
    public void Complete(StoryResult result)
    {
        _dynamic.CompletedStories.Add(result.Story.Id);
        Claim(result).Forget($"giving what the story {result.Story.Id} brings");
    }

    /// <summary>Only the course that the answer sets, without its gains and losses.</summary>
    public void CompleteWorkBranchesReward(StoryResult result)
    {
        foreach (var trigger in result.ActivateTriggers)
            _context.Services.Trigger.Invoke(trigger, removeAfterInvoke: true);
        if (result.ActivateTriggers.Length > 0 && result.ActivatedWorksIds.Length > 0)
            _events.OnNewJobsActivated.OnNext([.. result.ActivatedWorksIds]);

        // Whoever comes back because of it counts the months from here, not from the next quiet day.
        foreach (var story in _dynamic.AutoStories.Where(story => story.Conditions.Exists(
            condition => condition.RequiredTriggered.Intersect(result.ActivateTriggers).Any())))
            CheckConditions(story);
    }

    /// <summary>All the money that he has, and time to live for the rest; but nobody loses more than half of what is left to him.</summary>
    private (float Money, int Months) PayDebt(StoryEvent story, StoryActionPrototype action)
    {
        if (action.MonthsForSalary == 0)
            return default;
        var data = _context.DynamicData;
        var place = story.Actions.IndexOf(action);
        var debt = -story.Actions.Where(answer => answer.CantPayAction == place).Min(answer => answer.Money) * data.Work.Salary;
        var paid = Math.Clamp((float)data.Currency.Money.Value, 0, debt);
        var missing = Math.Ceiling((debt - paid) / data.Work.Salary);
        var bearable = data.PlayerInfo.LifeTimeLeft.TotalDays / PlayerUtils.DaysInMonth / 2 / action.MonthsForSalary;
        return (paid, (int)Math.Min(missing, bearable) * action.MonthsForSalary);
    }

    private Lack WhatLacks(StoryActionPrototype answer) =>
        -answer.Money * _context.DynamicData.Work.Salary > _context.DynamicData.Currency.Money.Value ? Lack.Money
        : IsBeyondHisStrength(answer) ? Lack.Strength
        : Lack.Nothing;

    private async Task Claim(StoryResult result)
    {
        var api = _context.Api;
        api.Input.DisableTouch();
        try
        {
            await api.Deliveries.InTurn(Gifts(result), PauseMs);
        }
        finally
        {
            api.Input.EnableTouch();
        }
    }

    private IEnumerable<Func<bool>> Gifts(StoryResult result)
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

    /// <summary>Money plays its own sound; without it the other gains need one.</summary>
    private bool ApplyMoney(StoryResult result, MoneyOperationContext purpose)
    {
        var api = _context.Api;
        if (result.Money > 0)
        {
            api.Reward.ApplyMoneyReward(result.Money, purpose);
            return true;
        }

        if (result.Money < 0)
            api.SpentMoney(PriceOf(result), purpose, notify: true);
        if (result.Happiness > 0 || result.Health > 0)
        {
            api.PlayHaptic(HapticType.Medium);
            api.PlaySound("CashWin", 0.6f);
        }

        return false;
    }

    /// <summary>A debt takes all that he has, also when rounding asks for a little more. What else is too dear takes nothing.</summary>
    private double PriceOf(StoryResult result) => result.Action.MonthsForSalary > 0
        ? Math.Min(-result.Money, _context.DynamicData.Currency.Money.Value)
        : -result.Money;

    /// <summary>An answer opens some jobs; those that need another answer are closed.</summary>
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

    /// <summary>Whether the job opens or closes, or null when nothing changes for it. The triggers count in their written order.</summary>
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
