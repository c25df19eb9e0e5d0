namespace Tovlin.Monetization.Shops;

/// <summary>
/// The store of a machine without one. It takes pocket money, see <see cref="LocalPurse"/>, and otherwise behaves like a real one:
/// a purchase can also be broken off, or take a while.
/// </summary>
public sealed class LocalStoreService(Context context) : IIAPService
{
    private const int SlowDeliveryMs = 10000;

    /// <summary>What is the player's for good. Money, tickets and the like are used up, and no store gives them twice.</summary>
    private static readonly HashSet<string> Lasting =
    [
        nameof(EnvironmentReward), nameof(TimeControllerUnlockReward), nameof(NoInterstitialReward), nameof(NoAdInStoryReward),
        nameof(IapSalaryX2Reward), nameof(BusinessManagerIapReward), nameof(BattlePassReward), nameof(IncomeOfferReward),
    ];

    private IapContainer.Dynamic Bought => context.DynamicData.IAP;

    private bool IsLifeOver =>
        context.DynamicData.GameApi.Stage is LifeStage.Over or LifeStage.Between || context.Api.Session.IsDeathCounted;

    public void Initialization()
    {
        LocalPurse.Open();
        context.Events.SaveLoad.OnGameStart += DeliverOwed;
        Bought.Initialized = true;
    }

    public void BuyIAPProduct(string id, Action<PURCHASE_STATUS> callback) => Buy(id, callback).Forget($"selling {id}");

    public IapProductInfo? GetIapProductInfo(string id) =>
        context.StaticData.IAP.Repository.Data.TryGetValue(id, out var product) ? new(
            product, product.Price, TextSpriteNames.Shell.SpriteTag(), Bought.Initialized) : null;

    /// <summary>Gives back what lasts of everything that was sold here and that the saved life doesn't know of.</summary>
    public void RestorePurchases()
    {
        var sold = LocalReceipts.Products;
        var missing = context.StaticData.IAP.Repository.List.FindAll(product =>
            sold.Contains(product.ID) && !Bought.BoughtProducts.Contains(product.ID) && product.Rewards.Exists(IsLasting));
        missing.ForEach(product => Deliver(product, product.Rewards.FindAll(IsLasting)));
        if (missing.Count > 0)
            context.Api.HardSave();
        var news = missing.Count > 0 ? Text("local_store.restored").Format(missing.Count) : Text("local_store.nothing_missing");
        context.Api.Ui.ShowConfirmRaw(Text("local_store.title"), news, Text("ui.button.ok")).Forget("telling what has come back");
    }

    private static bool IsLasting(SimpleRewardPrototype reward) => Lasting.Contains(reward.Type);

    private async Task Buy(string id, Action<PURCHASE_STATUS> callback)
    {
        if (GetIapProductInfo(id) is not { IsReady: true } product)
        {
            Log.Error($"The store has no product {id}");
            callback(PURCHASE_STATUS.FAILED);
            return;
        }

        var status = await Ask(product);
        if (status != PURCHASE_STATUS.FAILED)
            LocalPurse.Pay(product.Price);
        if (status == PURCHASE_STATUS.SUCCESS)
            DeliverToTheLiving(product.Prototype);
        else if (status == PURCHASE_STATUS.PROCESSING)
            DeliverLater(product.Prototype).Forget($"delivering {id}");
        callback(status);
    }

    private async Task<PURCHASE_STATUS> Ask(IapProductInfo product)
    {
        var status = PURCHASE_STATUS.FAILED;
        await context.Api.Ui.ShowConfirm(WaitFor(product.Price) is { Length: > 0 } wait
            ? Bill(product, "local_store.purse", "\n" + wait).CancelButton(Text("ui.button.ok"))
            : Offer());
        return status;

        // Only who tries the store out has a use for a payment that takes its time.
        ConfirmDialogService.Data Offer()
        {
            var offer = Bill(product, LocalPurse.IsBottomless ? "local_store.message" : "local_store.pocket");
            _ = LocalPurse.IsBottomless
                ? offer.CancelButton(Text("local_store.later"), () => status = PURCHASE_STATUS.PROCESSING)
                : offer.QuietButton(Text("local_store.no"));
            return offer.GreenOKButton(Text("local_store.buy"), () => status = PURCHASE_STATUS.SUCCESS).CloseButton();
        }
    }

    /// <param name="product">What is asked for.</param>
    /// <param name="words">The key of a text with room for the price, and for what he has.</param>
    /// <param name="more">Ends the text.</param>
    private static ConfirmDialogService.Data Bill(IapProductInfo product, string words, string more = "") => new(
        Text("local_store.title"),
        $"<b>{Text("product." + product.Prototype.ID)}</b>\n{Text(words, MoneyText(product.Price), MoneyText(LocalPurse.Money))}{more}");

    private static string WaitFor(float price) =>
        LocalPurse.DaysUntil(price) is > 0 and var days ? Text("local_store.wait", days, MoneyText(LocalPurse.DailyMoney)) : "";

    private static string MoneyText(float shells) => TextSpriteNames.Shell.SpriteTag() + shells;

    private async Task DeliverLater(IAPProductPrototype product)
    {
        var deliver = context.Api.Deliveries.Expect(() => DeliverToTheLiving(product));
        await Flow.Delay(SlowDeliveryMs);
        deliver();
    }

    /// <summary>What was paid for while a life ended would be lost with it, or with the beginning of the next.</summary>
    private void DeliverToTheLiving(IAPProductPrototype product)
    {
        if (IsLifeOver)
            LocalReceipts.Owe(product.ID);
        else
            Deliver(product);
    }

    private void DeliverOwed()
    {
        if (IsLifeOver || LocalReceipts.Owed is not { Length: > 0 } owed)
            return;
        LocalReceipts.ForgetOwed();
        foreach (var id in owed)
        {
            if (context.StaticData.IAP.Repository.Get(id) is { } product)
                context.Api.Deliveries.Expect(() => Deliver(product));
        }

        // It brings them, each for itself.
        context.Api.HardSave();
    }

    private void Deliver(IAPProductPrototype product, List<SimpleRewardPrototype>? only = null)
    {
        LocalReceipts.Add(product.ID);
        Bought.BoughtProducts.Add(product.ID);
        Bought.TransactionHistory.Add(Guid.NewGuid().ToString("N"));
        var source = context.Services.Analytic.ConsumePendingIapRewardSource(product.ID);
        context.Services.Reward.GrantScoped(only ?? product.Rewards, source);
        context.Events.IAP.OnIapPurchased?.Invoke();
    }
}
