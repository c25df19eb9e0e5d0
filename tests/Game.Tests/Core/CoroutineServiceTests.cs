/*
 * Runs small enumerators as coroutines in a world that is stepped by hand, and checks when they
 * count as completed. Work builds a routine whose end is chosen by a text, and the tests then let
 * time pass or dispose the routine.
 */
using System.Collections;

namespace Tovlin.Game.Tests.Core;

public sealed class CoroutineServiceTests : IDisposable
{
    private readonly World world = new();
    private readonly LogBook log = new();
    private readonly CoroutineService service = new();

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    [Theory]
    [InlineData("ends")]
    [InlineData("ends at once")]
    [InlineData("fails")]
    [InlineData("is stopped")]
    public void A_routine_completes_once_however_it_ends(string how)
    {
        var seen = new List<int>();
        // The list holds what RunningCount was inside the callback. A single 1 proves that the
        // callback ran once, and that the routine was still counted then.
        var coro = service.Run(Work(how), () => seen.Add(service.RunningCount));
        if (how == "is stopped")
            coro.Dispose();
        world.Run(0.5);
        // Disposing a routine that is already over must not call the callback again.
        coro.Dispose();
        Assert.Equal([1], seen);
        Assert.Equal(0, service.RunningCount);
        Assert.True(coro.Completed.CurrentValue);
        Assert.Equal(how == "fails" ? 1 : 0, log.Errors.Count());
    }

    [Fact]
    public void A_routine_can_wait_for_several_others()
    {
        // With nothing to wait for, the routine completes within Run, before any step of the
        // world.
        var nothing = service.Run(CoroUtils.WaitComplete([]));
        Assert.True(nothing.Completed.CurrentValue);

        Coro[] both = [service.Run(Work("ends")), service.Run(Work("never"))];
        var wait = service.Run(CoroUtils.WaitComplete(both));
        world.Run(0.5);
        Assert.False(wait.Completed.CurrentValue);
        // A stopped routine counts as completed too, so the wait ends although this one would
        // never finish.
        both[1].Dispose();
        world.Run(0.5);
        Assert.True(wait.Completed.CurrentValue);
    }

    private static IEnumerator Work(string how)
    {
        if (how == "ends at once")
            yield break;
        yield return null;
        yield return null;
        if (how == "fails")
            throw new InvalidOperationException("on purpose");
        while (how == "never")
            yield return null;
    }
}
