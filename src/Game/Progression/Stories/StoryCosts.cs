namespace Tovlin.Progression.Stories;

/// <summary>What answers cost, what becomes of them when he can't pay, and the bill that is on its way.</summary>
public sealed class StoryCosts(Context context)
{
    /// <summary>Of life, for a point of health or joy.</summary>
    private const float MonthsOfPoint = StoryHints.MonthsOfSalary / StoryActionPrototype.PointsOfSalary;

    /// <summary>What an answer asks for and he hasn't, the least evil first.</summary>
    private enum Lack
    {
        Nothing,
        Strength,
        Money,
    }

    /// <summary>What an answer brings, or costs when it is less than nothing.</summary>
    public float SumOf(StoryEvent story, StoryActionPrototype answer) => answer.Money * PayFor(story.Prototype);

    /// <summary>No promotion makes dearer from here on what he has agreed to pay on that visit, or was asked to save up for.</summary>
    public void Agree(StoryEvent visit) => visit.AgreedPay = context.DynamicData.Work.Salary;

    /// <summary>
    /// What becomes of an answer on this day: who can't pay for it may have another one in its place. Null when he can't give it. Nobody
    /// has only one way for want of health or joy: he may give time to live instead.
    /// </summary>
    public StoryActionPrototype? Affordable(StoryEvent story, StoryActionPrototype answer)
    {
        Lack[] lacks = [.. story.Actions.Where(other => other.Enabled).Select(other => WhatLacks(story, Payable(story, other))).Order()];

        // Of two ways the second is open, too, unless it is money that he lacks for it.
        var most = lacks is [_, Lack.Strength, ..] ? Lack.Strength : lacks[0];
        return Payable(story, answer) is var payable && WhatLacks(story, payable) <= most ? payable : null;
    }

    /// <summary>This answer, or for who can't give it the one in its place, unless that one asks for what he lacks even more.</summary>
    public StoryActionPrototype Payable(StoryEvent story, StoryActionPrototype answer)
    {
        var lack = WhatLacks(story, answer);
        if (lack == Lack.Nothing)
            return answer;
        var other = answer.CantPayAction > 0 ? story.Actions.ElementAtOrDefault(answer.CantPayAction) : null;

        // What no button stands for comes of a lost game, and then he has no choice any more.
        var costsTime = other is null ? story.Prototype.TakesTime || !answer.Enabled : other.AsksAgain > 0 && !CanWait(story, other);
        if (costsTime && lack == Lack.Money)
            return answer.InTime;
        return other is not null && WhatLacks(story, other) <= lack ? other : answer;
    }

    /// <summary>It would leave him no health, or no joy.</summary>
    public static bool TakesAll(VitalDynamic vital, int change) => change < 0 && vital.Value.Value + change <= 0;

    /// <summary>
    /// All the money that he has up to what the dearest answer asks for, and time to live for the rest, also for health and joy that he
    /// hasn't; but nobody loses more than half of what is left to him.
    /// </summary>
    public (float Money, int Months) DebtOf(StoryEvent story, StoryActionPrototype action)
    {
        var (joy, health) = StrengthOf(story, action);
        var months = (joy - action.Happiness + health - action.Health) * MonthsOfPoint;
        var debt = action.InsteadOf is { } dear ? -SumOf(story, dear)
            : action.MonthsForSalary > 0 ? -story.Actions.Min(answer => SumOf(story, answer))
            : 0;
        var paid = Math.Clamp((float)context.DynamicData.Currency.Money.Value, 0, debt);

        // Whoever earns more by now works less long for it.
        if (debt > paid)
            months += (debt - paid) / Math.Max(context.DynamicData.Work.Salary, PayFor(story.Prototype)) * action.MonthsForSalary;
        var bearable = context.DynamicData.PlayerInfo.LifeTimeLeft.TotalDays / PlayerUtils.DaysInMonth / 2;
        return (paid, (int)Math.Min(Math.Ceiling(months), bearable));
    }

    /// <summary>
    /// What an answer does to his joy and health. Nobody collapses over one: what would take the last of either costs time to live instead.
    /// A button that he can't press says what it would take.
    /// </summary>
    public (int Joy, int Health) StrengthOf(StoryEvent story, StoryActionPrototype action)
    {
        var isOpen = !action.Enabled || Affordable(story, action) is not null;
        return (Bearable(context.DynamicData.Joy, action.Happiness), Bearable(context.DynamicData.Health, action.Health));

        int Bearable(VitalDynamic vital, int change) => isOpen && TakesAll(vital, change) ? 0 : change;
    }

    /// <summary>A debt takes all that he has, also when rounding asks for a little more. What else is too dear takes nothing.</summary>
    public double PriceOf(StoryResult result) => result.Action.MonthsForSalary > 0
        ? Math.Min(-result.Money, context.DynamicData.Currency.Money.Value)
        : -result.Money;

    /// <summary>
    /// A month's pay, as the sums of this story reckon with it: that of the day on which they were agreed, or else today's. Who asks him to
    /// save up for a later visit speaks of its sums.
    /// </summary>
    private float PayFor(StoryEventPrototype row)
    {
        var visit = row.SavesFor.Length > 0 ? row.SavesFor : row.ID;
        return context.DynamicData.StoryEvents.AutoStories.Find(story => story.Id == visit) is { AgreedPay: > 0 and var pay }
            ? pay
            : context.DynamicData.Work.Salary;
    }

    /// <summary>He gets time to find the money once, and only if he will be there to pay.</summary>
    private bool CanWait(StoryEvent story, StoryActionPrototype later) =>
        !story.IsPutOff && context.DynamicData.PlayerInfo.LifeTimeLeft.TotalDays > later.AsksAgain * PlayerUtils.DaysInMonth;

    /// <summary>An answer asks for more health or joy than he has.</summary>
    private bool IsBeyondHisStrength(StoryActionPrototype answer) =>
        TakesAll(context.DynamicData.Health, answer.Health) || TakesAll(context.DynamicData.Joy, answer.Happiness);

    private Lack WhatLacks(StoryEvent story, StoryActionPrototype answer) =>
        -SumOf(story, answer) > context.DynamicData.Currency.Money.Value ? Lack.Money
        : IsBeyondHisStrength(answer) ? Lack.Strength
        : Lack.Nothing;
}
