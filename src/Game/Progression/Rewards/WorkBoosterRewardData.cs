namespace Tovlin.Progression.Rewards;

/// <summary>A job, a course or a belonging in a pack.</summary>
public sealed class WorkBoosterRewardData
{
    public string Id = "";
    public PropertyType PropertyType;
}
