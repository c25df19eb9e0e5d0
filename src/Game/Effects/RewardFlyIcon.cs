using System.Numerics;

namespace Tovlin.Effects;

/// <summary>An effect in which pictures of the caller's choice fly.</summary>
public sealed class RewardFlyIcon : RewardFlyBatch
{
    private const int RewardDelayMs = 1300;

    public Image Icon = null!;

    public void Fly(Sprite sprite, Vector3 from, Vector3 to, Action? release, Action? addReward)
    {
        Icon.Sprite = sprite;
        Fly(from, to, release, null).Forget("a picture that flies");
        Give(addReward, RewardDelayMs);
    }
}
