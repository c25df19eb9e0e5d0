namespace Tovlin.Screens.Main;

[Pending("the main screen (window)")]
public sealed class MainScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites) : PendingScreenService(context, api, ui, sprites)
{
    public Task ShowAllEnvironment() => Task.CompletedTask;

    public Task ShowDefaultScreen() => Task.CompletedTask;

    public Task SwitchHome(BaseElementPrototype to) => Task.CompletedTask;

    public Task SwitchClothes(BaseElementPrototype to, bool withDisappear) => Task.CompletedTask;

    public Task SwitchTransport(BaseElementPrototype to, bool withDisappear) => Task.CompletedTask;

    public Task SwitchRelation(BaseElementPrototype relationPrototype, bool withDisappear) => Task.CompletedTask;

    /// <summary>The button or counter at which a goal is worked on; none while it isn't there.</summary>
    public Placement? FindGoalTarget(GoalTarget target) => null;

    public void PlayBusinessIncomeAnimation(double income) => _ = income;
}
