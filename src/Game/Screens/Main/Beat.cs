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

    /// <summary>Changes the speed. If it stays the same, the animation goes on.</summary>
    public void Set(AnimationState state)
    {
        if (state == _state)
            return;
        _state = state;
        var time = TopBarView.AnimationDurationBuState(state);
        _beat?.Kill();
        picture.Placement.LocalScale = System.Numerics.Vector3.One;
        _beat = time > 0 ? picture.Placement.ScaleTo(LargestScale, time).ThereAndBack(Tween.Endless).Calmly() : null;
    }
}
