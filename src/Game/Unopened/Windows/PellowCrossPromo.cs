/*
 * Writes two reward texts and lets their bubbles jump in turn. Fill sets the texts and calls
 * AnimateTest, which stops a running animation before it starts the routine again. Each round
 * reads the heights of the bubbles anew and jumps from there.
 */
using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>Shows two rewards in two bubbles, which jump alternately.</summary>
public sealed class PellowCrossPromo : BaseCrossPromo
{
    /// <summary>
    /// With its pauses, a round takes about 5.7 seconds, so the animation ends by itself after
    /// about nine and a half minutes.
    /// </summary>
    private const int Rounds = 100;
    private const float HopHeight = 100;
    private const float LegTime = 0.225f;
    private const int Legs = 6;

    public Label FirstReward = null!;
    public Label SecondReward = null!;
    public Placement FirstBubble = null!;
    public Placement SecondBubble = null!;

    private Routine? _coroutine;
    private float _originalPosY1;
    private float _originalPosY2;

    public override void Fill(CrossPromoSupplierViewData data)
    {
        // With fewer than two rewards, both labels keep their texts, but the animation still
        // starts.
        if (data.Supplier.Rewards is [var first, var second, ..])
        {
            FirstReward.Text = Text("cross_promo_1_instruction_1").Format(ValueOf(first).ToReadableString());
            SecondReward.Text = Text("cross_promo_1_instruction_2").Format(ValueOf(second).ToReadableString());
        }

        AnimateTest();
    }

    public void AnimateTest()
    {
        StopAnimate();
        _coroutine = this.StartRoutine(Animate());
    }

    /// <summary>Stops the animation. Moves the bubbles back first, because otherwise they would be higher after each start.</summary>
    [DeveloperEntry]
    public void StopAnimate()
    {
        // The routine stops first, so that it can't begin another jump once the current ones are
        // completed.
        _coroutine?.Stop();
        FirstBubble.CompleteAnimations();
        SecondBubble.CompleteAnimations();
    }

    /// <summary>
    /// Six legs of 0.225 seconds are three jumps in 1.35 seconds. The number of legs must be even
    /// for the bubble to end where it began.
    /// </summary>
    private static Tween Hop(Placement bubble, float from) => bubble.MoveLocalY(from + HopHeight, LegTime).ThereAndBack(Legs);

    private IEnumerator Animate()
    {
        for (var round = 0; round < Rounds; round++)
        {
            yield return Pause.Seconds(1);
            (_originalPosY1, _originalPosY2) = (FirstBubble.LocalPosition.Y, SecondBubble.LocalPosition.Y);
            yield return Hop(FirstBubble, _originalPosY1);
            yield return Pause.Seconds(0.5);
            yield return Hop(SecondBubble, _originalPosY2);
            yield return Pause.Seconds(1.5);
        }
    }
}
