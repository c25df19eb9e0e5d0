namespace Tovlin.Monetization.Adverts;

/// <summary>Asks before an advert: watch it, give a ticket instead, or go and get tickets. It only reports the answer.</summary>
public sealed class AdTicketsDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<AdTicketsDialogView>(context, api, ui)
{
    private Result? _result;

    public enum Result
    {
        None = 0,
        WatchAd = 1,
        UseTicket = 2,
        GoToShop = 3,
    }

    public override ViewType ViewType => TovlinViewType.AdTicketsDialogView;

    private bool HasTickets => _dynamic.Currency.Tickets.Value > 0;

    /// <summary>Ends with the player's choice; the dialog stays until it is hidden. None when it is open already.</summary>
    public async Task<Result> Show()
    {
        _result = null;
        if (!await ShowAsyncInner())
            return Result.None;
        while (_result is null && IsViewActive)
        {
            ShowWhetherAdIsThere();
            await Flow.Until(() => _result is not null || !IsViewActive || _api.Ad.IsRewardedReady != _view.AdButton.Interactable);
        }

        return _result ?? Result.None;
    }

    protected override Task DoFill(AdTicketsDialogView view)
    {
        _view.TicketsAmount.Text = _dynamic.Currency.Tickets.Value.ToReadableString();
        _api.UiTools.ButtonText(_view.TicketButton, _api.UiTools.TicketText("ui.button.ticket.now"));
        _api.UiTools.ButtonText(_view.AdButton, _api.UiTools.AdText("ui.button.get"));
        _view.AdButton.ReBind(() => _result = Result.WatchAd);
        _view.TicketButton.ReBind(UseTicket);
        _view.GoToShopButton.ReBind(() => _result = Result.GoToShop);
        _view.GoToShopButton.Object.SetActive(PendingFeatures.IsBuilt(typeof(NewIapShopScreenService)));
        _view.CloseButton.ReBind(() => _result = Result.None);
        ShowWhetherAdIsThere();
        return Task.CompletedTask;
    }

    /// <summary>Without a ticket the choice stays open, and the shop comes over it.</summary>
    private void UseTicket()
    {
        if (HasTickets)
            _result = Result.UseTicket;
        else
            _api.UiTools.GoToIapShopWithTicketAlert();
    }

    /// <summary>Who has got rid of adverts presses the same button and sees none.</summary>
    private void ShowWhetherAdIsThere()
    {
        _view.AdButton.Interactable = _api.Ad.IsRewardedReady;
        _view.AdButtonLoading.SetActive(!_api.Ad.IsRewardedReady);
    }
}
