namespace Tovlin.Progression.Rewards;

public static class RewardFormat
{
    /// <summary>"for 00:30"; empty when it isn't for a while.</summary>
    public static string ToLocalizedTimer(int seconds) =>
        seconds < 1 ? "" : Text("timer.on").Format(TimeSpan.FromSeconds(seconds).ToShortTimer());

    /// <summary>What it is called, where its picture and number don't tell enough; empty when it has no name.</summary>
    public static string NameOf(this IReward reward) => reward switch
    {
        TicketReward => Text("shop.tickets.title"),
        { Info.Name: { Length: > 0 } name } => Text(name),
        _ => "",
    };
}
