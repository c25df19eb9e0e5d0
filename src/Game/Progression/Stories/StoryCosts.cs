namespace Tovlin.Progression.Stories;

/// <summary>What answers cost, what becomes of them when he can't pay, and the bill that is on its way.</summary>
public sealed class StoryCosts(Context context)
{
    /// <summary>What an answer asks for and he hasn't, the least evil first.</summary>
    private enum Lack
    {
        Nothing,
        Strength,
        Money,
    }

    /// <summary>The bills that the player has been told of, the next one first.</summary>
    public IEnumerable<Bill> AnnouncedBills => context.DynamicData.StoryEvents.OnTheirWay
        .Where(story => story.Prototype.IsAnnounced)
        .OrderBy(story => story.ConditionCompleteDate)
        .Select(story => (story, Salaries: -story.Actions[0].Money))
        .Select(due => new Bill(
            $"{due.story.Id}.bill", due.Salaries, due.Salaries * context.DynamicData.Work.Salary, due.story.ConditionCompleteDate,
            due.story.Actions.Find(answer => answer.IsFeat)?.Strain ?? ""));

    /// <summary>
    /// What a guest has asked him to save up for: of its answers the cheapest that he can't pay yet. It has no day, and is gone as soon as
    /// something of it has been given.
    /// </summary>
    public Bill? Wish
    {
        get
        {
            var table = context.StaticData.StoryEventPrototype;
            var asked = table.List.Find(
                story => story.SavesFor.Length > 0 && context.DynamicData.StoryEvents.CompletedStories.Contains(story.ID));
            if (asked is null || table.Data[asked.SavesFor].Actions is not { } gifts || gifts.Exists(IsGiven))
                return null;
            var wishes = gifts.FindAll(gift => gift.Money < 0).OrderByDescending(gift => gift.Money)
                .Select(gift => new Bill(gift.Id, -gift.Money, -gift.Money * context.DynamicData.Work.Salary, DateTime.MaxValue)).ToList();
            return wishes.Find(wish => wish.Sum > context.DynamicData.Currency.Money.Value) ?? wishes.LastOrDefault();

            bool IsGiven(StoryActionPrototype gift) => gift.TriggersArray?.Any(context.DynamicData.GameTrigger.IsActivate) == true;
        }
    }

    /// <summary>About what he will have when somebody comes for this one, after those before it.</summary>
    public double MoneyFor(Bill bill) => Math.Max(
        0, context.Services.Income.MoneyOn(bill.Day) - AnnouncedBills.Where(other => other.Day < bill.Day).Sum(other => other.Sum));

    /// <summary>
    /// What becomes of an answer on this day: who can't pay for it may have another one in its place. Null when he can't give it. Who can
    /// give none gives the last of his health or joy, and collapses over it, before he pays with money that he hasn't.
    /// </summary>
    public StoryActionPrototype? Affordable(StoryEvent story, StoryActionPrototype answer)
    {
        var least = story.Actions.Where(other => other.Enabled).Min(other => WhatLacks(Payable(story, other)));
        return Payable(story, answer) is var payable && WhatLacks(payable) <= least ? payable : null;
    }

    /// <summary>This answer, or for who can't give it the one in its place, unless that one asks for what he lacks even more.</summary>
    public StoryActionPrototype Payable(StoryEvent story, StoryActionPrototype answer)
    {
        var lack = WhatLacks(answer);
        var other = answer.CantPayAction > 0 ? story.Actions.ElementAtOrDefault(answer.CantPayAction) : null;
        return other is not null && lack > Lack.Nothing && WhatLacks(other) <= lack ? other : answer;
    }

    /// <summary>It isn't the money that an answer asks too much of, but health or joy.</summary>
    public bool IsBeyondHisStrength(StoryActionPrototype answer)
    {
        return TakesAll(context.DynamicData.Health, answer.Health) || TakesAll(context.DynamicData.Joy, answer.Happiness);

        static bool TakesAll(VitalDynamic vital, int change) => change < 0 && vital.Value.Value + change <= 0;
    }

    /// <summary>
    /// All the money that he has up to what the dearest answer asks for, and time to live for the rest; but nobody loses more than half of
    /// what is left to him.
    /// </summary>
    public (float Money, int Months) DebtOf(StoryEvent story, StoryActionPrototype action)
    {
        if (action.MonthsForSalary == 0)
            return default;
        var (salary, money) = (context.DynamicData.Work.Salary, (float)context.DynamicData.Currency.Money.Value);
        var debt = -story.Actions.Min(answer => answer.Money) * salary;
        var paid = Math.Clamp(money, 0, debt);
        var missing = Math.Ceiling((debt - paid) / salary * action.MonthsForSalary);
        var bearable = context.DynamicData.PlayerInfo.LifeTimeLeft.TotalDays / PlayerUtils.DaysInMonth / 2;
        return (paid, (int)Math.Min(missing, bearable));
    }

    /// <summary>A debt takes all that he has, also when rounding asks for a little more. What else is too dear takes nothing.</summary>
    public double PriceOf(StoryResult result) => result.Action.MonthsForSalary > 0
        ? Math.Min(-result.Money, context.DynamicData.Currency.Money.Value)
        : -result.Money;

    private Lack WhatLacks(StoryActionPrototype answer) =>
        -answer.Money * context.DynamicData.Work.Salary > context.DynamicData.Currency.Money.Value ? Lack.Money
        : IsBeyondHisStrength(answer) ? Lack.Strength
        : Lack.Nothing;
}
