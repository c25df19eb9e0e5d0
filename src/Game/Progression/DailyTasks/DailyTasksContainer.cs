using R3;

namespace Tovlin.Progression.DailyTasks;

/// <summary>The data of daily tasks.</summary>
public static class DailyTasksContainer
{
    public sealed class Static
    {
        public const string DailyTasksPath = "DailyTasks";
        public const string DailyTasksRewardsPath = "DailyTasksRewards";

        public List<DailyTaskPrototype> List = [];
        public List<DailyTaskRewardPrototype> Rewards = [];

        public async Task Load(Func<string, IPrototypeFileProvider> providerOf)
        {
            var tasks = Read<DailyTaskPrototype>(DailyTasksPath);
            var rewards = Read<DailyTaskRewardPrototype>(DailyTasksRewardsPath);
            await Task.WhenAll(tasks, rewards);
            (List, Rewards) = (await tasks, await rewards);

            async Task<List<T>> Read<T>(string path)
                where T : class, IId =>
                await CollectionRepository<T>.LoadList(path, providerOf(path))
                    ?? throw new FormatException($"{path} holds no list of records");
        }
    }

    public sealed class Dynamic
    {
        public List<DailyTaskEntity> List = [];

        /// <summary>The points of the tasks that the player has claimed today.</summary>
        public int Score;

        /// <summary>The next midnight in the player's own time, when new tasks come.</summary>
        public DateTime ResetTime;
    }

    public sealed class Persistent
    {
        public int Score;
        public List<DailyTaskPersistent>? List;
        public DateTime ResetTime;
    }

    public sealed class Events
    {
        /// <summary>Comes when a task has changed. Passes null when the whole list is new.</summary>
        public Subject<DailyTaskEntity?> OnUpdated = new();
    }
}
