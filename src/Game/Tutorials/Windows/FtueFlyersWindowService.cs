namespace Tovlin.Tutorials.Windows;

/// <summary>
/// The hero's work during the opening, which pays a coin for each tap. The window also shows the people in the street, who have no other
/// effect.
/// </summary>
public sealed class FtueFlyersWindowService : BaseScreenService2<FtueFlyersWindowView>
{
    private const float StreetTime = 0.35f;
    private const double ShortestGap = 0.22;

    private readonly TapService _tapService;
    private int _scenes;
    private int _people;
    private double _lastPasser;

    public FtueFlyersWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        _tapService = new(context, api);
        BgFadeInTime = 0;
    }

    public override ViewType ViewType => TovlinViewType.FtueFlyersWindowView;

    /// <summary>Opens the window without waiting until it is visible.</summary>
    public Task Show()
    {
        ShowImpl();
        return Task.CompletedTask;
    }

    public void ActivateTapArea()
    {
        _tapService.ActivateTapArea(_view.FlyersTapArea, GiveFlyer);
        if (_scenes < _view.Scenes.Count)
            Play(_view.Scenes[_scenes++]).Forget("a scene in the street");
    }

    public void ShowStreet() => FadeStreet(1);

    /// <summary>Shows the hero's former car, which drives past with its new owner.</summary>
    /// <param name="car">The picture key of the car.</param>
    public void DrivePast(string car)
    {
        if (_view.Street.Object.Find(car)?.Get<FlyerScene>() is { } scene)
            Play(scene).Forget("a car in the street");
    }

    /// <summary>Hides the street when other parts of the scene need its place. It remains visible until then.</summary>
    public void HideStreet() => FadeStreet(0);

    public void DeActivateTapArea() => _tapService.DeActivateTapArea(_view.FlyersTapArea);

    protected override Task DoFill(FtueFlyersWindowView view)
    {
        _tapService.Initialize(_context, view.FlyersIncomeParticle, view.FlyersParticle, _dynamic.UI.FxContent ?? view.Placement);
        view.FlyersParticle.Stop(clear: true);
        view.FlyersParticle.Deactivate();
        view.FlyersIncomeParticle.Deactivate();
        view.FlyersTapArea.Deactivate();
        view.Street.Deactivate();
        _scenes = 0;
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        _view.Collector.Clear();
        _tapService.Dispose();
    }

    private void FadeStreet(float alpha)
    {
        var street = _view.Street;
        street.StopAnimations();
        if (alpha > 0)
            street.Activate();
        street.FadeTo(alpha, StreetTime).OnComplete(() =>
        {
            street.Object.SetActive(alpha > 0);
            if (alpha == 0)
                _view.Scenes.ForEach(scene => scene.Deactivate());
        });
    }

    private async Task Play(FlyerScene scene)
    {
        scene.Activate();
        await Flow.Delay(scene.SoundAfter);
        if (!scene.Exists())
            return;
        _api.PlaySound(scene.Sound);
        await Flow.Delay(scene.GuestAfter);
        if (scene.GuestMove.IsValid())
            _dynamic.Persona.Targets.OrNull()?.GuestFigure.Play(scene.GuestMove, track: 1);
    }

    private void GiveFlyer()
    {
        if (_dynamic.MainScreen.View?.MainSceneContent.Clothes.Animation.Skeleton is { } hero)
        {
            hero.Carried = "ftue/flyer";
            hero.Play("hand-out", track: 1);
        }

        AddPasserby();
    }

    /// <summary>Adds a person who takes a flyer. Does nothing if the last one has just appeared, so that they don't overlap.</summary>
    private void AddPasserby()
    {
        if (Time.Elapsed - _lastPasser < ShortestGap)
            return;
        _lastPasser = Time.Elapsed;
        var passer = World.Current.Views.Copy(_view.Passer, _view.Passer.Object.Parent);
        passer.Get<Image>()!.Sprite = _view.People[_people++ % _view.People.Length];
        passer.Activate();
        WalkPast(passer, _people % 2 == 0 ? "FromLeft" : "FromRight").Forget("moving a passer-by in the street");
    }

    private static async Task WalkPast(ClipPlayer passer, string way)
    {
        passer.Play(way);

        // If the street is hidden meanwhile, removes the person, who would otherwise reappear with it.
        await Flow.Until(() => !passer.Exists() || !passer.IsPlaying || !passer.Object.IsActive);
        if (passer.Exists())
            passer.Object.Destroy();
    }
}
