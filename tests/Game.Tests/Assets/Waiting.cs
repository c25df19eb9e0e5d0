namespace Tovlin.Game.Tests.Assets;

/// <summary>
/// What tables name already and somebody is going to build or draw, by kind. A star stands for anything. Take a name out when its
/// things are there: from then on a missing one is a fault.
/// </summary>
internal static class Waiting
{
    private static readonly Dictionary<string, string[]> Names = new()
    {
        ["picture"] = Words(
            """
            action/* business/* car/* card/* clothes/* deposit/* dig/* edu/* food/* ftue/* health/* home/* house/* joy/* offer/*
            relation/* shop/* slots/* transport/* wisdom/* work/*
            icons/autoon icons/autooff icons/cinemaon icons/cinemaoff icons/gemstoneson icons/gemstonesoff icons/paintingson
            icons/paintingsoff icons/transporton icons/transportoff icons/villaon icons/villaoff icons/watcheson icons/watchesoff
            icons/bluepack icons/greenpack icons/purplepack icons/elixir icons/noads icons/timecontrol icons/x2salary
            """),
        ["IReward"] = Words(
            """
            BattlePassReward BusinessManagerIapReward DigEventBombReward DigEventHarpoonReward DigEventKnifeReward DigEventOn
            EnvironmentReward FingerOnGoalReward IapElixirReward IapSalaryX2Reward ImmediateSalaryReward LifeTimeReward
            NoInterstitialReward PremiumModifierReward RelationBreakUpReward RelationSaveReward SalaryX2Reward StickerPackReward
            StickerPackRewardBlue StickerPackRewardGreen StickerPackRewardPurple TicketReward TimeControllerUnlockReward
            UnlockFtueReward
            """),
        ["BaseGoalProgressManager"] = Words(
            """
            ApplyClothes ApplyFood ApplyGarage ApplyHome ApplyRelations ApplyTransport ApplyWork BankCashbackCount
            BankDepositCount CompleteEducation DigGameCount HealthCount HireManagerTotal JoyCount MoneyCollect MoneyGunEarn
            MoneyInWallet OpenBusinessTotal SlotsSpins SlotsWins UpgradeBusinessCount
            """),
        ["IAchievementNewTask"] = Words(
            """
            ApplyEducationAchievementTask ApplyRelationsAchievementTask ApplyWorkAchievementTask ClaimBankDepositAchievementTask
            CompleteGoalAchievementTask GetCarAchievementTask HireManagerAchievementTask MaxMoneyAchievementTask
            OpenBusinessAchievementTask SlotsSpinAchievementTask UpgradeBusinessAchievementTask UpgradeCarAchievementTask
            """),
        ["DailyTaskProgressManager"] = Words(
            """
            DailyTaskApplyWorkCount DailyTaskBankCashbackCount DailyTaskBankDepositCount DailyTaskCompleteQuests
            DailyTaskDigChestCount DailyTaskDigGameCount DailyTaskPlayMonths DailyTaskStoryEndId DailyTaskUpgradeBusinessCount
            """),
        ["ITutorialStep"] = Words("HighlightObjectTutorialStep PushButtonTutorialStep"),
        ["DigEventTaskProgressManager"] = Words(
            """
            DigEventApplyWork DigEventBankDepositCount DigEventCompleteQuests DigEventDigCount DigEventLogin DigEventPlayMonths
            DigEventStoryEnd DigEventUpgradeBusinessCount DigEventWatchAd
            """),
    };

    public static bool Knows(string kind, string name) => Names.TryGetValue(kind, out var names) && names.Any(known => Fits(known, name));

    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private static bool Fits(string known, string name) =>
        known.EndsWith('*') ? name.StartsWith(known[..^1], StringComparison.Ordinal) : known == name;
}
