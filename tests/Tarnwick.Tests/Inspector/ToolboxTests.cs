/*
 * Opens the toolbox pages and their helpers in a simulated window and checks what they show, store
 * and write. Walk is the shared route through Tools: it taps its way to a tool, hands the open
 * page to a callback and taps back to the root, once with an empty callback and once to take
 * pictures. The other tests set up a single tool themselves and compare its state or captions with
 * worked results. Point serves as the object to encode, and TwoCaches as the downloads to delete.
 */
using Tarnwick.Inspector.Json;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Storage;

namespace Tarnwick.Tests.Inspector;

public class ToolboxTests
{
    private static readonly string[][] Tools =
    [
        ["Singletons"], ["TAVI Documentation"], ["Data"], ["Data", "Cache"], ["Data", "Reflection"], ["Logs"], ["Profiler"],
        ["Time & Audio"], ["Screen Shots"], ["Texture Utils"], ["Debug"],
        ["Debug", "Probability Calculator"], ["Debug", "Random Seed Test"], ["Debug", "Json Inspector"], ["Debug", "ICfg Inspector"],
        ["Debug", "Managed Coroutines [0]"], ["Debug", "Gui Styles"], ["Debug", "Json Parcing"],
    ];

    [Fact]
    public void Every_tool_opens() => Walk(static (_, _) => { });

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures() => Walk(static (page, name) => page.Picture(name));

    [Theory]
    [InlineData("vector3", "Edit")]
    [InlineData("ClickConfirm", "Click")]
    [InlineData("sections folded", "Enter")]
    [InlineData("zebra", null)]
    public void The_manual_is_searched_by_keywords_and_signatures(string words, string? chapter)
    {
        using var page = new PageOnScreen(Tavi_Documentation.Inspect);
        page.Tap("<Search>");
        page.Type(null, words);
        // SingleOrDefault gives null when no chapter is left and throws when several are, so a
        // search must narrow the manual to one. Intersect counts a repeated caption once.
        Assert.Equal(chapter, page.Captions.Intersect(["Overview", "Write", "Edit", "Click", "Enter"]).SingleOrDefault());
    }

    [Fact]
    public void The_log_page_keeps_the_first_and_the_latest_lines_of_its_game()
    {
        var world = new World();
        var capture = TwLog.LogHandler;
        // Switching the capture on twice must not store a line twice.
        capture.SavingLogs = capture.SavingLogs = true;
        for (var i = 1; i <= 302; i++)
            Log.Info($"{i}");
        // Of 302 lines the first 150 remain, while 151 to 300 have made way for 301 and 302.
        // Keeping five then counts back from the end across that gap.
        Assert.Equal([.. Enumerable.Range(1, 150), 301, 302], capture.logs.Select(line => int.Parse(line.Log)));
        using (var page = new PageOnScreen(capture))
            page.Tap("Clear All But 5", "YES");
        // The capture ends with its world, so the line logged next must not appear in it.
        world.Dispose();
        Log.Info("later");
        Assert.Equal(["148", "149", "150", "301", "302"], capture.logs.Select(line => line.Log));
    }

    [Fact]
    public void Each_kind_of_timer_combines_its_runs_in_its_own_way()
    {
        using var page = new PageOnScreen(() => TwDebug.TimeProfiler.Instance.Inspect());
        var timers = TwDebug.TimeProfiler.Instance["Loading"];
        TwDebug.TimeProfiler.TimerCollectionElements.ValueBase[] kinds =
            [timers.Sum("s"), timers.Avg("a"), timers.Max("m"), timers.Last("l")];
        // Runs of 10, 50 and 30 ticks give a sum of 90, an average of 90 / 3 = 30, a maximum of 50
        // and a last value of 30.
        foreach (var ticks in new[] { 10, 50, 30 })
            Array.ForEach(kinds, kind => kind.OnComplete(ticks, "", -1));
        Assert.Equal([90, 30, 50, 30], kinds.Select(kind => kind.GetTotalTicksDuration()));

        var run = timers.Sum("s").Start(operationsCount: 4);
        run.Dispose();
        // A second Dispose must not count the four operations again.
        run.Dispose();
        Assert.Equal(4, timers.Sum("s").OperationsCount);
        Assert.Empty(page.Errors);
        // Two things go wrong here: "s" is already a Sum timer but is requested as Avg, and the
        // measured action throws. Both are expected as reported errors, not as an exception in the
        // test.
        timers.Avg("s").Measure(() => throw new InvalidOperationException());
        Assert.Equal(2, page.Errors.Count());
        page.World.Step();
        page.Tap("Loading", "Sort by duration.");
        Assert.Contains(page.Captions, caption => caption.StartsWith("Val "));
    }

    [Fact]
    public void A_range_can_be_zoomed_by_its_buttons_saved_and_read()
    {
        var range = new TwUtils.DynamicRangeFloat(0, 10, 5);
        using var page = new PageOnScreen(() => range.Inspect());
        // Zooming in keeps 30% of the width around the value 5, so 10 becomes 3. Zooming out
        // triples it to 9, so the second button does not exactly undo the first.
        page.Tap("><");
        Assert.Equal((3.5f, 6.5f), (range.dynamicMin, range.dynamicMax));
        page.Tap("<>");
        Assert.Equal((0.5f, 9.5f), (range.dynamicMin, range.dynamicMax));
        range.DecodeInternal(new TwUtils.DynamicRangeFloat(0, 1, 0).Encode().CfgData);
        Assert.Equal(new(0, 1, 0), range);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 255)]
    public void A_screen_shot_has_the_requested_scale_and_transparency(bool isTransparent, int alpha)
    {
        using var world = new World(new() { PixelSize = new(54, 96) });
        // The 54 by 96 screen is doubled to 108 by 192. The test puts nothing in the scene, so the
        // first pixel shows the background, whose alpha is being tested.
        var shot = new TwUtils.ScreenShootTaker { UpScale = 2, AlphaBackground = isTransparent }.RenderToCamera(Camera.Main);
        Assert.Equal((108, 192, alpha), ((int)shot.Width, (int)shot.Height, shot.GetPixels()[0].A));
    }

    /// <summary>
    /// Values keep their raw text, including quotes and the blank after a colon, and a comma or
    /// brace inside quotes splits nothing. In the unclosed list only the 1 is ended by a comma, so
    /// the 2 is dropped. {oops} has no colon, so it stays text and reports one error.
    /// </summary>
    [Theory]
    [InlineData("""{"a": 1, "b": [1, {"c": "x,}"}]}""", """{a: 1|b:[1|{c: "x,}"}]}""", 0)]
    [InlineData("answer: [1,2", "[1]", 0)]
    [InlineData("[[],{}]", "[[]|{}]", 0)]
    [InlineData("{oops}", "{oops}", 1)]
    public void A_JSON_text_is_decoded_down_to_its_values(string text, string tree, int errors)
    {
        var viewer = new EncodedJsonInspector(text);
        using var page = new PageOnScreen(viewer);
        page.Tap("Decode All");
        Assert.Equal((tree, errors), (Shape(viewer.rootJson), page.Errors.Count()));

        static string Shape(JsonBase node) => node switch
        {
            JsonList list => $"[{string.Join('|', list.values.Select(Shape))}]",
            JsonClass type => $"{{{string.Join('|', type.properties.Select(property => $"{property.name}:{Shape(property.data)}"))}}}",
            _ => node.AsJsonString!.data,
        };
    }

    [Fact]
    public void A_snapshot_of_an_object_can_be_taken_edited_and_restored()
    {
        var (explorer, point) = (new ICfgObjectExplorer(), new Point { X = 3, Y = 8 });
        using var page = new PageOnScreen(() => explorer.Inspect(point));
        page.Tap("<Add>");
        point.X = 100;
        // The snapshots are now (3, 8) and (100, 8). The second paste button belongs to y, so the
        // first snapshot becomes (3, 3), while the other one must still restore (100, 8).
        page.Tap("<Add>", "<Enter>", "Copy x data to buffer.");
        page.World.TapCaption("Paste x Data", skip: 1);
        page.Tap("<List>", "<Load>", "YES");
        Assert.Equal((3, 3), (point.X, point.Y));
        page.World.TapCaption("<Load>", skip: 1);
        page.Tap("YES");
        Assert.Equal((100, 8), (point.X, point.Y));
        Assert.Empty(page.Errors);
    }

    [Fact]
    public void Rows_of_JSON_show_the_chosen_property()
    {
        using var page = new PageOnScreen(new EncodedJsonInspector("""{"dogs":[{"name":"Dr. Rex","age":3},{"age":5}]}"""));
        page.Tap("Decode All", ">dogs [2] [Show]");
        Assert.Equal(2, page.Captions.Count(caption => caption.Contains("[dog ")));
        page.Tap("<Config>", "name");
        Assert.Single(page.Captions, caption => caption.Contains("\"Dr. Rex\" (name)"));
        Assert.Single(page.Captions, caption => caption.Contains("missing"));
        Assert.Empty(page.Errors);
    }

    [Fact]
    public void Snapshots_and_screen_shots_are_written_under_their_names()
    {
        var root = Directory.CreateTempSubdirectory("tools");
        using var world = new World(new() { AssetsFolder = root.CreateSubdirectory("assets").FullName });
        // The slash and colon in the name become underscores, which keeps the file in Points
        // despite the leading dots.
        ICfgExtensions.SaveToAssets(new Point { X = 3 }, "Points", "../a:b");
        new TwUtils.ScreenShootTaker { screenShotName = "shot" }.CaptureByScreenCaptureUtility();
        var files = root.GetFiles("*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(root.FullName, file.FullName));
        Assert.Equal(["ScreenShoots/shot.png", "assets/Points/.._a_b.bytes"],
            files.Select(path => path.Replace('\\', '/')).Order(StringComparer.Ordinal));
        root.Delete(recursive: true);
    }

    [Fact]
    public void The_tool_for_textures_works_only_in_an_authoring_tool()
    {
        using var page = new PageOnScreen(TwUtils.InspectAllUtils);
        page.Tap("Texture Utils");
        Assert.Contains("Only in Editor", page.Captions);
        page.World.Device.IsEditor = true;
        // Captions come from the latest draw, so the changed device setting shows only after a
        // step.
        page.World.Step();
        Assert.Contains("Extract Sprite Atlas Texture [NULL]", page.Captions);
    }

    [Fact]
    public void Downloads_can_be_deleted_folder_by_folder_or_all_at_once()
    {
        using var page = new PageOnScreen(TwUtils.InspectAllUtils);
        var downloads = new TwoCaches();
        page.World.Assets.Downloads = downloads;
        // The first tap removes /spare. The second asks for /used, which TwoCaches refuses to
        // remove by name; "Clear All" gives no name and so succeeds.
        page.Tap("Data", "Cache", "<Delete>", "<Delete>");
        Assert.Equal(["/used"], downloads.Caches);
        page.Tap("Clear All [1]", "YES");
        Assert.Empty(downloads.Caches);
    }

    private static void Walk(Action<PageOnScreen, string> look)
    {
        using var page = new PageOnScreen(TwUtils.InspectAllUtils);
        TwLog.LogHandler.SavingLogs = true;
        // This line and the timer below give the log and profiler pages something to show.
        Log.Info("The game has started, and this line is longer than the window is wide, as many are");
        TwDebug.TimeProfiler.Instance["Pool Instancers"].Sum("Coin").Measure(null);
        foreach (var path in Tools)
        {
            page.Tap(path);
            Assert.Contains("<Exit>", page.Captions);
            look(page, "tool-" + string.Concat(path[^1].Where(char.IsLetter)));
            // Closes the outer section while the inner one stays open inside it. For a path of
            // two, the taps below reopen the outer section, close the inner one by its header,
            // then close the outer one, so the next path starts at the root.
            page.Tap("<Exit>");
            if (path.Length == 2)
                page.Tap(path[0], path[1], path[0]);
        }

        Assert.Empty(page.Errors);
    }

    private sealed class TwoCaches : IAssetDownloads
    {
        private readonly List<string> _caches = ["/spare", "/used"];

        public IReadOnlyList<string> Caches => _caches;

        public Task<IReadOnlyList<string>> Find(string label) => throw new NotSupportedException();

        public Task<long> SizeLeft(IReadOnlyList<string> addresses) => throw new NotSupportedException();

        public Task Download(IReadOnlyList<string> addresses, Action<float> progress) => throw new NotSupportedException();

        /// <summary>
        /// Without a name everything goes. The result tells whether anything was removed, so it is
        /// false for /used by name and for an unknown path.
        /// </summary>
        public bool Clear(string? cache = null) => _caches.RemoveAll(path => cache is null || (path == cache && path != "/used")) > 0;
    }

    private sealed class Point : ICfg
    {
        public int X;
        public int Y;

        public CfgEncoder Encode() => new CfgEncoder().Add("x", X).Add("y", Y);

        /// <summary>
        /// The conditional yields a reference to assign through; a key other than "x" lands in Y.
        /// </summary>
        public void DecodeTag(string key, CfgData data) => (key == "x" ? ref X : ref Y) = data.ToInt();
    }
}
