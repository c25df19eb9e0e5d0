using R3;

namespace Tovlin.App.Data;

public sealed class LoadingData
{
    public bool Done;
}

public sealed class LoadingContainer
{
    public List<LoadingData> Queue = [];

    /// <summary>Services may add work here that must be done before the game starts.</summary>
    public List<Task> InitializeSteps = [];
}

public sealed class LoadingEvents
{
    /// <summary>Fires for each load step, 0 to 5, one a frame.</summary>
    public Subject<int> OnLoadStep = new();

    /// <summary>Unused.</summary>
    public Subject<int> OnLoadComplete = new();
}
