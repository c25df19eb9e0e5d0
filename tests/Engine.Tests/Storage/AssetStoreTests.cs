/*
 * Tests how the asset store shares, finishes, fails and releases loads. A load returns a handle at
 * once, and a world step completes it, so the tests step before they read Result. Loaders are
 * swapped for delegates where a test wants to count loads or to decide when they end.
 */
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Tests.Storage;

public class AssetStoreTests
{
    private sealed record Hat(string Name);

    [Fact]
    public void An_asset_stays_until_all_its_loads_are_released_by_handle_or_by_asset()
    {
        using var world = new World();
        var made = 0;
        // The counter goes into the name, so a second run of the loader shows as "red 2".
        world.Assets.AddLoader<Hat>(address => Task.FromResult<Hat?>(new($"{address} {++made}")));

        var (first, second, third) = (world.Assets.Load<Hat>("red"), world.Assets.Load<Hat>("red"), world.Assets.Load<Hat>("red"));
        Assert.Equal((false, true, null), (first.IsDone, first.IsValid, first.Result));
        world.Step();
        var hat = first.Result!;
        Assert.Same(hat, second.Result);

        // Three loads share one asset. The first release leaves 2, repeating it on the same handle
        // changes nothing, and the release by asset leaves 1. Disposing first then brings 0, which
        // unloads the asset and ends third too, though third was never released itself.
        second.Release();
        second.Release();
        world.Assets.Release(hat);
        Assert.Equal((false, null), (second.IsValid, second.Result));
        Assert.Equal((true, hat), (third.IsValid, third.Result));
        Assert.Equal([hat], world.Assets.Loaded);

        first.Dispose();
        Assert.Empty(world.Assets.Loaded);
        Assert.False(third.IsValid);
        third.Release();
        world.Assets.Release("no asset at all");

        var again = world.Assets.Load<Hat>("red");
        world.Step();
        // The old asset was unloaded before, so releasing it again must not count against the new
        // load of the same address.
        world.Assets.Release(hat);
        Assert.Equal(("red 2", true), (again.Result!.Name, again.IsValid));
    }

    [Fact]
    public void Loads_end_when_the_loader_decides_and_callbacks_run_before_awaiting_code()
    {
        using var world = new World();
        var doors = new Dictionary<string, TaskCompletionSource<object?>> { ["a"] = new(), ["b"] = new() };
        world.Assets.Loader = (address, _) => doors[address].Task;
        var log = new List<string>();

        async Task Use(string address)
        {
            var handle = world.Assets.Load<Hat>(address);
            handle.WhenDone(h => throw new InvalidOperationException("a faulty listener harms nobody"));
            handle.WhenDone(h => log.Add($"{h.Result!.Name} called"));
            log.Add($"{(await handle.Task).Name} awaited");
            // Added after the load has ended, this callback still runs in the same step, but only
            // after the current code has gone on: "-" comes before "late".
            handle.WhenDone(h => log.Add("late"));
            log.Add("-");
        }

        Use("a").Forget();
        Use("b").Forget();
        world.Step();
        // The second load ends first, which shows that loads don't wait for each other in the
        // order they were made.
        doors["b"].SetResult(new Hat("b"));
        world.Step();
        Assert.Equal(["b called", "b awaited", "-", "late"], log);
        doors["a"].SetResult(new Hat("a"));
        world.Step();
        Assert.Equal("a called,a awaited", string.Join(',', log[4..6]));
    }

    [Fact]
    public void A_failed_load_is_thrown_to_awaiting_code_and_otherwise_logged()
    {
        using var world = new World();
        var log = new List<string>();
        void Note(LogEntry e) => log.Add(e.Text);
        Log.Written += Note;

        var awaited = world.Assets.Load<Hat>("missing");
        // Asking for Task makes the caller responsible for the failure, so it is thrown there and
        // not logged. The released load is cancelled instead of failing.
        var task = awaited.Task;
        var released = world.Assets.Load<Hat>("missing too");
        var cancelled = released.Task;
        released.Release();
        world.Step();
        // Log.Written is static, so the listener goes before the assertions; a failing one then
        // can't leave it behind.
        Log.Written -= Note;
        Assert.IsType<FileNotFoundException>(task.Exception!.InnerException);
        Assert.Equal((true, true, null), (awaited.IsDone, awaited.IsValid, awaited.Result));
        Assert.True(cancelled.IsCanceled);
        Assert.Empty(log);

        Log.Written += Note;
        // Nobody takes this handle's Task, so the log is the only place where the failure can
        // appear.
        world.Assets.Load<Hat>("unheard");
        world.Step();
        Log.Written -= Note;
        Assert.Contains("unheard", Assert.Single(log));
    }

    [Fact]
    public void Created_objects_are_destroyed_when_they_or_their_handles_are_released()
    {
        using var world = new World();
        world.Assets.Templates = (address, parent) => address == "Bubble" ? new SceneObject(address, parent) : null;
        var place = new SceneObject("place");
        // The template delegate returns null for "Nothing", and that makes the creation fail
        // instead of giving an empty result.
        var (one, two, none) = (world.Assets.Create("Bubble", place), world.Assets.Create("Bubble", place), world.Assets.Create("Nothing"));
        var failure = none.Task;
        world.Step();
        Assert.Equal(2, place.Children.Count);
        Assert.True(failure.IsFaulted);

        world.Assets.Release(one.Result);
        two.Release();
        // No step is needed: the children leave their parent as soon as they are released.
        Assert.Empty(place.Children);
        Assert.False(one.IsValid);
    }

    [Fact]
    public void Types_without_a_loader_are_read_as_configuration_assets()
    {
        using var temp = new TempFolder();
        Directory.CreateDirectory(temp["config"]);
        File.WriteAllText(temp["config/Hats.json"], """{ "Names": ["red"], "From": "2026-01-05" }""");
        using var world = new World(new() { AssetsFolder = temp.Path });
        var handle = world.Assets.Load<HatConfig>("Hats");
        world.Step();
        // The list from the file replaces the default entry instead of being added to it.
        Assert.Equal(["red"], handle.Result!.Names);
        // A property of type object receives the plain text, not a date.
        Assert.Equal("2026-01-05", handle.Result.From);
    }

    private sealed class HatConfig
    {
        public List<string> Names { get; set; } = ["by default"];

        public object? From { get; set; }
    }
}
