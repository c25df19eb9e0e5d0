/*
 * Builds the view templates of the game and checks them without playing: their classes, animation
 * clips, backdrops, window types and the layers of the scene. Each test registers the views of the
 * game's assembly or uses a frame that has a scene, creates views by the file name of their
 * template, and looks through the objects. Templates are often filtered by the raw text of their
 * XML first, so that only the relevant ones are created. The findings are collected as text and
 * asserted together.
 */
namespace Tovlin.Game.Tests.Assets;

public class ViewTemplateTests
{
    [Fact]
    public void Every_template_is_valid_and_fits_its_class()
    {
        using var world = new World();
        world.Views.Register(typeof(GameApi).Assembly);
        Findings.AssertNone(world.Views.Check());
    }

    [Fact]
    public void Every_animation_clip_finds_the_parts_that_it_moves()
    {
        using var game = new FrameOfGame();
        game.World.Views.Register(typeof(GameApi).Assembly);
        var assets = game.World.Options.AssetsFolder;
        // Groups the players by their source, which is matched below with the name of a clip file.
        // Inactive objects count too, since a player may sit in a hidden part.
        var players = Directory.EnumerateFiles(Path.Combine(assets, "views"), "*.xml", SearchOption.AllDirectories)
            .Where(file => File.ReadAllText(file).Contains("ClipPlayer", StringComparison.Ordinal))
            .Select(file => game.World.Views.Create(Path.GetFileNameWithoutExtension(file)))
            .SelectMany(view => view.GetAllInChildren<ClipPlayer>(includeInactive: true))
            .ToLookup(player => player.Source);
        // One player that can play the clip is enough. A clip file without any player gives an
        // empty group, so its clips are reported as well.
        var lost = from file in Directory.EnumerateFiles(Path.Combine(assets, "clips"))
                   let source = Path.GetFileNameWithoutExtension(file)
                   from clip in Clip.ParseAll(File.ReadAllText(file))
                   where !players[source].Any(player => player.CanPlay(clip.Key))
                   select $"{source}, {clip.Key}: no template has all objects that the clip moves";
        Findings.AssertNone([.. lost]);
        // This is the opposite direction: a player that names a first clip must be able to play
        // it, and an empty name means that it has none.
        Assert.All(players.SelectMany(same => same), player => Assert.True(player.First == "" || player.CanPlay(player.First)));
    }

    /// <summary>Nothing is drawn below a backdrop, so old pixels would show through a hole in it.</summary>
    [Fact]
    public void Every_backdrop_is_opaque_everywhere()
    {
        using var game = new FrameOfGame();
        game.World.Views.Register(typeof(GameApi).Assembly);
        // The search in the file only narrows the choice; the property of the image decides. The
        // set makes a texture shared by several templates count once.
        var backdrops = Directory.EnumerateFiles(Path.Combine(game.World.Options.AssetsFolder, "views"), "*.xml", SearchOption.AllDirectories)
            .Where(file => File.ReadAllText(file).Contains("is-backdrop", StringComparison.Ordinal))
            .SelectMany(file => game.World.Views.Create(Path.GetFileNameWithoutExtension(file)).GetAllInChildren<Image>(includeInactive: true))
            .Where(image => image.IsBackdrop)
            .Select(image => image.Sprite!.Texture)
            .ToHashSet();
        // Without a backdrop the search for holes would pass without having looked at anything.
        Assert.NotEmpty(backdrops);

        // Several sizes are tried, since shapes that only touch each other leave a seam in some of them.
        var holes = from picture in backdrops
                    from width in new[] { 270, 443, 540, 607, 1080 }
                    let height = width * 16 / 9
                    let pixels = PixelsOf(picture, width, height)
                    let hole = Array.FindIndex(pixels, pixel => pixel.A < 255)
                    where hole >= 0
                    select $"{picture.Name}, {width} × {height}: {pixels.Count(pixel => pixel.A < 255)} pixels are transparent, "
                        + $"the first {hole % width} from the left and {hole / width} from below";
        Findings.AssertNone(holes);

        // The report reads the pixels row by row: at a width of 270, index 300 is the pixel 30
        // from the left and 1 from below.
        static Color32[] PixelsOf(Texture picture, int width, int height)
        {
            using var sheet = new DrawnTexture("backdrop", width, height);
            sheet.CopyFrom(picture);
            return sheet.GetPixels();
        }
    }

    [Fact]
    public void Every_window_of_a_service_has_a_template_of_the_right_class()
    {
        using var game = new FrameOfGame(hasScene: true);
        var wanted = new List<(ViewType Type, Type Class)>();
        foreach (var service in game.Context.Services.List)
        {
            // The first matching kind decides which class the template must have. Services of
            // other kinds add nothing to the list.
            if (service is BaseDialogService dialog)
                wanted.Add((dialog.ViewType, typeof(BaseDialogView)));
            else if (service is BaseScreenService2 page)
                wanted.Add((page.ViewType, typeof(BaseScreenWindowView)));
            else if (service is BaseScreenService old)
                wanted.Add((old.ViewType, typeof(TypedView)));
        }

        // Makes sure that the services were really collected, since an empty list would pass the
        // check below.
        Assert.Contains(wanted, window => window.Type == TovlinViewType.ConfirmDialogView);
        // The view is null if there is no template or it has no TypedView. The class test is then
        // already false, so the type is read only from a view that exists.
        var missing = from window in wanted
                      let view = game.World.Views.Has(window.Type.Name) ? game.World.Views.Create(window.Type.Name).Get<TypedView>() : null
                      where !window.Class.IsInstanceOfType(view) || !window.Type.Equals(view!.Type)
                      select $"{window.Type} has no template that makes a {window.Class.Name} of this type";
        Findings.AssertNone(missing.ToList());
    }

    [Fact]
    public void The_layers_of_the_scene_are_in_drawing_order()
    {
        using var world = new World();
        world.Views.Register(typeof(GameApi).Assembly);
        var scene = world.Views.CreateScene();
        Assert.Null(scene.Get<BrokenView>());
        // The names are compared in order, so a layer that is added, removed or moved must be
        // changed here too.
        Assert.Equal(
            ["Windows", "Dialogs", "TopBarContainer", "FxContent", "OverTopBar", "Tutorials", "IDFA"],
            scene.Find("Layers")!.Children.Select(c => c.Name));
        // Each layer must cover the whole root.
        Assert.All(scene.Find("Layers")!.Children, layer => Assert.Equal(world.Root.Placement.Size, layer.Placement.Size));
        Assert.Equal("FxContent", world.Root.FindTagged("FxContent")?.Name);
        Assert.True(scene.Find("LoadingWindowView")!.IsActive);
    }
}
