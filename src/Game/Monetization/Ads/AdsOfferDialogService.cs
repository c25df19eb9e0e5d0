namespace Tovlin.Monetization.Ads;

/// <summary>Offers the player money for watching an advert.</summary>
public sealed class AdsOfferDialogService(Context context, GameApi api, UiService ui) : BaseDialogService<AdOfferView>(context, api, ui)
{
    private float _reward;
    private bool _rewarded;
    private string? _jobIncomeBucket;
    private string? _jobIncomeDetailId;

    public override ViewType ViewType => TovlinViewType.AdsOfferView;

    /// <summary>Shows the dialog as soon as the main screen is free.</summary>
    public void ApplyShow(float reward, string? bucket, string? detailId) =>
        _api.Executor.AddToQueue(() => ShowAsyncImpl(reward, bucket, detailId));

    public Task ShowAsyncImpl(float reward, string? bucket, string? detailId) => Show(reward, bucket, detailId);

    /// <summary>Ends when the dialog has closed. Returns whether the player got the money.</summary>
    public async Task<bool> Show(float reward, string? bucket, string? detailId)
    {
        if (IsViewActive)
            return false;
        (_rewarded, _reward, _jobIncomeBucket, _jobIncomeDetailId) = (false, reward, bucket, detailId);
        await ShowAndWait();
        return _rewarded;
    }

    /// <summary>For developers: shows the icon of an offer.</summary>
    public void _ShowIcon() => _api.Services.AdsOffer.ShowIcon(AdsOfferService.TestReward);

    /// <summary>For developers: opens the window with an offer.</summary>
    public void _Show() => ApplyShow(AdsOfferService.TestReward, null, null);

    protected override Task DoFill(AdOfferView view)
    {
        view.Reward.Text = _reward.ToReadableString();
        _api.UiTools.ButtonText(view.AdButton, _api.UiTools.AdText("ui.button.get"));
        view.AdButton.ReBind(() => _api.Ad.ShowRewardedAd(AdRewardPlacement.ad_offer, RewardAndHide));
        return Task.CompletedTask;
    }

    private void RewardAndHide()
    {
        _rewarded = true;
        var detail = _jobIncomeDetailId ?? _jobIncomeBucket ?? "ad_offer";
        var operation = new MoneyOperationContext(AccountingType.ad_offer, "AdsOffer", detail);
        _api.Reward.ApplyMoneyReward(_reward, operation.SetJobIncome(_jobIncomeBucket ?? "adsOffer", detail));
        Hide();
    }
}
