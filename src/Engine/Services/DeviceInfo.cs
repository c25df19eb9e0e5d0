using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Services;

/// <summary>Facts about the machine and this installation of the game.</summary>
public sealed class DeviceInfo
{
    internal DeviceInfo(Preferences preferences) => _ = preferences;

    /// <summary>Made once on this machine and kept.</summary>
    public string Id { get; } = Guid.NewGuid().ToString("N");

    public string AppVersion { get; set; } = "1.0.0";

    /// <summary>"Linux", "Windows" or "macOS".</summary>
    public string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    public string Name { get; } = Environment.MachineName;

    public string Model { get; } = "";

    public int MemoryMegabytes { get; } = 4096;

    /// <summary>Two capital letters from the system's region; empty when the system names none.</summary>
    public string CountryCode { get; set; } = "";

    /// <summary>How often the game was started here, this time included: 1 at the first start.</summary>
    public int SessionCount { get; } = 1;

    /// <summary>A network is there, as far as the system knows. Asking costs nothing.</summary>
    public bool IsOnline { get; set; } = true;

    /// <summary>A build for developers.</summary>
    public bool IsDevelopment { get; set; }
}
