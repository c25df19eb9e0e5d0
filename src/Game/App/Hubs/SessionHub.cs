namespace Tovlin.App.Hubs;

/// <summary>The moments at which a whole life changes: it is loaded, it ends, the next one begins.</summary>
public sealed class SessionHub(TouchHub touch) : IHub, IService
{
    private const int PauseMs = 2000;

    /// <summary>The number of the death whose next life has not begun yet. It reaches the disk in one file with the life.</summary>
    private const string CountedDeathKey = "counted_death";

    private readonly TouchHub _input = touch;
    private SaveService _save = null!;
    private Services _services = null!;
    private DynamicData _dynamicData = null!;
    private UiService _ui = null!;
    private GameApi _api = null!;

    /// <summary>This life is over for good, also when the game was closed before the next one began.</summary>
    public bool IsDeathCounted => World.Current.Preferences.GetInt(CountedDeathKey, -1) == _dynamicData.Death.DeathCount;

    public void Init(Context context)
    {
        _services = context.Services;
        _api = context.Api;
        _dynamicData = context.DynamicData;
        _save = _services.Save;
        _ui = _services.Ui;
    }

    public Task LoadSave() => _save.Load();

    public Task LoadSaveAfterDeath() => _save.LoadSaveAfterDeath();

    /// <summary>Says goodbye to a life and begins the next one.</summary>
    public async Task Death(DeathType type)
    {
        // The settings can be reached meanwhile, but a life ends only once.
        if (!_dynamicData.GameApi.TryEnd())
            return;
        _input.EnableTouch();
        CountOnce(type);
        _services.Analytic.RememberLife();
        await _ui.ShowDeathView();
        await LoadingAfterDeath();
        if (type != DeathType.None)
            MessageBus.Publish(new AnalyticDeathMessage(type.ToString().ToLowerInvariant()));
        _save.Save(alwaysSave: true);
    }

    /// <summary>The one place where a life ends. What the next one finds is what it would find after a restart.</summary>
    public async Task LoadingAfterDeath()
    {
        _services.LoadingWindow.ChangeHero(HeroLooks.Loaded.FigureOf(_dynamicData.Death.DeathCount));
        await _ui.ShowLoadingView();
        _dynamicData.GameApi.TryEnd();
        foreach (var screen in _services.List.OfType<BaseScreenService2>())
            screen.ForceHide();
        foreach (var dialog in _services.List.OfType<BaseDialogService>())
            dialog.ForceHide();
        _services.MainScreenService.ForceHide();
        _ui.HideAllScreens();
        _api.Executor.Clear();

        // The old life stays the saved one until the new one has its job, home and money.
        _save.HardSave();
        _save.Renew();
        _dynamicData.GameApi.MakeNext();
        await LoadSaveAfterDeath();
        await Flow.Delay(PauseMs);
        await Flow.Until(() => _api.Losing.IsCompleted);
        _api.Ftue.ResetAfterDeath();
        _dynamicData.GameApi.HaveNext();
        World.Current.Preferences.Delete(CountedDeathKey);
        _save.HardSave();

        await _services.MainScreenService.Show();
        _api.Ftue.OnFtueCompleted();
        _ui.HideLoadingView();
        await _services.MainScreenService.ShowAllEnvironment();
        _services.Cycle.StartCycle();
        _api.StartGame().Forget("starting a new life");
    }

    /// <summary>Asks the player whether to begin anew. Returns at once; the old life ends meanwhile.</summary>
    public async Task<bool> RemoveCharacter()
    {
        if (await _ui.AskToEndLife() != true)
            return false;

        // It may have ended by itself while he was asked.
        if (_dynamicData.GameApi.IsGameCycleActive)
        {
            _dynamicData.PlayerInfo.Dead = DeathType.Manual;
            Death(DeathType.Manual).Forget("ending a life");
        }

        return true;
    }

    private void CountOnce(DeathType type)
    {
        if (IsDeathCounted)
            return;
        _services.Statistic.Death(type);
        World.Current.Preferences.SetInt(CountedDeathKey, ++_dynamicData.Death.DeathCount);
        _save.HardSave();
    }
}
