namespace Tovlin.App.Data;

public static class FeatureContainer
{
    /// <summary>Which features this edition of the game has. Comes from the general settings.</summary>
    public sealed class StaticData
    {
        public bool CrossPromo;
        public bool HaveStoryReroll;
        public bool HaveStoryButton;
        public bool HaveStoryNotifier;

        /// <summary>Unused.</summary>
        public bool Business;

        /// <summary>Unused.</summary>
        public bool OneOfferInMainScreen;
        public bool AdBanner;

        /// <summary>Unused.</summary>
        public bool SpeedUpEducationByMoney;
        public bool BattlePass;
        public bool SubGameEducation;

        /// <summary>Unused.</summary>
        public bool SubGameSellCar;
        public bool SubGameEvents;

        /// <summary>Unused.</summary>
        public bool Works;

        /// <summary>Whether an advert between screens replaces one with a reward if it earns more.</summary>
        public bool ReplaceRvToInterByPrice;

        /// <summary>Unused.</summary>
        public bool ReplaceRvToInterByLoading;

        /// <summary>Unused.</summary>
        public bool CoffeeBreak;
        public bool WorkAutoIncome;
        public bool AdTicketsOffer;

        /// <summary>Whether taps on the main screen earn money.</summary>
        public bool TapIncome;

        /// <summary>Whether a belonging can only be bought after the one before it.</summary>
        public bool PreviousEnvRequired;

        /// <summary>Unused.</summary>
        public bool NoMonthlySpends;

        /// <summary>The job level at which each trigger fires, by the trigger's id.</summary>
        public Dictionary<string, int> Features = [];
    }
}
