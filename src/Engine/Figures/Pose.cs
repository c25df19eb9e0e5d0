using System.Numerics;
using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Figures;

/// <summary>How a bone differs from the pose in which the figure was drawn.</summary>
internal record struct BonePose(float Turn, float X, float Y, float Wide, float Tall)
{
    public static readonly BonePose Rest = new(0, 0, 0, 1, 1);

    public static BonePose Mix(in BonePose a, in BonePose b, float share) => new(
        a.Turn + (b.Turn - a.Turn) * share,
        a.X + (b.X - a.X) * share,
        a.Y + (b.Y - a.Y) * share,
        a.Wide + (b.Wide - a.Wide) * share,
        a.Tall + (b.Tall - a.Tall) * share);
}

/// <summary>How a slot differs from the outfit.</summary>
/// <param name="Picture">The name of another picture of the outfit, or the address of any picture; null for the slot's own.</param>
internal record struct SlotPose(string? Picture, Vector4 Color, int Forward)
{
    public static readonly SlotPose Rest = new(null, Vector4.One, 0);
}

/// <summary>The state of all bones and slots of a figure at one moment.</summary>
internal sealed class Pose(FigureData data)
{
    public BonePose[] Bones { get; } = new BonePose[data.Bones.Count];

    public SlotPose[] Slots { get; } = new SlotPose[data.Slots.Length];

    public void Rest()
    {
        Array.Fill(Bones, BonePose.Rest);
        Array.Fill(Slots, SlotPose.Rest);
    }

    public void CopyFrom(Pose other)
    {
        other.Bones.CopyTo(Bones, 0);
        other.Slots.CopyTo(Slots, 0);
    }

    /// <summary>
    /// Mixes this pose with an earlier one: 0 gives the earlier one, 1 leaves this one as it is. Pictures change at once.
    /// </summary>
    public void ComeFrom(Pose earlier, float share)
    {
        share = Ease.InOutSine.At(share);
        for (var i = 0; i < Bones.Length; i++)
            Bones[i] = BonePose.Mix(earlier.Bones[i], Bones[i], share);
        for (var i = 0; i < Slots.Length; i++)
            Slots[i].Color = Vector4.Lerp(earlier.Slots[i].Color, Slots[i].Color, share);
    }
}
