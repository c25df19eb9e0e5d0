using R3;

namespace Tovlin.Analytics.CrossPromo;

/// <summary>Recommends other games of ours to the player, and gives him the rewards for that when the main screen is free.</summary>
public sealed class CrossPromoApi : IService
{
    /// <summary>The text of the welcome reward, which only has the amount.</summary>
    private const string AmountOnlyText = "{0}";

    private readonly CrossPromoDynamicData _dynamic;
    private readonly CrossPromoService _service;
    private readonly UiService _ui;
    private readonly GameApi _api;
    private readonly DynamicData _dynamicData;
    private readonly StaticData _staticData;
    private readonly bool _isUnlocked;

    public CrossPromoApi(Context context, GameApi api, UiService uiService)
    {
        (_api, _ui, _dynamicData, _staticData) = (api, uiService, context.DynamicData, context.StaticData);
        _dynamic = _dynamicData.CrossPromo;
        _service = api.Services.CrossPromo;
        _isUnlocked = _staticData.Features is { CrossPromo: true };
        context.Events.Lifecycle.OnGameReady.Where(isReady => isReady).Subscribe(_ => OnGameReady().Forget("recommending another game"));
    }

    private List<CrossPromoSupplierData> Suppliers => _dynamic.Supplier.Suppliers;

    /// <summary>Checks for new recommendations and rewards. Called once a second.</summary>
    public void Update()
    {
        if (!_isUnlocked)
            return;
        _service.UpdateReceiver();
        _service.UpdateSupplier();
        if (_dynamic.Receiver is { DeepLinkId: { Length: > 0 } from, AnalyticSent: false } receiver)
        {
            MessageBus.Publish(new AnalyticDeeplinkInstall(from, CrossPromoDeeplinkManager.DeeplinkType.ToString()));
            receiver.AnalyticSent = true;
        }

        foreach (var supplier in Suppliers.Where(supplier => supplier.IsClicked))
        {
            MessageBus.Publish(new AnalyticCrossPromoClick(supplier.Prototype.Id));
            supplier.IsClicked = false;
        }
    }

    /// <summary>
    /// Gives the player a reward that is due. Returns whether a window was shown. Rewards wait until he has opened all available
    /// recommendations in the shop.
    /// </summary>
    public async Task<bool> UiUpdate()
    {
        if (Suppliers.Exists(supplier => supplier is { Status: SupplierStatus.Available, IsShowed: false }))
            return false;
        if (_dynamic.Supplier.CurrentReward is { } earned)
        {
            await _ui.ShowCrossPromoReward(earned.Id, earned.Reward);
            TakeSupplierReward(earned);
            return true;
        }

        if (_dynamic.Receiver is not { Status: ReceiverStatus.RewardAvailable } receiver)
            return false;
        if (receiver.Rewards is [var first, ..])
            await _ui.ShowCrossPromoReward(AmountOnlyText, first);
        TakeReceiverReward(receiver);
        return receiver.Rewards.Count > 0;
    }

    /// <summary>Recommends a game and opens its page if the player accepts. Returns false if there is no such recommendation.</summary>
    public async Task<bool> ShowSupplierPromo(CrossPromoSupplierData? supplier)
    {
        if (supplier is null)
            return false;
        if (await _api.Services.CrossPromoDialog.Show(supplier))
            ActivateCrossPromoWithoutWindow(supplier);
        return true;
    }

    /// <summary>Recommends the game <see cref="CrossPromoDialogService.TovlinGame"/>.</summary>
    public Task CrossPromoTV() => ShowSupplierPromo(SupplierOf(CrossPromoDialogService.TovlinGame));

    /// <summary>Recommends the game <see cref="CrossPromoDialogService.HaldenGame"/>.</summary>
    public Task CrossPromoHD() => ShowSupplierPromo(SupplierOf(CrossPromoDialogService.HaldenGame));

    public void _CrossPromoTV() => CrossPromoTV().Forget("recommending another game");

    public void _CrossPromoHD() => CrossPromoHD().Forget("recommending another game");

    public void ActivateCrossPromoWithoutWindow(CrossPromoSupplierData supplier)
    {
        MessageBus.Publish(new AnalyticCrossPromoShow(supplier.Prototype.Id));
        _service.ActivateCrossPromo(supplier);
    }

    public void TakeSupplierReward(SupplierDynamicReward reward)
    {
        reward.Reward.Apply();
        MessageBus.Publish(new AnalyticCrossPromoReward(reward.SupplierId, reward.Id));
        _service.SupplierRewardTaken(reward);
    }

    public void TakeReceiverReward(CrossPromoReceiverDynamicData receiver)
    {
        foreach (var reward in receiver.Rewards)
            reward.Apply();
        _service.ReceiverRewardTaken();
        MessageBus.Publish(new AnalyticDeeplinkRewardReceiver(receiver.DeepLinkId ?? ""));
    }

    private CrossPromoSupplierData? SupplierOf(string game) => Suppliers.Find(supplier => supplier.Prototype.GameName.Contains(game));

    private async Task OnGameReady()
    {
        var settings = _staticData.GeneralSettings;
        if (_dynamicData.Work.Level < settings.CrossPromoLevel)
            return;
        await Flow.Delay(TimeSpan.FromMinutes(settings.CrossPromoInterval).TotalMilliseconds, _dynamicData.GameApi.Life);
        _api.Executor.AddToQueue(CrossPromoTV);
    }
}
