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
    public void Who_comes_late_is_told_at_once_and_again_at_the_next_firing()
    {
        Triggers.Invoke("Rain", removeAfterInvoke: false);
        var second = Triggers.Subscribe(Rain, () => heard.Add("a"));
        Triggers.Subscribe(Rain, () => heard.Add("b"));
        Assert.Equal(["a", "b"], heard);

        Triggers.Invoke(Rain, removeAfterInvoke: false);
        Assert.Equal(["a", "b", "a", "b"], heard);

        second.Dispose();
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Assert.Equal(["a", "b", "a", "b", "b"], heard);
    }

    [Fact]
    public void Who_stops_listening_when_he_is_told_keeps_nobody_from_hearing_it()
    {
        IDisposable? first = null;
        first = Triggers.Subscribe(Rain, () => first!.Dispose());
        Triggers.Subscribe(Rain, () => heard.Add("b"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        Assert.Equal(["b"], heard);
    }

    [Fact]
    public void A_failing_listener_ends_the_firing_but_not_the_fact()
    {
        game.Context.Events.GameTrigger.OnActivate.Subscribe(heard.Add);
        Triggers.Subscribe(Rain, () => throw new InvalidOperationException("wet"));
        Triggers.Subscribe(Rain, () => heard.Add("never"));
        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Assert.True(Triggers.IsActivated(Rain));
        Assert.Empty(heard);
        Assert.Contains(game.Lines, l => l.Text.Contains("Invoking event Rain") && l.Text.Contains("wet"));

        Triggers.Invoke(Rain, removeAfterInvoke: true);
        Assert.Equal(["Rain"], heard);
    }

    [Fact]
    public void A_new_life_knows_nothing_but_listeners_stay()
    {
        Triggers.Subscribe(Rain, () => heard.Add("a"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        Triggers.Set(GameTriggers.GymUnlocked, false);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Assert.Equal(new() { ["Rain"] = true, ["GymUnlocked"] = false }, saved.GameTriggers.Events);

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.False(Triggers.IsActivated(Rain));
        Assert.False(Triggers.IsActivatedRAW("GymUnlocked"));
        Triggers.Invoke(Rain, removeAfterInvoke: false);
        Assert.Equal(["a", "a"], heard);
    }
}
