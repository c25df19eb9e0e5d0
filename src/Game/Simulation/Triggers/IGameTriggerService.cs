namespace Tovlin.Simulation.Triggers;

/// <summary>Remembers which triggers have fired in this life, and tells their subscribers.</summary>
public interface IGameTriggerService : IService
{
    /// <summary>Calls the action whenever the trigger fires, and at once if it has fired already.</summary>
    IDisposable Subscribe(GameTriggerType type, Action action);

    /// <summary>Removes all subscribers of the trigger.</summary>
    void Unsubscribe(GameTriggerType type);

    /// <param name="removeAfterInvoke">Whether to remove all subscribers of the trigger afterwards.</param>
    void Invoke(GameTriggerType type, bool removeAfterInvoke);

    /// <inheritdoc cref="Invoke(GameTriggerType,bool)"/>
    void Invoke(string id, bool removeAfterInvoke);

    /// <summary>Marks the trigger as fired or not, without calling its subscribers.</summary>
    void Set(GameTriggerType type, bool activated);

    bool IsActivated(GameTriggerType type);

    bool IsActivatedRAW(string id);
}
