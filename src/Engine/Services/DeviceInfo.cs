using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Services;

/// <summary>Facts about the machine and this installation of the game.</summary>
public sealed class DeviceInfo
{
    private const string IdKey = "device.id";
    private const string SessionsKey = "device.sessions";
    private const double NetworkAge = 5;

    private readonly World world;
    private bool hasNetwork = true;
    private double askAgainAt;

    internal DeviceInfo(World world)
    {
        this.world = world;
        var known = world.Preferences;
        if (!known.Has(IdKey))
            known.SetText(IdKey, Guid.NewGuid().ToString("N"));
        Id = known.GetText(IdKey);
        SessionCount = known.GetInt(SessionsKey) + 1;
        known.SetInt(SessionsKey, SessionCount);
        Culture = world.IsManual ? new("en-US") : CultureInfo.CurrentCulture;
        CountryCode = CountryOf(Culture);
    }

    /// <summary>Made once on this machine and kept.</summary>
    public string Id { get; }

    /// <summary>How often the game was started here, this time included: 1 at the first start.</summary>
    public int SessionCount { get; }

    public string AppVersion { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "";

    /// <summary>A build for developers.</summary>
    public bool IsDevelopment { get; set; }

    /// <summary>Started by a tool for making the game, not by a player.</summary>
    public bool IsEditor { get; set; }

    /// <summary>"Linux", "Windows" or "macOS".</summary>
    public string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>The system with its version, in its own words.</summary>
    public string SystemName => RuntimeInformation.OSDescription;

    /// <summary>What the maker calls the machine, where the system tells; else its kind of processor.</summary>
    public string Model => field ??= ReadModel();

    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>As the window has found it.</summary>
    public GraphicsFacts Graphics { get; set; } = GraphicsFacts.Memory;

    /// <summary>What a phone's system numbers its abilities by; 0 on a desktop, unless a test or a developer sets it.</summary>
    public int SystemLevel { get; set; }

    /// <summary>Language and region that the player has set in the system.</summary>
    public CultureInfo Culture { get; set; }

    /// <summary>Two capital letters from the system's region; empty when the system names none.</summary>
    public string CountryCode { get; set; }

    public int UtcOffsetMinutes => (int)Zone.GetUtcOffset(world.Clock.UtcNow).TotalMinutes;

    public string TimeZoneName => Zone.StandardName;

    /// <summary>A network is there, as far as the system knew within the last seconds. Asking never waits.</summary>
    public bool IsOnline
    {
        get
        {
            if (ForcedOnline is { } forced)
                return forced;
            if (!world.IsManual && world.Clock.RealElapsed >= askAgainAt)
            {
                askAgainAt = world.Clock.RealElapsed + NetworkAge;
                AskForNetwork().Forget("asking for the network");
            }

            return hasNetwork;
        }
    }

    /// <summary>Says whether there is a network whatever the system thinks; for tests and developers.</summary>
    public bool? ForcedOnline { get; set; }

    private TimeZoneInfo Zone => world.Clock.Device.Zone;

    private async Task AskForNetwork() => hasNetwork = await Flow.OnWorker(NetworkInterface.GetIsNetworkAvailable);

    private static string CountryOf(CultureInfo culture)
    {
        if (culture.IsNeutralCulture || culture.Name.Length == 0)
            return "";

        // Regions like "world" and "Latin America" have numbers.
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
            // Some systems keep it to themselves.
        }

        return RuntimeInformation.OSArchitecture.ToString();
    }
}
