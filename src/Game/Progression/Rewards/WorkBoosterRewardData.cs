namespace Tovlin.Progression.Rewards;

/// <summary>A job, a course or a belonging that a pack brings.</summary>
public sealed class WorkBoosterRewardData
{
    public string Id = "";
    public PropertyType PropertyType;
}
