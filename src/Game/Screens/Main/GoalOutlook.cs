namespace Tovlin.Screens.Main;

/// <summary>
/// How near a goal is that is reached at one stroke, and so would stand at 0 of 1 until then: what he has saved for it, and how long the
/// rest takes; or else what his next job still waits for.
/// </summary>
public sealed class GoalOutlook(Context context)
{
    private readonly RequirementTexts _texts = new(context);

    private WorkContainer.Dynamic Work => context.DynamicData.Work;

    private double Money => context.DynamicData.Currency.Money.Value;

    /// <summary>From 0 to 1, and in words. None when the goal counts something itself.</summary>
    public (float Share, string Words)? Now
    {
        get
        {
            if (context.DynamicData is not { Ftue.Completed: true, Goal.Goal: { Status: GoalStatus.Active, ProgressManager: { } goal } })
                return null;
            if (goal.ToBuy is { Price: var price } && price > Money)
                return ((float)(Money / price), $"{Money.ToReadableString()}/{context.Api.UiTools.PriceInDays(price)}");
            return goal is ApplyWork { Level: var level } ? OfNextJob() ?? (Work.Level / (float)level, $"{Work.Level}/{level}") : null;
        }
    }

    private (float Share, string Words)? OfNextJob()
    {
        if (Work.IsExperienceShort)
            return (_texts.ShareOfPractice, _texts.Opens);
        if (context.Services.Work.GetNextWork() is not { } next)
            return null;
        var missing = context.Services.Requirements.MissingFor(next);
        if (missing.Count > 0)
            return (1 - ((float)missing.Count / next.Requirements.Count), _texts.NeedOf(missing));
        var cars = context.Services.Requirements.MissingCarsFor(next);
        return cars.Count > 0 ? (1, Text("work.card.need").Format(Text(cars[0].Name))) : null;
    }
}
