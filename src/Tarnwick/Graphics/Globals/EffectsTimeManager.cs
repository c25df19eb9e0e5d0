namespace Tarnwick.Graphics.Globals;

/// <summary>
/// A slow time for shaders. It restarts before it gets too large for their precision, preferably during a change of view, when the jump
/// isn't visible.
/// </summary>
public sealed partial class EffectsTimeManager
{
    public const string EFFECT_TIME = "_Effect_Time";

    private const double RESET_VALUE = 30;
    private const float _TIME_SCALE = 0.1f;

    private readonly ShaderProperty.FloatValue _shaderTime = new(EFFECT_TIME);
    private readonly Gate.Frame _frameGate = new();

    private static ref double EffectTime => ref World.Current.Slot<Shared>().Time;

    public void ManagedLateUpdate()
    {
        if (!_frameGate.TryEnter())
            return;
        ref var time = ref EffectTime;
        time += (float)Time.Delta * _TIME_SCALE;
        if (time > RESET_VALUE)
            time = 0;
        _shaderTime.GlobalValue = (float)time;
    }

    public void OnViewChange()
    {
        if (EffectTime > RESET_VALUE / 2)
            EffectTime = 0;
    }

    /// <summary>Restarts the time whenever the game is paused or resumed.</summary>
    public void OnApplicationPauseManaged(bool state) => EffectTime = 0;

    private sealed class Shared
    {
        public double Time;
    }
}
