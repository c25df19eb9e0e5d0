using R3;

namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>The data of the money gun.</summary>
public sealed class MoneyGunContainer
{
    public sealed class Dynamic
    {
        public bool NeedToShowAlert;

        /// <summary>Seconds of the last round.</summary>
        public long SpentTime;
        public long TotalSpentTime;

        /// <summary>Caught, but not collected yet.</summary>
        public double EarnedMoney;
        public double TotalEarnedMoney;

        /// <summary>Shots left. Not saved: every start of the game finds the gun full.</summary>
        public int Energy = 150;
        public int MaxEnergy = 150;
    }

    public sealed class Persistent
    {
        public long TotalSpentTime;
        public double TotalEarnedMoney;
    }

    public sealed class Events
    {
        public Subject<bool> OnAlertNeedChanged = new();

        public Subject<(double Money, float SpentTime)> OnCollect = new();
    }
}
