namespace Tovlin.Progression.Goals;

/// <content>For developers.</content>
public sealed partial class GoalService
{
    /// <summary>Gives the player what he gets at the start of this goal.</summary>
    public void _QuestReward(string id) => GrantStartRewards(Table.Find(row => row.ID == id));

    public void _GoToBank() => _GoToTest(new BankDepositCount());

    public void _GoToGames() => _GoToTest(new DigGameCount());

    public void _GoToBusiness() => _GoToTest(new OpenBusinessCount());

    public void _GoToJoy() => _GoToTest(new JoyCount());

    public void _GoToHealth() => _GoToTest(new HealthCount());

    public void _GoToWork() => _GoToTest(new ApplyWork());

    public void _GoToEducation() => _GoToTest(new CompleteEducation());

    public void _GoToRelatio() => _GoToTest(new ApplyRelations());

    public void _GoToTransport() => _GoToTest(new ApplyTransport());

    /// <summary>Points at the place on the main screen to which a goal of this kind would lead.</summary>
    private void _GoToTest(BaseGoalProgressManager manager) => GoToGoalTarget(new(new(), manager));
}
