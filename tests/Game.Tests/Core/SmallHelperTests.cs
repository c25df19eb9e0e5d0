/*
 * Covers small helpers that have little in common: arrays, JSON converters, random enum members,
 * toggles, reactions, routines and the single window canvas. Tests that need time to pass or scene
 * objects use the shared world field; routines advance only while that world runs. Most tests
 * build their objects, trigger one change and compare the state before and after.
 */
using System.Collections;
using System.Threading;
using Newtonsoft.Json;
using R3;

namespace Tovlin.Game.Tests.Core;

public sealed class SmallHelperTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no scene object or random state carries
    /// over, and Dispose ends the world after each one.
    /// </summary>
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The new element has the default value, and -1 puts it at the front. A missing array is
    /// created just long enough to hold the index: 2 gives three zeros.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, -1, new[] { 0, 1, 2, 3 })]
    [InlineData(new[] { 1, 2, 3 }, 0, new[] { 1, 0, 2, 3 })]
    [InlineData(new[] { 1, 2, 3 }, 2, new[] { 1, 2, 3, 0 })]
    [InlineData(null, 2, new[] { 0, 0, 0 })]
    public void A_new_element_is_inserted_after_the_given_index(int[]? array, int place, int[] expected)
    {
        IEnumerableExtensions.InsertAfterAndInit(ref array, place);
        Assert.Equal(expected, array);
    }

    [Fact]
    public void Empty_lists_and_cells_give_default_values()
    {
        Assert.Null(new List<string>().Last());
        Assert.Equal(5, TwGeneral.TryTake([], -1, 5));
        // Empty text and null become 0, text with digits is parsed, and 2.5 becomes 2.
        Assert.Equal([0, 0, 42, 2], JsonConvert.DeserializeObject<int[]>("""["", null, "42", 2.5]""", new EmptyStringToIntConverter())!);
        Assert.False(JsonConvert.DeserializeObject<SerializableDateTime>("""{"_isSet":false,"_ticks":0}""")!.IsSet);
    }

    [Fact]
    public void A_random_enum_member_does_not_use_the_random_numbers_of_the_game()
    {
        var before = world.Chance.State;
        // With even odds, the chance that 50 draws miss one of three members is below one in a
        // hundred million, so this does not fail by accident.
        Assert.Equal(3, Enumerable.Range(0, 50).Select(_ => RandomExtensions.GetRandom<ColorName>()).Distinct().Count());
        Assert.Equal(before, world.Chance.State);
    }

    [Fact]
    public void Toggles_bound_to_one_value_behave_like_tabs()
    {
        var current = new ReactiveProperty<int>(1);
        var toggles = Enumerable.Range(0, 3).Select(_ => new SceneObject("tab").Add<Button>().Object.Add<ToggleReactiveBase>()).ToList();
        foreach (var (tab, toggle) in toggles.Index())
            toggle.SubscribeToggle(toggle, tab, current);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.IsOn));
        // Pressing writes the toggle's index into the shared value. The other toggles follow that
        // value, which is why the second one turns off without being touched.
        toggles[2].Toggle!.Press();
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.IsOn));
    }

    [Fact]
    public void Reactions_that_are_added_at_each_show_run_as_often_as_in_the_last_show()
    {
        var (hub, runs) = (new HubCollector(), new List<int>());
        foreach (var show in new[] { 1, 2 })
        {
            // Marks the start of a new show, so the reactions added next take the place of the
            // earlier ones. Without it, views that subscribe at each show would react more and
            // more often.
            hub.BeginAgain();
            for (var i = 0; i < 2; i++)
                hub.AddReaction(() => runs.Add(show));
        }

        hub.ManagedUpdate(null);
        Assert.Equal([2, 2], runs);
    }

    [Fact]
    public void A_task_runs_a_routine_with_its_waits_and_inner_routines()
    {
        using var cancel = new CancellationTokenSource();
        var (steps, isOpen) = ("", false);
        var driven = Coro.WaitIEnumerator(Outer(), cancel);
        world.Run(1);
        // The inner routine has run up to its wait and the outer one is held behind it. Once
        // isOpen is true, b has to come before c.
        Assert.Equal("a", steps);
        isOpen = true;
        world.Run(1);
        Assert.Equal(("abc", true), (steps, driven.IsCompletedSuccessfully));

        IEnumerator Outer()
        {
            yield return Inner();
            steps += "c";
        }

        IEnumerator Inner()
        {
            steps += "a";
            yield return Pause.Until(() => isOpen);
            steps += "b";
        }
    }

    [Fact]
    public void A_second_canvas_of_the_same_kind_destroys_itself()
    {
        var (first, second) = (new SceneObject("a").Add<WindowCanvas>(), new SceneObject("b").Add<WindowCanvas>());
        // The canvas created first keeps the role of the instance; the later one removes itself as
        // it is added.
        Assert.Same(first, WindowCanvas.Instance);
        Assert.False(second.Exists());
        Assert.Equal(19.2f, first.CameraRect.Height, 0.001f);
    }
}
