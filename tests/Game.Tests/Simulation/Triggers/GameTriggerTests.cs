/*
 * Checks the service that remembers which named triggers have fired and calls their subscribers.
 * Most tests subscribe callbacks that write to the shared list heard, fire Rain, and compare the
 * list, which shows both who was called and in what order. The removeAfterInvoke argument decides
 * whether the subscribers stay for the next firing.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Triggers;

public sealed class GameTriggerTests : IDisposable
{
    private static readonly GameTriggerType Rain = new("Rain");

    private readonly FrameOfGame game = new();
    private readonly List<string> heard = [];

    private GameTriggerService Triggers => game.Context.Services.Trigger;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_late_subscriber_is_called_at_once_and_at_each_later_firing()
    {
        Triggers.Invoke("Rain", removeAfterInvoke: false);
        // Rain has already fired, so each of these two callbacks runs during its own Subscribe
        // call.
        var second = Triggers.Subscribe(Rain, () => heard.Add("a"));
        Triggers.Subscribe(Rain, () => heard.Add("b"));
        Assert.Equal(["a", "b"], heard);

        Triggers.Invoke(Rain, removeAfterInvoke: false);
        Assert.Equal(["a", "b", "a", "b"], heard);

        second.Dispose();
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        // The firing before this one reached b and then removed it, so this one finds nobody.
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Assert.Equal(["a", "b", "a", "b", "b"], heard);
    }

    [Fact]
    public void A_subscriber_may_unsubscribe_while_it_is_called()
    {
        IDisposable? first = null;
        // The callback relies on Rain not having fired yet. Otherwise it would run inside
        // Subscribe, before first has been assigned.
        first = Triggers.Subscribe(Rain, () => first!.Dispose());
        Triggers.Subscribe(Rain, () => heard.Add("b"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        // Removing the running subscriber must not make the service skip the one after it.
        Assert.Equal(["b"], heard);
    }

    [Fact]
    public void If_a_subscriber_fails_the_trigger_still_counts_as_fired()
    {
        game.Context.Events.GameTrigger.OnActivate.Subscribe(heard.Add);
        Triggers.Subscribe(Rain, () => throw new InvalidOperationException("wet"));
        Triggers.Subscribe(Rain, () => heard.Add("never"));
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Assert.True(Triggers.IsActivated(Rain));
        // The exception stops the later subscriber and also the OnActivate event, although the
        // trigger is already marked as fired.
        Assert.Empty(heard);
        Assert.Contains(game.Lines, l => l.Text.Contains("Invoking event Rain") && l.Text.Contains("wet"));

        Triggers.Invoke(Rain, removeAfterInvoke: true);
        // Only the event is heard now: the subscribers were removed even though one had failed.
        Assert.Equal(["Rain"], heard);
    }

    [Fact]
    public void In_a_new_life_no_trigger_has_fired_but_subscribers_stay()
    {
        Triggers.Subscribe(Rain, () => heard.Add("a"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        // A trigger set to false is saved as an entry of its own, not left out.
        Triggers.Set(GameTriggers.GymUnlocked, false);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Assert.Equal(new() { ["Rain"] = true, ["GymUnlocked"] = false }, saved.GameTriggers.Events);

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.False(Triggers.IsActivated(Rain));
        Assert.False(Triggers.IsActivatedRAW("GymUnlocked"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        // The callback from the former life is still subscribed and hears the new firing.
        Assert.Equal(["a", "a"], heard);
    }
}
