namespace Tovlin.Core.Lifecycle;

/// <summary>A moment. It always counts as one from a server.</summary>
public readonly struct LastUpdateTime(DateTime dateTime)
{
    public DateTime DateTime { get; } = dateTime;

    public bool IsServer { get; } = true;
}

/// <summary>The source of the game clock's time.</summary>
public interface ITimeProvider
{
    Task<LastUpdateTime> Initialization();

    Task<LastUpdateTime> ForceUpdate();

    DateTime GetNow();

    void Tick(float seconds);

    /// <summary>The moment against which an absence is measured.</summary>
    LastUpdateTime GetHistoricInfo();
}

/// <summary>Takes the time from <see cref="GameClock"/>.</summary>
public sealed class LocalTimeProvider : ITimeProvider
{
    public Task<LastUpdateTime> Initialization() => Task.FromResult(GetHistoricInfo());

    public Task<LastUpdateTime> ForceUpdate() => Task.FromResult(GetHistoricInfo());

    public DateTime GetNow() => GameClock.Now;

    public void Tick(float seconds)
    {
    }

    public LastUpdateTime GetHistoricInfo() => new(GameClock.Now);
}
