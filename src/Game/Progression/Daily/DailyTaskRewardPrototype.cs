/*
 * Describes a reward for daily tasks, known only by its ID.
 */
namespace Tovlin.Progression.Daily;

[Pending("daily tasks")]
public sealed class DailyTaskRewardPrototype : IId
{
    public string ID { get; set; } = "";
}
