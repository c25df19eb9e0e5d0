namespace Tarnwick.Foundation;

/// <summary>Tells whether the game runs for a developer or a player.</summary>
public static partial class TwDebug
{
    public static bool ShowDebugOptions => World.IsRunning && (World.Current.Device.IsDevelopment || Own.ForceDebug);

    /// <summary>Whether the game behaves as in a release. Developers can switch this on; the choice is remembered.</summary>
    public static bool IsRelease
    {
        get => !ShowDebugOptions || Own.EmultateRelease.GetValue();
        set => Own.EmultateRelease.SetValue(value);
    }

    private static Switches Own => World.Current.Slot<Switches>();

    /// <summary>Makes this game count as a build for developers from now on.</summary>
    public static void ForceDebugOption() => Own.ForceDebug = true;

    private sealed class Switches
    {
        public bool ForceDebug { get; set; }

        public PlayerPrefValue.Bool EmultateRelease { get; } = new("tw_emlRls", false);
    }
}
