/*
 * Checks when the game swaps its balance tables for newer ones from an HTTP server, and when it
 * keeps what it has. The constructor starts a listener and writes its address into a config file,
 * which a game built on the same folder reads. A test lets Serve answer in the background, creates
 * the game and calls Ask, which steps the game until the update has ended. Serve reads the hash
 * and the tables from fields for each request, so a test can change them between two starts.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Device.Server;

namespace Tovlin.Game.Tests.App;

/// <summary>Asks a small server on this machine for newer tables.</summary>
public sealed class BalanceTests : IDisposable
{
    /// <summary>
    /// A table may come as an array, like Works, or as a string that holds one, like IAP, which is
    /// recorded as "iap". Null and an empty array add nothing to the record, so only two of these
    /// four names are expected in LoadedData.
    /// </summary>
    private const string Newer = """{"Works":[{"ID":"w"}],"IAP":"[{\"ID\":\"i\"}]","Food":null,"CardCollection":[]}""";

    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-balance").FullName;
    private readonly HttpListener server;
    /// <summary>
    /// Holds the Authorization header of each request, so its count is also the number of requests.
    /// </summary>
    private readonly List<string> asked = [];
    private string newest = "new";
    private string tables = "";

    public BalanceTests()
    {
        (server, var address) = Listen();
        Directory.CreateDirectory(Path.Combine(folder, "config"));
        File.WriteAllText(
            Path.Combine(folder, "config", "StaticDataServiceConfig.json"),
            JsonConvert.SerializeObject(new { ReleaseUrl = address, AutoUpdateInBuild = true, Auth = "c2VjcmV0" }));
    }

    public void Dispose()
    {
        server.Close();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// An answer is taken whole or not at all. In the fourth case Works is sound, but Food is a
    /// plain string, so Works isn't taken either and LoadedData stays empty.
    /// </summary>
    [Theory]
    [InlineData("newer tables", 200, Newer, true)]
    [InlineData("not even JSON", 200, "<html>", false)]
    [InlineData("an error page that is JSON", 404, """{"error":"gone"}""", false)]
    [InlineData("a table that is no table", 200, """{"Works":[{"ID":"w"}],"Food":"oops"}""", false)]
    [InlineData("a server that crashes", 500, "", false)]
    public void Only_a_complete_answer_replaces_the_tables(string what, int status, string answer, bool isTaken)
    {
        // Serve runs up to its first await before it returns, so the answer is set before the game
        // can ask.
        _ = Serve(status, answer);
        using var game = new FrameOfGame(assetsFolder: folder);
        Ask(game);

        var balance = game.Context.DynamicData.Version.Balance;
        Assert.True(isTaken == (balance.ProviderType == ProviderType.PlayerPreference), what);
        Assert.Equal(isTaken ? ["Works", "iap"] : [], balance.LoadedData.Order(StringComparer.OrdinalIgnoreCase).Reverse());
        Assert.Equal(isTaken, game.Api.StaticData.GetFileProvider("Works") is PlayerDataPrototypeFileProvider);
        Assert.All(asked, a => Assert.Equal("Basic c2VjcmV0", a));

        // The same hash is not asked for twice.
        var count = asked.Count;
        Ask(game);
        Assert.Equal(isTaken ? count + 1 : asked.Count, asked.Count);
    }

    [Fact]
    public void If_the_settings_are_missing_no_other_table_is_loaded()
    {
        using var log = new LogBook();
        using var game = new FrameOfGame(assetsFolder: folder);
        // The folder holds only the config, so the first table is already missing. A single logged
        // error shows that loading stopped there.
        var load = game.Api.StaticData.Load();
        game.World.Run(1);
        Assert.True(load.IsFaulted);
        Assert.Equal(["Failed to load TextAsset at PrototypesJson/GeneralSettings"], log.Errors);
    }

    [Fact]
    public void A_table_that_is_missing_in_the_next_answer_stays_as_it_was()
    {
        _ = Serve(200, """{"Food":[{"ID":"f"}],"Works":[{"ID":"w"}]}""");
        using var game = new FrameOfGame(assetsFolder: folder);
        var earlier = new BalanceContainer
        {
            Hash = "old",
            LoadedData = ["Works", "Gym"],
            ProviderType = ProviderType.PlayerPreference,
            PreviousVersion = CurrentBundleVersion.Version,
        };
        game.World.Preferences.SetText("balance", JsonConvert.SerializeObject(earlier));
        Ask(game);

        var stored = JsonConvert.DeserializeObject<BalanceContainer>(game.World.Preferences.GetText("balance"))!;
        Assert.Equal(("new", "Spring", ProviderType.PlayerPreference), (stored.Hash, stored.Name, stored.ProviderType));
        // New names are appended to the recorded ones and duplicates stay: Works and Gym plus Food
        // and Works give four entries.
        Assert.Equal(["Food", "Gym", "Works", "Works"], stored.LoadedData.Order());
    }

    [Fact]
    public void A_start_that_is_killed_after_loading_newer_tables_keeps_the_old_ones_usable()
    {
        _ = Serve(200, "");
        var data = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;
        Start("""{"Works":[{"ID":"old"}],"Food":[{"ID":"old"}]}""", "old", isKilled: false);
        Assert.IsType<PlayerDataPrototypeFileProvider>(Start("", "old", isKilled: true));
        Assert.IsType<PlayerDataPrototypeFileProvider>(Start("""{"Works":[{"ID":"new"}]}""", "new", isKilled: true));
        // The start before this one left new tables on the disk beside the record of the old ones.
        // Such a pair isn't used, so the tables come from the resources until a start completes.
        Assert.IsType<ResourcesPrototypeFileProvider>(Start("", "", isKilled: true));
        Assert.IsType<PlayerDataPrototypeFileProvider>(Start("""{"Works":[{"ID":"new"}]}""", "new", isKilled: false));
        Assert.IsType<PlayerDataPrototypeFileProvider>(Start("", "", isKilled: true));

        // A start writes new tables at once, but their record only when the main screen is open. So a killed start keeps the old record.
        IPrototypeFileProvider Start(string answer, string hash, bool isKilled)
        {
            (tables, newest) = (answer, hash);
            var record = Path.Combine(data, "preferences.json");
            // The record must exist already, so the first start of a test can't be a killed one.
            var before = isKilled ? File.ReadAllBytes(record) : [];
            IPrototypeFileProvider inUse;
            using (var game = new FrameOfGame(data, folder))
            {
                Ask(game);
                inUse = game.Api.StaticData.GetFileProvider("Works");
            }

            // Put back only after the game is disposed, so that nothing written on the way out
            // survives either.
            if (isKilled)
                File.WriteAllBytes(record, before);
            return inUse;
        }
    }

    [Fact]
    public void The_server_can_replace_every_table_except_the_tutorials()
    {
        using var game = new FrameOfGame();
        var own = Directory.GetFiles(Path.Combine(game.World.Options.AssetsFolder, PrototypePaths.JsonFolderPath), "*.json")
            .Select(Path.GetFileNameWithoutExtension);
        // A table file whose name isn't among those of the response fails this test, and a
        // difference in case is enough.
        Assert.Equal(["tutorial"], own.Except(new BalanceMessage.Response().Tables().Select(table => table.Name)));
    }

    [Fact]
    public void Without_a_server_the_present_tables_stay_in_use()
    {
        // The config still names the closed address, so the request fails, yet Ask demands that
        // the update ends without an exception.
        server.Close();
        using var game = new FrameOfGame(assetsFolder: folder);
        game.World.Preferences.SetText("balance", """{"Hash":"old","LoadedData":["Works"],"ProviderType":2,"PreviousVersion":6595}""");
        Ask(game);
        Assert.Equal("old", game.Context.DynamicData.Version.Balance.Hash);
    }

    [Fact]
    public void If_newer_tables_cannot_be_saved_the_game_starts_all_the_same()
    {
        _ = Serve(200, Newer);
        var data = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;
        // A file with the name of the folder for the tables keeps that folder from being created.
        File.WriteAllText(Path.Combine(data, PrototypePaths.JsonFolderPath), "in the way");
        using var game = new FrameOfGame(data, folder);
        Ask(game);
        Assert.IsType<ResourcesPrototypeFileProvider>(game.Api.StaticData.GetFileProvider("Works"));
    }

    /// <summary>Starts a server on a random port, and tries another one if the port is taken, for example by another test.</summary>
    private static (HttpListener Server, string Address) Listen()
    {
        // Start throws if the prefix is in use. The exception of the 20th attempt is no longer
        // caught and fails the test.
        for (var attempt = 1; ; attempt++)
        {
            var address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}";
            var server = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                server.Start();
                return (server, address);
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                server.Close();
            }
        }
    }

    private static void Ask(FrameOfGame game)
    {
        var update = game.Api.StaticData.TryUpdateBalance(game.Context.DynamicData);
        // The request takes real time, while the game moves only when stepped, so a short sleep
        // follows each step. After 20 seconds the loop gives up and the assertion fails, as it
        // does for an update that threw.
        var end = Environment.TickCount64 + 20_000;
        while (!update.IsCompleted && Environment.TickCount64 < end)
        {
            game.World.Step(0.1);
            System.Threading.Thread.Sleep(1);
        }

        Assert.True(update.IsCompletedSuccessfully, update.Exception?.Message);
    }

    private async Task Serve(int status, string answer)
    {
        tables = answer;
        try
        {
            while (server.IsListening)
            {
                var call = await server.GetContextAsync().ConfigureAwait(false);
                lock (asked)
                    asked.Add(call.Request.Headers["Authorization"] ?? "");
                var isHash = call.Request.Url!.AbsolutePath.EndsWith("/hash", StringComparison.Ordinal);
                var text = Encoding.UTF8.GetBytes(isHash ? new JObject { ["Hash"] = newest, ["Name"] = "Spring" }.ToString() : tables);
                // The status applies only to the tables. The hash arrives in each case, so the
                // cases differ only in the second answer.
                call.Response.StatusCode = isHash ? 200 : status;
                call.Response.OutputStream.Write(text);
                call.Response.Close();
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
            // The test has closed the server.
        }
    }
}
