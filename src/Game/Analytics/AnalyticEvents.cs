/*
 * Gives each analytics event one shared token, so that callers name events by field instead of by
 * text. A token only wraps its key, and the sending code reads KEY to count the event and to name
 * it to the services. Most keys are taken from the field's name with nameof, so renaming such a
 * field also changes the name that is reported and the id that is looked up in the table. To
 * rename a field safely, pass the old key as text.
 */
namespace Tovlin.Analytics;

/// <summary>An event's key, which is its name in the analytics services and the id of its row in the table.</summary>
public sealed class AnalyticEventKeyTokens(string key)
{
    /// <summary>
    /// The identity of the event lies in this text. The class doesn't define equality, so two
    /// tokens with the same key are still different objects; compare the keys instead.
    /// </summary>
    public readonly string KEY = key;

    /// <summary>
    /// Gives a token with an empty key, never a null one.
    /// </summary>
    public AnalyticEventKeyTokens()
        : this("")
    {
    }

    /// <summary>
    /// Lets a token be put straight into a text or log message, where it appears as its key.
    /// </summary>
    public override string ToString() => KEY;
}

/// <summary>All events of the game, in the order of the table.</summary>
public static class AnalyticEvents
{
    /// <summary>
    /// OnAdInterstitialCount passes this token to Send after every interstitial, directly behind
    /// AdInterstitialCount. The call itself doesn't check whether it is the first, so the limit
    /// can't be found there.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdInterstitialFirstTime = new(nameof(AdInterstitialFirstTime));
    /// <summary>
    /// Sent without parameters of its own, unlike the counts of the other two advert types, which
    /// carry the placement.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdBannerCount = new(nameof(AdBannerCount));
    /// <summary>
    /// Passed to Send together with every AdBannerCount, in the same way as
    /// AdInterstitialFirstTime.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdBannerFirstTime = new(nameof(AdBannerFirstTime));
    public static readonly AnalyticEventKeyTokens Death = new(nameof(Death));
    public static readonly AnalyticEventKeyTokens TutorialStep = new(nameof(TutorialStep));
    public static readonly AnalyticEventKeyTokens FtueStep = new(nameof(FtueStep));
    public static readonly AnalyticEventKeyTokens HealthModifierApplied = new(nameof(HealthModifierApplied));
    public static readonly AnalyticEventKeyTokens HappinessModifierApplied = new(nameof(HappinessModifierApplied));
    public static readonly AnalyticEventKeyTokens QuestEvent = new(nameof(QuestEvent));
    public static readonly AnalyticEventKeyTokens DailyBonusReceived = new(nameof(DailyBonusReceived));
    public static readonly AnalyticEventKeyTokens CrossPromoDeeplinkInstall = new(nameof(CrossPromoDeeplinkInstall));
    public static readonly AnalyticEventKeyTokens CrossPromoDeeplinkRewardReceived = new(nameof(CrossPromoDeeplinkRewardReceived));
    public static readonly AnalyticEventKeyTokens CrossPromoShow = new(nameof(CrossPromoShow));
    public static readonly AnalyticEventKeyTokens CrossPromoClick = new(nameof(CrossPromoClick));
    public static readonly AnalyticEventKeyTokens CrossPromoRewarded = new(nameof(CrossPromoRewarded));
    public static readonly AnalyticEventKeyTokens InAppPurchaseCompletedOffer = new(nameof(InAppPurchaseCompletedOffer));
    public static readonly AnalyticEventKeyTokens OfferShow = new(nameof(OfferShow));
    public static readonly AnalyticEventKeyTokens OfferClick = new(nameof(OfferClick));
    public static readonly AnalyticEventKeyTokens TimeTick = new(nameof(TimeTick));
    public static readonly AnalyticEventKeyTokens MoneyGunOpen = new(nameof(MoneyGunOpen));
    public static readonly AnalyticEventKeyTokens MoneyGunClose = new(nameof(MoneyGunClose));
    public static readonly AnalyticEventKeyTokens BankOpen = new(nameof(BankOpen));
    public static readonly AnalyticEventKeyTokens BankInvest = new(nameof(BankInvest));
    public static readonly AnalyticEventKeyTokens BankClaim = new(nameof(BankClaim));
    public static readonly AnalyticEventKeyTokens BankCashbackClaimed = new(nameof(BankCashbackClaimed));
    public static readonly AnalyticEventKeyTokens ChallengesStart = new(nameof(ChallengesStart));
    public static readonly AnalyticEventKeyTokens ChallengesFail = new(nameof(ChallengesFail));
    public static readonly AnalyticEventKeyTokens ChallengesClaim = new(nameof(ChallengesClaim));
    public static readonly AnalyticEventKeyTokens TimeControlPause = new(nameof(TimeControlPause));
    public static readonly AnalyticEventKeyTokens TimeControlSpeedUp = new(nameof(TimeControlSpeedUp));
    public static readonly AnalyticEventKeyTokens AchievementReceived = new(nameof(AchievementReceived));
    public static readonly AnalyticEventKeyTokens AchievementClaim = new(nameof(AchievementClaim));
    public static readonly AnalyticEventKeyTokens BusinessBuy = new(nameof(BusinessBuy));
    public static readonly AnalyticEventKeyTokens BusinessUpgrade = new(nameof(BusinessUpgrade));
    public static readonly AnalyticEventKeyTokens BusinessManagerBuy = new(nameof(BusinessManagerBuy));
    /// <summary>
    /// SendBusinessIncome doesn't use this key despite its name: it only clears the sums that
    /// LogBusinessIncome has collected.
    /// </summary>
    public static readonly AnalyticEventKeyTokens IncomePerBusinessCategory = new(nameof(IncomePerBusinessCategory));
    public static readonly AnalyticEventKeyTokens WelcomeBackClaim = new(nameof(WelcomeBackClaim));
    public static readonly AnalyticEventKeyTokens GoalClaimed = new(nameof(GoalClaimed));
    public static readonly AnalyticEventKeyTokens LastChance = new(nameof(LastChance));
    public static readonly AnalyticEventKeyTokens PushNotificationPermission = new(nameof(PushNotificationPermission));
    public static readonly AnalyticEventKeyTokens PushNotificationClicked = new(nameof(PushNotificationClicked));
    /// <summary>
    /// The field and its key are spelled differently, so nameof can't be used here. Correcting the
    /// field's name is harmless to the reports, but the text "AppLaunch" must stay as it is, or the
    /// event would appear under a new name.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AppLounch = new("AppLaunch");
    public static readonly AnalyticEventKeyTokens TrafficSourceChange = new(nameof(TrafficSourceChange));
    public static readonly AnalyticEventKeyTokens PlayerPassport = new(nameof(PlayerPassport));
    public static readonly AnalyticEventKeyTokens NewJob = new(nameof(NewJob));
    public static readonly AnalyticEventKeyTokens JobIncome = new(nameof(JobIncome));
    public static readonly AnalyticEventKeyTokens NewJobSpend = new(nameof(NewJobSpend));
    public static readonly AnalyticEventKeyTokens NewJobIncome = new(nameof(NewJobIncome));
    /// <summary>
    /// OnAdRevenuePaidEvent sends this key directly instead of through Send, so the row in the
    /// table doesn't decide about it. The same parameters also go out as "ad_impression" and
    /// "ad_impression_1" to another service, at a moment when the common parameters haven't been
    /// added yet.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdPaidEvent = new(nameof(AdPaidEvent));
    /// <summary>
    /// Carries "placement" and "realType". The real type is needed because an interstitial can be
    /// shown in place of a rewarded advert; the job's snapshot counts the view as rewarded in
    /// either case.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdRewardedCount = new(nameof(AdRewardedCount));
    /// <summary>
    /// Passed to Send after every rewarded advert, not only after the first.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdRewardedFirstTime = new(nameof(AdRewardedFirstTime));
    /// <summary>
    /// Carries the placement. The same call also adds one interstitial view to the job's snapshot.
    /// </summary>
    public static readonly AnalyticEventKeyTokens AdInterstitialCount = new(nameof(AdInterstitialCount));
    public static readonly AnalyticEventKeyTokens StoryButtonClicked = new(nameof(StoryButtonClicked));
    public static readonly AnalyticEventKeyTokens StoryAdChoice = new(nameof(StoryAdChoice));
    public static readonly AnalyticEventKeyTokens StoryChoice = new(nameof(StoryChoice));
    public static readonly AnalyticEventKeyTokens GooseClicked = new(nameof(GooseClicked));
    public static readonly AnalyticEventKeyTokens GooseActivated = new(nameof(GooseActivated));
    /// <summary>
    /// LogMilestone reports this only while IsFirstEvent holds for the key, and it counts the event
    /// before it calls the services. If one of them throws, the milestone is therefore already
    /// counted. A last revenue of 0.05 is reported as 0.05 * 10, formatted as "0.50".
    /// </summary>
    public static readonly AnalyticEventKeyTokens RewardedAd10Count = new(nameof(RewardedAd10Count));
    /// <summary>
    /// Has its own key, and so its own count: having reported ten adverts doesn't block the report
    /// of twenty.
    /// </summary>
    public static readonly AnalyticEventKeyTokens RewardedAd20Count = new(nameof(RewardedAd20Count));
    public static readonly AnalyticEventKeyTokens RelationScreenOpen = new(nameof(RelationScreenOpen));
    public static readonly AnalyticEventKeyTokens RelationAccepted = new(nameof(RelationAccepted));
    public static readonly AnalyticEventKeyTokens RelationTagChanged = new(nameof(RelationTagChanged));
    public static readonly AnalyticEventKeyTokens RelationActionChosen = new(nameof(RelationActionChosen));
    public static readonly AnalyticEventKeyTokens BattlePassOpened = new(nameof(BattlePassOpened));
    public static readonly AnalyticEventKeyTokens BattlePassOpenedFromGoals = new(nameof(BattlePassOpenedFromGoals));
    public static readonly AnalyticEventKeyTokens BattlePassPremCollected = new(nameof(BattlePassPremCollected));
    public static readonly AnalyticEventKeyTokens BattlePassFreeCollected = new(nameof(BattlePassFreeCollected));
    /// <summary>
    /// As with the businesses, SendCollectionIncome clears the collected sums and doesn't use this
    /// key.
    /// </summary>
    public static readonly AnalyticEventKeyTokens IncomePerCollection = new(nameof(IncomePerCollection));
    public static readonly AnalyticEventKeyTokens ExamPassed = new(nameof(ExamPassed));
    public static readonly AnalyticEventKeyTokens FightResult = new(nameof(FightResult));
    public static readonly AnalyticEventKeyTokens CarSold = new(nameof(CarSold));
    public static readonly AnalyticEventKeyTokens SlotsEnter = new(nameof(SlotsEnter));
    public static readonly AnalyticEventKeyTokens SlotsSpin = new(nameof(SlotsSpin));
    public static readonly AnalyticEventKeyTokens SlotsExit = new(nameof(SlotsExit));
    public static readonly AnalyticEventKeyTokens DigGameEnter = new(nameof(DigGameEnter));
    public static readonly AnalyticEventKeyTokens DigGameExit = new(nameof(DigGameExit));
    public static readonly AnalyticEventKeyTokens BuySoftIncomeOffer = new(nameof(BuySoftIncomeOffer));
    public static readonly AnalyticEventKeyTokens BuyIapIncomeOffer = new(nameof(BuyIapIncomeOffer));
}
