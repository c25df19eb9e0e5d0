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
        public bool Business;
        public bool OneOfferInMainScreen;
        public bool AdBanner;
        public bool SpeedUpEducationByMoney;
        public bool BattlePass;
        public bool SubGameEducation;
        public bool SubGameSellCar;
        public bool SubGameEvents;
        public bool Works;
        public bool ReplaceRvToInterByPrice;
        public bool ReplaceRvToInterByLoading;
        public bool CoffeeBreak;
        public bool WorkAutoIncome;
        public bool AdTicketsOffer;
        public bool TapIncome;
        public bool PreviousEnvRequired;
        public bool NoMonthlySpends;

        /// <summary>The job level at which each trigger fires, by the trigger's id.</summary>
        public Dictionary<string, int> Features = [];
    }
}
