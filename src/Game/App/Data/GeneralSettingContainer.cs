namespace Tovlin.App.Data;

public static class GeneralSettingContainer
{
    /// <summary>
    /// The single settings of the game. A setting that the table leaves out keeps its default from here. Some settings are unused, and are
    /// here only because the table has them.
    /// </summary>
    public sealed class Static
    {
        public string Name = "";
        public double StartMoney;
        public int StartAge;

        /// <summary>The age in years at which a life ends if nothing lengthens or shortens it.</summary>
        public int MaxAge;
        public int ReloadInterstitialInterval = 120;

        /// <summary>Groups of players by what their adverts earn.</summary>
        public List<RevenueItem> AndroidAdSDKRevenueSegments = [];
        public List<RevenueItem> IosAdSDKRevenueSegments = [];
        public Dictionary<string, int> ADS_Countries = [];

        /// <summary>How often each group of players sees adverts between screens.</summary>
        public List<SegmentData> MonetizationSegments = [];
        public int InterstitialCoffeeDelay = 2;
        public int AdReloadTimer;
        public List<CrossPromoSupplierPrototype> CrossPromoSupplier = [];
        public List<CrossPromoReceiverPrototype> CrossPromoReceiver = [];

        /// <summary>The money for a shot as a share of the salary, and the factor by which each consecutive shot earns more.</summary>
        public float[] money_gun_k = [];

        /// <summary>The least money that a reward pays whose amount depends on the salary.</summary>
        public float MinimalSalaryReward;
        public float MaximalSalaryReward;
        public float MaximalOfflineReward;

        /// <summary>How many times faster days pass when the player speeds up time.</summary>
        public float TimeControlSpeedUpValue;
        public string TimeControlIap = "";
        public int DailyRewardFirstTimeInterval;
        public int DailyRewardTimeInterval;

        /// <summary>The seconds from one daily reward to the next.</summary>
        public int DailyRewardInterval;

        /// <summary>How many seconds the player has to accept a second chance.</summary>
        public int reanimation_time;

        /// <summary>The health and joy that the hero gets with a second chance.</summary>
        public ReanimationValue? reanimation_value;

        /// <summary>By how many months a second chance lengthens a life that would end of old age.</summary>
        public int ReanimationLifetimeMonths = 12;

        /// <summary>The longest absence that is paid for, in seconds.</summary>
        public float MaxOfflineTime;

        /// <summary>The shortest absence that is paid for, in seconds.</summary>
        public float MinOfflineTime;

        /// <summary>The share of the monthly salary that the hero earns in each second of an absence.</summary>
        public float OfflineMultiplier;
        public Dictionary<string, string> languages = [];

        /// <summary>After how many seconds of play the player is asked for feedback.</summary>
        public int FeedbackTimer;

        /// <summary>The level of the job from which on the player is asked for a rating.</summary>
        public int RateDialogWorkLevel;

        /// <summary>The share of a vehicle's price that the player gets when he sells it.</summary>
        public float TransportCompensation;

        /// <summary>The level of the course that is recommended in a job, by the job's id.</summary>
        public Dictionary<string, int> education_advice = [];

        /// <summary>The price for speeding up a course, in monthly salaries.</summary>
        public float EducationSpeedUpCost;
        public float EducationSpeedMinCost;

        /// <summary>The hero's joy when health and joy are introduced.</summary>
        public float JoyAfterTutorial;
        public int IapSliderInterval;
        public int BonusChipAdCooldown;
        public int BonusWarningWorkLevel;
        public MegaBonusContainer.Static? Megabonus;

        /// <summary>The level of the job at which the tutorial about adverts can start.</summary>
        public int ShowTutorialAdAtWork;

        /// <summary>The level of the job at which the tutorial about the casino can start.</summary>
        public int OpenCasinoAtWork;

        /// <summary>How many seconds a day of the game takes.</summary>
        public float DayInSecond;

        /// <summary>The seconds from the end of a challenge to the next one.</summary>
        public int ChallengeCooldown;
        public FeatureContainer.StaticData? FeatureSetup;
        public string TimedRewardManagerId = "";
        public int BusinessAdSkipSeconds;
        public CashbackGeneralSettings? Cashback;
        public string LifeTimeIapId = "";

        /// <summary>By how many months an advert lengthens the hero's life.</summary>
        public int LifeTimeAdMonth;
        public List<PremiumModifierProduct> PremiumModifierProducts = [];

        /// <summary>After so many seconds away, the daily reward and the bank's deposits are available again.</summary>
        public int NextDayIntervalForResetTimers = 43200;

        /// <summary>Below this health, each month shortens the hero's life.</summary>
        public int LifetimeLowHealthBorder = 50;

        /// <summary>By how many months low health shortens the hero's life each month.</summary>
        public int LifetimeLowHealthMonthModifier = 1;

        /// <summary>The player is warned when the hero has only this many years left.</summary>
        public int AgeLeftWarning = 2;
        public int InterstitialScreensAfterDangerousWindows;
        public int InterstitialTimerAfterDangerousWindows;
        public string DiscordChannelURl = "";

        /// <summary>How many shovels the player gets for an advert.</summary>
        public int DigAdEnergyReward;

        /// <summary>How many shovels the player gets for a new job.</summary>
        public int DigEnergyPerWork;

        /// <summary>How many shovels the player has at the start of a round.</summary>
        public int DigEnergyStartCount;

        /// <summary>How many seconds a round of the digging game lasts.</summary>
        public int DigGameDuration;

        /// <summary>How many months of work an advert skips.</summary>
        public int SkipWorkMonthsByAd;

        /// <summary>How many months of a course an advert skips.</summary>
        public int SkipEduMonthsByAd;

        /// <summary>After an absence of this many hours, the hero has most of the experience that his job needs.</summary>
        public int OfflineHoursToCutMonths;

        /// <summary>How many months of experience are still missing after a long absence.</summary>
        public int CutWorkMonthsAfterOffline;
        public int CutEduMonthsAfterOffline;
        public string RateUsLinkAndroid = "";
        public string RateUsLinkIos = "";
        public string FtueFingerUntilGoal = "";
        public int FingerOnGoalDelaySec;

        /// <summary>The seconds until an offer of money for an advert opens.</summary>
        public float AdsOfferPopupDelay;

        /// <summary>The number of stars that unlocks the next business.</summary>
        public int BusinessStarsToOpenNext;

        /// <summary>The number of stars that brings a business its own manager.</summary>
        public int BusinessStarsToManagerAutomate;
        public int BusinessMaxStars;

        /// <summary>The money for an advert between screens, in monthly salaries.</summary>
        public float InterstitialSalaryReward;

        /// <summary>The seconds from one payment of the cards to the next, by category.</summary>
        public Dictionary<string, int> CollectionsRewardTimeoutSec = [];
        public List<string> InterstitialAdUnits = [];
        public List<string> RewardedAdUnits = [];
        public List<string> InterstitialAdUnitsIos = [];
        public List<string> RewardedAdUnitsIos = [];
        public bool SupportRewardEnabled;

        /// <summary>The ids of the sets from which packs draw their cards, in turn.</summary>
        public List<int> CardDropLogic = [];

        /// <summary>The seconds from one advert of the series to the next.</summary>
        public int AdCascadeTimeout;

        /// <summary>The level of the job from which on other games are recommended.</summary>
        public int CrossPromoLevel;

        /// <summary>The minutes from the start of the game to the recommendation of another game.</summary>
        public int CrossPromoInterval;
        public bool DailyRewardForcePopup;

        /// <summary>How many knives the player gets in the introduction of the digging event.</summary>
        public int DigEventKnifeCount;
        public string DigEventIapOfferId = "";

        /// <summary>How many stories can follow each other before a pause.</summary>
        public int MaxConsecutiveEventsToShow;

        /// <summary>The seconds of the pause between stories.</summary>
        public float DelayBetweenEventPacks;

        /// <summary>How many seconds a belonging is offered.</summary>
        public float EnvironmentOfferDuration;
        public bool UseTicketsResetInterstitialCooldown;

        /// <summary>The money for an automatic tap, as a share of the monthly salary.</summary>
        public float AutoTapRatio;

        /// <summary>By how many seconds a tap shortens the cooking of a dish.</summary>
        public float FoodUpgradeTapSkipSeconds = 0.25f;

        /// <summary>The seconds from one advert for money in the shop to the next.</summary>
        public int ShopADTimeout = 120;
        public int HouseUpgradeDurationSeconds = 240;
    }
}
