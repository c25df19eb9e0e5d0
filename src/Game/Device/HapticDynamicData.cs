/*
 * Holds the mute flag that HapticService sets and writes into saves.
 */
namespace Tovlin.Device;

public sealed class HapticDynamicData
{
    public bool Mute;
}
