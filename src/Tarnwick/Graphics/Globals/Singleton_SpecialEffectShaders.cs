/*
 * Owns five helpers that write global shader values and passes the events of its life on to them.
 * Enabling publishes the settings that don't need a frame loop, while the late frame advances
 * time, tilt and pointer. A change of view or focus gives the effect time a chance to restart.
 */
namespace Tarnwick.Graphics.Globals;

/// <summary>Updates the global values that animate shaders. They cause no drawing unless a visible shader reads them.</summary>
public sealed partial class Singleton_SpecialEffectShaders : Singleton.BehaniourBase
{
    public EffectsRandomSessionSeedManager RandomSeed { get; } = new();

    public EffectsTimeManager EffectsTime { get; } = new();

    public GyroscopeParallaxManager GyroscopeParallax { get; } = new();

    public EffectsMousePositionManager MousePosition { get; } = new();

    public NoiseTextureManager NoiseTexture { get; } = new();

    public override string InspectedCategory => Singleton.Categories.RENDERING;

    /// <summary>A picture with noise, set by the scene's template.</summary>
    [Wired]
    private Sprite Noise { set => NoiseTexture.PrerenderedNoiseTexture = value.Texture; }

    public void OnViewChange() => EffectsTime.OnViewChange();

    protected override void OnWake() => World.Life.FocusChanged += OnFocusChanged;

    protected override void AfterEnable()
    {
        // EffectsTime is missing here because it publishes its value in the late frame.
        RandomSeed.ManagedOnEnable();
        GyroscopeParallax.ManagedOnEnable();
        MousePosition.ManagedOnEnable();
        NoiseTexture.ManagedOnEnable();
    }

    protected override void OnLateFrame()
    {
        EffectsTime.ManagedLateUpdate();
        GyroscopeParallax.ManagedLateUpdate();
        MousePosition.ManagedLateUpdate();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Undoes the subscription made in OnWake, or the event would keep calling a destroyed
        // object.
        World.Life.FocusChanged -= OnFocusChanged;
    }

    private void OnFocusChanged(bool hasFocus) => EffectsTime.OnApplicationPauseManaged(!hasFocus);
}
