/*
 * Checks how pictures, asset references, templates and downloads are loaded, shared and released.
 * The tests put requests to the services, call world.Run to let pending loads finish, then compare
 * what the image shows with what the world still holds in memory. To fix the order in which loads
 * end, some tests swap the world's loader or downloader for one that waits on a
 * TaskCompletionSource. xUnit builds a new instance for each test case, so swapped loaders and
 * logged errors don't carry over.
 */
using Newtonsoft.Json;
using Tovlin.Engine.Storage;

namespace Tovlin.Game.Tests.Core;

public sealed class AssetTests : IDisposable
{
    private readonly World world = new();
    private readonly LogBook log = new();
    private readonly RemoteAssetService assets = new();
    private readonly TovlinSpriteService sprites;
    private readonly Image image = new SceneObject("image").Add<Image>();

    /// <summary>
    /// Assigned here because a field initializer can't read another instance field such as assets.
    /// </summary>
    public AssetTests() => sprites = new(new(), assets);

    /// <summary>
    /// Names of the sprites still in memory. A name left here after its last use means that a
    /// release was missed.
    /// </summary>
    private IEnumerable<string> Held => world.Assets.Loaded.OfType<Sprite>().Select(sprite => sprite.Name);

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    [Fact]
    public void An_image_shows_the_picture_that_was_requested_last_and_releases_the_others()
    {
        var slow = new TaskCompletionSource<object?>();
        var usual = world.Assets.Loader;
        // Holds back Joy alone, so its answer arrives after Star is already shown and must be
        // dropped and released.
        world.Assets.Loader = (address, type) => address == "icons/joy" ? slow.Task : usual(address, type);
        foreach (var key in new[] { "Money", "Joy", "Star" })
        {
            sprites.SetSprite(image, key);
            world.Run(0.3);
        }

        slow.SetResult(world.Sprites.Find("icons/joy"));
        world.Run(0.3);
        Assert.Equal("icons/star", image.Sprite!.Name);
        Assert.Equal(["icons/star"], Held);

        // Neither an empty nor an unknown key may clear the picture. The empty key leaves two
        // spaces in the logged message.
        sprites.SetSprite(image, "");
        sprites.SetSprite(image, "Nonsense");
        world.Run(0.3);
        Assert.Equal("icons/star", image.Sprite.Name);
        Assert.Contains("Loading  failed", log.Errors);
        Assert.Contains("Loading Nonsense failed", log.Errors);

        // The image is destroyed while Health is still loading, so both Star and the late Health
        // must be released.
        sprites.SetSprite(image, "Health");
        image.Object.Destroy();
        world.Run(0.3);
        Assert.Empty(Held);
    }

    [Fact]
    public void A_shared_picture_stays_loaded_until_its_last_user_releases_it()
    {
        var pooled = new SpriteService(assets);
        // ToList starts both requests now, before the check that the image is transparent while it
        // waits.
        var uses = new[] { image, new SceneObject("other").Add<Image>() }.Select(i => pooled.SetSprite(i, "Star")).ToList();
        Assert.Equal(0, image.Alpha);
        world.Run(0.3);
        Assert.Equal((1, "icons/star"), (image.Alpha, image.Sprite!.Name));
        Done(uses[0])!.Dispose();
        Assert.Single(Held);
        Done(uses[1])!.Dispose();
        Assert.Empty(Held);
    }

    /// <summary>
    /// With Joy late, its answer must be ignored; with Star late, Joy arrives first and must then
    /// be replaced.
    /// </summary>
    [Theory]
    [InlineData("icons/joy")]
    [InlineData("icons/star")]
    public void Of_two_requested_pictures_the_later_one_is_shown_whichever_loads_first(string late)
    {
        var slow = new TaskCompletionSource<object?>();
        var usual = world.Assets.Loader;
        world.Assets.Loader = (address, type) => address == late ? slow.Task : usual(address, type);
        var (pooled, red) = (new SpriteService(assets), new Color(1, 0, 0));
        image.Color = red;
        pooled.SetAloneSprite(image, "Joy");
        pooled.SetAloneSprite(image, "Star");
        world.Run(0.3);
        slow.SetResult(world.Sprites.Find(late));
        world.Run(0.3);
        Assert.Equal(("icons/star", red), (image.Sprite!.Name, image.Color));
    }

    /// <summary>
    /// The last number counts logged errors: one for the missing name and another if the default is
    /// missing too. An unknown atlas logs one, even with a default given.
    /// </summary>
    [Theory]
    [InlineData("icons", "Star", "", "icons/star", 0)]
    [InlineData("icons", "nonsense", "joy", "icons/joy", 1)]
    [InlineData("icons", "nonsense", "neither", "MissingSprite", 2)]
    [InlineData("nowhere", "star", "joy", "MissingSprite", 1)]
    public void If_an_atlas_lacks_a_picture_the_default_or_the_missing_mark_is_shown(
        string atlas, string name, string otherwise, string shown, int errors)
    {
        sprites.LoadSpriteFromAtlas(image, new(atlas), name, otherwise);
        world.Run(0.3);
        Assert.Equal((shown, errors), (image.Sprite!.Name, log.Errors.Count()));
    }

    [Fact]
    public void An_asset_reference_is_loaded_once_for_all_callers()
    {
        // Key 0 has an address, key 1 an empty entry, and key 2 lies beyond the list. The last two
        // answer null before the star has loaded.
        var table = JsonConvert.DeserializeObject<EnumeratedAssetReferences<ExampleEnumeratedAssets, Sprite>>(
            """{"references": [{"Reference": "icons/star"}, {}]}""")!;
        var answers = new List<string?>();
        foreach (var key in new[] { 0, 0, 1, 2 })
            table.GetAssync((ExampleEnumeratedAssets)key, sprite => answers.Add(sprite?.Name));
        world.Run(0.3);
        Assert.Equal([null, null, "icons/star", "icons/star"], answers);
        // One release is enough, although two callers asked for the star.
        table.references[0].Release();
        Assert.Empty(Held);

        // Extends the list from two entries to three, one for each name of the enum.
        table.RefreshEnumNames();
        Assert.Equal(["LoadingScreen", "MainMenu", "Shop"], table.references.Select(entry => entry.Name));
    }

    [Fact]
    public void A_template_is_kept_until_it_is_unloaded()
    {
        var type = TovlinViewType.ChangeLanguageDialogView;
        foreach (var repository in new ILoadingResourceRepository[] { new LoadingResourceRepository(),
            new AddressableLoadingResourceRepository(assets) })
        {
            var first = Done(repository.LoadPrefab(type));
            Assert.Same(first, Done(repository.LoadPrefab(type)));
            repository.UnloadPrefab(type);
            Assert.False(repository.HasPrefab(type));
            Assert.Empty(world.Assets.Loaded);
            Assert.NotSame(first, Done(repository.LoadPrefab(type)));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_label_counts_as_downloaded_only_if_its_download_succeeds(bool goesWell)
    {
        var server = new HalfDownload();
        world.Assets.Downloads = server;
        assets.Setup();
        assets.SynchronizationWithRemote();
        world.Run(0.3);
        var downloader = assets.RemoteDownloader!;
        // The size is 3,670,016 bytes, or 3.5 MB, and half of it is 1.75 MB. Both are cut to whole
        // numbers, not rounded, which gives 1 / 3.
        Assert.Equal(new(0.5f, "1 / 3 MB", "remote_view_1"), downloader.GetProgress());

        if (goesWell)
            server.End.SetResult();
        else
            server.End.SetException(new IOException("on purpose"));
        world.Run(0.3);
        // Loaded becomes true even after a failure, so it tells that the attempt has ended;
        // IsLoaded tells whether it succeeded.
        Assert.Equal((goesWell, true), (assets.GetCurrentDownloading().IsLoaded, downloader.Loaded.Value));
    }

    /// <summary>
    /// Checks completion before reading Result, which would otherwise block the test forever on an
    /// unfinished task.
    /// </summary>
    private T Done<T>(Task<T> task)
    {
        world.Run(0.3);
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    private sealed class HalfDownload : IAssetDownloads
    {
        /// <summary>
        /// Keeps the download open at half until the test ends it, with success or with an
        /// exception.
        /// </summary>
        public TaskCompletionSource End { get; } = new();

        public IReadOnlyList<string> Caches => [];

        public Task<IReadOnlyList<string>> Find(string label) => Task.FromResult<IReadOnlyList<string>>(["a"]);

        public Task<long> SizeLeft(IReadOnlyList<string> addresses) => Task.FromResult(3_670_016L);

        public Task Download(IReadOnlyList<string> addresses, Action<float> progress)
        {
            progress(0.5f);
            return End.Task;
        }

        public bool Clear(string? cache = null) => true;
    }
}
