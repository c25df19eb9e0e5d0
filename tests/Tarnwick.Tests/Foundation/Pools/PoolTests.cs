/*
 * Checks how pools hand out, take back and limit scene objects. The first two tests use pools
 * created directly; the last uses a pool component in the scene, which the static Pool calls find
 * as a service. Every test opens its own World and disposes it at the end. Count and
 * InstancesCount cover the instances in use, while TotalCount includes those waiting to be reused.
 */
using System.Numerics;

namespace Tarnwick.Tests.Foundation.Pools;

public class PoolTests
{
    private sealed class Images : Pool.PreceduralWithLimits<Image>
    {
        public override int MaxInstances => 3;
    }

    private sealed class Sparks : PoolSingletonBase<Image>
    {
        public override int MAX_INSTANCES => 10;
    }

    [Fact]
    public void A_pool_reuses_returned_instances_before_it_creates_new_ones()
    {
        using var world = new World();
        var pool = new Pool.Precedural<Image>();
        // Index 4 needs five instances, so the pool makes the missing ones too and the last is
        // named "Image (5)".
        var fifth = pool.GetOrCreate(4, world.Root);
        Assert.Equal("Image (5)", fifth!.Object.Name);
        pool.SetInstancesTotal(3, world.Root);
        Assert.Equal((3, 5, false), (pool.Count, pool.TotalCount, fifth.Object.IsActive));

        // A destroyed instance must not be handed out again: Spawn passes over the fifth and wakes
        // the fourth.
        fifth.Object.Destroy();
        var fourth = pool.Spawn(world.Root);
        Assert.Equal(("Image (4)", true), (fourth.Object.Name, fourth.Object.IsActive));
        pool.ReturnToPool(fourth);
        // The second return must change nothing, or the total would exceed 3 in use plus 1
        // waiting.
        pool.ReturnToPool(fourth);
        Assert.Equal(4, pool.TotalCount);
        pool.ClearAll();
        Assert.Empty(world.Root.Children);
    }

    [Fact]
    public void A_full_pool_creates_no_more_instances()
    {
        using var world = new World();
        var pool = new Images();
        for (var i = 0; i < 3; i++)
            Assert.True(pool.TrySpawn(new(i, 0, 0), out _, world.Root));
        Assert.False(pool.TrySpawn(default, out _, world.Root));
        // This frees one of the three places. The spawn at x = 99 is out of view and must not use
        // it up.
        pool.ReturnToPool(pool[1]!);
        Assert.False(pool.TrySpawnIfVisible(new(99, 0, 0), out _, world.Root));
        Assert.True(pool.TrySpawnIfVisible(new(1, 2, 0), out var again, world.Root));
        Assert.Equal(new Vector3(1, 2, 0), again.Placement.Position);
    }

    [Fact]
    public void The_pool_of_the_scene_copies_its_templates_in_turn_and_destroys_all_when_disabled()
    {
        var assets = Directory.CreateTempSubdirectory("tovlin-pool-");
        Directory.CreateDirectory(Path.Combine(assets.FullName, "views"));
        File.WriteAllText(Path.Combine(assets.FullName, "theme.json"), "{}");
        foreach (var name in new[] { "A", "B", "C" })
            File.WriteAllText(Path.Combine(assets.FullName, "views", name + ".xml"), "<image/>");
        using var world = new World(new() { AssetsFolder = assets.FullName });
        using var log = new LogBook();
        // No pool is in the scene yet, which logs the missing service; the next try finds a pool
        // without templates.
        Assert.False(Pool.TrySpawn<Image>(default, out _));

        var sparks = new SceneObject("sparks").Add<Sparks>();
        Assert.False(Pool.TrySpawn<Image>(default, out _));
        Assert.Equal(["Service PoolSingletonBase`1 is missing", "No Prefabs"], log.Errors);

        sparks.prefabs.AddRange(new[] { "A", "B", "C" }.Select(name => world.Views.Create(name).Get<Image>()!));
        var made = 0;
        Pool.TrySpawnIfVisible<Image>(new(1, 0, 0), 5, _ => made++);
        // Nine instances are requested in two calls but seven are made, although the limit is 10,
        // so a request can be met in part.
        Pool.TrySpawnIfVisible<Image>(new(1, 0, 0), 4, _ => made++);
        Assert.Equal((7, 7), (made, sparks.InstancesCount));
        Assert.Equal("BACBACB", string.Concat(sparks.Select(i => i.Object.Name[0])));
        Assert.Equal("B(1)", sparks.Last().Object.Name);
        Assert.False(sparks.TrySpawnIfVisible(new(100, 0, 0), _ => made++));

        using (var page = new PageOnScreen(sparks))
        {
            Assert.Contains("Capacity: 7/10", page.Captions);
            page.Tap("Instance");
            Assert.DoesNotContain("Capacity: 7/10", page.Captions);
        }

        // Returning takes instances out of use during the loop, so the enumeration has to bear
        // that.
        foreach (var image in sparks)
            sparks.ReturnToPool(image);
        Assert.Equal((0, 7), (sparks.InstancesCount, sparks.TotalCount));

        var stray = new SceneObject("stray").Add<Image>();
        // An instance made elsewhere is adopted, once, and switched off.
        sparks.ReturnToPool(stray);
        sparks.ReturnToPool(stray);
        Assert.Equal((8, false), (sparks.TotalCount, stray.Object.IsActive));
        // An exception in the callback is logged, and the spawn still counts as done.
        Assert.True(sparks.TrySpawn(default, _ => throw new InvalidOperationException("on purpose")));
        Assert.Contains("on purpose", log.Errors.Last());

        sparks.Enabled = false;
        Assert.Equal(0, sparks.TotalCount);
        Assert.Empty(sparks.Object.Children);
        assets.Delete(true);
    }
}
