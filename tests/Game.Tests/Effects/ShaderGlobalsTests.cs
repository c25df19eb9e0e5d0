/*
 * Checks the values that Singleton_SpecialEffectShaders hands to shaders, such as the effect time,
 * the pointer and the tilt, and when they cause a redraw. The tests feed input and time into a
 * small world and read the global values back by name. The last test covers the free camera, which
 * reacts to the same kind of input.
 */
using System.Numerics;
using Tarnwick.Graphics.Procedural;

namespace Tovlin.Game.Tests.Effects;

public sealed class ShaderGlobalsTests : IDisposable
{
    private readonly World world = new(new() { PixelSize = new(54, 96) });
    private readonly Singleton_SpecialEffectShaders service = new SceneObject("Shaders").Add<Singleton_SpecialEffectShaders>();

    private float EffectTime => world.Materials.GetFloat(ValueNames.IdOf("_Effect_Time"));

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_shader_time_starts_again_at_its_end_and_when_no_view_changes()
    {
        // The effect time grows by 0.1 a second and wraps at 30, so 301 seconds leave 0.1.
        world.Run(301, 0.25);
        Assert.Equal(0.1, EffectTime, 0.03);
        world.Run(100, 0.25);
        // This call doesn't stop the clock: 160 more seconds give 0.1 + 16 = 16.1. After the
        // second call, the next step starts from 0.
        service.OnViewChange();
        world.Run(60, 0.25);
        Assert.Equal(16.1, EffectTime, 0.03);
        service.OnViewChange();
        world.Step();
        Assert.Equal(0, EffectTime, 0.01);
    }

    [Fact]
    public void Shader_values_cause_no_redraw_if_no_shader_uses_them()
    {
        world.Run(0.2);
        world.DrawDone();
        world.Run(1);
        Assert.False(world.NeedsDraw);

        new SceneObject("Glow").Add<RoundedGraphic>().Material = new("Tarnwick/UI/Procedural/Glow");
        // The glow has to be drawn once before the flag is cleared. A redraw wanted after the next
        // step then comes from the changing values and not from the new object.
        world.Renderer.TakeSnapshot().Dispose();
        world.DrawDone();
        world.Step();
        Assert.True(world.NeedsDraw);
    }

    [Fact]
    public void Shaders_get_the_position_and_strength_of_a_press_and_the_tilt_of_the_device()
    {
        world.Input.ReportDown(new(270, 0));
        world.Run(1);
        // A press at 270 of 1080 units from the middle gives x = 0.75. The third value is the
        // strength, which falls to 0 after release, and the last is the aspect 54/96 = 0.5625.
        Assert.Equal(0, Vector4.Distance(new(0.75f, 0.5f, 0.9f, 0.5625f), Pointer()), 0.001);
        world.Input.ReportUp(new(270, 0));
        world.Run(1.5);
        Assert.Equal(0, Pointer().Z);

        GyroscopeParallaxManager.Gyro.RotationRate = Vector3.UnitY;
        world.Step(0.3);
        Assert.Equal(0.001, service.GyroscopeParallax.AccumulatedOffset.X, 0.00001);

        Vector4 Pointer() => world.Materials.GetVector(ValueNames.IdOf("_twPp_MousePosition"));
    }

    [Fact]
    public void The_free_camera_moves_at_an_even_speed_and_circles_the_chosen_point()
    {
        var flier = new SceneObject("Operator").Add<Singleton_CameraOperatorGodMode>();
        var camera = new SceneObject("Camera", flier.Object).Add<Camera>();
        Keys(isDown: true);
        world.Step(0.25);
        Assert.Equal(Vector3.Zero, camera.Eye);
        var start = flier.MainCam.Eye;
        world.Step(0.1);
        // Two keys are held, yet 0.1 seconds move the camera by 2 units and not by 2 times the
        // root of 2.
        Assert.Equal(2, Vector3.Distance(start, camera.Eye), 0.001);

        Keys(isDown: false);
        var (picked, before) = (camera.Pick(default)!.Value, camera.Eye);
        world.Input.ReportDown(default, PointerButton.Middle);
        world.Step();
        world.Input.ReportMove(new(120, 0));
        world.Run(0.5);
        Assert.True(Vector3.Distance(before, camera.Eye) > 5);
        // The eye has moved by more than 5 units, but the point in the middle of the screen is
        // still the one picked before the drag.
        Assert.Equal(0, Vector3.Distance(picked, camera.Pick(default)!.Value), 0.01);

        void Keys(bool isDown) => Array.ForEach([Key.W, Key.D], key => world.Input.ReportKey(key, isDown));
    }
}
