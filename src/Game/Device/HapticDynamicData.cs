namespace Tovlin.Device;

[Pending("touch feedback")]
public sealed class HapticDynamicData
{
}
