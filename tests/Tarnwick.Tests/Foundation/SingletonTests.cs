/*
 * Checks how services are registered, found, replaced and removed. Plain classes register when
 * constructed, scene components when enabled, and both are then found by type through Singleton.
 * The registry belongs to the current World, so every test starts with an empty one. The variants
 * of Lights differ in their rule for a second service of the same type, and Lights notes the calls
 * of its hooks.
 */
namespace Tarnwick.Tests.Foundation;

public class SingletonTests
{
    private interface ICook;

    private sealed class Baker : Singleton.ClassBase, ICook;

    /// <summary>
    /// Is found as ICook as well as by its own type. It keeps the default rule, under which the
    /// later of two is destroyed.
    /// </summary>
    private class Lights : Singleton.BehaniourBase, ICook
    {
        public List<string> Calls { get; } = [];

        protected override void OnRegisterServiceInterfaces() => RegisterServiceAs<ICook>();

        protected override void AfterEnable() => Calls.Add("after");

        protected override void OnBeforeOnDisableOrEnterPlayMode(bool afterEnableCalled) => Calls.Add($"off {afterEnableCalled}");
    }

    private sealed class NewestLights : Lights
    {
        protected override SingletonCollisionSolutionEnum SingletonCollisionSolution => SingletonCollisionSolutionEnum.DestroyPrevious;
    }

    private sealed class OldestLights : Lights
    {
        protected override SingletonCollisionSolutionEnum SingletonCollisionSolution => SingletonCollisionSolutionEnum.KeepBothAssignOld;
    }

    [Fact]
    public void A_service_is_found_by_its_type_until_another_one_replaces_it()
    {
        using var world = new World();
        Assert.Null(Singleton.Get<Baker>());
        var first = new Baker();
        Assert.Same(first, Singleton.Get<Baker>());

        Singleton.Collector.TryRemove(first);
        Assert.Null(Singleton.Collector.Get(typeof(Baker)));
        // Singleton.Get still answers with the removed service, unlike the collector. The next
        // registration, even of an unrelated type, ends that.
        Assert.Same(first, Singleton.Get<Baker>());
        Singleton.Collector.RegisterService("something else");
        Assert.Null(Singleton.Get<Baker>());

        var second = new Baker();
        // Removing a service that has already been replaced must leave its successor registered.
        Singleton.Collector.TryRemove(first, typeof(Baker));
        Assert.Same(second, Singleton.Get<Baker>());
        Singleton.Collector.RegisterService<ICook>(second);
        // The result has one entry per registration: second is listed as Baker and as ICook.
        Assert.Equal([second, second], Singleton.GetAll<ICook>());
    }

    [Fact]
    public void Each_game_has_services_of_its_own()
    {
        using (new World())
            _ = new Baker();
        using var world = new World();
        Assert.Null(Singleton.Get<Baker>());
    }

    [Fact]
    public void Trying_a_service_reports_whether_it_exists_and_worked()
    {
        using var world = new World();
        using var log = new LogBook();
        var failed = 0;
        Assert.False(Singleton.Try<Baker>(_ => { }, () => failed++, logOnServiceMissing: true));
        // A missing service gives the fallback 7 and, without the log flag, no further error.
        Assert.Equal(7, Singleton.TryGetValue<Baker, int>(_ => 1, 7));
        Assert.Equal(["Service Baker is missing"], log.Errors);

        _ = new Baker();
        // An exception in the action is logged and counts as a failure, so the failure callback
        // runs a second time.
        Assert.False(Singleton.Try<Baker>(_ => throw new InvalidOperationException("burnt"), () => failed++));
        Assert.Equal(2, failed);
        Assert.Contains("burnt", log.Errors.Last());
        Assert.Equal(1, Singleton.TryGetValue<Baker, int>(_ => 1, 7));
    }

    [Fact]
    public void A_scene_service_is_registered_from_its_enabling_until_it_is_destroyed()
    {
        using var world = new World();
        var lights = new SceneObject("lights").Add<Lights>();
        Assert.Same(lights, Singleton.Get<ICook>());
        // Registration happens at once on enabling, but AfterEnable waits for the next step.
        Assert.Empty(lights.Calls);
        world.Step();
        lights.Enabled = false;
        // Enabled and disabled again within one frame: AfterEnable is not called for this round,
        // hence "off False" and a single "after".
        lights.Enabled = true;
        lights.Enabled = false;
        world.Step();
        Assert.Equal(["after", "off True", "off False"], lights.Calls);
        // Disabling does not end the registration; destroying does, under both types.
        Assert.Same(lights, Singleton.Get<Lights>());

        lights.Object.DestroyNow();
        Assert.Null(Singleton.Collector.Get(typeof(Lights)));
        Assert.Null(Singleton.Collector.Get(typeof(ICook)));
    }

    [Fact]
    public void The_rule_of_a_scene_service_decides_which_of_two_stays()
    {
        using var world = new World();
        var (old, young) = Two<Lights>();
        Assert.Equal((true, false), (old.Exists(), young.Exists()));
        Assert.Same(old, Singleton.Get<Lights>());

        (old, young) = Two<NewestLights>();
        Assert.Equal((false, true), (old.Exists(), young.Exists()));
        // The step shows that the end of the old service does not take the registration of the
        // young one with it.
        world.Step();
        Assert.Same(young, Singleton.Get<NewestLights>());

        (old, young) = Two<OldestLights>();
        Assert.Equal((true, true), (old.Exists(), young.Exists()));
        Assert.Same(old, Singleton.Get<OldestLights>());
    }

    [Fact]
    public void An_editor_names_the_object_after_its_service()
    {
        using var world = new World();
        var lights = new SceneObject("lights").Add<OldestLights>();
        using var page = new PageOnScreen(lights);
        // The button is offered in an editor alone, and there just while the name differs from the
        // expected one.
        Assert.DoesNotContain("Set Go Name", page.Captions);
        world.Device.IsEditor = true;
        world.Step();
        page.Tap("Set Go Name");
        Assert.Equal("MGMT: Oldest lights", lights.Object.Name);
        world.Step();
        Assert.DoesNotContain("Set Go Name", page.Captions);
    }

    /// <summary>
    /// Tuple elements are evaluated from left to right, so the old one is enabled first. The tests
    /// of the rules depend on that order.
    /// </summary>
    private static (T Old, T Young) Two<T>()
        where T : Component, new() => (new SceneObject("old").Add<T>(), new SceneObject("young").Add<T>());
}
