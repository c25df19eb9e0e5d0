namespace Tovlin.Screens.Work;

/// <summary>The mark on the door to the jobs: the hero has no job, or could take the next one.</summary>
public sealed class WorkAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var work = Context.Services.Work;
        return !Data.Work.HasWork || (work.GetNextWork() is { } next && Context.Services.Requirements.CheckOnlyEnvironment(next));
    }
}
