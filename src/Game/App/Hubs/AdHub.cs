using R3;

namespace Tovlin.App.Hubs;

/// <summary>
/// Adverts that pay, for everybody who offers one: the question whether to watch it or give a ticket, the wait until one is
/// there, and the reward when it was seen. While an advert shows, the life stands still and nothing is saved.
/// </summary>
public sealed partial class AdHub : IHub
{
    public const int ForGood = -1;

    private const int StepMs = 100;
    private const int _waitThenReplaceMs = 8000;
    private const int _waitThenShowCancelButtonMs = 9000;
    private const int _waitThenCancelByTimeoutMs = 15000;

    /// <summary>An advert that never tells how it ended must not hold the life for ever.</summary>
    private const double LongestAdvertSeconds = 180;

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

    /// <param name="type">Where it is offered.</param>
    /// <param name="action">Gives what was promised. Called once, when it is earned.</param>
    /// <param name="onCancel">The player wants neither advert nor ticket.</param>
    public void ShowAd(string type, Action action, Action? onCancel = null) =>
        ShowAdTickets(type, action, onCancel).Forget("offering an advert");

    /// <summary>Without the question about tickets.</summary>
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

    /// <summary>One at a time: while an advert shows, another wish is dropped.</summary>
    public Task ShowRewardedAdInner(string placement, Action action) => Alone(() => ShowRewardedAdImpl(placement, action));

    /// <summary>Between two screens, with a little money for it.</summary>
    public Task ShowMainScreenInterstitial() => Alone(ShowInterstitialAdImpl);

    public void ShowInterstitialTest() => ShowMainScreenInterstitial().Forget("trying an advert between screens");

    public bool UseTicket(AdRewardPlacement placement) => UseTicket(placement.ToString());

    public bool UseTicket(AccountingType placement) => UseTicket(placement.ToString());

    /// <summary>Returns whether there was a ticket.</summary>
    public bool UseTicket(string rewardPlacement) => _services.AdTickets.UseTicket(rewardPlacement);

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

    private async Task Alone(Func<Task> show)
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

    /// <summary>The wait for an advert, the advert, and what it earns. Whoever calls this sees to it that it is the only one.</summary>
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

        // Who waited for an advert that never came isn't punished for the other kind.
        var isOnlyReplacement = !IsRewardedReady;
        var isReplaced = isOnlyReplacement || (IsInterstitialReady && IsInterstitialWorthMore());
        var isSeen = await ShowAdImpl(placement, isReplaced ? AdType.INTERSTITIAL : AdType.REWARDED, isReplaced);
        await coffeeBreak.Hide();
        if (isSeen || isOnlyReplacement)
            action();
    }

    private bool IsInterstitialWorthMore() =>
        Features is { ReplaceRvToInterByPrice: true } && _ad.NextRewardedPrice < _ad.NextInterstitialPrice;

    /// <summary>Ends when an advert is there, when the player is tired of waiting, or when it takes too long.</summary>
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

    /// <summary>Returns whether it was seen to the end.</summary>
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
            var latest = Time.RealElapsed + LongestAdvertSeconds;
            await Flow.Until(() => outcome != AdRewardActionType.None || Time.RealElapsed > latest);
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
