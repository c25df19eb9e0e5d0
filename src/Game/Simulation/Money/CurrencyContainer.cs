namespace Tovlin.Simulation.Money;

/// <summary>The data of money, stars and tickets.</summary>
public static class CurrencyContainer
{
    public sealed class Static;

    public sealed class Dynamic
    {
        public MoneyCurrency Money = new();
        public StarCurrency Stars = new();
        public TicketCurrency Tickets = new();

        /// <summary>The most money that the player has had in this life.</summary>
        public double MaxMoney;

        public BaseCurrency? Of(CurrencyType type) => type switch
        {
            CurrencyType.Money => Money,
            CurrencyType.Star => Stars,
            CurrencyType.Ticket => Tickets,
            _ => null,
        };
    }

    public sealed class Persistent
    {
        public Dictionary<CurrencyType, double> Currencies = [];
        public double MaxMoney;
    }

    public sealed class Events;
}
