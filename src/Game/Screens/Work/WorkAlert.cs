namespace Tovlin.Screens.Work;

/// <summary>There is a job to take: any at all, or the next one.</summary>
public sealed class WorkAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var work = Context.Services.Work;
        return !Data.Work.HasWork || (work.GetNextWork() is { } next && Context.Services.Requirements.CheckOnlyEnvironment(next));
    }
}
