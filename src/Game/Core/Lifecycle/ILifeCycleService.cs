namespace Tovlin.Core.Lifecycle;

/// <summary>The game clock, as other features see it.</summary>
public interface ILifeCycleService : IService
{
    DateTime GameDateTime { get; }

    /// <summary>The time of the game clock, in whole seconds since 1970.</summary>
    double GameDateTimeUnix { get; }

    /// <summary>How long the player has been away since he was last paid for an absence.</summary>
    TimeSpan GetOfflineInterval();

    void ResetLastOfflineInterval();

    /// <summary>Whether the last absence was measured with the server's time.</summary>
    bool IsReadyOfflineInterval { get; }

    void UpdateSecond(float deltaTime);

    void Update(float deltaTime);
}
