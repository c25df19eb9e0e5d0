namespace Tarnwick.Graphics.Globals;

/// <summary>
/// Keeps the global values up to date by which shaders move. They cause no drawing while no shader on the screen reads them.
/// </summary>
public sealed partial class Singleton_SpecialEffectShaders : Singleton.BehaniourBase
{
    public EffectsRandomSessionSeedManager RandomSeed { get; } = new();

    public EffectsTimeManager EffectsTime { get; } = new();

    public GyroscopeParallaxManager GyroscopeParallax { get; } = new();

    public EffectsMousePositionManager MousePosition { get; } = new();

    public NoiseTextureManager NoiseTexture { get; } = new();

    public override string InspectedCategory => Singleton.Categories.RENDERING;

    /// <summary>A picture of noise, for the scene to name.</summary>
    [Wired]
    private Sprite Noise { set => NoiseTexture.PrerenderedNoiseTexture = value.Texture; }

    public void OnViewChange() => EffectsTime.OnViewChange();

    protected override void OnWake() => World.Life.FocusChanged += OnFocusChanged;

    protected override void AfterEnable()
    {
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
        World.Life.FocusChanged -= OnFocusChanged;
    }

    private void OnFocusChanged(bool hasFocus) => EffectsTime.OnApplicationPauseManaged(!hasFocus);
}
