/*
 * Checks how a TovlinInnerView copes with repeated, nested and failing fills. Wallet counts the
 * runs of FillInternal, subscribes to News and then calls Filling, through which a test puts a
 * nested call or an exception into the middle of a fill.
 */
using R3;

namespace Tovlin.Game.Tests.Core.Views;

public sealed class InnerViewTests : IDisposable
{
    private readonly World world = new();
    private readonly LogBook log = new();

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    [Fact]
    public void Each_fill_shows_the_panel_and_ends_its_earlier_subscriptions()
    {
        var panel = Make();
        for (var i = 0; i < 3; i++)
        {
            panel.Fill();
            world.Run(0.5);
        }

        // Anything heard during the three fills is discarded. If the earlier subscriptions were
        // still alive, the one value sent next would be heard three times.
        panel.Heard = 0;
        panel.News.OnNext(1);
        world.Run(0.5);
        Assert.Equal(1, panel.Heard);
        Assert.True(panel.Object.IsActive);
        Assert.True(panel.filled);
    }

    [Fact]
    public void A_fill_inside_a_fill_is_refused_and_a_failed_fill_can_be_repeated()
    {
        var panel = Make();
        panel.Filling = () => panel.Fill();
        panel.Fill();
        Assert.Equal(1, panel.Fills);
        Assert.Equal("Recursive FillCall in Wallet. Remove base.Fill();", Assert.Single(log.Errors));

        panel = Make();
        panel.Filling = () => throw new InvalidOperationException("on purpose");
        panel.Fill();
        // The exception doesn't leave Fill, but filled stays false, and the next call runs the
        // fill again.
        Assert.False(panel.filled);
        panel.Filling = null;
        panel.Fill();
        Assert.True(panel.filled);
    }

    private static Wallet Make() => new SceneObject("Wallet", active: false).Add<Wallet>();

    private sealed class Wallet : TovlinInnerView
    {
        public Subject<int> News { get; } = new();

        public Action? Filling { get; set; }

        public int Fills { get; private set; }

        public int Heard { get; set; }

        protected override void FillInternal(TaskWaiter waiter)
        {
            Fills++;
            Subscribe(News, () => Heard++);
            Filling?.Invoke();
        }
    }
}
