/*
 * Checks the mesh that a RoundedGraphic builds: what its texture coordinates carry, how colours
 * are written into its vertices, and how its modules and shaders are handled. The tests share one
 * small world and one graphic, which xUnit creates anew for each test case. Most of them change a
 * property and read Mesh again, while the last two also use the screen and rendered pictures.
 */
using System.Numerics;
using Tarnwick.Graphics.Procedural;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Effects;

public sealed class RoundedGraphicTests : IDisposable
{
    private readonly World world = new(new() { PixelSize = new(108, 192) });
    /// <summary>
    /// Field initializers run from top to bottom, so the world exists before this object is made.
    /// Keep the two fields in this order.
    /// </summary>
    private readonly RoundedGraphic graphic = new SceneObject("Box").Add<RoundedGraphic>();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The aspect is 1 - 100/200 = 0.5 for a wide box, the same with a minus for a tall one, and 0
    /// for a square. A fraction is 1 minus the radius over half the shorter side: a radius of 10 on
    /// a side of 100 gives 1 - 10/50 = 0.8. The 1 by 1 box departs from this and expects 1.
    /// </summary>
    [Theory]
    [InlineData(200, 100, new[] { 25 }, 0.5f, new[] { 0.5f, 0.5f })]
    [InlineData(100, 200, new[] { 0, 10, 25, 50 }, -0.5f, new[] { 1, 0.8f, 0.5f, 0, 1, 0.8f, 0.5f, 0 })]
    [InlineData(1, 1, new[] { 5 }, 0, new[] { 1f, 1 })]
    public void Each_triangle_has_the_aspect_ratio_and_the_radius_of_its_corner(
        float width, float height, int[] radii, float aspect, float[] fractions)
    {
        graphic.Placement.SizeDelta = new(width, height);
        graphic.RoundedCournersPixels = radii;
        var mesh = graphic.Mesh;
        // Single throws unless the three corners of a triangle carry the same value. Comparing
        // whole sequences also fixes the number and order of the triangles: two for one radius,
        // eight for four.
        Assert.Equal(
            fractions.Select(fraction => new Vector4(aspect, fraction, 0, 0)),
            mesh.Triangles.Select(t => new[] { t.A, t.B, t.C }.Select(i => mesh.Vertices[i].Uv1).Distinct().Single()));
    }

    [Fact]
    public void The_mesh_has_the_position_of_the_graphic()
    {
        Assert.Equal(new(0.5f, 0.5f, 0, 0), graphic.Mesh.Vertices[0].Uv2);
        graphic.Placement.AnchoredPosition = new(270, 0);
        // The canvas is 1080 units wide, so a shift of 270 from the middle gives 0.5 + 270/1080 =
        // 0.75.
        Assert.Equal(0.75f, graphic.Mesh.Vertices[0].Uv2.X, 4);
        graphic.Sprite = new(new DrawnTexture("atlas", 256, 128), new Rect(64, 32, 32, 16));
        graphic.PositionData = RoundedGraphic.PositionDataType.AtlasPosition;
        // The middle of the sprite is at (80, 40) in a 256 by 128 atlas, so both coordinates are
        // 0.3125. Its size of 32 by 16 gives 0.125 each way.
        Assert.Equal(
            (new(0.3125f, 0.3125f, 0, 0), new(0.125f, 0.125f, 0, 0)), (graphic.Mesh.Vertices[0].Uv2, graphic.Mesh.Vertices[0].Uv3));
        graphic.PositionData = RoundedGraphic.PositionDataType.FadeOutPosition;
        graphic.FadeToX = 0.5f;
        Assert.Equal(new(0.5f, 1, 0, 0), graphic.Mesh.Vertices[0].Uv3);
    }

    [Fact]
    public void Colours_of_the_vertices_last_until_the_mesh_is_built_again()
    {
        TwEngine.SetColor(graphic, new(1, 0, 0, 0.5f));
        TwEngine.SetColor_RGB(graphic, Color.Black);
        // Setting only the RGB part must keep the alpha of 0.5 from the call before.
        Assert.All(graphic.Mesh.Vertices, vertex => Assert.Equal(new(0, 0, 0, 0.5f), vertex.Color));
        // The colours live in the built vertices, so a rebuild drops them and the next call starts
        // from white again.
        graphic.SetVerticesDirty();
        TwEngine.SetAlpha(graphic, 0.25f);
        Assert.All(graphic.Mesh.Vertices, vertex => Assert.Equal(Color.White.WithAlpha(0.25f), vertex.Color));
    }

    [Fact]
    public void Modules_are_read_from_their_text_when_the_graphic_is_activated()
    {
        graphic.Object.SetActive(false);
        // The text is set while the graphic is off, because activation is what reads it. Encoding
        // must then give back the same text.
        graphic.ConfigStd = new("mdls|33|StretchedOffset|13|b|0||s|3|100|||");
        graphic.Object.SetActive(true);
        Assert.Equal(graphic.ConfigStd, graphic.Encode().CfgData);
    }

    [Fact]
    public void A_developer_is_told_of_an_invisible_mesh_and_can_change_its_shader()
    {
        (world.Device.IsEditor, world.Device.IsDevelopment) = (true, true);
        graphic.Object.SetActive(false);
        using (var log = new LogBook())
        {
            Assert.Empty(graphic.Mesh.Vertices);
            Assert.Single(log.Errors);
        }

        graphic.Object.SetActive(true);
        Assert.NotEmpty(graphic.Mesh.Vertices);

        var (lit, box) = (RoundedGraphic.CompatibleShaders[0], RoundedGraphic.CompatibleShaders[1]);
        // Both names refer to one material. The page must give the graphic its own instance before
        // changing the shader, so the shared material keeps its effect.
        var shared = graphic.Material = new(box);
        using var page = new PageOnScreen(graphic);
        page.Tap("Create Instance of " + box.Name);
        world.Tap(world.ControlAfter("Shader", GuiControlKind.Button));
        page.Tap(lit.Name);
        Assert.Equal((lit, box), (graphic.Material!.Effect, shared.Effect));
    }

    [Fact]
    public void All_seventeen_shaders_draw_different_pictures()
    {
        using var log = new LogBook();
        graphic.Placement.SizeDelta = new(800, 400);
        // The query is lazy and runs when Distinct is counted below, so the check of the log has
        // to come after that count.
        var pictures = RoundedGraphic.CompatibleShaders.Select(shader =>
        {
            EffectPictures.Dress(graphic, shader, 100);
            using var picture = world.Renderer.TakeSnapshot();
            return Convert.ToBase64String(picture.ToPng());
        });
        Assert.Equal(17, pictures.Distinct().Count());
        Assert.Empty(log.Errors);
    }
}
