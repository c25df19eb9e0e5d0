using Newtonsoft.Json.Linq;

namespace Tovlin.Device.Server;

/// <summary>Asks the server for all tables. The answer has a member for each.</summary>
public sealed class BalanceMessage(string path, int appVersion) : OrvanelBalancePrototypesMessage<BalanceMessage.Response>(path, appVersion)
{
    /// <summary>Each member holds the rows of its table, or a text that contains them.</summary>
    public sealed class Response : ResponseBase
    {
        public JToken? GeneralSettings;
        public JToken? IAP;
        public JToken? Works;
        public JToken? Clothes;
        public JToken? Food;
        public JToken? Education;
        public JToken? Houses;
        public JToken? Transport;
        public JToken? Relations;
        public JToken? Health;
        public JToken? HealthRestore;
        public JToken? Joy;
        public JToken? JoyRestore;
        public JToken? JoyPenalty;
        public JToken? GoalsNew;
        public JToken? PropertiesNames;
        public JToken? Phrases;
        public JToken? BoosterPacks;
        public JToken? IapOffers;
        public JToken? StoryEvents;
        public JToken? Localization;
        public JToken? DailyReward;
        public JToken? Achievements;
        public JToken? Businesses;
        public JToken? BusinessManagers;
        public JToken? BankDeposites;
        public JToken? Challenges;
        public JToken? StuckTriggers;
        public JToken? PremiumModifiers;
        public JToken? Analytic;
        public JToken? BattlePass;
        public JToken? SubGamesEducation;
        public JToken? IncomeOffers;
        public JToken? Garage;
        public JToken? AchievementsNew;
        public JToken? IapShop;
        public JToken? DigGame;
        public JToken? FtueDefault;
        public JToken? Cards;
        public JToken? Chests;
        public JToken? CardsDropLogic;
        public JToken? DailyTasks;
        public JToken? DailyTasksRewards;
        public JToken? StickerPacks;
        public JToken? AdCascade;
        public JToken? IapOffersNew;
        public JToken? IapOffersRoutes;
        public JToken? DigEventShop;
        public JToken? DigEventTasks;
        public JToken? DigEventData;
        public JToken? Gym;

        /// <summary>The server sends this, but the game has no such table.</summary>
        public JToken? CardCategoryBonus;

        /// <summary>Each member with the name of its table; a few are named differently on the server.</summary>
        public IReadOnlyList<(string Name, JToken? Value)> Tables() =>
        [
            (nameof(GeneralSettings), GeneralSettings),
            ("iap", IAP),
            (nameof(Works), Works),
            (nameof(Clothes), Clothes),
            (nameof(Food), Food),
            (nameof(Education), Education),
            (nameof(Houses), Houses),
            (nameof(Transport), Transport),
            (nameof(Relations), Relations),
            (nameof(Health), Health),
            ("HealthStore", HealthRestore),
            (nameof(Joy), Joy),
            ("JoyStore", JoyRestore),
            ("JoyPenalties", JoyPenalty),
            ("Goals", GoalsNew),
            (nameof(PropertiesNames), PropertiesNames),
            (nameof(Phrases), Phrases),
            (nameof(BoosterPacks), BoosterPacks),
            (nameof(IapOffers), IapOffers),
            (nameof(StoryEvents), StoryEvents),
            ("localization_basic", Localization),
            (nameof(DailyReward), DailyReward),
            (nameof(Achievements), Achievements),
            (nameof(Businesses), Businesses),
            (nameof(BusinessManagers), BusinessManagers),
            (nameof(BankDeposites), BankDeposites),
            (nameof(Challenges), Challenges),
            (nameof(StuckTriggers), StuckTriggers),
            (nameof(PremiumModifiers), PremiumModifiers),
            (nameof(Analytic), Analytic),
            ("battle_pass", BattlePass),
            ("sub_games_education", SubGamesEducation),
            (nameof(IncomeOffers), IncomeOffers),
            (nameof(Garage), Garage),
            (nameof(AchievementsNew), AchievementsNew),
            (nameof(IapShop), IapShop),
            (nameof(DigGame), DigGame),
            (nameof(FtueDefault), FtueDefault),
            (nameof(Cards), Cards),
            (nameof(Chests), Chests),
            (nameof(CardsDropLogic), CardsDropLogic),
            (nameof(DailyTasks), DailyTasks),
            (nameof(DailyTasksRewards), DailyTasksRewards),
            (nameof(StickerPacks), StickerPacks),
            (nameof(AdCascade), AdCascade),
            (nameof(IapOffersNew), IapOffersNew),
            (nameof(IapOffersRoutes), IapOffersRoutes),
            (nameof(DigEventShop), DigEventShop),
            (nameof(DigEventTasks), DigEventTasks),
            (nameof(DigEventData), DigEventData),
            (nameof(Gym), Gym),
        ];
    }
}
