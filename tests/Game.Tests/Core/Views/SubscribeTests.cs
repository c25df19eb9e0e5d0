using R3;
using Tovlin.Core.Views;
using Tovlin.Engine;
using Tovlin.Engine.Scenes;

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
    public void A_value_is_told_after_one_quiet_frame_and_only_the_last_of_a_burst()
    {
        listener.Subscribe(news, value => heard.Add($"{value} in frame {world.Clock.Frame}"));
        var start = world.Clock.Frame;
        news.OnNext(1);
        news.OnNext(2);
        world.Step();
        Assert.Empty(heard);
        news.OnNext(3);
        world.Step();
        Assert.Empty(heard);
        world.Step();
        Assert.Equal([$"3 in frame {start + 3}"], heard);
    }
}

internal sealed class Listener : GameBehaviour;
