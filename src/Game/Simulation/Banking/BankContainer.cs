using R3;

namespace Tovlin.Simulation.Banking;

public enum BankDepositState
{
    Available = 0,

    /// <summary>The player has used all of today's openings. Until midnight, an advert opens the deposit at the premium rate.</summary>
    Cooldown = 1,
    InProgress = 2,
    Done = 3,
}

/// <summary>The state of one kind of deposit. The player can have one deposit of each kind at a time.</summary>
public sealed class BankDepositDynamic
{
    public required BankDepositPrototype Prototype;

    /// <summary>The amount that the deposit pays back, interest included.</summary>
    public double Money;
    public double Tickets;

    /// <summary>When the deposit is done, on the game's clock; during a cooldown, the midnight at which it ends.</summary>
    public DateTime TimeOut;

    /// <summary>How many more times the player can open this deposit today.</summary>
    public int Tries;
    public BankDepositState State;

    /// <summary>Whether the player's money is in the deposit, running or done.</summary>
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
