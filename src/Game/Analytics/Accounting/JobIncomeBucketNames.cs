/*
 * Fixes the texts under which money is stored while a job runs. The classifier picks one by the
 * kind of operation, and the report later uses the same text as a key to find the category. A
 * bucket that the report has no category for is counted in its general one, so a changed text here
 * moves money there without any error.
 */
namespace Tovlin.Analytics.Accounting;

/// <summary>The names of the buckets that group the income and the expenses during a job.</summary>
public static class JobIncomeBucketNames
{
    /// <summary>
    /// Some texts, such as "deposit" and "storyEvent", also occur in Spend. They don't mix because
    /// income and expenses are kept in separate dictionaries.
    /// </summary>
    public static class Income
    {
        public const string Work = "work";
        public const string Business = "business";
        public const string DigGame = "digGame";
        public const string DigEvent = "digEvent";
        public const string StoryEvent = "storyEvent";
        public const string Achievements = "achievements";
        public const string Quests = "quests";
        public const string Collections = "collections";
        public const string DailyBonus = "dailyBonus";
        public const string AdCascade = "adCascade";
        public const string BankCashback = "bankCashback";
        public const string Deposit = "deposit";
        public const string Rent = "rent";
        /// <summary>
        /// The classifier files income of the type iap_shop here, not under IapShopPurchase.
        /// </summary>
        public const string ShopAds = "shopAds";
        public const string MainScreenAd = "mainScreenAd";
        public const string AdsOffer = "adsOffer";
        public const string AdsOfferPopup = "adsOfferPopup";
        public const string AdsOfferPopupX = "adsOfferPopupX";
        public const string InterstitialAd = "interstitialAd";
        public const string IapShopPurchase = "iapShopPurchase";
        public const string IapOfferPurchase = "iapOfferPurchase";
        public const string IncomeOfferSoft = "incomeOfferSoft";
        public const string IncomeOfferIap = "incomeOfferIap";
        public const string Other = "other";
        public const string Support = "support";
    }

    /// <summary>
    /// The classifier chooses the first six and Happiness and Health mainly by the property named
    /// in the spend type.
    /// </summary>
    public static class Spend
    {
        public const string EnvironmentRelations = "env.relations";
        public const string EnvironmentFood = "env.food";
        public const string EnvironmentEducation = "env.education";
        public const string EnvironmentHome = "env.home";
        public const string EnvironmentTransport = "env.transport";
        public const string EnvironmentClothes = "env.clothes";
        public const string Happiness = "happiness";
        public const string Health = "health";
        public const string StoryEvent = "storyEvent";
        public const string Collections = "collections";
        /// <summary>
        /// Ids in this bucket carry the prefix "home:" and those in FoodUpgrades "food:". The
        /// report strips them again, and it recognises the two buckets by these constants.
        /// </summary>
        public const string HomeUpgrades = "home.upg";
        public const string FoodUpgrades = "food.upg";
        public const string GarageBuy = "garageBuy";
        public const string GarageUpgrade = "garageUpgrade";
        public const string Deposit = "deposit";
        public const string IncomeSoftOffer = "incomeOfferSoftBuy";
        public const string Other = "other";
    }
}
