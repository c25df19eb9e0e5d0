namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTasksHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    /// <summary>Opens the window. If the day has changed, it makes new tasks first.</summary>
    public void Show()
    {
        _services.DailyTasks.CheckTimeAndReset();
        _services.DailyTasksWindow.Show();
    }
}
