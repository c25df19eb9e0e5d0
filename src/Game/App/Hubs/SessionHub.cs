namespace Tovlin.App.Hubs;

/// <summary>The moments at which a whole life changes: it is loaded, it ends, the next one begins.</summary>
public sealed class SessionHub(TouchHub touch) : IHub, IService
{
    private const int PauseMs = 2000;

    private readonly TouchHub _input = touch;
    private SaveService _save = null!;
    private Services _services = null!;
    private DynamicData _dynamicData = null!;
    private UiService _ui = null!;
    private GameApi _api = null!;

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
        _input.EnableTouch();
        _services.Statistic.Death(type);
        _dynamicData.Death.DeathCount++;
        await _ui.ShowDeathView();
        await LoadingAfterDeath();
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

        await LoadSaveAfterDeath();
        await Flow.Delay(PauseMs);
        _api.Ftue.ResetAfterDeath();
        await _services.MainScreenService.Show();
        _ui.HideLoadingView();
        await _services.MainScreenService.ShowAllEnvironment();
        _api.StartGame().Forget("starting a new life");
    }

    /// <summary>Asks the player whether to begin anew. Returns at once; the old life ends meanwhile.</summary>
    public async Task<bool> RemoveCharacter()
    {
        var isSure = false;
        await _ui.ShowConfirm(new WarningDialogView.WarningDialogData
        {
            Title = Text("ui.death.manual.title"),
            Info = Text("ui.death.manual.desc"),
            OkText = Text("ui.button.yes"),
            OnOkAction = () => isSure = true,
            CancelText = Text("ui.button.cancel"),
            OnCancelAction = () => isSure = false,
        });
        if (!isSure)
            return false;

        _dynamicData.PlayerInfo.Dead = DeathType.Manual;
        _dynamicData.GameApi.IsGameCycleActive = false;
        Death(DeathType.Manual).Forget("ending a life");
        return true;
    }
}
