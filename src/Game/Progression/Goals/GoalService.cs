namespace Tovlin.Progression.Goals;

[Pending("goals")]
public sealed class GoalService(GameApi api, Context context) : PendingService(api, context)
{
    public void GoToGoalTarget(GoalEntity goal) => _ = goal;

    public void Claim(GoalEntity goal) => _ = goal;
}
