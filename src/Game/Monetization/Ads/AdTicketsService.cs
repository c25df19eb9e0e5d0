namespace Tovlin.Monetization.Ads;

/// <summary>A ticket stands for a watched advert.</summary>
public sealed class AdTicketsService(Context context, GameApi api) : IService
{
    /// <summary>Returns whether there was one.</summary>
    /// <param name="placement">What it was given for; the statistics will ask.</param>
    public bool UseTicket(string placement) => context.DynamicData.Currency.Tickets.Value > 0 && api.SpentTickets(1, notify: true);
}
