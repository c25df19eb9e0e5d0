/*
 * Draws the daily windows in three states and saves a picture of each, named after the window and
 * the state. One Returner plays through a single run per state, so the order matters: what one
 * step claims or closes is what the next one starts from. The local Take waits, saves the picture
 * and, if given a window, closes it so that the next can open.
 */
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Progression.Daily;

/// <summary>The windows for which players come back each day, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class DailyPictures
{
    [Theory]
    [InlineData("empty", 0)]
    [InlineData("half", 0.5)]
    [InlineData("finished", 1)]
    public void Windows(string state, double share)
    {
        using var player = new Returner();
        var (services, data) = (player.Services, player.Data);
        data.Work.Salary = 5900;
        data.DailyReward.RewardIndex = (int)(share * 6);
        player.Game.Api.Ui.ShowShop(IapShopLotType.None);
        Take("shop");
        player.Game.Api.Ui.ShowDailyReward();
        player.World.Run(1);
        if (state == "half")
            services.DailyReward.Claim();
        Take("gift", "DailyRewardWindowView");
        data.DailyReward.RewardIndex = 0;
        services.DailyReward.Claim();
        player.Tap("NewIapShopView/CloseButton");
        if (services.DailyRewardWindow.IsViewActive)
            player.Tap("DailyRewardWindowView/CloseButton");

        data.DailyTasks.List[3].ProgressManager!.Update((int)(share * 2));
        // Rounding up here and down in the claiming below leaves one task finished but unclaimed
        // at a share of 0.5: three are completed, two claimed. At 0 none are touched, at 1 five
        // are completed and claimed.
        foreach (var task in data.DailyTasks.List.Take((int)Math.Ceiling(share * 5)))
            task.ProgressManager!.Update(task.Progress.End - task.Progress.Current);
        foreach (var task in data.DailyTasks.List.Take((int)(share * 5)))
            services.DailyTasks.Claim(task);
        player.Game.Api.DailyTasks.Show();
        Take("tasks", "DailyTasksWindowView");

        // With a share of 0.5 the first achievement is ready and collected, the second only ready,
        // and the rest neither.
        foreach (var (index, achievement) in data.AchievementNew.Active.Index())
            (achievement.Ready, achievement.Collected) = (index < share * 4, share == 1 || index < share * 2);
        services.AchievementNewWindow.Show();
        player.World.Run(1);
        if (state == "empty")
            player.Open<AchievementNewWindowView>().Scroller.JumpTo(11, 0, 0);
        Take("achievements", "AchievementNewWindowView");

        services.Achievements.OnLoad(new());
        // A share of 0.5 gives a limit of 2.5, so indexes 0 to 2 are achieved but just 0 and 1
        // claimed.
        foreach (var (index, achievement) in data.Achievement.Achievements.Values.Index())
            (achievement.Achieved, achievement.Claimed) = (index < share * 5, index + 1 <= share * 5);
        services.AchievementScreen.Show();
        Take("trophies", "AchievementWindowView");
        services.RateUsDialog.Show();
        Take("rating");

        void Take(string name, string? close = null)
        {
            player.World.Run(1.2);
            player.World.Save($"daily-{name}-{state}");
            if (close is not null)
                player.Tap($"{close}/CloseButton");
        }
    }
}
