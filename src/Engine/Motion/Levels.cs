/*
 * Builds a PropertyTween for each call and sets its ease; the component is passed twice, as the
 * object to change and as the life of the tween.
 */
using System.Numerics;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Motion;

/// <summary>Tweens for the value of a slider and for the volume and pitch of a sound.</summary>
public static class Levels
{
    public static ValueTween SlideTo(this Slider target, float value, float seconds, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.SliderValue, new Vector4(value), Property.X, seconds).Eased(ease);

    /// <summary>
    /// The vector repeats the volume in all four parts, but the mask lets only X through.
    /// </summary>
    public static ValueTween VolumeTo(this AudioSource target, float volume, float seconds, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.Volume, new Vector4(volume), Property.X, seconds).Eased(ease);

    public static ValueTween PitchTo(this AudioSource target, float pitch, float seconds, Ease ease = Ease.Default) =>
        new PropertyTween(target, target, Property.Pitch, new Vector4(pitch), Property.X, seconds).Eased(ease);
}
