namespace Tovlin.Screens.Main;

/// <summary>How fast a picture pulses.</summary>
public enum AnimationState
{
    None = 0,
    Normal = 1,
    Fast = 2,
}

/// <summary>Makes an icon pulse, such as that of money or health, while the hero has too little of it.</summary>
internal sealed class Beat(Image picture)
{
    private const float LargestScale = 1.1f;

    private AnimationState _state;
    private Tween? _beat;

    /// <summary>Sets how fast the icon pulses. If that stays the same, the animation goes on.</summary>
    public void AnimateStat(AnimationState state)
    {
        if (state == _state)
            return;
        StopStateAnimation();
        _state = state;
        if (TopBarView.AnimationDurationBuState(state) is > 0 and var time)
            _beat = picture.Placement.ScaleTo(LargestScale, time).ThereAndBack(Tween.Endless).Calmly();
    }

    private void StopStateAnimation()
    {
        _beat?.Kill();
        _beat = null;
        picture.Placement.LocalScale = System.Numerics.Vector3.One;
    }
}
