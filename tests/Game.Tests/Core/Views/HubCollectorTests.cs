/*
 * Checks how a ReactiveHubBehaviour gathers changes into redraws. The tests share the set-up of
 * one Board, whose first reaction counts redraws in drawn, and then add sources, reactions or
 * gates and let the world run. A new board redraws once without any reported change, so a test has
 * to reset the count, include that redraw or hold it back with a gate.
 */
using R3;

namespace Tovlin.Game.Tests.Core.Views;

public sealed class HubCollectorTests : IDisposable
{
    private readonly World world = new();
    private readonly Board board = new SceneObject("Board").Add<Board>();
    private int drawn;

    public HubCollectorTests() => board.LateUpdateReaction(() => drawn++);

    public void Dispose() => world.Dispose();

    [Fact]
    public void Several_changes_in_a_frame_cause_one_redraw()
    {
        var money = new ReactiveProperty<int>(1);
        var sold = new Subject<string>();
        board.LateFrameSubscribe(money);
        board.LateFrameSubscribe(sold);
        world.Run(0.5);
        drawn = 0;

        money.Value = 2;
        money.Value = 3;
        sold.OnNext("car");
        world.Run(0.5);
        Assert.Equal(1, drawn);

        board.SetDirty();
        board.SetDirty();
        world.Step();
        Assert.Equal(2, drawn);
    }

    [Fact]
    public void A_redraw_causes_no_further_redraw_and_a_failing_reaction_does_not_stop_the_others()
    {
        using var log = new LogBook();
        board.LateUpdateReaction(null);
        board.LateUpdateReaction(board.SetDirty);
        board.LateUpdateReaction(() => throw new InvalidOperationException("on purpose"));
        board.LateUpdateReaction(() => drawn += 10);
        world.Run(0.5);
        // The counter from the constructor adds 1 and the last reaction adds 10. If the SetDirty
        // call inside the redraw caused another one, the sum would be 22.
        Assert.Equal(11, drawn);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_change_while_a_gate_is_closed_causes_no_redraw_later()
    {
        var isOpen = false;
        board.LateUpdateGate(() => isOpen);
        // The board's first redraw falls due in this step and is dropped by the closed gate, not
        // postponed, so opening the gate later brings nothing until SetDirty is called.
        world.Step();
        isOpen = true;
        world.Run(0.5);
        Assert.Equal(0, drawn);
        board.SetDirty();
        world.Run(0.5);
        Assert.Equal(1, drawn);
    }

    [Fact]
    public void A_gate_that_throws_counts_as_open()
    {
        using var log = new LogBook();
        board.LateUpdateGate(() => throw new InvalidOperationException("on purpose"));
        world.Step();
        Assert.Equal(1, drawn);
        Assert.Single(log.Errors);
    }

    private sealed class Board : ReactiveHubBehaviour;
}
