namespace Tovlin.Monetization.Shops;

/// <summary>
/// The game's own store, for devices without another one. The player pays with shells, see <see cref="LocalPurse"/>. Otherwise it behaves
/// like a real store: a purchase can be cancelled or take some time.
/// </summary>
public sealed class LocalStoreService(Context context) : IIAPService
{
    private const int SlowDeliveryMs = 10000;

    /// <summary>The rewards that are permanent. Others, such as money and tickets, are used up and can't be restored.</summary>
    private static readonly HashSet<string> PermanentRewards =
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

    /// <summary>
    /// Gives the player the permanent rewards of products that he has bought here but that are missing in the present save.
    /// </summary>
    public void RestorePurchases()
    {
        var sold = LocalReceipts.Products;
        var missing = context.StaticData.IAP.Repository.List.FindAll(product =>
            sold.Contains(product.ID) && !Bought.BoughtProducts.Contains(product.ID) && product.Rewards.Exists(IsPermanent));
        missing.ForEach(product => Deliver(product, product.Rewards.FindAll(IsPermanent)));
        if (missing.Count > 0)
            context.Api.HardSave();
        var news = missing.Count > 0 ? Text("local_store.restored").Format(missing.Count) : Text("local_store.nothing_missing");
        context.Api.Ui.ShowConfirmRaw(Text("local_store.title"), news, Text("ui.button.ok")).Forget("reporting restored purchases");
    }

    private static bool IsPermanent(SimpleRewardPrototype reward) => PermanentRewards.Contains(reward.Type);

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
            DeliverOrKeep(product.Prototype);
        else if (status == PURCHASE_STATUS.PROCESSING)
            DeliverLater(product.Prototype).Forget($"delivering {id}");
        callback(status);
    }

    private async Task<PURCHASE_STATUS> Ask(IapProductInfo product)
    {
        var status = PURCHASE_STATUS.FAILED;
        await context.Api.Ui.ShowConfirm(WaitingText(product.Price) is { Length: > 0 } wait
            ? CreateDialog(product, "local_store.purse", "\n" + wait).CancelButton(Text("ui.button.ok"))
            : Offer());
        return status;

        // The delayed payment is only offered to developers, who need it for tests.
        ConfirmDialogService.Data Offer()
        {
            var offer = CreateDialog(product, LocalPurse.IsBottomless ? "local_store.message" : "local_store.pocket");
            _ = LocalPurse.IsBottomless
                ? offer.CancelButton(Text("local_store.later"), () => status = PURCHASE_STATUS.PROCESSING)
                : offer.QuietButton(Text("local_store.no"));
            return offer.GreenOKButton(Text("local_store.buy"), () => status = PURCHASE_STATUS.SUCCESS).CloseButton();
        }
    }

    /// <param name="product">The product.</param>
    /// <param name="words">The text key of the question, which has places for the price and the player's money.</param>
    /// <param name="more">Added at the end of the text.</param>
    private static ConfirmDialogService.Data CreateDialog(IapProductInfo product, string words, string more = "") => new(
        Text("local_store.title"),
        $"<b>{Text("product." + product.Prototype.ID)}</b>\n{Text(words, MoneyText(product.Price), MoneyText(LocalPurse.Money))}{more}");

    private static string WaitingText(float price) =>
        LocalPurse.DaysUntil(price) is > 0 and var days ? Text("local_store.wait", days, MoneyText(LocalPurse.DailyMoney)) : "";

    private static string MoneyText(float shells) => TextSpriteNames.Shell.SpriteTag() + shells;

    private async Task DeliverLater(IAPProductPrototype product)
    {
        var deliver = context.Api.Deliveries.Expect(() => DeliverOrKeep(product));
        await Flow.Delay(SlowDeliveryMs);
        deliver();
    }

    /// <summary>Delivers a product, or keeps it for the next life if the present one has ended and the rewards would be lost.</summary>
    private void DeliverOrKeep(IAPProductPrototype product)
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

        // The save runs all these deliveries first, each of them separately.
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
