using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Services;

/// <summary>Facts about the machine and about this installation of the game.</summary>
public sealed class DeviceInfo
{
    private const string IdKey = "device.id";
    private const string SessionsKey = "device.sessions";
    private const double NetworkCheckSeconds = 5;

    private readonly World world;
    private bool hasNetwork = true;
    private double nextNetworkCheck;

    internal DeviceInfo(World world)
    {
        this.world = world;
        var preferences = world.Preferences;
        if (!preferences.Has(IdKey))
            preferences.SetText(IdKey, Guid.NewGuid().ToString("N"));
        Id = preferences.GetText(IdKey);
        SessionCount = preferences.GetInt(SessionsKey) + 1;
        preferences.SetInt(SessionsKey, SessionCount);
        Culture = world.IsManual ? new("en-US") : CultureInfo.CurrentCulture;
        CountryCode = CountryOf(Culture);
    }

    /// <summary>A random id for this machine, created at the first start and kept in the preferences.</summary>
    public string Id { get; }

    /// <summary>The number of starts of the game on this machine, including this one.</summary>
    public int SessionCount { get; }

    public string AppVersion { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "";

    /// <summary>Whether this is a build for developers.</summary>
    public bool IsDevelopment { get; set; }

    /// <summary>Whether a tool for making the game has started it, not a player.</summary>
    public bool IsEditor { get; set; }

    /// <summary>"Linux", "Windows" or "macOS".</summary>
    public string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>The name and version of the operating system, in its own words.</summary>
    public string SystemName => RuntimeInformation.OSDescription;

    /// <summary>The maker's name for the machine, or the kind of processor if the system doesn't tell the name.</summary>
    public string Model => field ??= ReadModel();

    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The graphics hardware. The window sets it.</summary>
    public GraphicsFacts Graphics { get; set; } = GraphicsFacts.Memory;

    /// <summary>
    /// The version number by which phone systems tell their abilities; 0 on a desktop, unless a test or a developer sets it.
    /// </summary>
    public int SystemLevel { get; set; }

    /// <summary>The language and region of the system.</summary>
    public CultureInfo Culture { get; set; }

    /// <summary>The country of the system's region as two capital letters; empty if the system names none.</summary>
    public string CountryCode { get; set; }

    public int UtcOffsetMinutes => (int)Zone.GetUtcOffset(world.Clock.UtcNow).TotalMinutes;

    public string TimeZoneName => Zone.StandardName;

    /// <summary>Whether there was a network within the last seconds. Reading this never waits.</summary>
    public bool IsOnline
    {
        get
        {
            if (ForcedOnline is { } forced)
                return forced;
            if (!world.IsManual && world.Clock.RealElapsed >= nextNetworkCheck)
            {
                nextNetworkCheck = world.Clock.RealElapsed + NetworkCheckSeconds;
                AskForNetwork().Forget("asking for the network");
            }

            return hasNetwork;
        }
    }

    /// <summary>Overrides <see cref="IsOnline"/>, for tests and developers; null asks the system.</summary>
    public bool? ForcedOnline { get; set; }

    private TimeZoneInfo Zone => world.Clock.Device.Zone;

    private async Task AskForNetwork() => hasNetwork = await Flow.OnWorker(NetworkInterface.GetIsNetworkAvailable);

    private static string CountryOf(CultureInfo culture)
    {
        if (culture.IsNeutralCulture || culture.Name.Length == 0)
            return "";

        // Regions that are no country, like "world" and "Latin America", have numbers as their codes.
        var code = new RegionInfo(culture.Name).TwoLetterISORegionName;
        return code.All(char.IsAsciiLetterUpper) ? code : "";
    }

    private static string ReadModel()
    {
        const string linuxModel = "/sys/class/dmi/id/product_name";
        try
        {
            if (File.Exists(linuxModel) && File.ReadAllText(linuxModel).Trim() is { Length: > 0 } model)
                return model;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some systems don't let programs read the name.
        }

        return RuntimeInformation.OSArchitecture.ToString();
    }
}
