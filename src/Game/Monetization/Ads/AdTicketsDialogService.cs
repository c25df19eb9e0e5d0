using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>
/// Asks the player whether to watch an advert, use a ticket instead, or go to the shop for tickets. Returns only his choice.
/// </summary>
public sealed class AdTicketsDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<AdTicketsDialogView>(context, api, ui)
{
    private static readonly string[] TicketProducts = ["iap.ticket.1", "iap.ticket.5"];

    private Result? _result;
    private int _iapIndex;

    public enum Result
    {
        None = 0,
        WatchAd = 1,
        UseTicket = 2,
        GoToShop = 3,
    }

    public override ViewType ViewType => TovlinViewType.AdTicketsDialogView;

    /// <summary>Whether an advert can be shown. Players who have switched off adverts can only use tickets here.</summary>
    private bool IsAdAvailable => _api.Ad.IsRewardedReady && !_dynamic.Ad.NoAdsType.IsNoRewards();

    private bool HasTickets => _dynamic.Currency.Tickets.Value > 0;

    /// <summary>
    /// Returns the player's choice, or None if the dialog is open already. The dialog stays open until the caller hides it.
    /// </summary>
    public async Task<Result> Show()
    {
        if (IsViewActive)
            return Result.None;
        _result = null;
        if (!await ShowAsyncInner())
            return Result.None;
        while (_result is null && IsViewActive)
        {
            UpdateAdButton();
            await Flow.Until(() => _result is not null || !IsViewActive || IsAdAvailable != _view.AdButton.Interactable);
        }

        return _result ?? Result.None;
    }

    /// <summary>Tells the player that he has no tickets, and points at those for sale. Unused.</summary>
    public async Task ShowTicketOffer()
    {
        _api.Audio.Play("ForbiddenAction", 0.6f);
        await _api.UiTools.ShowWarning(Text("warning.low.tickets"));
        _view.OrNull()?.IapLotView.Button.Pulse();
    }

    protected override Task DoFill(AdTicketsDialogView view)
    {
        FillTexts();
        FillTicketLot();

        // Bought tickets only count once they have flown to their counter, so the texts are updated then.
        _collector.Add(
            _context.Events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Ticket).Subscribe(_ => FillTexts()));
        _view.AdButton.ReBind(() => _result = Result.WatchAd);
        _view.TicketButton.ReBind(UseTicket);
        _view.GoToShopButton.ReBind(() => _result = Result.GoToShop);
        _view.CloseButton.ReBind(() => _result = Result.None);
        UpdateAdButton();
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _api.Services.NewIapShopScreen.ReleaseSmallLot(_view.IapLotView);

    private void FillTexts()
    {
        _view.TicketsAmount.Text = $"{_dynamic.Currency.Tickets.Value:0}";
        _api.UiTools.ButtonText(_view.TicketButton, _api.UiTools.TicketText("ui.button.ticket.now"));
        _api.UiTools.ButtonText(_view.AdButton, _api.UiTools.AdText("ui.button.get"));
    }

    /// <summary>Offers tickets to a player who has none. The two products take turns.</summary>
    private void FillTicketLot()
    {
        var lot = _view.IapLotView;
        lot.Deactivate();
        if (_context.StaticData.Features is not { AdTicketsOffer: true } || HasTickets)
            return;
        var productId = TicketProducts[_iapIndex];
        _iapIndex = (_iapIndex + 1) % TicketProducts.Length;
        if (_api.IAP.GetIapProductInfo(productId) is not { } product || _api.IAP.GetRewardFromProduct(product) is not [var reward, ..])
            return;
        lot.Activate();
        _api.Services.NewIapShopScreen.FillSmallLot(lot, product, reward, _ => _api.IAP.BuyProduct(productId, FillTexts));
        lot.Button.Pulse();
    }

    /// <summary>Without a ticket, opens the shop and keeps the dialog open.</summary>
    private void UseTicket()
    {
        if (HasTickets)
            _result = Result.UseTicket;
        else
            _api.UiTools.GoToIapShopWithTicketAlert();
    }

    private void UpdateAdButton()
    {
        _view.AdButton.Interactable = IsAdAvailable;
        _view.AdButtonLoading.SetActive(!IsAdAvailable);
    }
}
