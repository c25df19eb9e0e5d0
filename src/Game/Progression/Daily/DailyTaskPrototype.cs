/*
 * Describes a daily task, which it knows only by its ID.
 */
namespace Tovlin.Progression.Daily;

[Pending("daily tasks")]
public sealed class DailyTaskPrototype : IId
{
    public string ID { get; set; } = "";
}
