namespace Tovlin.App.Hubs;

/// <summary>The hero's own remarks, and small notices.</summary>
public sealed partial class MainScreenHub
{
    private const float LowPoint = 30;
    private const int StoryNoticeSeconds = 10;

    /// <summary>Real seconds between two complaints of the hero about the same thing.</summary>
    private const double _lowHealthJoyDeltaBubble = 20;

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

    private double _previousHealthAlertShow = double.NegativeInfinity;
    private double _previousJoyAlertShow = double.NegativeInfinity;

    /// <summary>The hero complains about bad health, or else about a lack of joy.</summary>
    public void CheckPlayerPhrases()
    {
        if (_dynamicData.Character.IsPhraseInProcess.Value)
            return;
        if (IsDue(_dynamicData.Health, ref _previousHealthAlertShow))
            _services.Character.OnLowHealth();
        else if (IsDue(_dynamicData.Joy, ref _previousJoyAlertShow))
            _services.Character.OnLowJoy();
    }

    /// <summary>Lets the hero tell a joke, if no other phrase waits. Unused by the game.</summary>
    public void ShowJoke()
    {
        if (_dynamicData.Character.NextCharacterMainMenuDialog.Count == 0)
            _services.Character.OnJoke();
    }

    /// <summary>Tells a player who is in a market that a story waits.</summary>
    public void PushStoryNotifications()
    {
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

    private static bool IsDue(VitalDynamic vital, ref double previous)
    {
        if (vital.Value.Value > LowPoint || Time.RealElapsed - previous <= _lowHealthJoyDeltaBubble)
            return false;
        previous = Time.RealElapsed;
        return true;
    }

    private void PostponeStoryNotice() => _storyCheckCooldown = 2 * StoryCheckDays;
}
