/*
 * Holds the memory class that DeviceInfoManager.RamOf picks: 1499 megabytes give Low, 1500 Medium
 * and 2500 High.
 */
namespace Tovlin.App.Data;

public enum RamCapacity
{
    Low = 0,
    Medium = 1,
    High = 2,
}

public sealed class DeviceInfo
{
    public RamCapacity Ram;
}
