using R3;

namespace Tovlin.Progression.MegaBonuses;

/// <summary>The data of the mega bonus.</summary>
public static class MegaBonusContainer
{
    /// <summary>The settings of the mega bonus. Times are in seconds.</summary>
    public sealed class Static
    {
        public int Cooldown;
        public int Interval;

        /// <summary>The interval for players who have bought something for real money.</summary>
        public int IAPInterval;
        public BonusPrototype? FirstBonus;
        public BonusPrototype? SecondBonus;
        public BonusPrototype? ThirdBonus;
    }

    public sealed class Dynamic
    {
        public DateTime BoosterCooldownEndDate;
        public DateTime BoosterIntervalEndDate;
        public bool IsBonusFirstLaunch;
        public bool IsMegaBonusReady;
        public bool IsMegaBonusShowed;
        public DynamicBonusData? FirstBonus;
        public DynamicBonusData? SecondBonus;
        public DynamicBonusData? ThirdBonus;

        public TimeSpan CooldownTimer => BoosterCooldownEndDate - GameClock.Now;
    }

    public sealed class Persistent
    {
        public DateTime BoosterCooldownEndDate;
        public DateTime BoosterIntervalEndDate;
        public bool IsBonusFirstLaunch = true;
    }

    public sealed class Events
    {
        public Subject<bool> OnBonusReady = new();
        public Subject<bool> OnMegaBonusShowed = new();

        /// <summary>Passes the time that is left of the cooldown.</summary>
        public Subject<TimeSpan> OnTimer = new();
    }
}

public sealed class BonusPrototype
{
    public string Title = "";
    public string Description = "";
    public string Placement = "";
    public List<SimpleRewardPrototype> Rewards = [];
}

public sealed class DynamicBonusData
{
    public required BonusPrototype Prototype;
    public List<IReward> ConvertedRewards = [];
}
