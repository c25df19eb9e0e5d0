namespace Tovlin.App.Hubs;

/// <summary>Loads a life, ends it, and begins the next one.</summary>
public sealed class SessionHub(TouchHub touch) : IHub, IService
{
    private const int PauseMs = 2000;

    /// <summary>
    /// The preference with the number of a death after which no new life has begun yet. It is written in one file with the life.
    /// </summary>
    private const string CountedDeathKey = "counted_death";

    private readonly TouchHub _input = touch;
    private SaveService _save = null!;
    private Services _services = null!;
    private DynamicData _dynamicData = null!;
    private UiService _ui = null!;
    private GameApi _api = null!;

    /// <summary>
    /// Whether the death of this life is counted already, so that the life can't go on. This is so if the game was closed between the death
    /// and the next life.
    /// </summary>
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

    /// <summary>Ends the life, shows its farewell and begins the next one.</summary>
    public async Task Death(DeathType type)
    {
        // The player may have ended this life in the settings meanwhile, and a life ends only once.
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

    /// <summary>
    /// Ends the life and begins the next one, with the same state as after a restart of the program. No other code replaces a life.
    /// </summary>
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

    /// <summary>Asks the player whether to begin a new life. Returns his answer without waiting for the old life to end.</summary>
    public async Task<bool> RemoveCharacter()
    {
        if (await _ui.AskToEndLife() != true)
            return false;

        // The life may have ended by itself while the player was asked.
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
