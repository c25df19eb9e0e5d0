using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>An icon with an amount, which appears, moves to a position and disappears there.</summary>
public sealed class CustomRewardFlyIcon : Component
{
    private const float SlideTime = 2;

    public Image Icon = null!;
    public Label Text = null!;

    /// <summary>Plays the animation. Both positions are relative to the parent.</summary>
    public async Task Run(Sprite sprite, string text, Vector3 from, Vector3 to, Action? onComplete)
    {
        (Icon.Sprite, Text.Text) = (sprite, $"+ {text}");
        (Placement.LocalScale, Placement.LocalPosition) = (Vector3.Zero, from);
        Object.SetActive(true);
        Placement.ScaleTo(1, 0.3f, Ease.OutBack);
        await Placement.MoveLocalTo(to, SlideTime).Ended;
        await Placement.ScaleTo(0, 0.2f, Ease.InBack).Ended;
        onComplete?.Invoke();
    }
}
