using R3;

namespace Tovlin.App.Hubs;

/// <summary>
/// Shows adverts that earn the player a reward: asks whether to watch one or to pay with a ticket, waits until an advert is ready, and
/// gives the reward when it was watched. While an advert shows, the life stands still and nothing is saved.
/// </summary>
public sealed partial class AdHub : IHub
{
    public const int ForGood = -1;

    private const int StepMs = 100;
    private const int _waitThenReplaceMs = 8000;
    private const int _waitThenShowCancelButtonMs = 9000;
    private const int _waitThenCancelByTimeoutMs = 15000;

    private Context _context = null!;
    private GameApi _api = null!;
    private Services _services = null!;
    private AdService _adService = null!;
    private AdContainer.Dynamic _ad = null!;

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private FeatureContainer.StaticData? Features => _context.StaticData.Features;

    public bool IsRewardedReady => _adService.IsRewardedReady;

    public bool IsInterstitialReady => _adService.IsInterstitialReady;

    public bool IsTimeToShowInterstitial => _adService.IsTimeToShowInterstitial;

    public bool IsLoadingCanceled => _services.CoffeeBreakScreen.IsCanceled;

    public bool IsTimeToShowCancelButton(int elapcesMs) => elapcesMs >= _waitThenShowCancelButtonMs;

    public bool IsTimeToCancelByTimeOut(int elapcesMs) => elapcesMs >= _waitThenCancelByTimeoutMs;

    public bool IsTimeToReplaceWithInterstitial(int elapsedMs) => elapsedMs >= _waitThenReplaceMs;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _services = context.Services;
        _adService = _services.AdService;
        _ad = context.DynamicData.Ad;
        context.DynamicData.UI.CurrentOpenViewCell.Subscribe(UpdateBanner);
        context.DynamicData.UI.OpenedViewStream.Subscribe(TryTickInterstitialScreen);
    }

    public void ShowAd(AdRewardPlacement type, Action action) => ShowAd(type.ToString(), action);

    /// <param name="type">Where the advert is offered.</param>
    /// <param name="action">Gives the promised reward. Called once, when the player has earned it.</param>
    /// <param name="onCancel">Called if the player wants neither advert nor ticket.</param>
    public void ShowAd(string type, Action action, Action? onCancel = null) =>
        ShowAdTickets(type, action, onCancel).Forget("offering an advert");

    /// <summary>Offers an advert that ends a wait. The question closes when the wait has ended by itself.</summary>
    /// <param name="isWaiting">Whether there is still something to wait for.</param>
    /// <param name="type">Where the advert is offered.</param>
    /// <param name="action">Ends the wait. Called once, when the player has earned it.</param>
    public void ShowAdWhile(Func<bool> isWaiting, AdRewardPlacement type, Action action)
    {
        ShowAd(type, action);
        HideQuestionAfter(isWaiting).Forget("closing the offer of an advert");
    }

    /// <summary>Shows an advert without offering to pay with a ticket instead.</summary>
    public void ShowRewardedAd(AdRewardPlacement type, Action action) =>
        ShowRewardedAdInner(type.ToString(), action).Forget("showing an advert");

    public async Task ShowAdTickets(string type, Action action, Action? onCancel)
    {
        var dialog = _services.AdTicketsDialog;
        switch (await dialog.Show())
        {
            case AdTicketsDialogService.Result.WatchAd:
                dialog.Hide();
                ShowRewardedAdInner(type, action).Forget("showing an advert");
                break;
            case AdTicketsDialogService.Result.UseTicket:
                PayWithTicket(type, action);
                break;
            case AdTicketsDialogService.Result.GoToShop:
                _api.Ui.ShowShop(IapShopLotType.Tickets);
                dialog.Hide();
                break;
            default:
                dialog.Hide();
                onCancel?.Invoke();
                break;
        }
    }

    /// <summary>Shows an advert for a reward. Does nothing while another advert shows.</summary>
    public Task ShowRewardedAdInner(string placement, Action action) => ShowAlone(() => ShowRewardedAdImpl(placement, action));

    /// <summary>Shows an advert between two screens, for which the player gets a little money.</summary>
    public Task ShowMainScreenInterstitial() => ShowAlone(ShowInterstitialAdImpl);

    public void ShowInterstitialTest() => ShowMainScreenInterstitial().Forget("trying an advert between screens");

    public bool UseTicket(AdRewardPlacement placement) => UseTicket(placement.ToString());

    public bool UseTicket(AccountingType placement) => UseTicket(placement.ToString());

    /// <summary>Uses one ticket. Returns false if the player has none.</summary>
    public bool UseTicket(string rewardPlacement) => _services.AdTickets.UseTicket(rewardPlacement);

    private async Task HideQuestionAfter(Func<bool> isWaiting)
    {
        var dialog = _services.AdTicketsDialog;
        while (dialog.IsViewActive)
        {
            // Tried in each frame, because the dialog can't be hidden while it is still appearing.
            if (!isWaiting())
                dialog.Hide();
            await Flow.NextFrame();
        }
    }

    private void PayWithTicket(string type, Action action)
    {
        var dialog = _services.AdTicketsDialog;
        if (!UseTicket(type))
        {
            _api.UiTools.GoToIapShopWithTicketAlert(dialog.Hide);
            return;
        }

        dialog.Hide();
        if (Settings.UseTicketsResetInterstitialCooldown)
            _adService.ResetInterstitialCooldown(AdType.REWARDED);
        _context.Events.Ad.OnAdWatch.OnNext(AdType.REWARDED);
        action();
    }

    private async Task ShowAlone(Func<Task> show)
    {
        if (_ad.IsAdShows)
            return;
        _ad.IsAdShows = true;
        try
        {
            await show();
        }
        catch (Exception e)
        {
            Log.Exception(e, "showing an advert");
        }
        finally
        {
            _ad.IsAdShows = false;
        }
    }

    /// <summary>Waits for an advert, shows it and gives the reward. The caller makes sure that no other advert shows.</summary>
    public async Task ShowRewardedAdImpl(string placement, Action action)
    {
        if (_services.Trigger.IsActivated(GameTriggers.FakeMainAd))
        {
            action();
            _services.Trigger.Set(GameTriggers.FakeMainAd, false);
            return;
        }

        var coffeeBreak = _services.CoffeeBreakScreen;
        coffeeBreak.ShowRewarded();
        await WaitForRewardedReady();
        coffeeBreak.Stop();
        if (!IsRewardedReady && !IsInterstitialReady)
        {
            coffeeBreak.Hide().Forget("hiding the coffee break");
            return;
        }

        // If the awaited kind of advert never came, the player gets the reward even for a replacement that he didn't watch to its end.
        var isOnlyReplacement = !IsRewardedReady;
        var isReplaced = isOnlyReplacement || (IsInterstitialReady && IsInterstitialWorthMore());
        var isSeen = await ShowAdImpl(placement, isReplaced ? AdType.INTERSTITIAL : AdType.REWARDED, isReplaced);

        // The reward is the player's already, even if the game ends while the overlay goes.
        var give = isSeen || isOnlyReplacement ? _api.Deliveries.Expect(action) : null;
        await coffeeBreak.Hide();
        give?.Invoke();
    }

    private bool IsInterstitialWorthMore() =>
        Features is { ReplaceRvToInterByPrice: true } && _ad.NextRewardedPrice < _ad.NextInterstitialPrice;

    /// <summary>Waits until an advert is ready, the player cancels, or the wait takes too long.</summary>
    public async Task<(bool IsRewardedReady, bool IsInterstitialReady, bool GaveUp)> WaitForRewardedReady()
    {
        for (var elapsed = 0; !IsRewardedReady; elapsed += StepMs)
        {
            if (IsLoadingCanceled)
                return (false, false, true);
            if (IsTimeToReplaceWithInterstitial(elapsed) && IsInterstitialReady)
                return (false, true, false);
            if (IsTimeToCancelByTimeOut(elapsed))
                return (false, false, true);
            if (IsTimeToShowCancelButton(elapsed))
                _services.CoffeeBreakScreen.ShowCancelButton();
            await Flow.Delay(StepMs);
        }

        return (true, false, false);
    }

    /// <summary>Shows an advert. Returns whether the player watched it to the end.</summary>
    public async Task<bool> ShowAdImpl(string placement, AdType type, bool replaced)
    {
        _api.Input.DisableTouch();
        _api.HardSave();
        _api.DisableSave();
        try
        {
            await Flow.Frames(2);
            var outcome = AdRewardActionType.None;
            if (!_adService.ShowImpl(result => outcome = result, placement, type, replaced))
                return false;
            await Flow.Until(() => outcome != AdRewardActionType.None);
            return outcome == AdRewardActionType.Success;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"showing an advert at {placement}");
            return false;
        }
        finally
        {
            _api.Input.EnableTouch();
            _api.EnableSave();
        }
    }

    public async Task ShowInterstitialAdImpl()
    {
        if (!IsInterstitialReady)
            return;
        var placement = nameof(AdRewardPlacement.interstitial);
        if (await ShowAdImpl(placement, AdType.INTERSTITIAL, replaced: false))
            _api.Reward.ApplyMoneyReward(_api.Reward.InterstitialReward(), MoneyOperationContext.InterstitialAd("Interstitial"));
        _context.Events.Ad.OnInterstitialComplete?.Invoke();
    }
}
