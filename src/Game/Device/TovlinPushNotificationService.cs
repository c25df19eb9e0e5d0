/*
 * Accepts the notification calls without acting on them; SetMute discards its value.
 */
namespace Tovlin.Device;

[Pending("notifications")]
public sealed class TovlinPushNotificationService(Context context) : PendingService(context)
{
    public void PassPermission() { }

    public void Initialize() { }

    public void SetMute(bool mute) => _ = mute;
}
