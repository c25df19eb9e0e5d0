using System.Globalization;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tovlin.Engine.Services;

public enum BatteryStatus
{
    /// <summary>There is no battery, or the system doesn't tell.</summary>
    Unknown,
    Charging,
    Discharging,
    Full,
}

/// <summary>What draws the game: graphics hardware, or the processor in memory.</summary>
/// <param name="Kind">The graphics interface in use.</param>
/// <param name="ShaderLevel">The shader version times ten: 45 means 4.5.</param>
public sealed record GraphicsFacts(
    string Name, string Vendor, string Kind, int ShaderLevel = 0, int MaxTextureSize = 0, bool HasArrayTextures = false)
{
    public static GraphicsFacts Memory { get; } = new(MachineFacts.Processor.Name, "", "Memory");
}

/// <summary>Facts about the machine for problem reports. What the system doesn't tell is empty, 0 or negative.</summary>
public static unsafe class MachineFacts
{
    private const string LinuxProcessors = "/proc/cpuinfo";

    public static (string Name, int Megahertz) Processor { get; } = ReadProcessor();

    /// <summary>The state of the battery and its level from 0 to 1.</summary>
    public static (BatteryStatus Status, float Level) Battery
    {
        get
        {
            int percent;
            var status = SDL_GetPowerInfo(null, &percent) switch
            {
                SDL_PowerState.SDL_POWERSTATE_ON_BATTERY => BatteryStatus.Discharging,
                SDL_PowerState.SDL_POWERSTATE_CHARGING => BatteryStatus.Charging,
                SDL_PowerState.SDL_POWERSTATE_CHARGED => BatteryStatus.Full,
                _ => BatteryStatus.Unknown,
            };
            return (status, percent < 0 ? -1 : percent / 100f);
        }
    }

    private static (string Name, int Megahertz) ReadProcessor()
    {
        var lines = File.Exists(LinuxProcessors) ? File.ReadAllLines(LinuxProcessors) : [];
        var name = Fact("model name") ?? Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER");
        float.TryParse(Fact("cpu MHz"), CultureInfo.InvariantCulture, out var megahertz);
        return (name ?? RuntimeInformation.ProcessArchitecture.ToString(), (int)megahertz);

        string? Fact(string key) => lines.FirstOrDefault(line => line.StartsWith(key, StringComparison.Ordinal))?.Split(':')[^1].Trim();
    }
}
