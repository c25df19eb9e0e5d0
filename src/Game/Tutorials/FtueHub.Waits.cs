namespace Tovlin.Tutorials;

/// <content>Everything that the scripts wait for. Conditions are checked once a frame, starting with the next one.</content>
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

    public Task WaitWhileAnyOpened(params ViewType[] types) => Until(() => !types.Any(IsOpened));

    /// <summary>Ends when the goal is reached or passed. Ends at once if there is no such goal.</summary>
    public Task WaitGoalComplete(string id) =>
        GoalIndexOf(id) is >= 0 and var index ? Until(() => _dynamic.Goal.HasReached(index)) : Task.CompletedTask;

    public Task WaitGoalTaken(string id) =>
        GoalIndexOf(id) is >= 0 and var index ? Until(() => _dynamic.Goal.GoalIndex > index) : Task.CompletedTask;

    private int GoalIndexOf(string id) => _static.GoalPrototype.List.FindIndex(goal => goal.ID == id);

    private async Task Until(Func<bool> condition)
    {
        var life = Life;
        await Flow.NextFrame(life);
        await Flow.Until(condition, life);
    }

    private Task Wait(int milliseconds) => Flow.Delay(milliseconds, Life);

    /// <summary>Waits, then cancels the script if the hero's life has ended meanwhile.</summary>
    private async Task InThisLife(Task wait)
    {
        var life = Life;
        await wait;
        life.ThrowIfCancellationRequested();
    }
}
