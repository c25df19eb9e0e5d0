namespace Tovlin.Progression.Rewards;

public static class RewardFormat
{
    /// <summary>A text such as "for 00:30"; empty if the time is less than a second.</summary>
    public static string ToLocalizedTimer(int seconds) =>
        seconds < 1 ? "" : Text("timer.on").Format(TimeSpan.FromSeconds(seconds).ToShortTimer());

    /// <summary>The reward's name, for places where its picture and number aren't clear enough; empty if it has none.</summary>
    public static string NameOf(this IReward reward) => reward switch
    {
        TicketReward => Text("shop.tickets.title"),
        { Info.Name: { Length: > 0 } name } => Text(name),
        _ => "",
    };
}
