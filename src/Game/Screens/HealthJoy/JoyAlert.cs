namespace Tovlin.Screens.HealthJoy;

/// <summary>The mark on the joy bar: for the next job, the hero only needs more joy, and perhaps more months in his present job.</summary>
public sealed class JoyAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var requirements = Context.Services.Requirements;
        return Context.Services.Work.GetNextWork() is { } next && requirements.CheckAllExeptWorkAndJoy(next)
            && requirements.JoyRequired(next);
    }
}
