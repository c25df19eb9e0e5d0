/*
 * Keeps, for each product ID, where a purchase was started, and passes claims, story answers and
 * other actions of the player to Event under a fixed name. RegisterPendingIapRewardSource comes
 * before the purchase, and ConsumePendingIapRewardSource takes the entry out again at delivery.
 */
namespace Tovlin.Analytics;

public sealed partial class AnalyticService
{
    private const string OfferPurchase = "iapOfferPurchase";

    /// <summary>
    /// A second registration of the same product replaces the first. OnSave doesn't store these
    /// entries, and OnLoad and OnLoadAfterDeath clear them.
    /// </summary>
    private readonly Dictionary<string, JobIncomeRewardScope> _pendingIapRewardSources = [];

    /// <summary>Remembers where a product is being bought, until it is delivered.</summary>
    public void RegisterPendingIapRewardSource(string productId, string? bucket, string? detailId) =>
        _pendingIapRewardSources[productId] = new(string.IsNullOrWhiteSpace(bucket) ? OfferPurchase : bucket, detailId ?? productId);

    /// <summary>
    /// Removes the entry, so one registration serves one delivery. A second call for "gems", or one
    /// without registration, returns the bucket "iapOfferPurchase" with "gems" as the detail.
    /// </summary>
    public JobIncomeRewardScope ConsumePendingIapRewardSource(string productId) =>
        _pendingIapRewardSources.Remove(productId, out var source) ? source : new(OfferPurchase, productId);

    public void OnMoneyGunClose(float spentTime, double profit) => Event("MoneyGunClose", spentTime, profit);

    public void OnChallengesClaim(int day, long money) => Event("ChallengesClaim", day, money);

    public void OnDailyBonusReceived(int day, int circle) => Event("DailyBonusReceived", day, circle);

    public void OnAchievementClaim(string id) => Event("AchievementClaim", id);

    public void OnGoalClaimed(string id) => Event("GoalClaimed", id);

    public void OnQuestEvent(string questId, string answerVariant, string type) => Event("QuestEvent", questId, answerVariant, type);

    public void OnStoryChoice(string storyId, int answer, bool withAd) => Event("StoryChoice", storyId, answer, withAd);

    public void OnStoryButtonClicked() => Event("StoryButtonClicked");

    public void OnLastChance(string buttonType) => Event("LastChance", buttonType);
}
