/*
 * Shows the achievements as rows of a grid and passes a claim on to the reward API. The rows read
 * the same dictionary that AchievementService fills, so its OnLoad must run before the window has
 * anything to list. Each row redraws itself when OnClaimed is sent.
 */
using R3;

namespace Tovlin.Progression.PlatformAchievements;

/// <summary>The window that lists the achievements of the player's account with the platform.</summary>
public sealed class AchievementScreenService(Context context, GameApi api) : BaseScreenService(context, api, api.Ui)
{
    private const string SecretReward = "?????????????";
    private const string TakenReward = "* * *";

    public override ViewType ViewType => TovlinViewType.AchievementWindowView;

    public void Show() => ShowAsync(new()).Forget("opening the platform's achievements");

    public async Task ShowAsync(AchievementWindowView.Data data)
    {
        await ShowAsyncInner(data);
        (BaseView as AchievementWindowView)?.Close.ReBind(Hide);
    }

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        ((AchievementWindowView)view)
            .GridView.Bind<AchievementDynamic, AchievementView>(Context.DynamicData.Achievement.Achievements.Values, Fill);
        return Task.CompletedTask;
    }

    private void Fill(AchievementDynamic achievement, AchievementView row)
    {
        // Drops the subscription from an earlier binding; otherwise a row bound again would also
        // be redrawn with its former achievement.
        row.Collector.Clear();
        FillAchievement(row, achievement);
        row.ReBindClick(row.Claim, () => ClaimAchievement(achievement));
        row.Collector.Add(_events.Achievement.OnClaimed.Subscribe(_ => FillAchievement(row, achievement)));
    }

    /// <summary>
    /// Not achieved: secret text and no button. Achieved but not claimed: secret text with the
    /// button. Claimed: taken text and the mark, without the button.
    /// </summary>
    private static void FillAchievement(AchievementView row, AchievementDynamic achievement)
    {
        row.Title.Text = Text(achievement.Prototype.Title);
        row.Description.Text = Text(achievement.Prototype.Description);
        row.Reward.Text = achievement.Claimed ? TakenReward : SecretReward;
        row.Claim.Object.SetActive(achievement is { Achieved: true, Claimed: false });
        row.Claimed.SetActive(achievement.Claimed);
    }

    private void ClaimAchievement(AchievementDynamic achievement)
    {
        if (!achievement.Claimed)
            Api.Reward.ClaimAchievementReward(achievement);
    }
}
