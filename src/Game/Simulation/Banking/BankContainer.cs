using R3;

namespace Tovlin.Simulation.Banking;

public enum BankDepositState
{
    Available = 0,

    /// <summary>Used up for today; an advert opens it at the premium rate.</summary>
    Cooldown = 1,
    InProgress = 2,
    Done = 3,
}

/// <summary>A kind of deposit, and the one of that kind that runs.</summary>
public sealed class BankDepositDynamic
{
    public required BankDepositPrototype Prototype;

    /// <summary>What it pays back, interest included.</summary>
    public double Money;
    public double Tickets;

    /// <summary>The end of the deposit on the game's clock, or the midnight at which the rest ends.</summary>
    public DateTime TimeOut;

    /// <summary>How often it can be opened today.</summary>
    public int Tries;
    public BankDepositState State;

    /// <summary>There is money in it.</summary>
    public bool IsOpen => State is BankDepositState.InProgress or BankDepositState.Done;

    public bool IsAdOffer => State == BankDepositState.Cooldown && Prototype.Tries > 0;
}

public sealed class BankDepositPersistent
{
    public string Id = "";
    public double Money;
    public double Tickets;
    public DateTime TimeOut;
    public int Tries;
    public BankDepositState State;
}

public sealed class CashbackDynamic
{
    public float Accumulated;
    public int TotalClaimedCount;
}

public sealed class BankCashbackPersistent
{
    public float Accumulated;
    public int ClaimedCount;
}

/// <summary>The data of the bank.</summary>
public static class BankContainer
{
    public static async Task Load(Static to, Func<string, IPrototypeFileProvider> from, GeneralSettingContainer.Static settings)
    {
        to.Cashback = settings.Cashback;
        to.Deposits = await from.List<BankDepositPrototype>(Static.Path);
    }

    public sealed class Static
    {
        public const string Path = "BankDeposites";

        public List<BankDepositPrototype> Deposits = [];
        public CashbackGeneralSettings? Cashback;
    }

    public sealed class Dynamic
    {
        public List<BankDepositDynamic> Deposits = [];
        public CashbackDynamic Cashback = new();
        public int TotalOpenedDeposits;
        public int TotalClaimedDeposits;
    }

    public sealed class Persistent
    {
        public List<BankDepositPersistent> Deposits = [];
        public BankCashbackPersistent Cashback = new();
        public int TotalOpenedDeposits;
        public int TotalClaimedDeposits;
    }

    public sealed class Events
    {
        public Subject<Unit> OnSetDeposit = new();
        public Subject<(double Money, double Tickets)> OnClaimDeposit = new();
        public Subject<Unit> OnUpdateDepositStates = new();
        public Subject<Unit> OnCashbackReady = new();
        public Subject<double> OnCashbackClaimed = new();
    }
}
