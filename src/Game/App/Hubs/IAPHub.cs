using System.Globalization;

namespace Tovlin.App.Hubs;

/// <summary>Buys for real money on behalf of shops and offers, and tells the player how it went.</summary>
public sealed class IAPHub : IHub
{
    private const int JingleMs = 4000;

    private Context _context = null!;
    private GameApi _api = null!;
    private Services _services = null!;
    private IIAPService _iapService = null!;
    private IapContainer.Dynamic _dynamic = null!;
    private bool _isSoundPlaying;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _services = context.Services;
        _iapService = _services.IAP;
        _dynamic = context.DynamicData.IAP;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.AfterDataLoaded += OnAfterDataLoaded;
        context.Events.SaveLoad.OnGameStart += RestoreSalaryX2ModifierIfNeeded;
    }

    /// <param name="id">The product.</param>
    /// <param name="onBuyResult">Called with the result, when the player has closed the message about it.</param>
    /// <param name="overrideDefaultCallback">The caller tells the player the result itself, so it gets the result at once.</param>
    /// <param name="jobIncomeBucket">The category in which the product's money is booked.</param>
    /// <param name="jobIncomeDetailId">What was bought, as it is booked in that category; if null, the product.</param>
    public void Buy(
        string id,
        Action<PURCHASE_STATUS> onBuyResult,
        bool overrideDefaultCallback = false,
        string? jobIncomeBucket = null,
        string? jobIncomeDetailId = null)
    {
        if (id.IsNullOrEmpty())
        {
            Log.Error("IAP Id is null");
            onBuyResult(PURCHASE_STATUS.FAILED);
            return;
        }

        _services.Analytic.RegisterPendingIapRewardSource(id, jobIncomeBucket, jobIncomeDetailId);
        _iapService.BuyIAPProduct(
            id, status => OnBought(status, onBuyResult, overrideDefaultCallback).Forget($"telling how buying {id} went"));
    }

    public IapProductInfo? GetIapProductInfo(string id) => _iapService.GetIapProductInfo(id);

    /// <summary>Makes the rewards that a product holds, so that they can be shown.</summary>
    public List<IReward> GetRewardFromProduct(IapProductInfo? info) => _services.Reward.CreateReward(info?.Prototype.Rewards ?? []);

    public List<IReward> GetRewardFromProduct(string id) => GetRewardFromProduct(GetIapProductInfo(id));

    /// <summary>The price, increased by this many per cent.</summary>
    public string GetIncreasedPriceByDiscount(float price, int discount) => PriceText(price + discount / 100f * price);

    /// <summary>The price before the discount, which is given in per cent.</summary>
    public string GetFullPriceByDiscount(float price, int discount) => PriceText(price + discount * price / (100 - discount));

    public bool IsBought(SoldFeatureType conditionType) => conditionType switch
    {
        SoldFeatureType.NoAdsSoldCondition => _dynamic.NoInterstitialBought,
        SoldFeatureType.TimeControlSoldCondition => _dynamic.TimeControlBought,
        SoldFeatureType.X2SalarySoldCondition => _dynamic.X2SalaryBought,
        SoldFeatureType.ElixirSoldCondition => _dynamic.ElixirBought,
        _ => false,
    };

    public bool IsProductBought(string id) => _dynamic.BoughtProducts.Contains(id);

    internal static string PriceText(float price) => price.ToString("0.00", CultureInfo.CurrentCulture);

    private async Task OnBought(PURCHASE_STATUS status, Action<PURCHASE_STATUS> onBuyResult, bool isQuiet)
    {
        if (status == PURCHASE_STATUS.SUCCESS)
        {
            PlayIapSound().Forget("celebrating a purchase");
            _api.HardSave();
        }

        try
        {
            if (!isQuiet)
                await ShowOutcome(status);
        }
        finally
        {
            onBuyResult(status);
        }
    }

    private Task ShowOutcome(PURCHASE_STATUS status) => status switch
    {
        PURCHASE_STATUS.SUCCESS => _api.Ui.ShowConfirm(
            "alert_title_success", "alert_message_purchase_buy_success", "ui.button.accept"),
        PURCHASE_STATUS.PROCESSING => _api.Ui.ShowConfirm("title_donate_in_use", "label_donate_in_use"),
        _ => _api.Ui.ShowConfirm("alert_title_warning", "alert_message_purchase_buy_error"),
    };

    /// <summary>
    /// Plays the jingle of a purchase while the music fades out. Muting the music would change the player's saved setting.
    /// </summary>
    private async Task PlayIapSound()
    {
        if (_isSoundPlaying)
            return;
        _isSoundPlaying = true;
        _api.FadeMusic(0);
        _api.PlaySound("IapSuccess");
        await Flow.Delay(JingleMs);
        _api.UnFadeMusic();
        _isSoundPlaying = false;
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.IAP;
        _dynamic.BoughtProducts = saved.BoughtProducts;
        _dynamic.TransactionHistory = saved.TransactionHistory;
        _dynamic.NoInterstitialBought = saved.NoInterstitialBought;
        _dynamic.X2SalaryBought = saved.X2SalaryBought;
        _dynamic.TimeControlBought = saved.TimeControlBought;
        _dynamic.ElixirBought = saved.ElixirBought;
    }

    private void OnAfterDataLoaded(PersistentData data) => _iapService.Initialization();

    private void OnSave(PersistentData data) => data.IAP = new()
    {
        BoughtProducts = _dynamic.BoughtProducts,
        TransactionHistory = _dynamic.TransactionHistory,
        NoInterstitialBought = _dynamic.NoInterstitialBought,
        X2SalaryBought = _dynamic.X2SalaryBought,
        TimeControlBought = _dynamic.TimeControlBought,
        ElixirBought = _dynamic.ElixirBought,
    };

    /// <summary>Gives the hero the double salary again that the player has bought for good: it counts in every life.</summary>
    private void RestoreSalaryX2ModifierIfNeeded()
    {
        var boosts = _context.DynamicData.Modifiers.All.GetValueOrDefault(ModifierType.SalaryX2) ?? [];
        if (_dynamic.X2SalaryBought && !boosts.Exists(boost => boost.Eternal || boost.End == DateTime.MaxValue))
            _api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, ModifierHub.Eternal, nameof(IapSalaryX2Reward));
    }
}
