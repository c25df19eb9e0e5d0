/*
 * Groups the data of daily tasks into nested classes for tables, running state, saved state and
 * events. Static alone has members: the lists of tasks and rewards and their path constants.
 */
namespace Tovlin.Progression.Daily;

/// <summary>The data of daily tasks.</summary>
[Pending("daily tasks")]
public sealed class DailyTasksContainer
{
    public sealed class Static
    {
        public const string DailyTasksPath = "DailyTasks";
        public const string DailyTasksRewardsPath = "DailyTasksRewards";

        public List<DailyTaskPrototype> List = [];
        public List<DailyTaskRewardPrototype> Rewards = [];
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
