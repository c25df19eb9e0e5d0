namespace Tovlin.Foundation;

/// <summary>Tells whether a developer or a player is at the game.</summary>
public static partial class TwDebug
{
    public static bool ShowDebugOptions => World.IsRunning && World.Current.Options.IsDevelopment;

    /// <summary>The game behaves as a player gets it.</summary>
    public static bool IsRelease => !ShowDebugOptions;
}
