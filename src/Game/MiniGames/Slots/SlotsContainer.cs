using R3;

namespace Tovlin.MiniGames.Slots;

public enum SpinState
{
    None = 0,
    Spins = 1,
    WaitClaim = 2,
}

/// <summary>What a bet can be paid with.</summary>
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
        /// <summary>For developers: the outcome that the next spin takes.</summary>
        public string ForceRollID = "";

        /// <summary>One symbol for each reel.</summary>
        public List<SlotData> PredictedRollResult = [];
        public List<SlotsRollChance> RollChances = [];
        public SlotsRollChance PredictedRoll = new();
        public int CurrentMultiplierIndex;
        public float CurrentRollMultiplier;

        /// <summary>What the next spin costs.</summary>
        public long Bet;

        /// <summary>What the running spin has cost.</summary>
        public long CurrentBet;
        public int AdSpins;
        public int TotalSpinsCount;
        public double SpendMoney;
        public int WinsCount;
        public double Jackpot;
        public long LastSlotCoinTime;
        public long LastSlotsVisitTime;
        public SpinState SpinState;

        /// <summary>The winnings of this visit.</summary>
        public double Profit;

        /// <summary>The bets of this visit.</summary>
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
