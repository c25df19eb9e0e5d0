using System.Numerics;

namespace Tovlin.App.Hubs;

/// <summary>
/// Pays rewards to the player. A visible reward plays a sound and flies to its counter, and the player has it when it arrives. A silent one
/// is added at once. The statistics count money at once in both cases.
/// </summary>
public sealed partial class RewardHub : IHub
{
    private const int PauseBeforeExtrasMs = 400;
    private const float LeastInterstitialReward = 100;

    private Context _context = null!;
    private GameApi _api = null!;
    private Services _services = null!;
    private IRewardService _rewardService = null!;

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private float Salary => _context.DynamicData.Work.Salary;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _services = context.Services;
        _rewardService = _services.Reward;
    }

    public void ApplyMoneyReward(double money, MoneyOperationContext context, bool silent = false, bool notify = true)
    {
        if (!(money > 0))
            return;
        if (silent)
        {
            _services.Currency.Add(CurrencyType.Money, money, notify);
            _services.Analytic.LogIncome(context, (float)money);
        }
        else
        {
            ApplyMoneyReward(money, context, Vector3.Zero, notify);
        }
    }

    /// <param name="money">The amount. Unlike the other overload, this one also pays zero or less.</param>
    /// <param name="context">How the income is booked.</param>
    /// <param name="from">Where the money begins to fly.</param>
    /// <param name="notify">Whether others are told that the amount has changed.</param>
    public void ApplyMoneyReward(double money, MoneyOperationContext context, Vector3 from, bool notify = true)
    {
        PlayRewardEffects();
        _services.FxService.MoneyFx(money, () => _services.Currency.Add(CurrencyType.Money, money, notify), from);
        _services.Analytic.LogIncome(context, (float)money);
    }

    /// <summary>Gives tickets to the player.</summary>
    public void ApplyTickersReward(double amount, bool silent = false, bool notify = true)
    {
        if (!(amount > 0))
            return;
        if (silent)
        {
            _services.Currency.Add(CurrencyType.Ticket, amount, notify);
            return;
        }

        PlayRewardEffects();
        _services.FxService.TicketsFx(amount, () => _services.Currency.Add(CurrencyType.Ticket, amount, notify), Vector3.Zero);
    }

    /// <summary>
    /// Pays what was collected from a business; silently if a manager has collected it. The report about the hero's job leaves that out,
    /// because it counts what the managers bring every day.
    /// </summary>
    public void CollectBusinessReward(double dynamicContainerEarnedMoney, bool silent, string businessId)
    {
        if (!silent)
        {
            ApplyMoneyReward(dynamicContainerEarnedMoney, MoneyOperationContext.BusinessIncome(businessId));
            return;
        }

        ApplyMoneyReward(dynamicContainerEarnedMoney, new MoneyOperationContext(AccountingType.business).IgnoreInJobIncome(), silent: true);
        _services.MainScreenService.PlayBusinessIncomeAnimation(dynamicContainerEarnedMoney);
    }

    /// <param name="money">What the hero has earned while the player was away.</param>
    /// <param name="ad">Whether an advert has doubled it.</param>
    public void ApplyOfflineIncome(double money, bool ad) =>
        ApplyMoneyReward(money, new MoneyOperationContext(AccountingType.offline, ad ? "ad" : "common"));

    /// <summary>Pays the money that the player has shot with the money gun.</summary>
    public void ApplyMoneyGunReward()
    {
        var gun = _context.DynamicData.MoneyGun;
        var money = gun.EarnedMoney;
        gun.TotalSpentTime += gun.SpentTime;
        gun.EarnedMoney = 0;
        gun.TotalEarnedMoney += money;
        if (!(money > 0))
            return;
        ApplyMoneyReward(money, AccountingType.money_gun);
        _services.Analytic.OnMoneyGunClose(gun.SpentTime, money);
        _context.Events.MoneyGun.OnCollect.OnNext((money, gun.SpentTime));
    }

    /// <summary>Pays the value of the first reward as money, whatever its kind. The other rewards are ignored.</summary>
    public void ApplyChallegesReward(int day, List<SimpleRewardPrototype> rewardPrototypes)
    {
        if (_rewardService.CreateReward(rewardPrototypes) is not [var first, ..])
            return;
        var money = first.Info?.Value ?? 0;
        _services.Analytic.OnChallengesClaim(day, (long)money);
        ApplyMoneyReward(money, AccountingType.challenge);
    }

    public void ApplyDailyReward(List<SimpleRewardPrototype> rewards, DailyRewardPrototype prototype, int circle) =>
        PayDailyReward(rewards, prototype, circle).Forget("paying the daily reward");

    /// <summary>Thanks the player, and pays when he has closed the message.</summary>
    public async Task ApplyRateUsReward(int rewardValue)
    {
        await _services.Ui.ShowConfirm(new()
        {
            Title = Text("cross_promo_reward_popup_title"),
            Info = Text("ui.rate.reward_desc").Format(rewardValue),
            OkText = Text("ui.button.accept"),
        });
        ApplyMoneyReward(rewardValue, AccountingType.rate_us);
    }

    public void ClaimAchievementReward(AchievementDynamic achievement)
    {
        var prototype = achievement.Prototype;
        _rewardService.GrantScoped(prototype.Rewards, new("achievements", prototype.ID));
        _services.Achievements.Claim(achievement);
        _services.Analytic.OnAchievementClaim(prototype.ID);
    }

    public void ApplyMegaBonusReward(List<IReward> rewards) => _rewardService.Grant(rewards);

    public void Grant(SimpleRewardPrototype prototype, MoneyOperationContext? moneyOperationContext) =>
        _rewardService.Grant(prototype, moneyOperationContext);

    public void Grant(List<SimpleRewardPrototype> rewards) => _rewardService.Grant(rewards);

    /// <summary>Pays a reward. The scope says where the report about the hero's job counts its money.</summary>
    public void GrantScoped(SimpleRewardPrototype prototype, JobIncomeRewardScope scope) => _rewardService.GrantScoped(prototype, scope);

    public void GrantScoped(List<SimpleRewardPrototype> rewards, JobIncomeRewardScope scope) => _rewardService.GrantScoped(rewards, scope);

    public IReward? CreateReward(SimpleRewardPrototype? prototype) => _rewardService.CreateReward(prototype);

    public IReward? CreateReward(string type, string value) => _rewardService.CreateReward(type, value);

    public List<IReward> CreateRewards(List<SimpleRewardPrototype> prototype) => _rewardService.CreateReward(prototype);

    /// <summary>The salary of this many months, within the limits of the settings.</summary>
    public float ImmediateSalaryReward(float coefficient) =>
        Math.Clamp(Salary * coefficient, Settings.MinimalSalaryReward, Settings.MaximalSalaryReward);

    /// <summary>The money that the player gets for an advert between screens.</summary>
    public float InterstitialReward() =>
        Math.Clamp(Settings.InterstitialSalaryReward * Salary, LeastInterstitialReward, Settings.MaximalSalaryReward);

    /// <summary>The money that a card of the collection pays: this share of the hero's salary.</summary>
    public float CollectionFromSalaryReward(float coefficient) => Salary * coefficient;

    /// <summary>Pays the day's first reward of money at once, and the others after a short pause.</summary>
    private async Task PayDailyReward(List<SimpleRewardPrototype> rewards, DailyRewardPrototype prototype, int circle)
    {
        var money = rewards.Find(reward => reward.Type == nameof(MoneyReward));
        if (money is not null && _rewardService.CreateReward(money) is { Info: { } info })
        {
            ApplyMoneyReward(info.Value, MoneyOperationContext.DailyBonusIncome(prototype.ID));
            PlayCashWin();
        }

        List<SimpleRewardPrototype> extras = [.. rewards.Where(reward => reward != money)];
        if (extras.Count > 0)
        {
            var grant = _api.Deliveries.Expect(() =>
            {
                _rewardService.GrantScoped(extras, new("dailyBonus", prototype.ID));
                PlayCashWin();
            });
            await Flow.Delay(PauseBeforeExtrasMs);
            grant();
        }

        _services.Analytic.OnDailyBonusReceived(prototype.Day, circle);
    }

    private void PlayRewardEffects()
    {
        PlayCashWin();
        _services.Haptic.Play(HapticType.Medium);
    }

    private void PlayCashWin() => _api.Audio.Play("CashWin", 0.6f);
}
