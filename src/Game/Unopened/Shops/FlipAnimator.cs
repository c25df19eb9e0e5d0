/*
 * Keeps one of two scene objects active and swaps them in two quarter turns. FlipToBack and
 * FlipToFront pick the direction and share Flip, while _isFront and _isTurning decide whether a
 * request is carried out.
 */
using System.Numerics;

namespace Tovlin.Unopened.Shops;

/// <summary>Turns a card over. The visible side turns away first, then the other one appears.</summary>
public sealed class FlipAnimator : Behaviour
{
    private static readonly Vector3 OnEdge = new(0, 90, 0);

    public SceneObject cardFront = null!;
    public SceneObject cardBack = null!;
    public float flipTime = 0.3f;

    private bool _isFront = true;
    private bool _isTurning;

    public void ResetCard()
    {
        // Running turns would otherwise go on changing the rotations set below.
        cardFront.Placement.StopAnimations();
        cardBack.Placement.StopAnimations();
        cardFront.SetActive(true);
        cardBack.SetActive(false);
        (cardFront.Placement.LocalRotation, cardBack.Placement.LocalRotation) = (Vector3.Zero, OnEdge);
        (_isFront, _isTurning) = (true, false);
    }

    public void FlipToBack()
    {
        if (_isFront)
            Flip(cardFront, cardBack, -OnEdge);
    }

    public void FlipToFront()
    {
        if (!_isFront)
            Flip(cardBack, cardFront, OnEdge);
    }

    private void Flip(SceneObject from, SceneObject to, Vector3 away)
    {
        // A request during the first turn is dropped, not queued. The flag is cleared when the
        // second turn starts, not when it ends.
        if (_isTurning)
            return;
        _isTurning = true;
        from.Placement.TurnTo(away, flipTime).OnComplete(() =>
        {
            // The side that leaves stays edge-on, ready to turn back to zero later.
            from.SetActive(false);
            to.SetActive(true);
            to.Placement.TurnTo(Vector3.Zero, flipTime);
            (_isFront, _isTurning) = (to == cardFront, false);
        });
    }
}
