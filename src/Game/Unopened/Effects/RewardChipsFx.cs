using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>The effect of a reward: a chip appears and flies into a wallet.</summary>
public sealed class RewardChipsFx : Component
{
    public Placement From = null!;
    public Placement Target = null!;
    public Image ChipPrefab = null!;

    /// <summary>The wallet, which is enlarged briefly when the chip arrives.</summary>
    public Image Wallet = null!;

    public Pool.WithPrefabAndRoot<Image> Chips => field ??= new(ChipPrefab, From.Object);

    /// <summary>Plays the effect. It always shows a single chip; rarity and count are not used.</summary>
    public async Task Fly(int rarity, int count, Action? cbOnComplete)
    {
        _ = (rarity, count);
        await Flow.Delay(200);
        var chip = Chips.Spawn();
        (chip.Placement.LocalPosition, chip.Placement.LocalScale) = (Vector3.Zero, Vector3.Zero);
        chip.Placement.ScaleTo(1, 0.3f, Ease.OutBack);
        await Flow.Delay(300);
        chip.Placement.MoveWorldTo(Target.Position, 0.5f, Ease.OutCubic);
        await Flow.Delay(200);
        Wallet.Placement.ScaleTo(1.1f, 0.2f).ThereAndBack(2);
        await Flow.Delay(400);
        Chips.ReturnToPool(chip);
        cbOnComplete?.Invoke();
    }

    /// <summary>For developers.</summary>
    public void TestFly() => Fly(0, 0, null).Forget("trying out the flight of a chip");
}
