using System.Globalization;
using System.Threading;

namespace Tovlin.Tutorials;

/// <summary>
/// The opening, which consists of ten chapters, and the doors of the main screen that open after it. The progress within the opening
/// isn't saved: if the player leaves it, it starts again.
/// </summary>
public sealed partial class FtueHub(PersonaHub personaHub) : IHub, IService
{
    public readonly string NoIntersisitalOfferId = "offer.no_interstitial_1";
    public readonly string StarterPackOfferId = "1";

    private const int LastBeginnerJob = 2;

    /// <summary>Tutorials that count as done after the opening.</summary>
    private static readonly string[] DoneAfterOpening = ["happiness", "bank", "main_ad", "business"];

    private readonly PersonaHub _persona = personaHub;
    private Context _context = null!;
    private GameApi _api = null!;
    private Services _services = null!;
    private StaticData _static = null!;
    private DynamicData _dynamic = null!;
    private MainScreenContainer.Dynamic _mainDynamic = null!;
    private FtueContainer.Dynamic _ftueDynamic = null!;
    private GameTriggerService _triggerService = null!;
    private TutorialService _tutorial = null!;
    private UiService _ui = null!;

    /// <summary>Cancels the waiting scripts when the hero's life ends.</summary>
    private CancellationToken Life => _dynamic.GameApi.Life;

    /// <summary>Whether the player is guided. If not, the first life starts after the opening, and no tutorials are started.</summary>
    public bool IsGuided { get; set; } = true;

    private MainWindowFtueView View => _mainDynamic.FtueView!;

    /// <summary>Whether the life has gone beyond the opening. During the opening no day passes, and it ends with the second job.</summary>
    private bool IsPastOpening =>
        _dynamic.Cycle.CurrentDate > _dynamic.Cycle.Birthday || _dynamic.Work.Level > LastBeginnerJob || _dynamic.Death.DeathCount > 0;

    public void Init(Context context)
    {
        (_context, _api, _services, _ui) = (context, context.Api, context.Services, context.Api.Ui);
        (_static, _dynamic) = (context.StaticData, context.DynamicData);
        (_mainDynamic, _ftueDynamic) = (_dynamic.MainScreen, _dynamic.Ftue);
        (_triggerService, _tutorial) = (_services.Trigger, _services.Tutorial);
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        FollowTriggers();
    }

    public void OnLoad(PersistentData data) => _ftueDynamic.States = data.Ftue.States;

    public void OnSave(PersistentData data) => data.Ftue.States = _ftueDynamic.States;

    public void ApplyState(State state) => _ftueDynamic.States.Add(state);

    /// <summary>Whether the player has reached this state or a later one.</summary>
    public bool HaveState(State state) => _ftueDynamic.States.Exists(reached => reached >= state);

    /// <summary>Whether the player hasn't reached this state yet.</summary>
    public bool IsLower(State state) => !HaveState(state);

    public void LogState(string step)
    {
        Log.Info("Ftue step: " + step);
        _services.Analytic.LogFtueStep(step);
    }

    /// <summary>Prepares the main screen for the opening, or for the game if the opening is done or skipped.</summary>
    public async Task PrepareFtue()
    {
        if (IsPastOpening || HaveState(State.IntroCompleted))
        {
            ApplyState(State.Completed);
            OnFtueCompleted();
            return;
        }

        if (!IsGuided || !HasScreen)
        {
            await Skip();
            return;
        }

        await SetDefaultHome();
        LockUi();
    }

    public Task SetDefaultHome()
    {
        _services.MainScreenService.SetEmptyHomeAlpha(1);
        return _services.MainScreenService.SetEmptyHome("house_stat_modifier_6");
    }

    /// <summary>
    /// Plays the opening if the player hasn't finished it. Also ends properly after an error: the player then has a main screen and a
    /// saved life.
    /// </summary>
    public async Task Run()
    {
        // Beginners see no adverts until the game is started again.
        if (_dynamic.Work.Level <= LastBeginnerJob)
            _dynamic.Ad.AdsDisabled = true;
        if (HaveState(State.Completed))
            return;

        var config = World.Current.Resources.Config<FtueConfig>("FtueConfig");
        var isNew = IsLower(State.IntroCompleted);
        if (isNew)
            await PlayOpening(config);

        // Before the save. Otherwise the opening would start again after a crash, and would take away what it has given.
        ApplyState(State.Completed);
        if (isNew)
            SaveFirstLife();
        _services.LifeCycleService.ResetLastOfflineInterval();
        _api.Input.EnableTouch();
    }

    public void RunTest() => Run().Forget("the opening");

    /// <summary>Skips the opening and gives the player what he would have had after it.</summary>
    public async Task Skip()
    {
        ApplyState(State.Completed);
        await SetDefaultPlayerStats();
        OnFtueCompleted();
    }

    /// <summary>Starts a next life without the opening.</summary>
    public void ResetAfterDeath()
    {
        HideFinger();
        Skip().Forget("beginning the next life");
    }

    public Task SetDefaultPlayerStats()
    {
        _services.Goal.SkipFtue(Default("goal"));
        var currency = _dynamic.Currency;
        currency.Money.Set(double.TryParse(Default("money"), CultureInfo.InvariantCulture, out var money) ? money : 0);
        currency.Stars.Set(0);
        currency.Tickets.Set(int.TryParse(Default("tickets"), CultureInfo.InvariantCulture, out var tickets) ? tickets : 0);

        // The table only says whether the hero has an item or a job; the ids are set here.
        foreach (var type in new[] { PropertyType.Clothes, PropertyType.Food, PropertyType.Home })
        {
            if (Default(type.ToString().ToLowerInvariant()).Length > 0)
                _services.Environment.ChangeProperty(type, "1");
        }

        if (Default("work").Length > 0)
            _services.Work.SetWorkRaw("1_2");
        foreach (var type in new[] { CurrencyType.Ticket, CurrencyType.Money, CurrencyType.Star })
        {
            var value = currency.Of(type)!.Value;
            _context.Events.Currency.OnCurrencyUpdated.OnNext(new(type, value, value));
        }

        return Task.CompletedTask;
    }

    /// <summary>Completes the opening. Called at its end, at every later start of the game, and after the hero's death.</summary>
    public void OnFtueCompleted()
    {
        UnlockTriggers();
        _api.Trigger.SetTutorialComplete();
        SkipTutorial();
        UnlockUi();
        if (_static.Features.TapIncome)
            _services.MainScreenService.ActivateTapArea();
    }

    public void UnlockTriggers() => _api.Trigger.UnlockAlerts();

    public void SkipTutorial() => Array.ForEach(DoneAfterOpening, _tutorial.ApplyTutorial);

    private async Task PlayOpening(FtueConfig? config)
    {
        LogState("ftue_started");
        _api.DisableSave();
        try
        {
            ResetBelongings();
            SetFtueEnabled(true);
            await _services.FtueWindow.Show(0);
            _services.FtueFlyersWindow.Show().Forget("laying out the flyers");
            _services.TapAreaWindow.Show().Forget("opening the window that receives taps");
            await FtueSteps(config);
        }
        catch (Exception e)
        {
            Log.Exception(e, "playing the opening");
            EndFailedOpening();
        }

        _services.FtueFlyersWindow.Hide();
        _services.FtueWindow.Hide();
        _services.TapAreaWindow.Hide();
        SetFtueEnabled(false);
    }

    private void ResetBelongings()
    {
        _services.Currency.Set(CurrencyType.Money, 0);
        _services.Environment.Loose(PropertyType.Clothes);

        // Taking a job saves the game even during the opening. So an earlier attempt may have left stars and clothes.
        _services.Currency.Set(CurrencyType.Star, 0);
        _dynamic.Environment[PropertyType.Clothes].OwnedRegularClothes.Clear();
        _services.Environment.Loose(PropertyType.Food);
        _services.Environment.Loose(PropertyType.Home);
        _services.Work.SetWorkRaw("");
        _services.Goal.Reset();
        _dynamic.Tutorial.TutorialsDone.Clear();
    }

    private void SetFtueEnabled(bool isOn) =>
        _ftueDynamic.FtueEnabled = _services.WorkScreen.FtueEnabled = _services.NewIapShopScreen.FtueEnabled = isOn;

    /// <summary>
    /// Ends the opening after an error. The player gets what he would have had after it, because he couldn't reach the first goals
    /// without the opening.
    /// </summary>
    private void EndFailedOpening()
    {
        HideFinger();
        HideGuest().Forget("sending the guest home");
        SetDefaultPlayerStats().Forget("giving what the player gets in the opening");
        OnFtueCompleted();
        SwitchRelation("").Forget("hiding the partner");
        SwitchTransport("").Forget("hiding the vehicle");
        _services.MainScreenService.ShowAllEnvironment().Forget("showing the hero's belongings");
    }

    private void SaveFirstLife()
    {
        try
        {
            _api.EnableSave();
            _api.HardSave();
        }
        catch (Exception e)
        {
            Log.Exception(e, "saving after the opening");
        }

        LogState("ftue_completed");
    }

    private string Default(string key) => _static.Ftue.Map.GetValueOrDefault(key, "");
}
