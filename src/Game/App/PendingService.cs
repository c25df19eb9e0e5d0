namespace Tovlin.App;

/// <summary>Stands in for a service whose feature is not built yet.</summary>
public abstract class PendingService : IService
{
    protected PendingService(params object?[] given) => _ = given;
}

/// <summary>Stands in for a window that is not built yet: it answers at once and nothing opens.</summary>
public abstract class PendingScreenService : PendingService
{
    protected PendingScreenService(params object?[] given)
        : base(given)
    {
    }

    public Task Show() => Task.CompletedTask;

    public Task Hide() => Task.CompletedTask;

    public Task HideAsync() => Task.CompletedTask;
}

/// <summary>Stands in for a hub whose feature is not built yet.</summary>
public abstract class PendingHub : IHub
{
    protected PendingHub(params object?[] given) => _ = given;

    public void Init(Context context)
    {
    }

    /// <summary>Opens nothing yet.</summary>
    public void Show()
    {
    }
}
