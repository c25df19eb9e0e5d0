namespace Tovlin.App.Builds;

public sealed class DeviceInfoManager
{
    public DeviceInfo GetDeviceInfo() => new() { Ram = RamOf(World.Current.Device.MemoryMegabytes) };

    public static RamCapacity RamOf(int megabytes) => megabytes switch
    {
        < 1500 => RamCapacity.Low,
        < 2500 => RamCapacity.Medium,
        _ => RamCapacity.High,
    };
}

public static class AndroidVersionManager
{
    /// <summary>The level of the phone system; 0 on a desktop, where notifications need no permission.</summary>
    public static int GetAndroidVersion()
    {
        var level = World.Current.Device.SystemLevel;
        if (level > 0)
            Log.Info($"Device Android Version: {level}");
        return level;
    }
}
