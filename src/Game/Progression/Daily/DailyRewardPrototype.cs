namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardPrototype : IId
{
    public string ID { get; set; } = "";
}
