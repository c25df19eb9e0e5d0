namespace Tovlin.Screens.Main;

/// <summary>How a picture beats.</summary>
public enum AnimationState
{
    None = 0,
    Normal = 1,
    Fast = 2,
}

/// <summary>Lets a picture beat while there is too little of what it stands for.</summary>
internal sealed class Beat(Image picture)
{
    private const float Swollen = 1.1f;

    private AnimationState _state;
    private Tween? _beat;

    /// <summary>At the same pace it goes on unchanged.</summary>
    public void Set(AnimationState state)
    {
        if (state == _state)
            return;
        _state = state;
        var time = TopBarView.AnimationDurationBuState(state);
        _beat?.Kill();
        picture.Placement.LocalScale = System.Numerics.Vector3.One;
        _beat = time > 0 ? picture.Placement.ScaleTo(Swollen, time).ThereAndBack(Tween.Endless).Calmly() : null;
    }
}
