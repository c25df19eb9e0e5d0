namespace Tovlin.Effects;

/// <summary>The template names of some effects. The game itself doesn't read them.</summary>
public sealed class FxPrefabs
{
    // Rewards that fly.
    public string FishRewardFx = "";
    public string FishStealFx = "";

    // Sparks.
    public string TapFx = "";
    public string MainScreenStealFx = "";
    public string MainScreenBrokenHeartFx = "";
}
