/*
 * Checks shader values and the textures and materials that carry them. Values can be set globally,
 * on a material or on a single graphic, and the tests read them back from world.Materials or from
 * rendered pixels. The screen is just 32 by 18 pixels, so expected sizes and colours can be worked
 * out by hand. The tests share the fields world and log, which xUnit creates anew for each test.
 */
using System.Numerics;
using static Tarnwick.Graphics.Shading.OnDemandRenderTexture;
using static Tarnwick.Graphics.Shading.ShaderProperty;

namespace Tarnwick.Tests.Graphics;

public sealed class ShadingTests : IDisposable
{
    private static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255);

    private readonly World world = new(new() { PixelSize = new(32, 18) });
    private readonly LogBook log = new();

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    [Fact]
    public void A_shader_keyword_is_on_while_its_value_has_an_effect()
    {
        var (fog, material) = (new FloatFeature("_Fog", "FOG"), new Material("plain"));
        world.Materials.SetKeyword("FOG", true);
        // The value was 0 before, so nothing changes and the keyword set by hand stays. The change
        // from 0.5 to 0 does remove it.
        fog.GlobalValue = 0;
        Assert.Equal(["FOG"], world.Materials.Keywords);
        fog.GlobalValue = 0.5f;
        fog.GlobalValue = 0;
        // A value on a material switches the keyword of that material, not the global one.
        fog.SetOn(material, 2);
        // Just one keyword of the group can be on: RAIN, set last, switches SUN off.
        var weather = new KeywordEnum("weather", "SUN", "RAIN") { ["SUN"] = true, ["RAIN"] = true };
        Assert.Equal(["RAIN"], world.Materials.Keywords);
        Assert.Equal((2, true, false), (material.Get(fog), material.HasKeyword("FOG"), weather["SUN"]));
    }

    [Fact]
    public void Shaders_get_linear_colours_and_the_part_of_a_texture_that_fills_the_screen()
    {
        new ColorFloat4Value("_Grey", convertToLinear: true).SetGlobal();
        // An sRGB value of 0.5 is ((0.5 + 0.055) / 1.055) ^ 2.4 = 0.214 in linear light.
        Assert.Equal(0.214f, world.Materials.GetColor(ValueNames.IdOf("_Grey")).G, 3);

        var sky = new TextureValue("_Sky", "outside", set_ScreenFillAspect: true) { GlobalValue = new DrawnTexture("tall", 256, 512) };
        // The texture has the aspect 256 / 512 = 0.5 and the screen 32 / 18. So the full width is
        // used, but only 0.5 * 18 / 32 = 0.28125 of the height. The last two numbers are the size
        // of one texel.
        Assert.Equal(new Vector4(1, 0.28125f, 1 / 256f, 1 / 512f), world.Materials.GetVector(ValueNames.IdOf("_Sky_ScreenFillAspect")));
        var copy = sky.Encode().CfgData.Decode<TextureValue>();
        Assert.Equal((sky, sky.GlobalValue, true), (copy, copy.GlobalValue, copy.HasUsageTag("outside")));
    }

    [Fact]
    public void A_graphics_own_values_come_before_its_materials_and_those_before_the_global_ones()
    {
        var (image, blend) = (new SceneObject("Image").Add<Image>(), new FloatValue("_Transition"));
        image.Placement.Fill();
        image.Material = new("texture-transition");
        image.Material.Set(new TextureValue("_MainTex_Current"), Plain(Red));
        image.Material.Set(new TextureValue("_Next_MainTex"), Plain(Blue));
        blend.GlobalValue = 1;
        Assert.Equal(Blue, Seen());
        blend.SetOn(image.Material, 0);
        Assert.Equal(Red, Seen());
        blend.SetOn(image, new(), 0.2f);
        // The graphic's 0.2 overrides the material's 0: 255 * 0.8 = 204 of red and 255 * 0.2 = 51
        // of blue.
        Assert.Equal(new(204, 0, 51), Seen());

        // Row 9, column 16: a pixel in the middle of the screen, which the image fills.
        Color32 Seen() => world.Renderer.TakeSnapshot().GetPixels()[9 * 32 + 16];
    }

    [Fact]
    public void A_separate_material_is_created_once_and_again_after_it_was_destroyed()
    {
        var (image, shared) = (new SceneObject("Image").Add<Image>(), new Material("blur"));
        image.Material = shared;
        var holder = new MaterialInstancer.ForMeshRenderer();
        var own = holder.GetMaterialInstance(image)!;
        // Once the instance exists, a call without a graphic returns it too.
        Assert.Equal((own, own, "Instanced material of Image"), (image.Material, holder.GetMaterialInstance(null), own.Name));
        own.Destroy();
        // Reading MaterialInstance makes a new material and gives it to the image, so the four
        // entries are three materials. It has to be read before image.Material.
        Assert.Equal(3, new[] { shared, own, holder.MaterialInstance, image.Material }.Distinct().Count());
    }

    /// <summary>
    /// 768 lies halfway between 512 and 1024 and goes up; 700 is nearer to 512. A size that is no
    /// power of two also logs one error.
    /// </summary>
    [Theory]
    [InlineData(768, 1024, 1)]
    [InlineData(700, 512, 1)]
    [InlineData(64, 64, 0)]
    public void A_double_buffer_is_as_large_as_the_nearest_power_of_two(int size, int taken, int errors) =>
        Assert.Equal((taken, errors), ((int)new DoubleBuffer("b", size, false).Target.Width, log.Errors.Count()));

    [Fact]
    public void A_picture_is_copied_back_to_its_texture_when_another_one_is_loaded()
    {
        using ScreenSize first = new("first"), second = new("second");
        using var passes = new DoubleBuffer("passes", 8, isFloat: true);
        var (shown, blue) = (new TextureValue("_Shown"), new DrawnTexture("blue", 8, 8));
        first.GetOrCreateTexture.CopyFrom(Plain(Red));
        blue.CopyFrom(Plain(Blue));
        passes.SetSourceAndTarget(first, shown, null);
        // Passed by ref because the buffers are swapped: afterwards blue holds the mix, half red
        // and half blue.
        passes.BlitTargetWithPreviousAndSwap(ref blue, world.Materials.FindEffect("mix-previous")!);
        Assert.Equal(new(128, 0, 128), blue.GetPixels()[0]);

        passes.BlitToTarget(world.Materials.FindEffect("wash-out"));
        Assert.Same(passes.Target, shown.GlobalValue);
        // Changing the source copies the result back to first and points _Shown at it again
        // instead of at the buffer.
        passes.SetSourceAndTarget(second, new("_Other"), null);
        Assert.Same(first.GetIfExists, shown.GlobalValue);
        // Red and blue contain no green, so any green must come from the wash-out pass.
        Assert.InRange(first.GetIfExists!.GetPixels()[0].G, 10, 40);

        // The texture follows the new screen width when it is next requested.
        world.PixelSize = new(64, 18);
        Assert.Equal(64, first.GetOrCreateTexture.Width);
    }

    private static PixelTexture Plain(Color32 color) => PixelTexture.FromPixels(1, 1, [color]);
}
