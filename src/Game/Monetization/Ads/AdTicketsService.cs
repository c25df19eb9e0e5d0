namespace Tovlin.Monetization.Ads;

/// <summary>Lets the player use a ticket instead of watching an advert.</summary>
public sealed class AdTicketsService(Context context, GameApi api) : IService
{
    /// <summary>Takes a ticket from the player. Returns false if he has none.</summary>
    /// <param name="placement">What the ticket is used for. Not used yet; meant for analytics.</param>
    public bool UseTicket(string placement) => context.DynamicData.Currency.Tickets.Value > 0 && api.SpentTickets(1, notify: true);
}
