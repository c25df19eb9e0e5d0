/*
 * Tests how the view service queues, shows, stacks and removes views. Show returns a request, or
 * null if it is turned down, and the request gets its view when its turn comes and the set-up has
 * ended. SlowView takes a given number of frames for that or fails, so a test can act while a view
 * is on its way. The list news collects opened views with a plus and closed ones with a minus,
 * which makes their order easy to compare.
 */
using System.Collections;
using R3;

namespace Tovlin.Game.Tests.Ui.Windows;

public sealed class TovlinViewServiceTests : IDisposable
{
    private static readonly ViewType Slow = new("SlowView", false);
    private static readonly ViewType Other = new("OtherView", false);

    private readonly TestWindows windows = new();
    private readonly List<string> news = [];

    public TovlinViewServiceTests()
    {
        windows.Add("SlowView", """<view component="SlowView"/>""").Add("OtherView", """<view component="OtherView" canvas-type="Dialog"/>""");
        windows.Data.OpenedViewStream.Subscribe(type => news.Add($"+{type}"));
        windows.Data.ClosedViewStream.Subscribe(type => news.Add($"-{type}"));
    }

    private IViewService Views => windows.Ui.ViewService;

    public void Dispose() => windows.Dispose();

    [Fact]
    public void Views_are_shown_one_after_another_in_the_order_of_the_requests()
    {
        var first = Views.Show(Slow, new SlowData(3))!;
        var second = Views.Show(Other, null)!;
        var third = Views.Show(Slow, new SlowData(1))!;
        // The set-up of the first view takes three frames and the world has not moved yet, so
        // nothing is done and the other two requests wait.
        Assert.False(first.RequestProcessed);
        Assert.Empty(news);
        windows.World.Run(1);
        Assert.Equal(["+SlowView", "+OtherView", "+SlowView"], news);
        // The version goes up with each show, even if the view was already open: three shows, but
        // only two views.
        Assert.Equal(3, Views.WindowStackVersion.Value);
        Assert.NotNull(second.View);

        // The third request has refreshed the first view and moved it to the top.
        Assert.Same(first.View, third.View);
        Assert.Equal(Slow, windows.Ui.Current);
        Views.Remove(Slow);
        // With the top view gone, the one below it is current again.
        Assert.Equal(Other, windows.Ui.Current);
        Assert.Same(second.View, windows.Data.CurrentOpenTypedViewCell.Value);
    }

    [Fact]
    public void A_view_that_fails_or_is_removed_during_its_set_up_does_not_block_the_next_one()
    {
        var failing = Views.Show(Slow, new SlowData(-1))!;
        var removed = Views.Show(Slow, new SlowData(5))!;
        var next = Views.Show(Other, null)!;
        // One frame is too short for a set-up of five, so Remove comes before the second view is
        // ready.
        windows.World.Step();
        Views.Remove(Slow);
        windows.World.Run(1);
        // A request counts as processed even if nothing came of it. The missing view is what tells
        // the caller that it failed.
        Assert.True(failing.RequestProcessed && removed.RequestProcessed);
        Assert.Null(failing.View);
        Assert.Null(removed.View);
        Assert.True(next.View.Exists());
        Assert.Equal(Other, windows.Ui.Current);
        Assert.False(Views.Exists(Slow));
    }

    [Theory]
    [InlineData("while another one is on its way", false)]
    [InlineData("by the game", true)]
    [InlineData("while nothing happens", true)]
    public void A_request_from_a_tap_is_dropped_while_another_view_is_being_shown(string when, bool isTaken)
    {
        // A request is dropped only if both things hold: another view is on its way and the player
        // asked for this one. A request by the game waits for its turn.
        if (when != "while nothing happens")
            Views.Show(Slow, new SlowData(3));
        var request = Views.Show(Other, new() { InitiatedByPlayerInput = when != "by the game" });
        Assert.Equal(isTaken, request is not null);
    }

    [Fact]
    public void Windows_that_can_wait_are_held_back_by_a_delay_token()
    {
        var token = Views.AddDelayToken(new(needDelay: true, "a test"));
        Views.Show(Slow, new SlowData(0) { AffectedByDelayToken = true });
        Views.Show(Other, null);
        // No frame has run. A set-up without waiting frames ends within Show, so the view without
        // the mark is open at once, past the held one.
        Assert.Equal(["+OtherView"], news);
        // A request that would have to wait for the token is dropped if it comes from the player.
        // The same request by the game, on the next line, is kept.
        Assert.Null(Views.Show(Other, new() { AffectedByDelayToken = true, InitiatedByPlayerInput = true }));
        Views.Show(Other, new() { AffectedByDelayToken = true });
        token.Dispose();
        // Disposing the token shows the held views at once, the later request first: Slow was
        // asked for before Other but comes after it.
        Assert.Equal(["+OtherView", "+OtherView", "+SlowView"], news);
    }

    [Fact]
    public void Removing_a_view_that_is_not_open_is_reported_and_changes_nothing()
    {
        Assert.False(Views.Remove(Other, isRemoved => news.Add($"{isRemoved}")));
        // The closing is announced before the callback runs, although there was no such view. The
        // result and the unchanged version show that nothing was removed.
        Assert.Equal(["-OtherView", "False"], news);
        Assert.Equal(0, Views.WindowStackVersion.Value);
    }

    [Fact]
    public void Only_a_view_that_fills_the_screen_covers_the_views_below()
    {
        Views.Show(Other, null);
        Views.Show(Slow, new SlowData(0));
        Assert.False(Views.IsOverlayed(Other));
        // Slow is already open, so this show gives it new data. Only now does it cover Other below
        // it, while the top view itself is never covered by its own data.
        Views.Show(Slow, new SlowData(0) { IsFullScreenView = true });
        Assert.True(Views.IsOverlayed(Other));
        Assert.False(Views.IsOverlayed(Slow));
    }

    [Fact]
    public void Every_view_type_is_found_by_its_name()
    {
        // The key is a new object, so the lookup works only if view types are compared by value.
        // The name of the type is BusinessScreenView, unlike that of its member.
        Assert.Same(TovlinViewType.BusinessesScreenView, TovlinViewType.AllViews[new("BusinessScreenView", false)]);
    }
}

internal sealed class SlowData(int frames) : ViewData
{
    /// <summary>How many frames the set-up of the view takes; below 0 it fails.</summary>
    public int Frames { get; } = frames;
}

internal sealed class SlowView : TypedView
{
    public override ViewType Type { get; } = new("SlowView", false);

    /// <summary>
    /// As an iterator it does nothing until the service steps through it. The failure therefore
    /// comes after the base set-up, in the middle of the work, and not from the call of Setup.
    /// </summary>
    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        var frames = ((SlowData)data).Frames;
        if (frames < 0)
            throw new InvalidOperationException("nothing to show");
        for (; frames > 0; frames--)
            yield return null;
    }
}

internal sealed class OtherView : TypedView
{
    public override ViewType Type { get; } = new("OtherView", false);
}
