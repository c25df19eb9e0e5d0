using System.Numerics;
using System.Threading;

namespace Tovlin.App.Hubs;

/// <summary>Health, joy and the length of the life: what raises them, and whether a death is survived.</summary>
public sealed class PlayerLifeHub : IHub
{
    private const int PauseAfterAnswerMs = 500;

    private Context _context = null!;
    private GameApi _api = null!;
    private Services _services = null!;
    private PlayerInfoContainer.Dynamic _playerInfo = null!;

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private CancellationToken Life => _context.DynamicData.GameApi.Life;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _services = context.Services;
        _playerInfo = context.DynamicData.PlayerInfo;
    }

    public void ApplyHealthReward(float value) => ApplyHealthReward(Vector3.Zero, value);

    /// <summary>A gain arrives with what flies, a loss counts at once.</summary>
    public void ApplyHealthReward(Vector3 from, float value)
    {
        if (value > 0)
            _services.FxService.HealthFx((int)value, from, () => _services.Health.AddValue(value));
        else if (value < 0)
            _services.Health.AddValue(value);
    }

    public void ApplyJoyReward(float value)
    {
        if (value > 0)
            _services.FxService.JoyFx((int)value, () => _services.Joy.AddValue(value));
        else if (value < 0)
            _services.Joy.AddValue(value);
    }

    /// <summary>What the item does; its price is the caller's business.</summary>
    public void BuyHealth(HealthJoyStorePrototype item)
    {
        var value = Use(item, _context.DynamicData.Health);
        ApplyHealthReward(value);
        _context.Events.Health.OnBuy.OnNext((value, item));
    }

    public void BuyJoy(HealthJoyStorePrototype item)
    {
        var value = Use(item, _context.DynamicData.Joy);
        ApplyJoyReward(value);
        _context.Events.Joy.OnBuy.OnNext((value, item));
    }

    /// <summary>Raises the maximum for the rest of the life and fills health up to it.</summary>
    public void ApplyMaxHealthReward(int value)
    {
        _services.Health.IncreaseMaxValue(value);
        var max = _context.DynamicData.Health.MaxValue;
        _services.Health.AddValue(max);
        _services.FxService.HealthFx(max, null);
    }

    public void ApplyMaxJoyReward(int value)
    {
        _services.Joy.IncreaseMaxValue(value);
        var max = _context.DynamicData.Joy.MaxValue;
        _services.Joy.AddValue(max);
        _services.FxService.JoyFx(max, null);
    }

    public void GrandAdditionalLife(int months) => _services.PlayerInfo.AddAdditionalLifeTime(months);

    /// <param name="months">Less than nothing shortens the life.</param>
    public void GrandDecreaseLife(int months) => _services.PlayerInfo.AddAdditionalLifeTime(months);

    /// <summary>No window offers months for an advert.</summary>
    public void GrandAdditionalLifeAd() => _services.PlayerInfo.AddAdditionalLifeTime(Settings.LifeTimeAdMonth);

    public void SetSadJoy() => _services.Joy.SetValue(Settings.JoyAfterTutorial);

    public void UpdateDay() => _services.PlayerInfo.UpdateDay();

    public void UpdateMonth() => _services.PlayerInfo.UpdateMonth();

    public void Update() => _services.PlayerInfo.Update();

    /// <summary>
    /// Shows the second chance and tells whether the life goes on. Falling ill or sad is always survived; the end of the years
    /// costs an advert or a ticket.
    /// </summary>
    public async Task<bool> TrySurvive(DeathType type)
    {
        var life = Life;
        var isReanimated = await AskForSecondChance(type);

        // The settings can be reached meanwhile, and there a new life can be begun.
        if (life.IsCancellationRequested)
            return true;
        await Flow.Delay(PauseAfterAnswerMs);
        return isReanimated;
    }

    // For developers: the second chance, without the death.
    public void _ReanimationHealth() => TrySurvive(DeathType.Health).Forget();

    public void _ReanimationJoy() => TrySurvive(DeathType.Joy).Forget();

    public void _ReanimationAge() => TrySurvive(DeathType.Age).Forget();

    public void ReviveChar(DeathType type)
    {
        if (type is DeathType.Health or DeathType.Joy)
        {
            var gain = Settings.reanimation_value ?? new();
            ApplyHealthReward(gain.Health);
            ApplyJoyReward(gain.Joy);
        }
        else if (type == DeathType.Age)
        {
            _services.PlayerInfo.AddAdditionalLifeTime(Settings.ReanimationLifetimeMonths);
        }

        _playerInfo.Dead = DeathType.None;
        _playerInfo.RevivesCount++;
    }

    private float Use(HealthJoyStorePrototype item, VitalDynamic vital)
    {
        var value = _services.HealthJoyStore.GetValue(item);
        vital.ModifiersUsedCount++;
        vital.ModifiersUsed.Add(item.ID);
        return value;
    }

    /// <summary>
    /// Who closes the dialog without an answer is asked whether he means it, so that a slip ends no life. When that has no
    /// answer either, twice, or when no window opens at all, there is nobody to wait for.
    /// </summary>
    private async Task<bool> AskForSecondChance(DeathType type)
    {
        var life = Life;

        // A notice that nobody has read would lie over this question.
        if (_services.ConfirmDialog.IsViewActive)
            await _services.ConfirmDialog.HideAsync();
        for (var unanswered = 0; unanswered < 2;)
        {
            var frame = Time.Frame;
            bool? answer = null;
            await _services.ReanimationDialog.Show(new ReanimationDialogData { Type = type, Callback = yes => answer = Answer(type, yes) });
            if (answer is not null || life.IsCancellationRequested)
                return answer ?? true;
            if (type is DeathType.Health or DeathType.Joy)
                return Answer(type, isRevived: true);

            var isGivingUp = await _api.Ui.AskToEndLife();
            if (isGivingUp == true || Time.Frame == frame)
                break;
            unanswered += isGivingUp is null ? 1 : 0;
        }

        return Answer(type, isRevived: false);
    }

    /// <summary>Returns whether the life goes on.</summary>
    private bool Answer(DeathType type, bool isRevived)
    {
        if (type is DeathType.Health or DeathType.Joy)
        {
            Recover(type);
            return true;
        }

        _services.Analytic.OnLastChance(isRevived ? "ad" : "common");
        if (isRevived)
        {
            _api.Audio.Play("CashWin", 0.6f);
            ReviveChar(type);
        }

        return isRevived;
    }

    /// <summary>Just alive again, with the market open where help can be bought.</summary>
    private void Recover(DeathType type)
    {
        _services.HealthJoyScreen.Show(type == DeathType.Health ? PropertyType.Health : PropertyType.Joy);
        _services.Health.AddValue(1);
        _playerInfo.Dead = DeathType.None;

        // The question may have gone without an answer.
        _api.UnFadeMusic();
    }
}
