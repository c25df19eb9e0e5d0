namespace Tovlin.App.Hubs;

/// <summary>What the hero and small notices say by themselves.</summary>
public sealed partial class MainScreenHub
{
    private const float LowPoint = 30;
    private const int StoryNoticeSeconds = 10;

    /// <summary>Seconds of the player's time between two complaints of one kind.</summary>
    private const double _lowHealthJoyDeltaBubble = 20;
    private const double LowMoneyDeltaBubble = 60;
    private const double CollapseDeltaBubble = 120;
    private const double GriefDeltaBubble = 30;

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

    private double _previousCollapseAlertShow = double.NegativeInfinity;
    private double _previousComplaint = double.NegativeInfinity;
    private double _previousHealthAlertShow = double.NegativeInfinity;
    private double _previousJoyAlertShow = double.NegativeInfinity;
    private double _previousMoneyAlertShow = double.NegativeInfinity;

    /// <summary>
    /// The hero says that he is about to collapse, speaks of what he has lost, and complains about bad health, or else about a lack of joy
    /// or money.
    /// </summary>
    public void CheckPlayerPhrases()
    {
        if (_dynamicData.Character.IsPhraseInProcess.Value)
            return;
        var (health, joy) = (_services.Health.IsCollapseNear, _services.Joy.IsCollapseNear);
        if (IsDue(health || joy, ref _previousCollapseAlertShow, CollapseDeltaBubble)
            && _services.Character.GetLine(health ? "collapse_health" : "collapse_joy") is { } line)
            _services.Character.AddCustomPhrase(line);
        if (IsDue(_services.Mood.IsGrieving.Value, ref _previousComplaint, GriefDeltaBubble) && _services.Mood.Complaint is { } complaint)
            _services.Character.AddCharacterDialog(complaint);
        if (IsDue(IsLow(_dynamicData.Health), ref _previousHealthAlertShow, _lowHealthJoyDeltaBubble))
            _services.Character.OnLowHealth();
        else if (IsDue(IsLow(_dynamicData.Joy), ref _previousJoyAlertShow, _lowHealthJoyDeltaBubble))
            _services.Character.OnLowJoy();
        else if (IsDue(_services.Income.IsRunningOut, ref _previousMoneyAlertShow, LowMoneyDeltaBubble))
            _services.Character.OnLowMoney();
    }

    /// <summary>Nothing in play asks him for one.</summary>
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

            // At home the guest's own button tells it. Elsewhere there may be buttons where those pages have their title.
            AutoCancelCheck = () => IsTutorialRun || !_viewsForStoryNotify.Contains(_api.Ui.Current),
            CancelAction = RestFromStories,
            ClickAction = () =>
            {
                NextStoryWithoutTimer = true;
                RestFromStories();
                foreach (var window in _services.List.OfType<IWindowService>())
                    window.GoBack();
                _api.Executor.AddToQueueOnce(LetGuestIn);
                _services.Analytic.OnStoryButtonClicked();
            },
        });
    }

    /// <summary>Nothing in play calls it.</summary>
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

    private static bool IsLow(VitalDynamic vital) => vital.Value.Value <= LowPoint;

    private static bool IsDue(bool isLow, ref double previous, double rest)
    {
        if (!isLow || Time.RealElapsed - previous <= rest)
            return false;
        previous = Time.RealElapsed;
        return true;
    }

    /// <summary>Who has tapped for him doesn't wait for the next day, which may be far when the calendar stands still.</summary>
    private Task LetGuestIn() => TakeWishForStory() ? _api.Story.TryShow() : Task.CompletedTask;

    private void RestFromStories() => _storyCheckCooldown = 2 * StoryCheckDays;
}
