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
    private bool _isSayingGoodbye;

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
        if (_isSayingGoodbye)
            return;
        _isSayingGoodbye = true;
        try
        {
            _input.EnableTouch();
            CountOnce(type);
            await _ui.ShowDeathView();
            await LoadingAfterDeath();
        }
        finally
        {
            _isSayingGoodbye = false;
        }

        if (type != DeathType.None)
            MessageBus.Publish(new AnalyticDeathMessage(type.ToString().ToLowerInvariant()));
        _save.Save(alwaysSave: true);
    }

    public async Task LoadingAfterDeath()
    {
        await _ui.ShowLoadingView();
        foreach (var screen in _services.List.OfType<BaseScreenService2>())
            screen.ForceHide();
        foreach (var dialog in _services.List.OfType<BaseDialogService>())
            dialog.ForceHide();

        // The old life stays the saved one until the new one has its job, home and money.
        _save.HardSave();
        _save.IsBetweenLives = true;
        await LoadSaveAfterDeath();
        await Flow.Delay(PauseMs);
        await Flow.Until(() => _api.Losing.IsCompleted);
        _api.Ftue.ResetAfterDeath();
        _save.IsBetweenLives = false;
        World.Current.Preferences.Delete(CountedDeathKey);
        _save.HardSave();

        await _services.MainScreenService.Show();
        _ui.HideLoadingView();
        await _services.MainScreenService.ShowAllEnvironment();
        _api.StartGame().Forget("starting a new life");
    }

    /// <summary>Asks the player whether to begin anew. Returns at once; the old life ends meanwhile.</summary>
    public async Task<bool> RemoveCharacter()
    {
        if (!await _ui.AskToEndLife())
            return false;

        _dynamicData.PlayerInfo.Dead = DeathType.Manual;
        _dynamicData.GameApi.IsGameCycleActive = false;
        Death(DeathType.Manual).Forget("ending a life");
        return true;
    }

    private void CountOnce(DeathType type)
    {
        if (IsDeathCounted)
        {
            // The loaded record holds this death already, and will be given it again on its way to the next life.
            _save.Data.Death.DeathCount--;
            return;
        }

        _services.Statistic.Death(type);
        World.Current.Preferences.SetInt(CountedDeathKey, ++_dynamicData.Death.DeathCount);
        _save.HardSave();
    }
}
