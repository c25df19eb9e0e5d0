/*
 * Checks that a tween's task reports completion only if the tween reaches its end, and
 * cancellation if it is killed, its token is cancelled or its collector is cleared. Each case runs
 * the world part of the way, causes the trouble and runs on.
 */
using System.Threading;
using R3;

namespace Tovlin.Game.Tests.Core;

public sealed class TweenUtilsTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("nothing", TaskStatus.RanToCompletion)]
    [InlineData("kill", TaskStatus.Canceled)]
    [InlineData("token", TaskStatus.Canceled)]
    [InlineData("bag", TaskStatus.Canceled)]
    public void A_task_of_a_tween_succeeds_only_if_the_tween_reaches_its_end(string trouble, TaskStatus status)
    {
        using var token = new CancellationTokenSource();
        using var bag = new CompositeDisposable();
        var shown = 0;
        var tween = 0.TweenTo(100, 1, value => shown = value).AddTCollector(bag);
        var (task, wait) = (tween.AsTask(token.Token), world.Routines.Start(tween.WaitEnd()));
        // The tween lasts 1, so at 0.3 it is still under way when the trouble comes.
        world.Run(0.3);
        Assert.True(wait.IsRunning);

        (trouble switch { "kill" => tween.Kill, "token" => token.Cancel, "bag" => bag.Clear, _ => (Action?)null })?.Invoke();
        world.Run(1);
        Assert.Equal((status, trouble == "nothing", false), (task.Status, shown == 100, wait.IsRunning));
        // A task requested after the end must report the same outcome as the one that was waiting.
        Assert.Equal(status, tween.AsTask().Status);
        Assert.Empty(bag);
    }
}
