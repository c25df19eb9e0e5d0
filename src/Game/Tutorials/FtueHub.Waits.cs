namespace Tovlin.Tutorials;

/// <content>The waits of the introductions. Each checks its condition once a frame, for the first time in the next frame.</content>
public sealed partial class FtueHub
{
    /// <summary>The pages that cover the main screen.</summary>
    private static readonly HashSet<ViewType> WaitMainScreenTypes =
    [
        TovlinViewType.EnvironmentScreenWindowView,
        TovlinViewType.WorkScreenWindowView,
        TovlinViewType.EducationWindowView,
        TovlinViewType.HealthJoyScreenView,
        TovlinViewType.NewIapShopView,
        TovlinViewType.MiniGamesWindowView,
        TovlinViewType.BusinessesScreenView,
        TovlinViewType.StoryWindowView,
        TovlinViewType.MoneyGunWindowView,
        TovlinViewType.DigGameWindowView,
        TovlinViewType.SlotsWindowView,
        TovlinViewType.AdsOfferView,
        TovlinViewType.AchievementNewWindowView,
        TovlinViewType.BankScreenView,
        TovlinViewType.GarageWindowView,
        TovlinViewType.CollectionWindowView,
        TovlinViewType.DailyTasksWindowView,
        TovlinViewType.StickerPackWindowView,
        TovlinViewType.AdCascadeWindowView,
        TovlinViewType.DigEventWindowView,
    ];

    public bool IsOnMainScreen() => !_dynamic.UI.OpenedViewTypesList.Overlaps(WaitMainScreenTypes);

    /// <summary>Whether the page is open, even if others cover it.</summary>
    public bool IsOpened(ViewType type) => _dynamic.UI.OpenedViewTypesList.Contains(type);

    /// <summary>Ends when no page covers the main screen. Cancelled if the hero's life ends before that.</summary>
    public Task WaitMainScreen() => Until(IsOnMainScreen);

    /// <summary>For developers: logs when <see cref="WaitMainScreen"/> starts and when it ends.</summary>
    public void _WaitMainScreen()
    {
        Watch().Forget("waiting for the main screen");

        async Task Watch()
        {
            "START ?>>>>> =".err();
            await WaitMainScreen();
            "END ?>>>>> =".err();
        }
    }

    /// <summary>Ends when the page is open and on top.</summary>
    public Task WaitScreen(ViewType type) => Until(() => _ui.Current.Equals(type));

    /// <summary>Ends when the page is open, even if others cover it.</summary>
    public Task WaitScreenDoUnlock(ViewType type) => Until(() => IsOpened(type));

    /// <summary>Ends when none of the pages is open.</summary>
    public Task WaitWhileAnyOpened(params ViewType[] types) => Until(() => !types.Any(IsOpened));

    /// <summary>Ends when the goal is reached or passed. Ends at once if there is no such goal.</summary>
    public Task WaitGoalComplete(string id) =>
        GoalIndexOf(id) is >= 0 and var index ? Until(() => _dynamic.Goal.HasReached(index)) : Task.CompletedTask;

    /// <summary>Ends when the player has taken the goal's reward. Ends at once if there is no such goal.</summary>
    public Task WaitGoalTaken(string id) =>
        GoalIndexOf(id) is >= 0 and var index ? Until(() => _dynamic.Goal.GoalIndex > index) : Task.CompletedTask;

    private int GoalIndexOf(string id) => _static.GoalPrototype.List.FindIndex(goal => goal.ID == id);

    /// <summary>Ends when the condition is true. Cancelled if the hero's life ends before that.</summary>
    private async Task Until(Func<bool> condition)
    {
        var life = Life;
        await Flow.NextFrame(life);
        await Flow.Until(condition, life);
    }

    private Task Wait(int milliseconds) => Flow.Delay(milliseconds, Life);

    /// <summary>Waits for the task to end, then cancels the caller if the hero's life has ended meanwhile.</summary>
    private async Task InThisLife(Task wait)
    {
        var life = Life;
        await wait;
        life.ThrowIfCancellationRequested();
    }
}
