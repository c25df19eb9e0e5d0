using System.Numerics;
using R3;

namespace Tovlin.MiniGames;

/// <summary>Money for taps. Each screen with an area to tap on has its own.</summary>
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

    /// <summary>On a clock that only runs forward, so that taps never die while a clock is set back.</summary>
    private double _previousTap = double.NegativeInfinity;

    private Label? _incomeParticlePrefab;
    private ParticleBurst? _flyersParticlePrefab;
    private Placement? _fxContainer;
    private IDisposable? _autoTapDisposable;

    public Pool.Generic<Label>? IncomePool { get; private set; }

    public Pool.Generic<ParticleBurst>? FlyersPool { get; private set; }

    /// <summary>Takes what the effects are copied from. Until then taps pay, but show nothing.</summary>
    public void Initialize(Context context, Label incomeParticle, ParticleBurst flyersParticle, Placement fxContainer)
    {
        _incomeParticlePrefab = incomeParticle;
        _flyersParticlePrefab = flyersParticle;
        (_dynamic, _fxContainer) = (context.DynamicData, fxContainer);
        IncomePool ??= new Copies<Label>(() => _incomeParticlePrefab);
        FlyersPool ??= new Copies<ParticleBurst>(() => _flyersParticlePrefab);
    }

    public bool Inititalized() => _incomeParticlePrefab.Exists();

    /// <summary>Pays for a tap. Those that follow too closely are no taps at all.</summary>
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

    /// <summary>A share of the salary comes in every second by itself.</summary>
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

    /// <summary>Counts every tap, also those that came too quickly to pay.</summary>
    public void WaitForTapCount(Button button, int tapCount, Action? onComplete) =>
        CountTaps(button, tapCount, onComplete).Forget("counting taps");

    /// <summary>Ends when the player has that much money.</summary>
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

    /// <summary>The sum rises and shrinks away.</summary>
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

    /// <summary>Asks for its template each time: a screen that is made anew brings a new one.</summary>
    private sealed class Copies<T>(Func<T> template) : Pool.Generic<T>
        where T : Component
    {
        protected override T CreateInternal(SceneObject parent) => World.Current.Views.Copy(template(), parent);
    }
}
