namespace Tarnwick.Foundation;

/// <summary>Tells whether a developer or a player is at the game.</summary>
public static partial class TwDebug
{
    public static bool ShowDebugOptions => World.IsRunning && (World.Current.Device.IsDevelopment || Own.ForceDebug);

    /// <summary>The game behaves as a player gets it. A developer can ask for that, too, and it is remembered.</summary>
    public static bool IsRelease
    {
        get => !ShowDebugOptions || Own.EmultateRelease.GetValue();
        set => Own.EmultateRelease.SetValue(value);
    }

    private static Switches Own => World.Current.Slot<Switches>();

    /// <summary>From now on this game counts as a develop build.</summary>
    public static void ForceDebugOption() => Own.ForceDebug = true;

    private sealed class Switches
    {
        public bool ForceDebug { get; set; }

        public PlayerPrefValue.Bool EmultateRelease { get; } = new("tw_emlRls", false);
    }
}
