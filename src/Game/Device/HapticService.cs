namespace Tovlin.Device;

[Pending("touch feedback")]
public sealed class HapticService(Context context) : PendingService(context)
{
    public void Play(HapticType type) => _ = type;
}
