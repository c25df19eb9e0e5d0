/*
 * Publishes the pointer to shaders in the late frame, through two global vectors and a feature
 * switch. ManagedLateUpdate notes a new press, lets MoveStrengths advance the two strengths, and
 * only then writes them, so shaders get this frame's values. A press is remembered in
 * _downClickFullyShown until its flash has peaked, which lets a short tap show in full.
 */
namespace Tarnwick.Graphics.Globals;

/// <summary>Tells shaders the position of the pointer, and a strength that rises with each press and falls afterwards.</summary>
public sealed partial class EffectsMousePositionManager
{
    private readonly ShaderProperty.Feature UseMousePosition = new("_twPp_FEED_MOUSE_POSITION");
    private readonly ShaderProperty.VectorValue _mousePosition = new("_twPp_MousePosition");
    private readonly ShaderProperty.VectorValue _mouseDynamics = new("_twPp_MouseDynamics");

    /// <summary>Falls while the pointer is pressed and rises after the release. Used for a ring that spreads.</summary>
    private float _mouseDownStrengthOneDirectional;
    private float _mouseDownStrength = 0.1f;
    private bool _downClickFullyShown = true;

    public bool Enabled { get; set => UseMousePosition.Enabled = field = value; } = true;

    /// <summary>
    /// The initializer fills the backing field without running the setter, so assigning the
    /// property to itself is what switches the shader feature.
    /// </summary>
    public void ManagedOnEnable() => Enabled = Enabled;

    public void ManagedLateUpdate()
    {
        if (!Enabled)
            return;
        var world = World.Current;
        _downClickFullyShown &= !world.Input.WentDown();
        MoveStrengths(world.Input.IsHeld());
        var screen = world.PixelSize;
        _mousePosition.GlobalValue = new(world.CanvasToPixel(world.Input.Position) / screen, _mouseDownStrength, screen.X / screen.Y);
        _mouseDynamics.GlobalValue = new(_mouseDownStrengthOneDirectional, 0, 0, 0);
    }

    private void MoveStrengths(bool isHeld)
    {
        var spread = _mouseDownStrengthOneDirectional;
        _mouseDownStrengthOneDirectional = LerpUtils.LerpBySpeed(spread, isHeld ? 0 : 1, isHeld ? 4 : 3 - 3 * spread, unscaledTime: true);
        // A press from a low strength aims at 0.9 while held and at 1 after the release. Only
        // passing 0.99 marks it as shown, so the fall to 0 waits for the release.
        var (target, speed) = (isHeld, _downClickFullyShown) switch
        {
            (true, false) => (0.9f, 2),
            (true, true) => (0, 2),
            (false, false) => (1, 2.5f),
            (false, true) => (0f, 0.75f),
        };
        _mouseDownStrength = LerpUtils.LerpBySpeed(_mouseDownStrength, target, speed, unscaledTime: true);
        _downClickFullyShown |= _mouseDownStrength > 0.99f;
    }
}
