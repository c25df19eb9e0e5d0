using R3;

namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>The data of the money gun.</summary>
public sealed class MoneyGunContainer
{
    public sealed class Dynamic
    {
        public bool NeedToShowAlert;

        /// <summary>The duration of the last round in seconds.</summary>
        public long SpentTime;
        public long TotalSpentTime;

        /// <summary>Money that was shot but not paid to the player yet.</summary>
        public double EarnedMoney;
        public double TotalEarnedMoney;

        /// <summary>The shots that are left. It isn't saved, so the gun is full when the game starts.</summary>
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
