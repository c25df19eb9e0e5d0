namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTasksHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    /// <summary>Yesterday's tasks never get to be seen.</summary>
    public void Show()
    {
        _services.DailyTasks.CheckTimeAndReset();
        _services.DailyTasksWindow.Show();
    }
}
