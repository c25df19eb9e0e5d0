namespace Tovlin.Screens.Main;

[Pending("the main screen (window)")]
public sealed class MainScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites) : PendingScreenService(context, api, ui, sprites)
{
    public Task ShowAllEnvironment() => Task.CompletedTask;

    public Task ShowDefaultScreen() => Task.CompletedTask;

    public void PlayBusinessIncomeAnimation(double income) => _ = income;
}
