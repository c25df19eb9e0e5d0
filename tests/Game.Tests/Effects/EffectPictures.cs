/*
 * Draws the graphic effects of the game into pictures, without asserting anything about them. Each
 * test gets its own world with the loading window as the page to draw over or hide. Put places a
 * component on a new object, Dress fits a rounded graphic to its shader, and ThreeMoments catches
 * a movement at three points in time.
 */
using System.Numerics;
using Tarnwick.Graphics.Procedural;
using Tovlin.Engine.Tests.Pictures;
using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;
using Tags = Tarnwick.Graphics.Procedural.ShaderTags;

namespace Tovlin.Game.Tests.Effects;

[Trait("Category", "Pictures")]
public sealed class EffectPictures : IDisposable
{
    private readonly World world = new(new() { PixelSize = new(540, 960) });
    private readonly SceneObject page;

    public EffectPictures()
    {
        // The views must be registered before the scene is created, or the page could not be found
        // in it.
        world.Views.Register(typeof(GameApi).Assembly);
        page = world.Views.CreateScene().Find("LoadingWindowView")!;
        world.Renderer.IsWatched = true;
        world.Run(0.1);
    }

    public void Dispose() => world.Dispose();

    /// <summary>Gives a graphic what the tags of a shader ask for.</summary>
    internal static void Dress(RoundedGraphic graphic, Effect shader, int radius)
    {
        var material = graphic.Material = new(shader);
        graphic.Sprite = material.Has(Tags.SpriteRoles.Hide) ? null : graphic.World.Sprites.Find("icons/star");
        // Without a sprite a white shape would say little, so it gets a strong colour; a sprite is
        // otherwise drawn with plain white.
        graphic.Color = graphic.Sprite is null || shader.Name.EndsWith("Graphic") ? Color.Parse("#FF9F43") : Color.White;
        // Shaders with unlinked corners get four different radii: 45 gives 0, 90, 22 and 45, the
        // half being cut to a whole number. Others get one radius for all corners.
        graphic.RoundedCournersPixels = material.Has(Tags.PerEdgeRoles.UnlinkedCourners) ? [0, radius * 2, radius / 2, radius] : [radius];
        // The atlas tag is asked first and wins over the fade tag; a shader with neither gets the
        // screen position.
        graphic.PositionData = material.Has(Tags.PixelPerfectUis.AtlasedPosition) ? RoundedGraphic.PositionDataType.AtlasPosition
            : material.Has(Tags.PixelPerfectUis.FadePosition) ? RoundedGraphic.PositionDataType.FadeOutPosition
            : RoundedGraphic.PositionDataType.ScreenPosition;
        graphic.fadeOutUvPosition = new(0.2f, 0, 0.6f, 1);
    }

    [Fact]
    public void Rounded_graphics()
    {
        // The blur is requested and given a second while the page is still visible. Hiding the
        // page first would leave nothing but the background to blur.
        Singleton.Get<Singleton_ScreenBlur>()!.RequestUpdate();
        world.Run(1);
        page.SetActive(false);
        world.Renderer.Background = Color.Parse("#6C5C9C");
        foreach (var (i, shader) in RoundedGraphic.CompatibleShaders.Index())
        {
            // Three columns, 345 apart, and rows 310 apart from 800 downwards: shader 4 lands at x
            // = 345 - 345 = 0 and y = 800 - 310 = 490.
            var place = new Vector2(i % 3 * 345 - 345, 800 - i / 3 * 310);
            Dress(Put<RoundedGraphic>(place, new(310, 190)), shader, 45);
            var label = Put<Label>(place - new Vector2(0, 135), new(330, 60));
            (label.Text, label.FontSize, label.Color) = (shader.Name.Split('/')[^1], 24, Color.White);
        }

        world.Save("effects/rounded");
    }

    [Theory]
    [InlineData(ProcessCommand.Blur)]
    [InlineData(ProcessCommand.Nothing)]
    [InlineData(ProcessCommand.WashAway)]
    [InlineData(ProcessCommand.ZoomOut)]
    public void Covers(ProcessCommand mode)
    {
        // The page is hidden by the transition itself, through the callback, so the pictures can
        // show the change from one state to the other.
        Singleton.Get<Singleton_BlurTransition>()!.Transition(() => page.SetActive(false), mode);
        world.Step();
        ThreeMoments($"cover-{mode}", 0.125);
    }

    [Fact]
    public void Small_effects()
    {
        page.SetActive(false);
        var image = Put<Image>(new(0, 500), new(500));
        var fade =
            new TextureFade(image.Material = new("texture-transition")) { TargetTexture = world.Sprites.Find("icons/star")!.Texture };
        // Completes the change to the star at once, so that the pictures show only the fade from
        // star to gift.
        fade.SkipLerp();
        fade.TargetTexture = world.Sprites.Find("icons/gift")!.Texture;
        // The fade is no component of the scene, so it has to be moved on by hand after each
        // frame.
        world.FrameEnded += () => new LerpData(true).Update(fade, canSkipLerp: false);

        var ring = Put<LoadingIconRotator>(default, default);
        // Eight circles, 45 degrees apart on a radius of 130, close the ring exactly.
        ring.loadingCircles = [.. Enumerable.Range(0, 8).Select(i => Put<Image>(TwMath.Rotate(new(0, 130), -45 * i), new(60)))];
        ring.loadingCircles.ForEach(circle => circle.Material = new("rounded") { Strength = 30 });

        var label = Put<Label>(new(0, -350), new(900, 140));
        (label.FontSize, label.Color) = (70, Color.White);
        label.StartRoutine(new TextAnimation().AnimateAsync("From the street to riches", text => label.Text = text, 30));
        Put<FadeYoYoAnimation>(new(-200, -650), new(260)).Object.Add<Image>().Sprite = world.Sprites.Find("icons/money");
        Put<ScaleYoYoAnimation>(new(200, -650), new(260)).Object.Add<Image>().Sprite = world.Sprites.Find("icons/trophy");
        ThreeMoments("small", 0.25);
    }

    [Fact]
    public void Free_camera()
    {
        Singleton.Get<Singleton_CameraOperatorGodMode>()!.MainCam = Camera.Main;
        world.Input.ReportDown(default, PointerButton.Middle);
        // Drags on by the same step after each frame while the middle button stays down, so the
        // camera differs in each picture.
        world.FrameEnded += () => world.Input.ReportMove(world.Input.Position + new Vector2(25, 8));
        ThreeMoments("camera", 0.125);
    }

    private static T Put<T>(Vector2 place, Vector2 size)
        where T : Component, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        (thing.Placement.AnchoredPosition, thing.Placement.SizeDelta) = (place, size);
        return thing.Add<T>();
    }

    private void ThreeMoments(string name, double apart)
    {
        for (var moment = 1; moment <= 3; moment++)
        {
            // The waits add up: with 0.125 the pictures are taken after 0.125, 0.25 and 0.375
            // seconds.
            world.Run(apart);
            world.Save($"effects/{name}-{moment}");
        }
    }
}
