namespace Tovlin.App;

/// <summary>Buying, spending and claiming. What is spent here counts for the bank's cashback and the statistics.</summary>
public sealed partial class GameApi
{
    /// <summary>
    /// Completes when <see cref="ResetProgress"/> has taken everything. What the hero is given before that may be taken, too.
    /// </summary>
    public Task Losing { get; private set; } = Task.CompletedTask;

    /// <summary>Buys the item, closes the market and shows on the main screen what has changed.</summary>
    public async Task BuyPropertyFromShop(EduEnvWorkPrototype item, ViewType? viewType)
    {
        if (TryBuy(item))
            await HideActiveUi(viewType);
    }

    public void BuyProperty(EduEnvWorkPrototype item) => TryBuy(item);

    public void BuyProperty(HealthJoyStorePrototype item) => TryBuy(item);

    /// <summary>Lets the hero react to a belonging that has changed without being bought.</summary>
    public void ChangeProperty(EnvironmentDynamic item) => OnPropertyBought(item.Prototype);

    public void BuySoftIncomeOffer(float cost, string id)
    {
        PlayHaptic(HapticType.Medium);
        if (!IsEnoughMoney(cost))
            return;
        Audio.PlaySoundSuccess();
        SpentMoney(cost, MoneyOperationContext.IncomeOfferSoftPurchase(id), notify: true);
        IncomeOffers.Add(id);
    }

    /// <summary>Spends the money and books it. Returns false and does nothing if there isn't enough.</summary>
    public bool SpentMoney(double amount, MoneyOperationContext context, bool notify)
    {
        if (!IsEnoughMoney(amount))
            return false;
        Bank.AccumulateNoneEventsCashback(context, amount);
        Services.Analytic.LogSpend(context, (float)amount);
        return Services.Currency.Spent(CurrencyType.Money, amount, notify);
    }

    public bool SpentTickets(double amount, bool notify) => Services.Currency.Spent(CurrencyType.Ticket, amount, notify);

    public bool SpentStars(int count) => Services.Currency.Spent(CurrencyType.Star, count, notify: true);

    public void AddStars(int count) => Services.Currency.Add(CurrencyType.Star, count, notify: true);

    public bool IsEnoughMoney(double amount) => Services.Currency.IsEnough(CurrencyType.Money, amount);

    public bool IsEnoughStar(double count) => Services.Currency.IsEnough(CurrencyType.Star, count);

    public void CasinoWin(long profit) => Reward.ApplyMoneyReward(profit, AccountingType.casino);

    /// <summary>Pays for a finished goal and moves on to the next. All its money comes in one payment.</summary>
    public void ClaimQuest(GoalEntity goal)
    {
        if (!Services.Goal.CanClaim(goal))
            return;
        var prototype = goal.Prototype;
        if (prototype.Rewards is { Count: > 0 })
            PayGoalRewards(prototype);
        else
            Reward.ApplyMoneyReward(prototype.GoalPrize, MoneyOperationContext.QuestIncome(prototype.ID));

        if (prototype.Stars > 0)
            AddStars(prototype.Stars);
        Services.Goal.Claim(goal);
        Services.Analytic.OnGoalClaimed(prototype.ID);
    }

    /// <summary>Gives the player what a product holds, without a purchase. Returns whether there is such a product.</summary>
    public bool ApplyIapWithoutBuy(string productId)
    {
        if (_static.IAP.GetIAPPrototype(productId) is not { } product)
            return false;
        Services.Reward.GrantScoped(product.Rewards, new("support", productId));
        return true;
    }

    /// <summary>Gives the hero the jobs, courses and belongings of a starter pack.</summary>
    public void OnBoughtStarterPack(IEnumerable<WorkBoosterRewardData> rewards)
    {
        foreach (var reward in rewards)
        {
            switch (reward.PropertyType)
            {
                case PropertyType.Work:
                    Work.ApplyWork(reward.Id);
                    break;
                case PropertyType.Education:
                    Services.Education.CompleteUntillEducation(reward.Id);
                    break;
                default:
                    ChangeProperty(Services.Environment.ChangeProperty(reward.PropertyType, reward.Id));
                    break;
            }

            _events.Properties.OnAnyPropertyChanged.OnNext(new(reward.Id, reward.PropertyType));
        }
    }

    /// <summary>How this type of belonging changes the hero's money each month: income is positive, costs are negative.</summary>
    public float GetExpensive(PropertyType type) => type switch
    {
        PropertyType.Business => _dynamicData.Business.AutoIncome,
        PropertyType.Work => Services.Properies.GetPropertyExpenses(PropertyType.Work),
        _ => -Services.Properies.GetPropertyExpenses(type),
    };

    public void ResetMoney() => Services.Currency.Set(CurrencyType.Money, _static.GeneralSettings.StartMoney);

    /// <summary>Takes the hero's job, belongings, education and money away, one after another and visible to the player.</summary>
    public void ResetProgress() => (Losing = LooseEverything()).Forget("taking everything away");

    public void PlayHaptic(HapticType type) => Services.Haptic.Play(type);

    private bool TryBuy(BaseElementPrototype item)
    {
        if (!Services.Properies.BuyProperty(item))
            return false;
        PlaySFX(item.Type);
        OnPropertyBought(item);
        if (item is WorkPropertyPrototype work)
            OnWorkApplied(work);
        return true;
    }

    private void PlaySFX(PropertyType type)
    {
        PlayHaptic(HapticType.Medium);
        if (type == PropertyType.Work)
            Audio.PlaySoundSuccess();
        else if (type is PropertyType.Health or PropertyType.Joy)
            Audio.PlaySoundShortCelebration();
        else
            Audio.PlaySoundCashSpent();
    }

    private void OnPropertyBought(BaseElementPrototype item)
    {
        Services.Character.OnPropertyBought(item);
        _dynamicData.Warnings.NeedCheckSoonBankrupt = true;
    }

    /// <summary>Queues the story with which some jobs begin. It opens when the player is back on the main screen.</summary>
    private void OnWorkApplied(WorkPropertyPrototype work)
    {
        var stories = _dynamicData.StoryEvents;
        if (work.RunStory.IsNullOrEmpty() || stories.CompletedStories.Contains(work.RunStory))
            return;
        if (stories.WorkChoiceStories.FirstOrDefault(story => story.Id == work.RunStory) is { } story)
            Executor.AddToQueue(() => Story.Show(story, Story.HaveAd));
        else
            Log.Error($"The job {work.ID} begins with the story {work.RunStory}, which is none of a job's");
    }

    private void PayGoalRewards(GoalPrototype prototype)
    {
        var rewards = Services.Reward.CreateReward(prototype.Rewards).ToLookup(reward => reward is IMoneyReward);
        Services.Reward.GrantScoped(rewards[false], new("quests", prototype.ID));
        var money = rewards[true].Sum(reward => reward.Info?.Value ?? 0);
        if (money > 0)
            Reward.ApplyMoneyReward(money, MoneyOperationContext.QuestIncome(prototype.ID));
        else
            PlaySound("CashWin", 0.6f);
    }

    private async Task LooseEverything()
    {
        Input.DisableTouch();
        try
        {
            var environment = Services.Environment;
            var mainScreen = Services.MainScreenService;
            Services.Work.Reset();
            environment.Loose(PropertyType.Home);
            await mainScreen.SwitchHome(CurrentItem(PropertyType.Home));
            environment.Loose(PropertyType.Clothes);
            environment.Loose(PropertyType.Transport);
            await mainScreen.SwitchTransport(CurrentItem(PropertyType.Transport), withDisappear: true);
            environment.Loose(PropertyType.Food);
            environment.Loose(PropertyType.Relations);
            Services.Education.Reset();
            _events.Properties.OnAnyPropertyChanged.OnNext(new("", PropertyType.Home));
            ResetMoney();
        }
        finally
        {
            Input.EnableTouch();
        }
    }

    private EnvironmentPropertyPrototype CurrentItem(PropertyType type) => _dynamicData.Environment[type].Current.Prototype;
}
