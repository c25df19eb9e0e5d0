/*
 * Discards both the elapsed time and the notice it is given, so neither call keeps any state here.
 */
namespace Tovlin.Ui;

[Pending("notices in the game")]
public sealed class InGameNotificationService(Context context) : PendingService(context)
{
    public void Update(float deltaTime) => _ = deltaTime;

    public void AddNotification(GameNotification notification) => _ = notification;
}
