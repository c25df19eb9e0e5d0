namespace Tovlin.Simulation.Banking;

/// <summary>The data of the bank.</summary>
[Pending("the bank")]
public sealed class BankContainer
{
    public sealed class Static
    {
        public const string Path = "BankDeposites";

        public List<BankDepositPrototype> Deposits = [];
        public CashbackGeneralSettings? Cashback;
    }

    public sealed class Dynamic
    {
        public double Cashback;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
