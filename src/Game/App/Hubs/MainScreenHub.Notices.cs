/*
 * Puts notices about waiting stories and about payments over the game. The daily check calls
 * PushStoryNotifications once the story cooldown has run out away from the main screen, and a
 * notice follows if the queue then holds a story. Cancelling or clicking it lengthens that shared
 * cooldown.
 */
namespace Tovlin.App.Hubs;

/// <content>Small notices over the game.</content>
public sealed partial class MainScreenHub
{
    private const int StoryNoticeSeconds = 10;

    private static readonly HashSet<ViewType> _viewsForStoryNotify =
    [
        TovlinViewType.EnvironmentScreenWindowView,
        TovlinViewType.EducationWindowView,
        TovlinViewType.WorkMarketWindowView,
        TovlinViewType.WorkScreenWindowView,
        TovlinViewType.MoneyGunWindowView,
        TovlinViewType.BusinessesScreenView,
        TovlinViewType.SlotsWindowView,
        TovlinViewType.BankScreenView,
    ];

    /// <summary>Tells a player who is in a market that a story waits.</summary>
    public void PushStoryNotifications()
    {
        // Returns before the cooldown is set, so in other views the check comes again the next
        // day.
        if (!_viewsForStoryNotify.Contains(_api.Ui.Current))
            return;
        _api.Story.PushAutoStory();
        _storyCheckCooldown = StoryCheckDays;
        if (_dynamicData.StoryEvents.ShowQueue.Count > 0)
            ShowStoryNotification();
    }

    public void ShowStoryNotification()
    {
        _api.PlaySound("Notify", 0.6f);
        _services.InGameNotification.AddNotification(new()
        {
            Type = GameNotificationType.Story,
            Duration = StoryNoticeSeconds,
            AutoCancelCheck = () => IsTutorialRun || _api.Ui.Current.Equals(TovlinViewType.StoryWindowView),
            CancelAction = PostponeStoryNotice,
            ClickAction = () =>
            {
                // Stays set until ShowWindow reads it on the main screen, where the story is then
                // tried before adverts and offers.
                NextStoryWithoutTimer = true;
                PostponeStoryNotice();
                _services.Analytic.OnStoryButtonClicked();
            },
        });
    }

    /// <summary>Shows a notice about the last payment. Unused by the game.</summary>
    public void ShowNextWorkReadyNotification()
    {
        var amount = _dynamicData.Income.LastTransaction;
        _services.InGameNotification.AddNotification(new()
        {
            Type = GameNotificationType.Salary,
            Description = $"{(amount > 0 ? "+" : "-")}{TextSpriteNames.Money.SpriteTag()}{Math.Abs(amount)}",
            Data = amount,
        });
    }

    /// <summary>
    /// Replaces the 15 days set by the push with 2 * 15 = 30; a daily check on the main screen sets
    /// 15 again.
    /// </summary>
    private void PostponeStoryNotice() => _storyCheckCooldown = 2 * StoryCheckDays;
}
