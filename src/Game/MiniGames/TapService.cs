using System.Numerics;
using R3;

namespace Tovlin.MiniGames;

/// <summary>Pays money for taps. Each screen with a tap area has its own instance.</summary>
public sealed class TapService(Context context, GameApi api) : IDisposable
{
    private const double ShortestPause = 0.1;
    private const float RiseWay = 125;
    private const float RiseTime = 1.3f;
    private const float ScaleTime = 0.3f;
    private const float TutorialReward = 1;

    private readonly GameApi _api = api;
    private DynamicData _dynamic = context.DynamicData;
    private readonly StaticData _static = context.StaticData;
    private readonly Events _events = context.Events;

    /// <summary>The time of the last paid tap, on a clock that is never set back.</summary>
    private double _previousTap = double.NegativeInfinity;

    private Label? _incomeParticlePrefab;
    private ParticleBurst? _flyersParticlePrefab;
    private Placement? _fxContainer;
    private IDisposable? _autoTapDisposable;

    public Pool.Generic<Label>? IncomePool { get; private set; }

    public Pool.Generic<ParticleBurst>? FlyersPool { get; private set; }

    /// <summary>Sets the templates of the effects. Before that, taps are paid without an effect.</summary>
    public void Initialize(Context context, Label incomeParticle, ParticleBurst flyersParticle, Placement fxContainer)
    {
        _incomeParticlePrefab = incomeParticle;
        _flyersParticlePrefab = flyersParticle;
        (_dynamic, _fxContainer) = (context.DynamicData, fxContainer);
        IncomePool ??= new TemplatePool<Label>(() => _incomeParticlePrefab);
        FlyersPool ??= new TemplatePool<ParticleBurst>(() => _flyersParticlePrefab);
    }

    public bool Inititalized() => _incomeParticlePrefab.Exists();

    /// <summary>Pays for a tap. Does nothing if the last one was less than a tenth of a second ago.</summary>
    public void ProcessTap(float reward, Vector3? incomePosition = null, Vector3? flyersPosition = null)
    {
        if (Time.RealElapsed - _previousTap < ShortestPause)
            return;
        _previousTap = Time.RealElapsed;
        FlyerFx(flyersPosition).Forget("flyers that fly");
        IncomeFx(reward, incomePosition);
        _api.PlaySound("CashMultiplier", 0.6f);
        Pay(reward);
    }

    /// <summary>Switches the automatic income on or off, which pays a share of the salary every second.</summary>
    public void EnableAutoTap(bool enable)
    {
        _autoTapDisposable?.Dispose();
        _autoTapDisposable = enable ? _events.Lifecycle.OnSecondTick.Subscribe(_ => AutoTap()) : null;
    }

    public void OnModifierUpdated(ModifierDynamic modifier)
    {
        if (modifier.Type == ModifierType.AutoTap)
            EnableAutoTap(_dynamic.Modifiers.Have(ModifierType.AutoTap));
    }

    public void ActivateTapArea(Button button, Action? onTap)
    {
        button.Activate();
        button.Clicked += () => TutorialTap(onTap);
    }

    public void DeActivateTapArea(Button button)
    {
        button.Deactivate();
        button.ClearClicked();
    }

    /// <summary>Calls back after this many taps, including those that came too quickly to be paid.</summary>
    public void WaitForTapCount(Button button, int tapCount, Action? onComplete) =>
        CountTaps(button, tapCount, onComplete).Forget("counting taps");

    /// <summary>Ends when the player has this much money.</summary>
    public async Task WaitForMoneyCount(Button button, int moneyCount, Action? onTap)
    {
        void Tap() => TutorialTap(onTap);

        button.Clicked += Tap;
        await Flow.Until(() => !button.Exists() || _dynamic.Currency.Money.Value >= moneyCount);
        button.Clicked -= Tap;
    }

    public void Dispose()
    {
        _autoTapDisposable?.Dispose();
        IncomePool?.ClearAll();
        FlyersPool?.ClearAll();
        (_autoTapDisposable, IncomePool, FlyersPool) = (null, null, null);
    }

    private void TutorialTap(Action? onTap)
    {
        ProcessTap(TutorialReward);
        onTap?.Invoke();
    }

    private async Task CountTaps(Button button, int tapCount, Action? onComplete)
    {
        var taps = 0;
        void Tap()
        {
            ProcessTap(TutorialReward);
            taps++;
        }

        button.Activate();
        button.Clicked += Tap;
        await Flow.Until(() => !button.Exists() || taps >= tapCount);
        button.Clicked -= Tap;
        if (button.Exists())
            onComplete?.Invoke();
    }

    private void AutoTap()
    {
        if (!Inititalized())
            return;
        var income = _dynamic.Work.ModifiedSalary * _static.GeneralSettings.AutoTapRatio;
        IncomeFx(income, null);
        Pay(income);
    }

    private void Pay(float reward) =>
        _api.Reward.ApplyMoneyReward(reward, new MoneyOperationContext(AccountingType.flyers), silent: true, notify: true);

    /// <summary>Shows the income, which rises and then shrinks.</summary>
    private void IncomeFx(double income, Vector3? position)
    {
        if (IncomePool is not { } pool || !Inititalized())
            return;
        var text = pool.Spawn(_fxContainer!.Object);
        var place = text.Placement;
        text.Object.MoveLast();
        text.Text = $"+<sprite name=Money>{income.ToReadableString()}";
        place.LocalPosition = position ?? _incomeParticlePrefab!.Placement.LocalPosition;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(1, ScaleTime, Ease.OutBack);
        place.MoveLocalY(place.LocalPosition.Y + RiseWay, RiseTime)
            .OnComplete(() => place.ScaleTo(0, ScaleTime, Ease.InBack).OnComplete(() => pool.ReturnToPool(text)));
    }

    private async Task FlyerFx(Vector3? position)
    {
        if (FlyersPool is not { } pool || !_flyersParticlePrefab.Exists())
            return;
        var flyers = pool.Spawn(_flyersParticlePrefab.Object.Parent!);
        flyers.Object.MoveLast();
        flyers.Placement.LocalPosition = position ?? _flyersParticlePrefab.Placement.LocalPosition;
        flyers.Play();
        await Flow.Delay((int)(flyers.LongestLife * 1000));
        if (!flyers.Exists())
            return;
        flyers.Stop(clear: true);
        pool.ReturnToPool(flyers);
    }

    /// <summary>A pool that asks for its template each time, because a new screen brings a new template.</summary>
    private sealed class TemplatePool<T>(Func<T> template) : Pool.Generic<T>
        where T : Component
    {
        protected override T CreateInternal(SceneObject parent) => World.Current.Views.Copy(template(), parent);
    }
}
