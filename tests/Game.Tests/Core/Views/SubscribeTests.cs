/*
 * Checks when a GameBehaviour's subscriptions pass values on, and when they end. The sources are a
 * Subject, which keeps no value, and a ReactiveProperty, which starts at 7. Handlers write into
 * heard, and the tests compare that list before and after the world has run, because delivery
 * waits for a frame without changes.
 */
using R3;

namespace Tovlin.Game.Tests.Core.Views;

public sealed class SubscribeTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> heard = [];
    private readonly Listener listener = new SceneObject("Listener").Add<Listener>();
    private readonly Subject<int> news = new();
    private readonly ReactiveProperty<int> money = new(7);

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_handler_gets_only_the_last_value_after_a_frame_without_changes()
    {
        listener.Subscribe(news, value => heard.Add($"{value}"));
        for (var i = 1; i <= 9; i++)
        {
            news.OnNext(-i);
            news.OnNext(i);
            world.Step();
        }

        // A value arrived before each of the nine steps, so there was no quiet frame yet. The next
        // step is the first one, and it delivers only the 9.
        Assert.Empty(heard);
        world.Step();
        Assert.Equal(["9"], heard);
        world.Run(1);
        Assert.Single(heard);
    }

    [Theory]
    [InlineData("subject", false, "", "")]
    [InlineData("subject", true, "now", "now")]
    [InlineData("stream", true, "now", "now")]
    [InlineData("value", false, "", "")]
    [InlineData("value", true, "", "7")]
    [InlineData("property", false, "", "")]
    [InlineData("property", true, "", "now")]
    public void The_current_value_is_passed_on_if_requested(string source, bool andInvoke, string atOnce, string later)
    {
        void Tell() => heard.Add("now");
        _ = source switch
        {
            "subject" => listener.Subscribe(news, Tell, andInvoke),
            "stream" => listener.Subscribe(news.Where(n => n > 0), Tell, andInvoke),
            "value" => listener.Subscribe(money, value => heard.Add($"{value}"), andInvoke),
            _ => listener.Subscribe(money, Tell, andInvoke),
        };
        Assert.Equal(atOnce, string.Join(' ', heard));
        world.Run(0.5);
        Assert.Equal(later, string.Join(' ', heard));

        news.OnNext(1);
        money.Value++;
        world.Run(0.5);
        // Both sources change, but the listener follows only one of them, so one call is added.
        // For "value" with andInvoke these are 7 and then 8.
        Assert.Equal(later.Length == 0 ? 1 : 2, heard.Count);
    }

    [Fact]
    public void After_its_destruction_a_listener_gets_no_values_not_even_in_the_same_frame()
    {
        listener.Subscribe(money, value => heard.Add($"{value}"));
        money.Value = 8;
        // After this one step the 8 is still waiting for its quiet frame, so the destruction has
        // to drop a pending value, not just later ones.
        world.Step();
        listener.Object.Destroy();
        world.Run(0.5);
        money.Value = 9;
        world.Run(0.5);
        Assert.Empty(heard);
        Assert.True(listener.Collector.IsDisposed);
    }

    [Fact]
    public void A_listener_that_was_never_active_is_disposed_of_as_well()
    {
        // The object is inactive from its creation to its end, so disposal must not depend on the
        // listener having been active.
        var hidden = new SceneObject("Hidden", active: false).Add<Listener>();
        hidden.Subscribe(news, _ => heard.Add("hidden"));
        hidden.Object.Destroy();
        world.Step();
        Assert.True(hidden.Collector.IsDisposed);
    }

    [Fact]
    public void Subscribing_to_a_missing_source_and_a_failing_first_call_are_logged()
    {
        using var log = new LogBook();
        // The cast selects the overload for a Subject. The call logs an error and returns, and the
        // handler isn't called although andInvoke is true.
        listener.Subscribe((Subject<int>?)null, () => heard.Add("never"), true);
        listener.Subscribe(news, () => throw new InvalidOperationException("on purpose"), true);
        Assert.Empty(heard);
        Assert.Equal(2, log.Errors.Count());
        Assert.Contains("Reactive Property is NULL", log.Errors);
    }
}

internal sealed class Listener : GameBehaviour;
