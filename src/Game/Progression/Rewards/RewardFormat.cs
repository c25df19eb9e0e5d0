namespace Tovlin.Progression.Rewards;

public static class RewardFormat
{
    /// <summary>"for 00:30"; empty when it isn't for a while.</summary>
    public static string ToLocalizedTimer(int seconds) =>
        seconds < 1 ? "" : Text("timer.on").Format(TimeSpan.FromSeconds(seconds).ToShortTimer());
}
