namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementsNewService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
