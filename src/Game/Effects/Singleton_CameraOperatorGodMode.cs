using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Moves the flying camera instead of the developer's keys and mouse.</summary>
public interface IGodModeCameraController
{
    Vector3 GetTargetPosition();

    /// <summary>The position of the camera relative to the target.</summary>
    Vector3 GetCameraOffsetPosition();
}

/// <summary>
/// Lets a developer fly around the canvas: W, A, S, D, Q and E move, the right button looks, the middle one circles a point. It
/// moves its own object and turns the camera, which should lie below it. Does nothing until <see cref="MainCam"/> is used.
/// </summary>
public partial class Singleton_CameraOperatorGodMode : Singleton.BehaniourBase
{
    /// <summary>Speed in world units per second.</summary>
    public float speed = 20;
    public float offsetClip;

    /// <summary>Degrees that the camera turns for one step of the mouse.</summary>
    public float sensitivity = 5;
    public bool _disableRotation;
    public bool rotateWithoutRmb;

    /// <summary>Whether the camera climbs when it looks up and moves forward.</summary>
    public bool simulateFlying;

    /// <summary>Whether the camera flies only in the editor, not in the players' game.</summary>
    public bool _onlyInEditor;

    /// <summary>How many canvas units the mouse moves in one step.</summary>
    private const float MouseStep = 20;

    private Camera? _mainCam;

    /// <summary>Yaw and pitch, in degrees.</summary>
    private Vector2 _camOrbit;
    private Vector3 _spinCenter;
    private float _orbitDistance;
    private bool _orbitingFocused;

    public IGodModeCameraController? controller { get; set; }

    public double spinStartTime { get; private set; }

    public Camera MainCam
    {
        get => _mainCam.OrNull() ?? (MainCam = Camera.Main);
        set
        {
            _mainCam = value;

            // Start at the distance from which the perspective picture looks like the flat one.
            if (!value.HasPerspective && value.Eye.Z == 0)
                Placement.Position -= Vector3.UnitZ * value.FillingDistance;
            value.HasPerspective = true;
        }
    }

    public override string InspectedCategory => "Engine Services";

    private Vector2 MouseAxes => World.Input.Delta / MouseStep;

    private Quaternion Look
    {
        get => Rotations.FromDegrees(MainCam.Placement.LocalRotation);
        set => MainCam.Placement.LocalRotation = Rotations.ToDegrees(value);
    }

    protected override void OnRegisterServiceInterfaces() => RegisterServiceAs<Singleton_CameraOperatorGodMode>();

    protected override void OnFrame()
    {
        if (_mainCam.Exists() && (!_onlyInEditor || World.Device.IsEditor))
            OnUpdateInternal();
    }

    protected virtual void OnUpdateInternal()
    {
        if ((controller = controller.OrNull()) is not null)
        {
            Placement.Position = controller.GetTargetPosition() + controller.GetCameraOffsetPosition();
            MainCam.LookAt(controller.GetTargetPosition());
            return;
        }

        Fly();
        if (_disableRotation)
            return;
        if (rotateWithoutRmb || World.Input.IsHeld(PointerButton.Secondary))
            LookAround();
        SpinAround();
    }

    protected void SpinAround()
    {
        if (World.Input.WentDown(PointerButton.Middle))
            BeginOrbit();
        else if (World.Input.WentUp(PointerButton.Middle))
            _orbitDistance = 0;
        else if (_orbitDistance > 0 && World.Input.IsHeld(PointerButton.Middle))
            Orbit();
    }

    private void Fly()
    {
        var way = MainCam.Forward * Axis(Key.W, Key.S) + MainCam.Right * Axis(Key.D, Key.A);
        way.Y = (simulateFlying ? way.Y : 0) + Axis(Key.E, Key.Q);
        if (way != Vector3.Zero)
            Placement.Position += LerpUtils.Direction(way) * speed * (World.Input.IsHeld(Key.LeftShift) ? 3 : 1) * (float)Time.Delta;
        var upright = LerpUtils.LerpBySpeed(Rotations.FromDegrees(Placement.LocalRotation), Quaternion.Identity, 160, unscaledTime: true);
        Placement.LocalRotation = Rotations.ToDegrees(upright);

        int Axis(Key more, Key less) => (World.Input.IsHeld(more) ? 1 : 0) - (World.Input.IsHeld(less) ? 1 : 0);
    }

    private void LookAround()
    {
        var angles = Rotations.ToDegrees(Look);
        var pitch = angles.X - MouseAxes.Y * sensitivity;
        MainCam.Placement.LocalRotation =
            new(pitch < 120 ? MathF.Min(pitch, 85) : MathF.Max(pitch, 270), angles.Y + MouseAxes.X * sensitivity, 0);
    }

    private void BeginOrbit()
    {
        if (MainCam.Pick(World.Input.Position) is not { } hit)
            return;
        var angles = Rotations.ToDegrees(Rotations.Looking(hit - MainCam.Eye));
        (_spinCenter, _camOrbit, _orbitDistance) = (hit, new(angles.Y, angles.X), Vector3.Distance(Placement.Position, hit));
        (_orbitingFocused, spinStartTime) = (false, Time.Elapsed);
    }

    private void Orbit()
    {
        _camOrbit = new(_camOrbit.X + MouseAxes.X * 5, (_camOrbit.Y - MouseAxes.Y * 5) % 360);
        var facing = Rotations.FromDegrees(new(_camOrbit.Y, _camOrbit.X, 0));
        Placement.Position = _spinCenter + Vector3.Transform(new Vector3(0, 0, -_orbitDistance), facing);
        Look = _orbitingFocused ? facing : LerpUtils.LerpBySpeed(Look, facing, 200, unscaledTime: true);
        _orbitingFocused |= LerpUtils.Angle(Look, facing) < 1;
    }
}
