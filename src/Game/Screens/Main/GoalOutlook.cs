namespace Tovlin.Screens.Main;

/// <summary>
/// How near a goal is that is reached at one stroke, and so would stand at 0 of 1 until then: what he has saved for it, and how long the
/// rest takes; how long his course still takes; or else what his next job still waits for. Any other says so when little is missing.
/// </summary>
public sealed class GoalOutlook(Context context)
{
    private readonly RequirementTexts _texts = new(context);

    private WorkContainer.Dynamic Work => context.DynamicData.Work;

    private double Money => context.DynamicData.Currency.Money.Value;

    /// <summary>From 0 to 1, and in words. None when what the goal counts itself says enough.</summary>
    public (float Share, string Words)? Now
    {
        get
        {
            if (!IsWorkedOn || context.DynamicData.Goal.Goal?.ProgressManager is not { } goal)
                return null;
            if (goal is ApplyWork { Level: var level })
                return OfNextJob(level, goal.NextStep);
            if (goal.ToBuy is { Price: var price } && price > Money)
                return context.Api.UiTools.SavingsFor(price);
            return goal switch
            {
                CompleteEducation { Level: var course } => OfCourse(course),
                UpgradeBusinessCount when IsOneStroke => OfNextStar(),
                HealthCount when IsOneStroke => OfNextTreat(PropertyType.Health),
                JoyCount when IsOneStroke => OfNextTreat(PropertyType.Joy),
                MoneyCollect => OfEarnings(),
                _ => OfLittleLeft(),
            };
        }
    }

    /// <summary>How many goals will pay along with it, since they are reached already, and how much.</summary>
    public (int Goals, double Money) Waiting
    {
        get
        {
            if (context.DynamicData is not { Ftue.Completed: true, Goal.Goal: not null })
                return default;
            var goals = context.Services.Goal.WaitingBehind().ToList();
            return (goals.Count, goals.Sum(context.Api.MoneyOf));
        }
    }

    /// <summary>In the first minutes each goal is a step of the story.</summary>
    private bool IsWorkedOn => context.DynamicData is { Ftue.Completed: true, Goal.Goal.Status: GoalStatus.Active };

    private bool IsOneStroke => context.DynamicData.Goal.Goal?.Progress.End <= 1;

    /// <summary>Without a word it would read as a price, and as less money than he has.</summary>
    private (float Share, string Words) OfEarnings()
    {
        var progress = context.DynamicData.Goal.Goal!.Progress;
        return (progress.ProgressRatio, Text("goal.earned", OfLittleLeft()?.Words ?? progress.ProgressString));
    }

    /// <summary>When so little is missing that its own sums would read as if it were reached.</summary>
    private (float Share, string Words)? OfLittleLeft()
    {
        var progress = context.DynamicData.Goal.Goal!.Progress;
        var (current, end) = CurrencyUtils.Compare(progress.Current, progress.End);
        var words = $"{current}/{end}";
        return words == progress.ProgressString ? null : (progress.ProgressRatio, words);
    }

    /// <param name="level">Of the course that the goal asks for. There may be others before it.</param>
    private (float Share, string Words)? OfCourse(int level)
    {
        if (context.DynamicData.Education is not { State: EducationState.Active, Current: { } course })
            return null;
        var school = context.Services.Education;
        var months = school.MonthsUntil(level);
        var left = months - school.GetModifiedDuration(course.Prototype) + course.MonthsLeft;
        return (1 - (left / (float)months), _texts.UntilMonth(left));
    }

    private (float Share, string Words)? OfNextStar()
    {
        var businesses = context.Services.Business;
        if (businesses.NearestToStar() is not { } business)
            return null;
        var (needed, collected) = (businesses.CollectsToStar(business), business.CollectedTimes);
        return (Math.Min(1, (float)collected / needed), $"{Text(business.Prototype.Name)} {Math.Min(collected, needed)}/{needed}");
    }

    /// <summary>What he can have first, while all that he could pay for is resting. None when something can be had now.</summary>
    private (float Share, string Words)? OfNextTreat(PropertyType type)
    {
        var store = context.Services.HealthJoyStore;
        var (treat, days) = store.GetRestorePrototypes(type)
            .Where(treat => treat.StoreType is HealthJoyStoreType.Simple or HealthJoyStoreType.Normal)
            .Select(treat => (treat, Days: DaysUntil(treat)))
            .Where(treat => treat.Days is not null)
            .MinBy(treat => treat.Days);
        return days > 0 ? (0, $"{Text(treat.Title)} · {Text("health_joy_store.button.days", days)}") : null;

        int? DaysUntil(HealthJoyStorePrototype treat)
        {
            var rest = (int)Math.Ceiling(store.GetCooldownInterval(treat).TotalDays);
            var price = context.Services.Properies.PriceOf(treat);
            return price <= Money ? rest : context.Services.Income.DaysUntil(price) is { } saving ? Math.Max(rest, saving) : null;
        }
    }

    /// <param name="level">Of the job that the goal asks for. There may be others before it.</param>
    /// <param name="step">To the next one.</param>
    private (float Share, string Words)? OfNextJob(int level, GoalStep step)
    {
        if (context.Services.Work.GetNextWork() is not { } next)
            return null;
        if (step.ToBuy is { } thing && thing.Price > Money)
            return Named(thing.Type, context.Api.UiTools.SavingsFor(thing.Price));
        if (step is { ToBuy: null, Missing: { Type: PropertyType.Education, Value: var course } } && OfCourse(course) is { } study)
            return Named(PropertyType.Education, study);
        if ((step.ToBuy is { } ready ? Text(ready.Name) : step.Missing is { } need ? _texts.ShortNameOf(need) : null) is { } name)
            return (ShareOfWayTo(next), Text("work.card.need").Format(name));
        if (Work.IsExperienceShort)
            return (_texts.ShareOfPractice, next.Level < level ? $"{Work.Level}/{level} · {_texts.Opens}" : _texts.Opens);
        return (1, Text("goal.job_open", next.Level));
    }

    /// <summary>Beside the name of a job a sum would seem to be its price, so it names the door behind which it is paid.</summary>
    private (float Share, string Words) Named(PropertyType type, (float Share, string Words) outlook) =>
        (outlook.Share, $"{Heading(context.Services.Properies.GetPropertyName(type))} {outlook.Words}");

    private float ShareOfWayTo(WorkPropertyPrototype job) => job.Requirements.Count == 0
        ? 1
        : 1 - ((float)context.Services.Requirements.MissingFor(job).Count / job.Requirements.Count);
}
