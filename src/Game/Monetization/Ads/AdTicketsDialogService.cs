using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>Asks before an advert: watch it, give a ticket instead, or go and get tickets. It only reports the answer.</summary>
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

    /// <summary>Who has got rid of adverts has none to watch, and gives a ticket.</summary>
    private bool IsAdThere => _api.Ad.IsRewardedReady && !_dynamic.Ad.NoAdsType.IsNoRewards();

    private bool HasTickets => _dynamic.Currency.Tickets.Value > 0;

    /// <summary>Ends with the player's choice; the dialog stays until it is hidden. None when it is open already.</summary>
    public async Task<Result> Show()
    {
        if (IsViewActive)
            return Result.None;
        _result = null;
        if (!await ShowAsyncInner())
            return Result.None;
        while (_result is null && IsViewActive)
        {
            ShowWhetherAdIsThere();
            await Flow.Until(() => _result is not null || !IsViewActive || IsAdThere != _view.AdButton.Interactable);
        }

        return _result ?? Result.None;
    }

    /// <summary>Says that there are no tickets, and points at those that are for sale. Nothing in play calls it.</summary>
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

        // Bought tickets count when they have landed.
        _collector.Add(
            _context.Events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Ticket).Subscribe(_ => FillTexts()));
        _view.AdButton.ReBind(() => _result = Result.WatchAd);
        _view.TicketButton.ReBind(UseTicket);
        _view.GoToShopButton.ReBind(() => _result = Result.GoToShop);
        _view.CloseButton.ReBind(() => _result = Result.None);
        ShowWhetherAdIsThere();
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _api.Services.NewIapShopScreen.ReleaseSmallLot(_view.IapLotView);

    private void FillTexts()
    {
        _view.TicketsAmount.Text = $"{_dynamic.Currency.Tickets.Value:0}";
        _api.UiTools.ButtonText(_view.TicketButton, _api.UiTools.TicketText("ui.button.ticket.now"));
        _api.UiTools.ButtonText(_view.AdButton, _api.UiTools.AdText("ui.button.get"));
    }

    /// <summary>Who has no tickets is offered some: now the one product, now the other.</summary>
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

    /// <summary>Without a ticket the choice stays open, and the shop comes over it.</summary>
    private void UseTicket()
    {
        if (HasTickets)
            _result = Result.UseTicket;
        else
            _api.UiTools.GoToIapShopWithTicketAlert();
    }

    private void ShowWhetherAdIsThere()
    {
        _view.AdButton.Interactable = IsAdThere;
        _view.AdButtonLoading.SetActive(!IsAdThere);
    }
}
