namespace Tovlin.Simulation.Triggers;

/// <summary>Remembers what has happened in a life, and tells who waits for it.</summary>
public interface IGameTriggerService : IService
{
    /// <summary>Calls the action at each firing, and now if it has already happened.</summary>
    IDisposable Subscribe(GameTriggerType type, Action action);

    /// <summary>Removes everybody who waits for it.</summary>
    void Unsubscribe(GameTriggerType type);

    /// <param name="removeAfterInvoke">Afterwards nobody is told again, whoever subscribed.</param>
    void Invoke(GameTriggerType type, bool removeAfterInvoke);

    /// <inheritdoc cref="Invoke(GameTriggerType,bool)"/>
    void Invoke(string id, bool removeAfterInvoke);

    /// <summary>Writes the mark without telling those who wait.</summary>
    void Set(GameTriggerType type, bool activated);

    bool IsActivated(GameTriggerType type);

    bool IsActivatedRAW(string id);
}
