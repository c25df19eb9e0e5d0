namespace Tovlin.Tutorials.Windows;

/// <summary>The only work that pays in the opening: a coin for a tap.</summary>
public sealed class FtueFlyersWindowService : BaseScreenService2<FtueFlyersWindowView>
{
    private readonly TapService _tapService;

    public FtueFlyersWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        _tapService = new(context, api);
        (CanvasFadeInTime, BgFadeInTime) = (0, 0);
    }

    public override ViewType ViewType => TovlinViewType.FtueFlyersWindowView;

    private Group Stack => _view.FlyersTapArea.Object.GetOrAdd<Group>();

    /// <summary>Doesn't wait until it stands.</summary>
    public Task Show()
    {
        ShowImpl();
        return Task.CompletedTask;
    }

    /// <summary>It lies there, and hands out nothing yet.</summary>
    public void ShowStack()
    {
        Stack.BlocksPointer = false;
        _view.FlyersTapArea.Activate();
    }

    public void ActivateTapArea()
    {
        Stack.BlocksPointer = true;
        _tapService.ActivateTapArea(_view.FlyersTapArea, null);
    }

    public void DeActivateTapArea() => _tapService.DeActivateTapArea(_view.FlyersTapArea);

    protected override Task DoFill(FtueFlyersWindowView view)
    {
        _tapService.Initialize(_context, view.FlyersIncomeParticle, view.FlyersParticle, _dynamic.UI.FxContent ?? view.Placement);
        view.FlyersParticle.Stop(clear: true);
        view.FlyersParticle.Deactivate();
        view.FlyersIncomeParticle.Deactivate();
        view.FlyersTapArea.Deactivate();
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        _view.Collector.Clear();
        _tapService.Dispose();
    }
}
