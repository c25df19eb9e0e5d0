namespace Tarnwick.Foundation;

/// <summary>Tells whether the game runs for a developer or a player.</summary>
public static partial class TwDebug
{
    public static bool ShowDebugOptions => World.IsRunning && (World.Current.Device.IsDevelopment || Current.ForceDebug);

    /// <summary>Whether the game behaves as in a release. Developers can switch this on; the choice is remembered.</summary>
    public static bool IsRelease
    {
        get => !ShowDebugOptions || Current.EmultateRelease.GetValue();
        set => Current.EmultateRelease.SetValue(value);
    }

    private static Switches Current => World.Current.Slot<Switches>();

    /// <summary>Makes this game count as a build for developers from now on.</summary>
    public static void ForceDebugOption() => Current.ForceDebug = true;

    private sealed class Switches
    {
        public bool ForceDebug { get; set; }

        public PlayerPrefValue.Bool EmultateRelease { get; } = new("tw_emlRls", false);
    }
}
