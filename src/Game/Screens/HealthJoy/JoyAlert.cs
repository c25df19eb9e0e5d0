namespace Tovlin.Screens.HealthJoy;

/// <summary>Nothing but more joy, and months in the present job, is missing for the next one.</summary>
public sealed class JoyAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var requirements = Context.Services.Requirements;
        return Context.Services.Work.GetNextWork() is { } next && requirements.CheckAllExeptWorkAndJoy(next)
            && requirements.JoyRequired(next);
    }
}
