using System.Numerics;

namespace Tovlin.Screens.Main;

/// <content>
/// Changes the home, the clothes, the partner and the vehicle in the room. Nothing happens while there is no main screen.
/// </content>
public sealed partial class MainScreenService
{
    private const float SlideTime = 0.3f;
    private const float HomeSlideTime = 0.4f;
    private const float PulseTime = 0.3f;
    private const float HomePulse = 1.07f;
    private const float Pulse = 1.1f;
    private const float AwayRight = 1000;
    private const float AwayLeft = -900;
    private const float PartnerAway = 2000;

    /// <summary>
    /// The normal positions of the hero, the partner and the vehicle. Read only once, because later they may be outside the screen.
    /// </summary>
    private readonly Dictionary<SceneObject, Vector3> _originalPositions = [];

    private HouseObject? _house;
    private string _shownHome = "";

    /// <summary>The clothes in which the hero is visible. In the opening, he doesn't own them.</summary>
    private string _shownClothes = "";

    public async Task SwitchHome(BaseElementPrototype to)
    {
        if (View is not { } view)
            return;

        // Only a better home is celebrated, and none in the opening.
        var shown = _context.StaticData.Environments.GetByType(PropertyType.Home)?.Find(home => home.Key == _shownHome);
        var isParty = to.Level > (shown?.Level ?? 0) && !_dynamicData.Ftue.FtueEnabled;
        view.StageCaption.Show(Text(isParty ? "main_screen.moved_up" : "main_screen.moved"), to, isParty);
        await SwitchHomeImpl(to.Key);
        view.StageCaption.Hide();
    }

    public Task SwitchHome(string toKey) => SwitchHomeImpl(toKey);

    /// <summary>Changes the home in the opening. Unlike <see cref="SwitchHome(string)"/>, it doesn't hide buttons or ignore taps.</summary>
    public Task SwitchHomeFtue(string toKey) => SwitchHomeInnerWithFade(toKey, withScale: false);

    /// <summary>Changes the home. The old one slides away and reveals the new one.</summary>
    public async Task SwitchHomeForward(string toKey)
    {
        if (View is null)
            return;
        var old = _house.OrNull();
        old?.SetPropsActive(false);
        var home = _house = await LoadHome(toKey);
        home.Object.MoveFirst();
        home.SetPropsActive(true);
        _api.PlaySound("SwitchHome", 0.7f);
        if (old is not null)
            await old.Placement.MoveX(home.Placement.Width, HomeSlideTime * 2).Ended;
        await PulseStage();
        await Flow.Delay(100);
        DestroyHome(old);
    }

    /// <param name="guest">The picture of the guest who comes. Null when he has left.</param>
    public Task ShowHomeBehindGuest(string? guest) =>
        _house.Exists() ? _spriteService.SetHomeBehindGuest(_house.Image, _shownHome, guest) : Task.CompletedTask;

    /// <summary>Sets the placeholder that is visible until a home is loaded.</summary>
    public Task SetEmptyHome(string toKey) => _spriteService.SetHomeOnMainScreen(View?.MainSceneContent.HomeEmpty, toKey);

    public void SetEmptyHomeAlpha(float alpha) => View?.MainSceneContent.HomeEmpty.SetAlpha(alpha);

    /// <param name="to">The new vehicle. Null removes the present one.</param>
    /// <param name="withDisappear">Whether the old vehicle drives off first.</param>
    public Task SwitchTransport(BaseElementPrototype? to, bool withDisappear) => SwitchTransportImpl(to?.Key ?? "", withDisappear);

    public Task SwitchTransport(string toKey, bool withDisappear) => SwitchTransportImpl(toKey, withDisappear);

    public Task SwitchClothes(BaseElementPrototype to, bool withDisappear) => SwitchClothesImpl(to.Key, withDisappear);

    public Task SwitchClothes(string toKey, bool withDisappear) => SwitchClothesImpl(toKey, withDisappear);

    public void SetClothes(string toKey)
    {
        _shownClothes = toKey;
        if (View is { } view)
            _api.Services.DaskAnimationService.PlayForShop(view.MainSceneContent.Clothes, toKey);
    }

    /// <summary>Shows the hero in the clothes that he owns.</summary>
    public void UpdateClothes() => SetClothes(Current(PropertyType.Clothes));

    /// <summary>The hero shows that he is glad of something new.</summary>
    public void Enjoy(PropertyType type)
    {
        if (View is { } view)
            _api.Services.DaskAnimationService.EnjoyCurrent(type, view.MainSceneContent.Clothes);
    }

    public Task SwitchRelation(BaseElementPrototype to, bool withDisappear) => SwitchRelationImpl(to.Key, withDisappear);

    public Task SwitchRelation(string toKey, bool withDisappear) => SwitchRelationImpl(toKey, withDisappear);

    private async Task SwitchTransportImpl(string toKey, bool withDisappear)
    {
        if (View is not { } view)
            return;
        var image = view.MainSceneContent.Transport;
        await Leave(image.Placement, AwayRight, withDisappear, _api.Audio.PlaySwipeOff);
        image.Object.SetActive(false);
        if (toKey.Length == 0)
            return;
        await _spriteService.SetTransportOnMainScreen(image, toKey);
        image.Object.SetActive(true);
        await Arrive(image.Placement);
        await Flow.Delay(100);
        _api.PlaySound("TransportBeep", 0.6f);
        await PulseOf(image.Placement, Pulse);
    }

    private async Task SwitchClothesImpl(string toKey, bool withDisappear)
    {
        if (View is not { } view)
            return;
        var hero = view.MainSceneContent.Clothes;
        if (withDisappear)
            view.MainSceneContent.Wardrobe.Play();
        await Leave(hero.Placement, AwayLeft, withDisappear, _api.Audio.PlaySwipeOff);
        hero.Object.SetActive(true);
        SetClothes(toKey);
        await Arrive(hero.Placement);
        await Flow.Delay(100);
        await PulseOf(hero.Placement, Pulse);
    }

    private async Task SwitchRelationImpl(string toKey, bool withDisappear)
    {
        if (View is not { } view)
            return;
        var partner = view.MainSceneContent.Relations;
        await Leave(partner.Placement, AwayRight, withDisappear, () => _api.PlaySound("SwipeOff", 0.4f));
        if (toKey.Length == 0)
        {
            partner.Placement.LocalPosition = NormalPositionOf(partner.Object) + new Vector3(PartnerAway, 0, 0);
            RefreshHeroFigure();
            return;
        }

        await _api.UpdateRelationsOnMainScreen(partner, toKey);
        RefreshHeroFigure();
        partner.Object.SetActive(true);
        await Arrive(partner.Placement);
        await Flow.Delay(100);
        _api.Services.RelationAnimation.Action(partner).Forget("the partner greets");
        await PulseOf(partner.Placement, Pulse);
    }

    /// <summary>Refreshes the hero's figure, because he moves differently with and without a partner.</summary>
    private void RefreshHeroFigure()
    {
        if (_shownClothes.IsValid())
            SetClothes(_shownClothes);
    }

    private static Task PulseOf(Placement what, float scale) => what.ScaleTo(scale, PulseTime).ThereAndBack().Ended;

    private async Task SwitchHomeImpl(string toKey)
    {
        if (View is not { } view)
            return;
        var finger = _dynamicData.UI.TapFinger.OrNull()?.Object.GetOrAdd<Group>();
        AllowTaps(view, false);
        finger?.Alpha = 0;
        try
        {
            await FadeCanvas(0, FadeTime);
            await SwitchHomeInnerWithFade(toKey, withScale: true);
        }
        finally
        {
            AllowTaps(view, true);
            finger?.Alpha = 1;
            await FadeCanvas(1, FadeTime);
        }
    }

    private async Task SwitchHomeInnerWithFade(string toKey, bool withScale)
    {
        if (View is null)
            return;
        await Flow.Delay(200);
        var old = _house.OrNull();
        old?.SetPropsActive(false);
        var home = _house = await LoadHome(toKey);
        var width = home.Placement.Width;
        home.Placement.AnchoredPosition = new(width, 0);
        home.SetPropsActive(true);
        if (old is not null)
        {
            old.Placement.MoveX(-width, HomeSlideTime);
            _api.PlaySound("SwitchHome", 0.7f);
        }

        await home.Placement.MoveX(0, HomeSlideTime).Ended;
        await Flow.Delay(100);
        if (withScale)
            await PulseStage();
        DestroyHome(old);
    }

    private async Task<HouseObject> LoadHome(string toKey)
    {
        _shownHome = toKey;
        var holder = View!.MainSceneContent.Home.Object;
        var built = World.Current.Views.Create(_houseConfig!.Default, holder);
        var home = built.Get<HouseObject>() ?? throw new InvalidOperationException($"{_houseConfig.Default} is no home");

        // Keep the home outside the screen until its picture is loaded.
        home.Placement.Fill();
        home.Placement.AnchoredPosition = new(home.Placement.Width * 2, 0);
        home.SetPropsActive(false);
        await _spriteService.SetHomeBehindGuest(home.Image, toKey, guest: null);
        home.Placement.AnchoredPosition = Vector2.Zero;
        return home;
    }

    private static void DestroyHome(HouseObject? home) => home?.Object.Destroy();

    private void FollowCourse(MainScreenView view)
    {
        if (_dynamicData.Education.State == EducationState.Active)
            Enjoy(PropertyType.Education);
        else if (_dynamicData.Education.State == EducationState.Completed)
            _api.Services.DaskAnimationService.EducationEnd(view.MainSceneContent.Clothes).Forget("celebrating a course");
    }

    private Task PulseStage() => View is { } view ? PulseOf(view.MainSceneContent.Placement, HomePulse) : Task.CompletedTask;

    /// <summary>Removes the people and things from the room, for the start of a life.</summary>
    private void ClearStage(MainSceneContent stage)
    {
        foreach (var part in new[] { stage.Transport.Object, stage.Relations.Object, stage.Clothes.Object })
            _originalPositions.TryAdd(part, part.Placement.LocalPosition);
        stage.Transport.Object.SetActive(false);
        stage.Pledge.Object.SetActive(false);
        stage.Keepsake.Show(null).Forget("hiding the keepsake");
        stage.Clothes.Object.SetActive(false);
        stage.Relations.Placement.LocalPosition = NormalPositionOf(stage.Relations.Object) + new Vector3(PartnerAway, 0, 0);
    }

    private void ShowPledge(Image pledge)
    {
        var name = _api.Services.Story.Pledges.Current;
        var isNew = name is not null && !pledge.Object.ActiveSelf;
        pledge.Object.SetActive(name is not null);
        if (!isNew)
            return;
        pledge.Sprite = World.Current.Sprites.Find($"moments/{name}");
        pledge.Alpha = 0;
        pledge.FadeTo(1, SlideTime);
    }

    /// <summary>Shows a thing from the new job as soon as the player sees the room. The hero and his partner are glad.</summary>
    private async Task BringKeepsake(MainScreenView view)
    {
        await Flow.Until(() => !view.Exists() || (IsShowing && _dynamicData.Ftue.Completed));
        if (!view.Exists() || !await view.MainSceneContent.Keepsake.Show(_dynamicData.Work.Current))
            return;
        Enjoy(PropertyType.Work);
        if (Current(PropertyType.Relations).IsValid())
            _api.Services.RelationAnimation.Action(view.MainSceneContent.Relations).Forget("the partner is glad of his new job");
    }

    private Vector3 NormalPositionOf(SceneObject part) => _originalPositions[part];

    private async Task Leave(Placement what, float x, bool animated, Action playSound)
    {
        var away = NormalPositionOf(what.Object) with { X = x, Z = 0 };
        if (!animated)
        {
            what.LocalPosition = away;
            return;
        }

        playSound();
        await what.MoveLocalTo(away, SlideTime).Ended;
    }

    private async Task Arrive(Placement what)
    {
        await Flow.Delay(200);
        _api.Audio.PlaySwipeOn();
        await what.MoveLocalTo(NormalPositionOf(what.Object), SlideTime).Ended;
    }
}
