namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardDynamicContainer
{
    public int Cicle;
    public bool CanClaim;
    public DateTime NextClaim;
}
