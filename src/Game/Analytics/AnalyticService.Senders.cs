/*
 * Turns things that happen in the game into events: each public method picks a token and hands it,
 * mostly with a function that builds the parameters, to Send, SendId or SendOnce. Send asks
 * RecordIfDue whether the table allows the event and then lets CountAndSend count it and pass it
 * to the services. Because the parameters come as functions, nothing is collected for an event
 * that isn't due. The facts of the present life are added further down, so the methods here don't
 * add them; only OnDeath passes another life.
 */
namespace Tovlin.Analytics;

/// <summary>A method for each event that is only sent with its parameters.</summary>
public sealed partial class AnalyticService
{
    // Life and session

    public void OnDeath(string reason)
    {
        // By the time of this call the next life has begun, so Life would describe the wrong one.
        // Without an earlier RememberLife there is nothing stored, and the present life is used.
        var life = _lastLife ?? Life;
        // The life is used twice: its job goes into maxJob, and as the last argument it replaces
        // age, level and experience in the common parameters. A life without a job is reported as
        // "no_job".
        Send(AnalyticEvents.Death, () => AddParam("reason", reason).Add("maxJob", life.Job ?? "no_job"), life);
    }

    public void OnWelcomeBackClaim(string buttonType) => Send(AnalyticEvents.WelcomeBackClaim, () => AddParam("buttonType", buttonType));

    public void OnLastChance(string buttonType) => Send(AnalyticEvents.LastChance, () => AddParam("buttonType", buttonType));

    public void OnTimeControlPause() => Send(AnalyticEvents.TimeControlPause);

    public void OnTimeControlSpeedUp() => Send(AnalyticEvents.TimeControlSpeedUp);

    /// <summary>
    /// Starts from a new ParamsBuilder because AddParam has overloads for string, long and int, but
    /// none for bool.
    /// </summary>
    public void OnPushNotificationPermission(bool allowed) =>
        Send(AnalyticEvents.PushNotificationPermission, () => new ParamsBuilder().Add("allowed", allowed));

    public void OnPushNotificationClicked(string data) => Send(AnalyticEvents.PushNotificationClicked, () => AddParam("data", data));

    // Tutorials, stories and goals

    public void LogFtueStep(string step) => Send(AnalyticEvents.FtueStep, () => AddParam("step", step));

    /// <summary>
    /// The ID is reported under the key "step", the same key that LogFtueStep uses, but for another
    /// event.
    /// </summary>
    public void LogTutorialStep(string prototypeId) => Send(AnalyticEvents.TutorialStep, () => AddParam("step", prototypeId));

    public void OnQuestEvent(string questId, string answerId, string type) =>
        Send(AnalyticEvents.QuestEvent, () => AddParam("questId", questId).Add("answerVariant", answerId).Add("type", type));

    public void OnStoryButtonClicked() => Send(AnalyticEvents.StoryButtonClicked);

    public void StoryChoice(string storyId, int choice, bool isAdChoice) =>
        Send(AnalyticEvents.StoryChoice, () => AddParam("id", storyId).Add("choice", choice).Add("ad", isAdChoice));

    public void StoryAdChoice(string storyId) => SendId(AnalyticEvents.StoryAdChoice, storyId);

    public void OnGoalClaimed(string id) => SendId(AnalyticEvents.GoalClaimed, id);

    public void OnAchievementClaim(string id) => SendId(AnalyticEvents.AchievementClaim, id);

    public void OnAchievementReceived(string id) => SendId(AnalyticEvents.AchievementReceived, id);

    /// <summary>
    /// Neither number is changed here, so whether counting starts at 0 or 1 is decided by the
    /// caller.
    /// </summary>
    public void OnDailyBonusReceived(int day, int circle) =>
        Send(AnalyticEvents.DailyBonusReceived, () => AddParam("day", day).Add("circle", circle));

    public void OnChallengesStart(int day) => Send(AnalyticEvents.ChallengesStart, () => AddParam("day", day));

    public void OnChallengesFail(int day) => Send(AnalyticEvents.ChallengesFail, () => AddParam("day", day));

    public void OnChallengesClaim(int day, long money) =>
        Send(AnalyticEvents.ChallengesClaim, () => AddParam("day", day).Add("money", money));

    // Money

    public void OnMoneyGunOpen() => Send(AnalyticEvents.MoneyGunOpen);

    /// <summary>
    /// Rounds to a whole number, but the value stays a double. Halves go to the even neighbour: 2.5
    /// becomes 2, and 3.5 becomes 4.
    /// </summary>
    public void OnMoneyGunClose(long spentTime, double profit) =>
        Send(AnalyticEvents.MoneyGunClose, () => AddParam("spentTime", spentTime).Add("profit", Math.Round(profit)));

    public void OnBankOpen() => Send(AnalyticEvents.BankOpen);

    /// <summary>
    /// OnBankClaim uses the same key "depositId", so an investment and its claim can be matched in
    /// the reports.
    /// </summary>
    public void OnBankInvest(string depositId) => Send(AnalyticEvents.BankInvest, () => AddParam("depositId", depositId));

    public void OnBankClaim(string depositId) => Send(AnalyticEvents.BankClaim, () => AddParam("depositId", depositId));

    /// <summary>Does nothing, because the report of the job contains the cashback.</summary>
    public void OnBankCashbackClaimed(float accumulated)
    {
    }

    public void OnBusinessBuy(string id) => SendId(AnalyticEvents.BusinessBuy, id);

    public void OnBusinessUpgrade(string id, int level) =>
        Send(AnalyticEvents.BusinessUpgrade, () => AddParam("id", id).Add("level", level));

    public void OnBusinessManagerBuy(string id) => SendId(AnalyticEvents.BusinessManagerBuy, id);

    public void OnBattlePassOpened() => Send(AnalyticEvents.BattlePassOpened);

    public void OnBattlePassOpenedFromGoals() => Send(AnalyticEvents.BattlePassOpenedFromGoals);

    /// <summary>
    /// The position of the reward is sent as "reward_id", so a new order of the rewards changes
    /// what older reports seem to say. The same holds for OnBattlePassPremCollected.
    /// </summary>
    public void OnBattlePassFreeCollected(int index) => Send(AnalyticEvents.BattlePassFreeCollected, () => AddParam("reward_id", index));

    public void OnBattlePassPremCollected(int index) => Send(AnalyticEvents.BattlePassPremCollected, () => AddParam("reward_id", index));

    public void BuySoftIncomeOffer(string id) => SendId(AnalyticEvents.BuySoftIncomeOffer, id);

    public void BuyIapIncomeOffer(string id) => SendId(AnalyticEvents.BuyIapIncomeOffer, id);

    // Relations

    public void RelationScreenOpen() => Send(AnalyticEvents.RelationScreenOpen);

    public void RelationAccepted(string id) => SendId(AnalyticEvents.RelationAccepted, id);

    public void RelationTagChanged(string id, string tag) =>
        Send(AnalyticEvents.RelationTagChanged, () => AddParam("id", id).Add("tag", tag));

    public void RelationActionChosen(string id, string action) =>
        Send(AnalyticEvents.RelationActionChosen, () => AddParam("id", id).Add("action", action));

    public void OnGooseClicked() => Send(AnalyticEvents.GooseClicked);

    public void OnGooseActivated() => Send(AnalyticEvents.GooseActivated);

    // Small games

    public void SubGameEducationExam(int attempts) => Send(AnalyticEvents.ExamPassed, () => AddParam("attempts", attempts));

    /// <summary>
    /// The count is reported as "attempts", the key that SubGameEducationExam uses too; the two are
    /// told apart by the event.
    /// </summary>
    public void SubGameSellCar(int findCount) => Send(AnalyticEvents.CarSold, () => AddParam("attempts", findCount));

    public void SubGameFight(bool win) => Send(AnalyticEvents.FightResult, () => new ParamsBuilder().Add("win", win));

    public void OnSlotsEnter() => Send(AnalyticEvents.SlotsEnter);

    /// <summary>
    /// The ID of the roll may be null and is then given to the builder as null, unlike the job in
    /// OnDeath, which gets a text instead.
    /// </summary>
    public void OnSlotsSpin(long bet, bool predictedRollIsWin, string? predictedRollID) => Send(
        AnalyticEvents.SlotsSpin,
        () => AddParam("bet", bet).Add("predictedRollIsWin", predictedRollIsWin).Add("predictedRollID", predictedRollID));

    /// <summary>
    /// The time is sent in seconds as a double with its fraction: 1 minute and 30.5 seconds become
    /// 90.5.
    /// </summary>
    public void OnSlotsExit(long profit, long dynamicSlotsJackpot, long spentMoney, TimeSpan time) => Send(
        AnalyticEvents.SlotsExit,
        () => AddParam("profit", profit).Add("dynamicSlotsJackpot", dynamicSlotsJackpot).Add("spentMoney", spentMoney)
            .Add("time", time.TotalSeconds));

    /// <summary>
    /// The level may be null here and in OnDigGameExit. Both events contain "energyCount", so the
    /// energy at the start and the end of a visit can be compared.
    /// </summary>
    public void OnDigGameEnter(string? currentLevelId, int entersCount, long energyCount) => Send(
        AnalyticEvents.DigGameEnter,
        () => AddParam("currentLevelId", currentLevelId).Add("entersCount", entersCount).Add("energyCount", energyCount));

    public void OnDigGameExit(string? currentLevelId, bool active, long toUnixTimeSeconds, long energyCount) => Send(
        AnalyticEvents.DigGameExit,
        () => AddParam("currentLevelId", currentLevelId).Add("active", active).Add("toUnixTimeSeconds", toUnixTimeSeconds)
            .Add("energyCount", energyCount));

    // Other games of ours, and offers

    public void OnCrossPromoShow(string id) => Send(AnalyticEvents.CrossPromoShow, () => PromoInfo(id));

    public void OnCrossPromoClick(string id) => Send(AnalyticEvents.CrossPromoClick, () => PromoInfo(id));

    public void OnCrossPromoRewarded(string id, string rewardId) =>
        Send(AnalyticEvents.CrossPromoRewarded, () => PromoInfo(id).Add("crossRewardId", rewardId));

    /// <summary>
    /// The count belongs to the event and not to the deeplink: after one reward was reported, a
    /// reward from another deeplink sends nothing. OnDeeplinkInstall works the same way, whatever
    /// the type is.
    /// </summary>
    public void OnDeeplinkRewardReceived(string deeplink) =>
        SendOnce(AnalyticEvents.CrossPromoDeeplinkRewardReceived, () => PromoInfo(deeplink));

    public void OnDeeplinkInstall(string deeplink, string type) =>
        SendOnce(AnalyticEvents.CrossPromoDeeplinkInstall, () => PromoInfo(deeplink).Add("DeepLinkInstall", type));

    public void OnOfferShow(string id, string offerType) => Send(AnalyticEvents.OfferShow, () => OfferInfo(id, offerType));

    public void OnOfferClick(string id, string offerType) => Send(AnalyticEvents.OfferClick, () => OfferInfo(id, offerType));

    public void OnInAppPurchaseCompletedOffer(string id, string offerType, int placement, string screen) =>
        Send(AnalyticEvents.InAppPurchaseCompletedOffer, () => OfferInfo(id, offerType).Add("placement", placement).Add("screen", screen));

    /// <summary>
    /// Returns a new builder on each call, so callers such as OnCrossPromoRewarded can add their
    /// own parameters without changing another event.
    /// </summary>
    private static ParamsBuilder PromoInfo(string id) => AddParam("crossPromoId", id);

    /// <summary>
    /// Shared by the events for showing, clicking and buying an offer, so that their keys stay
    /// equal. A changed key here changes all three.
    /// </summary>
    private static ParamsBuilder OfferInfo(string id, string offerType) => AddParam("offerId", id).Add("offerType", offerType);

    /// <summary>Sends an event with the facts of the present life, or of the given one.</summary>
    private void Send(AnalyticEventKeyTokens token, Func<ParamsBuilder>? parameters = null, LifeFacts? life = null)
    {
        // RecordIfDue returns null for an event that is missing in the table or was already sent
        // and is allowed only once; then the function isn't used. Otherwise the parameters are
        // gathered before CountAndSend raises the count, so a function that asks IsFirstEvent, as
        // in OnTrafficSourceChange, still gets the state before this event.
        if (RecordIfDue(token) is { } record)
            CountAndSend(record, parameters is null ? new() : new ParamsBuilder().Add(parameters), _analyticImplementations, life ?? Life);
    }

    /// <summary>
    /// For events whose only own parameter is an ID; it always goes out under the key "id".
    /// </summary>
    private void SendId(AnalyticEventKeyTokens token, string id) => Send(token, () => AddParam("id", id));

    /// <summary>Sends an event only once, even if the table allows more.</summary>
    private void SendOnce(AnalyticEventKeyTokens token, Func<ParamsBuilder> parameters)
    {
        // Reads the count under the token's KEY, while CountAndSend raises it under the ID of the
        // record. The check therefore depends on both being the same text. Send still asks the
        // table, so an event that is missing there isn't sent or counted.
        if (IsFirstEvent(token.KEY))
            Send(token, parameters);
    }
}
