namespace Tovlin.Progression.Stories;

/// <summary>Everything that an answer brings and takes, as lines of its last page.</summary>
public static class StoryGains
{
    /// <summary>For what has no number: it only says whether it is good.</summary>
    private const double Some = 0.001;

    public static List<IRewardInfo> Of(StoryResult result)
    {
        List<IRewardInfo> lines =
        [
            new RewardInfoBase("", "Joy", result.Happiness),
            new RewardInfoBase("", "Health", result.Health),
            new RewardInfoBase("", "Money", result.Money),
        ];
        lines.RemoveAll(line => line.Value == 0);
        lines.AddRange(result.Rewards.Where(reward => reward is not IHiddenReward).Select(reward => reward.Info).OfType<IRewardInfo>());
        lines.AddRange(result.ActivatedWorks.Select(work => Job(work, Some)));
        lines.AddRange(result.DisabledWorks.Select(work => Job(work, -Some)));
        lines.AddRange(result.Chips.Values.Select(count => new RewardInfoBase("", "MiniGame", count)));
        return lines;
    }

    private static RewardInfoWithDescription Job(WorkPropertyPrototype work, double value) =>
        new("", "Work", value, Text(work.Title), "");
}
