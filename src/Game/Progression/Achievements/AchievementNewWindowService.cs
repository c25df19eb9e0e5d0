namespace Tovlin.Progression.Achievements;

[Pending("achievements (window)")]
public sealed class AchievementNewWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
