using System.Numerics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Motion;

/// <summary>Tweens for the opacity, colour and fill of graphics and groups.</summary>
public static class Fades
{
    public static ValueTween FadeTo(this Graphic target, float alpha, float seconds = 0.2f, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.Color, new Vector4(0, 0, 0, alpha), Property.W, seconds).Eased(ease);

    /// <summary>Fades everything in the group.</summary>
    public static ValueTween FadeTo(this Group target, float alpha, float seconds = 0.2f, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.GroupAlpha, new Vector4(alpha), Property.X, seconds).Eased(ease);

    /// <summary>Changes the tint, including its opacity.</summary>
    public static ValueTween ColorTo(this Graphic target, Color color, float seconds, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.Color, color.AsVector, Property.All, seconds).Eased(ease);

    /// <summary>Changes how much is shown of a picture that is only partly filled.</summary>
    public static ValueTween FillTo(this Image target, float amount, float seconds, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.Fill, new Vector4(amount), Property.X, seconds).Eased(ease);
}
