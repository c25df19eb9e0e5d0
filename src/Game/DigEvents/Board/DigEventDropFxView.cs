/*
 * Runs the hop, spin, shrinking and fade of an icon as one sequence bound to this object, and
 * calls back at its end. Without an icon it calls back at once, so the caller isn't left waiting.
 */
namespace Tovlin.DigEvents.Board;

/// <summary>The effect of an opened cell: its picture jumps up, spins, shrinks and disappears.</summary>
public sealed class DigEventDropFxView : Behaviour
{
    private const float RisingShare = 0.4f;

    public Placement? Icon;
    public float duration = 1;
    public float moveDistance = 300;
    public float jumpHeight = 100;
    public float rotationAmount = -540;
    public float scaleDelay = 0.4f;
    public float alphaDelay = 0.2f;

    public void Fx(Action? onComplete)
    {
        if (Icon is null)
        {
            onComplete?.Invoke();
            return;
        }

        var y = Icon.AnchoredPosition.Y;
        // The parts end together. With the default values the icon rises for 0.4 seconds and falls
        // for 0.6, shrinks from 0.4 to 1 and fades from 0.2 to 1. Both delays must stay below the
        // duration.
        var hop = new Sequence()
            .Append(Icon.MoveY(y + jumpHeight, RisingShare * duration, Ease.OutFlash))
            .Append(Icon.MoveY(y, (1 - RisingShare) * duration, Ease.InFlash))
            .Insert(0, Icon.TurnTo(rotationAmount, duration, Ease.Linear))
            .Insert(scaleDelay, Icon.ScaleTo(0, duration - scaleDelay, Ease.Linear));
        if (Icon.Object.Get<Image>() is { } picture)
            hop.Insert(alphaDelay, picture.FadeTo(0, duration - alphaDelay, Ease.Linear));
        hop.BoundTo(this).OnComplete(() => onComplete?.Invoke());
    }
}
