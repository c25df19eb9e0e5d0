/*
 * Builds the main screen view, publishes its parts in the shared dynamic data and connects it to
 * game events. Show comes first: it creates or reuses the view, empties the room and leaves
 * everything transparent; ShowDefaultScreen or ShowAllEnvironment then makes it visible. The
 * subscriptions made in Bind belong to one view, so they are set up only when a view is created.
 * ForceHide drops the view together with the home, the banknote pool's contents and the recorded
 * positions, all of which depend on it.
 */
using R3;

namespace Tovlin.Screens.Main;

/// <summary>Creates the main screen, lets it appear, and makes its parts available to other features.</summary>
public sealed partial class MainScreenService : IService
{
    private const float FadeTime = 0.2f;
    private const float ShowUiTime = 0.3f;

    private readonly UiService _ui;
    private readonly DynamicData _dynamicData;
    private readonly GameApi _api;
    private readonly Events _events;
    private readonly TovlinSpriteService _spriteService;
    /// <summary>
    /// The same object as DynamicData.MainScreen, so what Publish writes here is at once visible to
    /// its readers.
    /// </summary>
    private readonly MainScreenContainer.Dynamic _dynamic;
    private readonly TapService _tapService;
    private readonly Context _context;

    /// <summary>
    /// Methods read this through View, whose OrNull decides whether the screen still counts as
    /// present.
    /// </summary>
    private MainScreenView? _view;
    private CanvasesComponent? _canvases;
    /// <summary>
    /// Loaded by the first Show and kept after ForceHide. LoadHome relies on it, so no home can be
    /// built before Show.
    /// </summary>
    private HouseScriptableObject? _houseConfig;

    /// <summary>Whether the hero is telling a joke after a tap.</summary>
    private bool _daskTapAnimation;

    public MainScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites)
    {
        (_context, _api, _ui, _spriteService) = (context, api, ui, sprites);
        (_dynamicData, _events, _dynamic) = (context.DynamicData, context.Events, context.DynamicData.MainScreen);
        // Must exist before the modifier subscription below, which takes one of its methods as the
        // handler.
        _tapService = new(context, api);
        // The banknote pool is null until this step is reported, and the income animation and
        // ForceHide use it without a check.
        _events.Loading.OnLoadStep.Where(step => step == 4).Subscribe(_ => InitPool());
        _events.Modifiers.ModifierAdded.Merge(_events.Modifiers.ModifierRemoved).Subscribe(_tapService.OnModifierUpdated);
    }

    public MainScreenView? View => _view.OrNull();

    public bool IsShowing => _ui.IsMainScreen;

    private string Current(PropertyType type) => _dynamicData.Environment[type].Current.Key;

    /// <summary>
    /// Creates the screen, or resets it for a new life. It stays hidden until <see cref="ShowDefaultScreen"/> or
    /// <see cref="ShowAllEnvironment"/>.
    /// </summary>
    public async Task Show()
    {
        if (!_ui.HasScreen)
            return;
        _houseConfig ??= await World.Current.Assets.Load<HouseScriptableObject>("houseScriptableObject").Task;
        // Noted before CreateView, because View is no longer null afterwards. Binding a reused
        // view again would double its subscriptions, and each event would then be handled twice.
        var isNew = View is null;
        if (isNew)
            await CreateView();
        // CreateView stores null if the UI service returns something other than a MainScreenView;
        // that ends here.
        var view = View ?? throw new InvalidOperationException("There is no main screen.");
        Publish(view);
        view.UICanvasGroup.Alpha = view.TopBar.CanvasGroup.Alpha = 0;
        await _spriteService.SetHomeOnMainScreen(view.MainSceneContent.HomeEmpty, "");
        // Records the normal positions before anything slides. Leave and Arrive look them up
        // directly, and a missing entry would throw.
        ClearStage(view.MainSceneContent);
        view.Deactivate();
        _events.UI.OnScreenReady.OnNext(TovlinViewType.MainScreenView);
        _events.MainScreen.OnScreenReady.OnNext(Unit.Default);
        if (isNew)
            Bind(view);
    }

    /// <summary>Shows the screen as it is.</summary>
    public async Task ShowDefaultScreen()
    {
        View.Activate();
        await ShowUi();
    }

    /// <summary>Shows the screen piece by piece: the home, the hero, his partner, his vehicle, and then the buttons.</summary>
    public async Task ShowAllEnvironment()
    {
        if (View is not { } view)
            return;
        view.Activate();
        view.StageCaption.Show(Text("main_screen.welcome"), _dynamicData.Environment[PropertyType.Home].Current.Prototype, isParty: false);
        AllowTaps(view, false);
        try
        {
            // Calls the inner method, because SwitchHome would allow taps and fade the buttons in
            // by itself before the sequence is over. The steps aren't awaited; the fixed delays
            // space them out, 4400 in all with partner and vehicle, 2600 with neither.
            SwitchHomeInnerWithFade(Current(PropertyType.Home), withScale: true).Forget("showing the home");
            await Flow.Delay(1200);
            // Without the disappearing step, he is put outside the room at once and only his
            // arrival is animated.
            SwitchClothes(Current(PropertyType.Clothes), withDisappear: false).Forget("showing the hero");
            await Flow.Delay(1000);
            if (_dynamicData.Environment[PropertyType.Relations].Current.ID.IsValid())
            {
                SwitchRelation(Current(PropertyType.Relations), withDisappear: false).Forget("showing the partner");
                await Flow.Delay(1000);
            }

            if (_dynamicData.Environment[PropertyType.Transport].Current.ID.IsValid())
            {
                SwitchTransport(Current(PropertyType.Transport), withDisappear: false).Forget("showing the vehicle");
                await Flow.Delay(800);
            }

            ShowPledge(view.MainSceneContent.Pledge);
            // Not awaited, since it may wait a long time for the opening to be completed, and the
            // buttons would stay hidden until then.
            BringKeepsake(view).Forget("showing the keepsake of his job");
            await Flow.Delay(400);
        }
        finally
        {
            // Also after an exception, so that the player can go on.
            AllowTaps(view, true);
            await ShowUi();
        }

        view.StageCaption.Hide();
        // Show sets the placeholder's picture again for the next life.
        _spriteService.Release(view.MainSceneContent.HomeEmpty);
    }

    /// <summary>The button or counter that belongs to a goal. Null while it isn't visible.</summary>
    public Placement? FindGoalTarget(GoalTarget target) => View?.FindGoalTarget(target) is { Object.IsActive: true } place ? place : null;

    public Task ShowUi() => FadeCanvas(1, ShowUiTime);

    public void ShowAdBanner() => View?.SafeArea.ApplySafeArea(View.SafeArea.AdBannerOffset);

    public void HideAdBanner() => View?.SafeArea.ApplySafeArea(0);

    public void OnScreenAreaChanged() => UpdatePositions();

    /// <summary>For scenes that call this themselves. The main screen subscribes to the clock instead.</summary>
    public void OnSecondTick() => CheckBusinessIncome();

    [DeveloperEntry]
    public void AutoTap() => _tapService.EnableAutoTap(true);

    [DeveloperEntry]
    public void AutoTap30() => AutoTap();

    [DeveloperEntry]
    public void AutoTap45() => AutoTap();

    [DeveloperEntry]
    public void AutoTap60() => AutoTap();

    [DeveloperEntry]
    public void AutoTapDisable() => _tapService.EnableAutoTap(false);

    /// <summary>From now on, taps on the home earn money.</summary>
    public void ActivateTapArea()
    {
        // Removing the handler first keeps it attached once, however often this is called;
        // otherwise one tap would be processed twice.
        DeactivateTapArea();
        if (View is { } view)
            view.TapArea.OnClick += ProcessTap;
    }

    public void DeactivateTapArea()
    {
        if (View is { } view)
            view.TapArea.OnClick -= ProcessTap;
    }

    /// <summary>Removes the screen. The next <see cref="Show"/> creates a new one.</summary>
    public void ForceHide()
    {
        if (View is not { } view)
            return;
        // CreateView moved the top bar to another parent. It has to return to the view first, or
        // hiding the view would leave it behind.
        view.TopBar.Object.SetParent(view.Object);
        _ui.Hide(TovlinViewType.MainScreenView);
        (_view, _house) = (null, null);
        // The banknotes are copies made from this view's template and placed under it, so the next
        // view needs its own.
        _moneyPool.Clear();
        // The keys are objects of the removed view; ClearStage records those of the next one.
        _originalPositions.Clear();
    }

    private async Task CreateView()
    {
        _view = await _ui.Show(TovlinViewType.MainScreenView, new() { KeepInCache = true }) as MainScreenView;
        await Flow.NextFrame();
        // Searched for again only when the earlier find is gone. If none is found, the top bar
        // stays inside the view.
        _canvases = _canvases.OrNull() ?? World.Current.Registry.Find<CanvasesComponent>(includeInactive: true);
        if (_view is not null && _canvases is not null)
            _view.TopBar.Object.SetParent(_canvases.TopBarContainer.Object);
    }

    /// <summary>
    /// Runs on reuse as well, and before the ready events, so that their listeners find the current
    /// parts.
    /// </summary>
    private void Publish(MainScreenView view)
    {
        _dynamic.View = view;
        _dynamic.Persona = view.PersonaTargets;
        _dynamic.TopBarView = view.TopBar;
        UpdatePositions();
        _dynamic.GooseParent = view.GooseParent;
        _dynamic.BattlePass = view.BattlePassButton.Object;
        _dynamic.FtueView = view.FtueView;
        _dynamic.BattlePassAlert = view.BattlePassAlert;
        _dynamic.AchievementsAlert = view.AchievementsAlert;
        _dynamic.DailyTasksAlert = view.DailyTasksAlert;
        _dynamic.CollectionsAlert = view.CollectionsAlert;
        _dynamic.AdCascadeAlert = view.AdCascadeAlert;
        _dynamic.AdsOfferTemplate = view.AdsOfferTemplate;
    }

    /// <summary>Sets the two positions that aren't worked out at each call.</summary>
    private void UpdatePositions() =>
        (_dynamic.MoneyPosition, _dynamic.TicketsPosition) = (View?.TopBar.Money.Placement, View?.TopBar.Tickets.Placement);

    private void Bind(MainScreenView view)
    {
        BindClicks(view);
        _tapService.Initialize(_context, view.TapIncomeParticle, view.TapFlyersParticle, view.FxContainer);
        var info = _dynamicData.PlayerInfo;
        // Each property sends its present value on subscription; Skip(1) drops it, so only later
        // changes count. The two subscriptions to this stream skip separately, and one change
        // refreshes both the partner and the hero.
        var looks = info.GrowOldState.Skip(1).AsUnitObservable().Merge(info.CurrentEmotion.Skip(1).AsUnitObservable());
        view.Collector.Add(looks.Subscribe(_ => _api.Services.RelationAnimation
            .UpdateOnMainScreen(view.MainSceneContent.Relations).Forget("updating the partner's looks")));
        view.Collector.Add(_events.Story.OnStoryEnd.Subscribe(_ => ShowPledge(view.MainSceneContent.Pledge)));
        // The job may change while another page is open; BringKeepsake itself waits until the room
        // is visible.
        view.Collector.Add(_events.Work.OnWorkChanged.Subscribe(
            _ => BringKeepsake(view).Forget("showing the keepsake of a new job")));
        view.Collector.Add(looks.Subscribe(_ => RefreshHero().Forget("updating the hero's looks")));
        view.Collector.Add(_events.Education.OnEducationChange.Subscribe(_ => FollowCourse(view)));
        view.Collector.Add(_events.Lifecycle.OnSecondTick.Subscribe(_ => CheckBusinessIncome()));
        RunPastimes(view).Forget("animating what the hero does at home");
    }

    private void BindClicks(MainScreenView view) => view.ReBindClick(view.DaskButton, OnHeroTapped);

    private async Task RefreshHero()
    {
        // Loading the figure of an older hero takes longer than a frame.
        await World.Current.Figures.Load(_api.Services.DaskAnimationService.Person);
        // The clothes are chosen after the loading, so a change made in the meantime is taken into
        // account.
        SetClothes(_dynamicData.Ftue.FtueEnabled ? _shownClothes : Current(PropertyType.Clothes));
    }

    private void OnHeroTapped()
    {
        if (_dynamicData.Ftue.Completed && !_daskTapAnimation)
            TapAnimation().Forget("the hero's joke");
    }

    private async Task TapAnimation()
    {
        // Set before the first await, so a second tap during the joke is ignored. The early return
        // without a joke also passes through the finally block and clears it.
        _daskTapAnimation = true;
        try
        {
            if (_api.Services.Character.GetJoke() is not { } joke || View is not { } view)
                return;
            var isGrumpy = _dynamicData.PlayerInfo.CurrentEmotion.Value == Emotion.Sad;
            // Not awaited, so that he moves while he speaks. The awaited speech decides when the
            // laugh begins, and by then the view may be gone.
            _api.Services.DaskAnimationService.Talk(view.MainSceneContent.Clothes, angry: isGrumpy).Forget("the hero talks");
            await _api.Persona.DaskSay(joke);
            if (view.Exists())
                _api.Services.DaskAnimationService.Laugh(view.MainSceneContent.Clothes).Forget("the hero laughs at his joke");
        }
        finally
        {
            // Also after an exception, so that the next tap works.
            _daskTapAnimation = false;
        }
    }

    /// <summary>
    /// A named method, because the same handler must be given again to detach it. The salary is
    /// read at each tap, so a changed one applies from the next tap on.
    /// </summary>
    private void ProcessTap() => _tapService.ProcessTap(_dynamicData.Work.ModifiedSalary);

    /// <summary>Sets whether the buttons take taps. They must not while they are hidden.</summary>
    private static void AllowTaps(MainScreenView view, bool isAllowed) =>
        view.UICanvasGroup.BlocksPointer = view.TopBar.CanvasGroup.BlocksPointer = isAllowed;

    private async Task FadeCanvas(float to, float duration)
    {
        if (View is not { } view)
            return;
        if (to > 0)
            view.StageCaption.EndWords();
        // The top bar may sit outside the view's own group, so it is faded separately. Both fades
        // take the same time, and awaiting one is enough.
        view.TopBar.CanvasGroup.FadeTo(to, duration);
        await view.UICanvasGroup.FadeTo(to, duration).Ended;
    }
}
