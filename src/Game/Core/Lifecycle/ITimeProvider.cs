namespace Tovlin.Core.Lifecycle;

/// <summary>A moment, and whether it came from a server.</summary>
public readonly struct LastUpdateTime(DateTime dateTime)
{
    public DateTime DateTime { get; } = dateTime;

    public bool IsServer { get; } = true;
}

/// <summary>Where the game clock gets its time from.</summary>
public interface ITimeProvider
{
    Task<LastUpdateTime> Initialization();

    Task<LastUpdateTime> ForceUpdate();

    DateTime GetNow();

    void Tick(float seconds);

    /// <summary>The moment against which an absence is measured.</summary>
    LastUpdateTime GetHistoricInfo();
}

/// <summary>The clock of the machine, as far as it can be trusted.</summary>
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
