namespace Tovlin.Monetization.Adverts;

/// <summary>A ticket stands for a watched advert.</summary>
public sealed class AdTicketsService(Context context, GameApi api, UiService ui) : IService
{
    /// <summary>Returns whether there was one.</summary>
    public bool UseTicket(string placement)
    {
        _ = (placement, ui);
        return context.DynamicData.Currency.Tickets.Value > 0 && api.SpentTickets(1, notify: true);
    }
}
