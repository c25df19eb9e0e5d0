namespace Tovlin.Analytics;

public sealed partial class AnalyticService
{
    public void OnMoneyGunClose(float spentTime, double profit) => Event("MoneyGunClose", spentTime, profit);

    public void OnChallengesClaim(int day, long money) => Event("ChallengesClaim", day, money);

    public void OnDailyBonusReceived(int day, int circle) => Event("DailyBonusReceived", day, circle);

    public void OnAchievementClaim(string id) => Event("AchievementClaim", id);

    public void OnGoalClaimed(string id) => Event("GoalClaimed", id);

    public void OnQuestEvent(string questId, string answerVariant, string type) => Event("QuestEvent", questId, answerVariant, type);

    public void OnStoryButtonClicked() => Event("StoryButtonClicked");

    public void OnLastChance(string buttonType) => Event("LastChance", buttonType);
}
