using System.Numerics;
using System.Threading;

namespace Tovlin.App.Hubs;

/// <summary>Changes the hero's health, joy and length of life, and decides whether he survives a death.</summary>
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

    /// <summary>Changes the hero's health. A gain counts when its picture has flown to the counter, a loss counts at once.</summary>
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

    /// <summary>Gives the hero what the item does for his health. Paying for it is up to the caller.</summary>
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

    /// <summary>Lengthens the hero's life. A negative number shortens it.</summary>
    public void GrandAdditionalLife(int months) => _services.PlayerInfo.AddAdditionalLifeTime(months);

    /// <summary>Lengthens the hero's life, despite the name. Only a negative number shortens it.</summary>
    public void GrandDecreaseLife(int months) => _services.PlayerInfo.AddAdditionalLifeTime(months);

    /// <summary>Adds the months that an advert gives. Unused: no window offers them.</summary>
    public void GrandAdditionalLifeAd() => _services.PlayerInfo.AddAdditionalLifeTime(Settings.LifeTimeAdMonth);

    /// <summary>Sets the hero's joy to the low value with which the introduction of health and joy begins.</summary>
    public void SetSadJoy() => _services.Joy.SetValue(Settings.JoyAfterTutorial);

    public void UpdateDay() => _services.PlayerInfo.UpdateDay();

    public void UpdateMonth() => _services.PlayerInfo.UpdateMonth();

    public void Update() => _services.PlayerInfo.Update();

    /// <summary>
    /// Offers the player a second chance and returns whether the life goes on. The hero always survives illness and sadness. At the end of
    /// his years a second chance costs an advert or a ticket.
    /// </summary>
    public async Task<bool> TrySurvive(DeathType type)
    {
        var life = Life;
        var isReanimated = await AskForSecondChance(type);

        // Meanwhile the player can open the settings and begin a new life.
        if (life.IsCancellationRequested)
            return true;
        await Flow.Delay(PauseAfterAnswerMs);
        return isReanimated;
    }

    // For developers: each of these methods offers the second chance without a death.
    public void _ReanimationHealth() => TrySurvive(DeathType.Health).Forget();

    public void _ReanimationJoy() => TrySurvive(DeathType.Joy).Forget();

    public void _ReanimationAge() => TrySurvive(DeathType.Age).Forget();

    /// <summary>Gives the hero the health and joy, or the years, with which he goes on after a second chance.</summary>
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
    /// Asks the player whether he takes the second chance. After illness or sadness the life goes on even without an answer. At the end of
    /// the hero's years, a player who closes the dialog without an answer is asked whether he wants to end the life, so that it doesn't end
    /// by accident. It also ends if he leaves that question unanswered twice, or if no window can open.
    /// </summary>
    private async Task<bool> AskForSecondChance(DeathType type)
    {
        var life = Life;

        // A notice or the shop, if still open, would lie below, out of reach, and couldn't open again from here. Closing a notice can bring
        // another, such as the store's.
        var (notice, shop) = (_services.ConfirmDialog, _services.NewIapShopScreen);
        while (notice.IsViewActive || shop.IsViewActive)
        {
            notice.Hide();
            shop.Hide();
            await Flow.NextFrame();
        }

        for (var unanswered = 0; unanswered < 2;)
        {
            var frame = Time.Frame;
            bool? answer = null;
            await _services.ReanimationDialog.Show(new ReanimationDialogData { Type = type, Callback = yes => answer = Answer(type, yes) });
            if (answer is not null || life.IsCancellationRequested || _playerInfo.Dead == DeathType.None)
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

    /// <summary>Carries out the player's answer. Returns whether the life goes on.</summary>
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

    /// <summary>Keeps the hero alive with one more point of health, and opens the market where he can buy more health or joy.</summary>
    private void Recover(DeathType type)
    {
        _services.HealthJoyScreen.Show(type == DeathType.Health ? PropertyType.Health : PropertyType.Joy);
        _services.Health.AddValue(1);
        _playerInfo.Dead = DeathType.None;

        // The dialog has faded the music out, and doesn't bring it back if it is closed without an answer.
        _api.UnFadeMusic();
    }
}
