using System.Globalization;
using System.Threading;

namespace Tovlin.Tutorials;

/// <summary>
/// The first minutes of a new player, played as a script of ten chapters, and the doors of the main screen that open one by one
/// afterwards. No progress through the chapters is saved: who leaves in the middle begins them again.
/// </summary>
public sealed partial class FtueHub(PersonaHub personaHub) : IHub, IService
{
    public readonly string NoIntersisitalOfferId = "offer.no_interstitial_1";
    public readonly string StarterPackOfferId = "1";

    private const int LastBeginnerJob = 2;

    /// <summary>Tutorials of the table that count as known once the first minutes are over.</summary>
    private static readonly string[] KnownAfterwards = ["happiness", "bank", "main_ad", "business"];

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

    /// <summary>Ends the scripts that still wait; the next life opens its doors itself.</summary>
    private CancellationToken Life => _dynamic.GameApi.Life;

    /// <summary>Off for somebody who knows the game: a first life begins behind the opening, and nothing is introduced.</summary>
    public bool IsGuided { get; set; } = true;

    private MainWindowFtueView View => _mainDynamic.FtueView!;

    /// <summary>No day passes in the opening, and it ends with the second job. Whatever is further is somebody's life.</summary>
    private bool HasLived =>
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

    /// <summary>That state or a later one has been reached.</summary>
    public bool HaveState(State state) => _ftueDynamic.States.Exists(reached => reached >= state);

    public bool IsLower(State state) => !HaveState(state);

    public void LogState(string step)
    {
        Log.Info("Ftue step: " + step);
        _services.Analytic.LogFtueStep(step);
    }

    /// <summary>Gets the main screen ready for a life that has no record of having finished the opening.</summary>
    public async Task PrepareFtue()
    {
        if (HasLived || HaveState(State.IntroCompleted))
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

    /// <summary>Plays the opening, unless it lies behind this player. However it ends, he has a main screen and a saved life.</summary>
    public async Task Run()
    {
        // Beginners are left in peace until they start the game again.
        if (_dynamic.Work.Level <= LastBeginnerJob)
            _dynamic.Ad.AdsDisabled = true;
        if (HaveState(State.Completed))
            return;

        var config = World.Current.Resources.Config<FtueConfig>("FtueConfig");
        var isNew = IsLower(State.IntroCompleted);
        if (isNew)
            await PlayOpening(config);

        // Before the save, or a crash would have the opening wipe what it has given.
        ApplyState(State.Completed);
        if (isNew)
            SaveFirstLife();
        _services.LifeCycleService.ResetLastOfflineInterval();
        _api.Input.EnableTouch();
    }

    public void RunTest() => Run().Forget("the opening");

    /// <summary>Goes to where the first minutes would have led.</summary>
    public async Task Skip()
    {
        ApplyState(State.Completed);
        await SetDefaultPlayerStats();
        OnFtueCompleted();
    }

    /// <summary>A next life begins without them.</summary>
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

        // For things and the job the table only says whether there is one. Which one it is, is said here.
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

    /// <summary>At the end of the opening, at every later start, and after every death.</summary>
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

    public void SkipTutorial() => Array.ForEach(KnownAfterwards, _tutorial.ApplyTutorial);

    private async Task PlayOpening(FtueConfig? config)
    {
        LogState("ftue_started");
        _api.DisableSave();
        try
        {
            TakeEverythingAway();
            SetFtueEnabled(true);
            await _services.FtueWindow.Show(0);
            _services.FtueFlyersWindow.Show().Forget("laying out the flyers");
            _services.TapAreaWindow.Show().Forget("putting up the catcher of taps");
            await FtueSteps(config);
        }
        catch (Exception e)
        {
            Log.Exception(e, "playing the opening");
            LeaveBrokenOpening();
        }

        _services.FtueFlyersWindow.Hide();
        _services.FtueWindow.Hide();
        _services.TapAreaWindow.Hide();
        SetFtueEnabled(false);
    }

    private void TakeEverythingAway()
    {
        _services.Currency.Set(CurrencyType.Money, 0);
        _services.Environment.Loose(PropertyType.Clothes);

        // Taking a job saves even in the opening, so an earlier try may have left stars, and things in the wardrobe.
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

    /// <summary>The first goals can't be reached without the flyers, so the player is put behind them.</summary>
    private void LeaveBrokenOpening()
    {
        HideFinger();
        HideGuest().Forget("sending the guest home");
        SetDefaultPlayerStats().Forget("giving what the opening would have given");
        OnFtueCompleted();
        SwitchRelation("").Forget("clearing the stage");
        SwitchTransport("").Forget("clearing the stage");
        _services.MainScreenService.ShowAllEnvironment().Forget("setting the stage");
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
