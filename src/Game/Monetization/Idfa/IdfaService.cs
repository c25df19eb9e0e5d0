namespace Tovlin.Monetization.Idfa;

/// <summary>The step of the start-up that explains tracking, on systems that ask for it. This one doesn't.</summary>
[DeveloperEntry]
public sealed class IdfaService
{
    private IdfaUiFactory? _idfaUiFactory;
    private IdfaBgViewApi? _apiBg;
    private IdfaViewApi? _api;

    public Task ShowIdfaPopups() => Task.CompletedTask;

    /// <summary>Returns whether both screens are there.</summary>
    public bool Init()
    {
        _idfaUiFactory = new();
        if (_idfaUiFactory.CreateDialog<IdfaView>("IdfaView") is not { } note)
            return false;
        _api = new(note);
        if (_idfaUiFactory.CreateDialog<IdfaBgView>("IdfaBgView") is not { } background)
            return false;
        _apiBg = new(background);
        return true;
    }

    public async Task DoShowPopUps()
    {
        await _api!.Show(Text("idfa_alert_1_title"), Text("idfa_alert_1_message"), 0);
        await _api.Show(Text("idfa_alert_2_title"), Text("idfa_alert_2_message"), 1);
        await _api.Show(Text("idfa_alert_3_title"), Text("idfa_alert_3_message"), 2);
        await _apiBg!.Show(
            Text("idfa_alert_background_title_part_1"), Text("idfa_alert_background_title_part_2"), Text("idfa_alert_background_subtitle"));
    }

    public Task DoHide() => _apiBg?.Hide() ?? Task.CompletedTask;

    public void Release()
    {
        _idfaUiFactory?.ReleaseDialog(_api?.View);
        _idfaUiFactory?.ReleaseDialog(_apiBg?.View);
        (_idfaUiFactory, _apiBg, _api) = (null, null, null);
    }

    /// <summary>For developers: all screens, the last one until a press.</summary>
    public async Task TestShow()
    {
        try
        {
            if (!Init())
                return;
            await DoShowPopUps();
            await Flow.Until(() => World.Current.Input.IsHeld());
        }
        catch (Exception e)
        {
            Log.Exception(e, "showing the screens about tracking");
        }
        finally
        {
            await DoHide();
            Release();
        }
    }
}
