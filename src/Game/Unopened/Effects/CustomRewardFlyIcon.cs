using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>One picture with an amount that pops up, slides to a place and vanishes there.</summary>
public sealed class CustomRewardFlyIcon : Component
{
    private const float SlideTime = 2;

    public Image Icon = null!;
    public Label Text = null!;

    /// <summary>Both places are within the parent.</summary>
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
