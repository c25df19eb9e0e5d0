using System.Numerics;

namespace Tovlin.Effects;

/// <summary>A picture that somebody chooses pops up and flies off.</summary>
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
