namespace Tovlin.Tutorials;

/// <content>What the scripts wait for. Each wait looks once a frame, from the next frame on.</content>
public sealed partial class FtueHub
{
    /// <summary>Pages on which the player is not on the main screen.</summary>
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

    /// <summary>The page is open, on top or not.</summary>
    public bool IsOpened(ViewType type) => _dynamic.UI.OpenedViewTypesList.Contains(type);

    /// <summary>Stories and offers wait here, too. What has waited beyond the end of its life goes no further.</summary>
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

    /// <summary>Until the page is on top.</summary>
    public Task WaitScreen(ViewType type) => Until(() => _ui.Current.Equals(type));

    /// <summary>Until the page is open, on top or not.</summary>
    public Task WaitScreenDoUnlock(ViewType type) => Until(() => IsOpened(type));

    public Task WaitWhileAnyOpened(params ViewType[] types) => Until(() => !types.Any(IsOpened));

    /// <summary>Until the goal is reached, or lies behind. There is no waiting for one that the table lacks.</summary>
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

    /// <summary>A script that has waited beyond the end of its life goes no further.</summary>
    private async Task InThisLife(Task wait)
    {
        var life = Life;
        await wait;
        life.ThrowIfCancellationRequested();
    }
}
