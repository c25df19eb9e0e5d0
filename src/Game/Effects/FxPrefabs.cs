namespace Tovlin.Effects;

/// <summary>Names the templates of effects that the game keeps in stock. Nothing in play shows them.</summary>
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
