namespace Tovlin.Monetization.Idfa;

/// <summary>
/// Explains tracking before the system asks for the player's permission. The game's present systems don't ask, so it isn't shown.
/// </summary>
[DeveloperEntry]
public sealed class IdfaService
{
    private IdfaUiFactory? _idfaUiFactory;
    private IdfaBgViewApi? _apiBg;
    private IdfaViewApi? _api;

    public Task ShowIdfaPopups() => Task.CompletedTask;

    /// <summary>Creates both screens. Returns false if one of them is missing.</summary>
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

    /// <summary>For developers: shows all screens; the last one stays until the next press.</summary>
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
