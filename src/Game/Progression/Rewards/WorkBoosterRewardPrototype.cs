namespace Tovlin.Progression.Rewards;

/// <summary>A job, a course or a belonging that a pack brings.</summary>
public sealed class WorkBoosterRewardPrototype
{
    public string Id = "";
    public PropertyType PropertyType;
}
