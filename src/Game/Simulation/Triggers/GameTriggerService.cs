namespace Tovlin.Simulation.Triggers;

[Pending("triggers")]
public sealed class GameTriggerService(Context context) : PendingService(context)
{
    public void Invoke(GameTriggerType type, bool removeAfterInvoke) => _ = (type, removeAfterInvoke);

    public void Subscribe(GameTriggerType type, Action action) => _ = (type, action);
}
