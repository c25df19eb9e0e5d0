/*
 * Hands both arguments to the base class and adds nothing.
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements (window)")]
public sealed class AchievementScreenService(Context context, GameApi api) : PendingScreenService(context, api);
