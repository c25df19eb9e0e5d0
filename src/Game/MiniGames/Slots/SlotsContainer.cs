using R3;

namespace Tovlin.MiniGames.Slots;

public enum SpinState
{
    None = 0,
    Spins = 1,
    WaitClaim = 2,
}

/// <summary>The ways to pay a bet.</summary>
public enum EBindType
{
    Currency = 0,
    Tickets = 1,
}

/// <summary>The data of the slot machine.</summary>
public sealed class SlotsContainer
{
    public sealed class Static
    {
        public SlotsConfig? Config;
    }

    public sealed class Dynamic
    {
        /// <summary>For developers: the id of the outcome that the next spin must have.</summary>
        public string ForceRollID = "";

        /// <summary>The symbols that the spin ends with, one for each reel.</summary>
        public List<SlotData> PredictedRollResult = [];
        public List<SlotsRollChance> RollChances = [];
        public SlotsRollChance PredictedRoll = new();
        public int CurrentMultiplierIndex;
        public float CurrentRollMultiplier;

        /// <summary>The price of the next spin.</summary>
        public long Bet;

        /// <summary>The price of the present spin.</summary>
        public long CurrentBet;
        public int AdSpins;
        public int TotalSpinsCount;
        public double SpendMoney;
        public int WinsCount;
        public double Jackpot;
        public long LastSlotCoinTime;
        public long LastSlotsVisitTime;
        public SpinState SpinState;

        /// <summary>The money won since the window was opened.</summary>
        public double Profit;

        /// <summary>The money bet since the window was opened.</summary>
        public long SpentSpincoins;
    }

    public sealed class Persistent
    {
        public long LastSlotCoinTime;
        public double Jackpot;
        public long LastSlotsVisitTime;
        public int AllSpins;
        public int AllWinSpins;
        public double SpendMoney;
        public int AdSpins;
    }

    public sealed class Events
    {
        public Subject<double> UpdateJackpot = new();
        public Subject<int> UpdateMultiplier = new();
        public Subject<Unit> OnSpin = new();
        public Subject<Unit> OnWin = new();
    }
}
