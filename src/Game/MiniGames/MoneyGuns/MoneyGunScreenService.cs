using System.Numerics;

namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>
/// The money gun, which earns money with each shot. Consecutive shots earn more and more. The money is paid when the window closes, and
/// before a save.
/// </summary>
public sealed class MoneyGunScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<MoneyGunWindowView>(context, api, ui)
{
    /// <summary>The most consecutive shots that are counted.</summary>
    public const int MaxTapCount = 120;

    /// <summary>After this many shots the window shows how much a shot earns now.</summary>
    private const int StepMax = 20;

    /// <summary>A finger shows how to shoot until this much energy is used.</summary>
    private const int HintWhileMissing = 6;

    /// <summary>The number of consecutive shots.</summary>
    public int TapCount;

    /// <summary>The number of consecutive shots when the window last showed how much a shot earns.</summary>
    private int _previousTapCount;

    /// <summary>The shots that are left until the window shows how much a shot earns.</summary>
    private int _stepDt = StepMax;
    private DateTime _openTime;

    /// <summary>Whether the gun is being enlarged.</summary>
    private bool _scaleState;
    private Sequence? _changeMultiplier;
    private Action? _collect;

    public override ViewType ViewType => TovlinViewType.MoneyGunWindowView;

    private MoneyGunContainer.Dynamic Gun => _dynamic.MoneyGun;

    private bool IsRoundRunning => _view.ClickHandler is not null;

    public void Show() => ShowImpl();

    public Task ShowAsync() => IsViewActive ? Task.CompletedTask : ShowAndWait();

    /// <summary>The money for a shot after this many consecutive ones.</summary>
    public double GetTapIncome(int tapCount)
    {
        var settings = _context.StaticData.GeneralSettings;
        if (settings.money_gun_k is not [var share, var growth, ..])
            return 0;
        return Math.Max(settings.MinimalSalaryReward, _dynamic.Work.Salary) * share * MathF.Pow(growth, Gun.Energy > 0 ? tapCount : 0);
    }

    public void OnSecondTick()
    {
        ShowEnergy();
        _view.TapFingerView.Object.SetActive(Gun.MaxEnergy - Gun.Energy < HintWhileMissing);
    }

    public void OnMoneyClick()
    {
        _api.PlaySound("CashSwipe", 0.6f);
        _api.PlayHaptic(HapticType.Medium);
        TapCount++;
        _stepDt--;
        Gun.Energy--;
        _view.Apply.Object.SetActive(true);
        Gun.EarnedMoney += GetTapIncome(TapCount);
        _collect ??= _api.Deliveries.Expect(Collect);
        ShowSum();
        TapCount = Math.Min(TapCount, MaxTapCount);
        ShowEnergy();
        if (_stepDt <= 0)
            ShowRisenReward();
    }

    /// <summary>Ends the row of consecutive shots, so that the next shot earns the basic amount again.</summary>
    public void OnResetMultiplier()
    {
        (TapCount, _previousTapCount, _stepDt, _scaleState) = (0, 0, 0, false);
        ToNormalState();
    }

    public Task DoHide()
    {
        EndRound();
        return HideAsync();
    }

    /// <summary>Shows the effects up to this one, and hides the others.</summary>
    public void ActivateParticles(int step)
    {
        foreach (var (index, particles) in _view.MoneyParticles.Index())
            particles.Object.SetActive(step >= index);
    }

    /// <summary>Shows for a moment how much a shot earns.</summary>
    public void ChangeMultiplierText(string text)
    {
        _changeMultiplier?.Kill();
        var label = _view.MultiplierText;
        label.Placement.LocalScale = Vector3.Zero;
        label.Object.SetActive(true);
        label.Text = $"<size=200>x</size>{text}";
        _api.PlaySound("CashMultiplier", 0.6f);
        _changeMultiplier = new Sequence()
            .Append(label.Placement.ScaleTo(1, 0.3f, Ease.OutBack))
            .Wait(2)
            .Append(label.Placement.ScaleTo(0, 0.3f, Ease.InBack))
            .Call(() => label.Object.SetActive(false))
            .BoundTo(label);
    }

    /// <summary>Enlarges the gun slowly while the player shoots without a pause.</summary>
    public void ToScaleState()
    {
        Zoom(_view.TargetScale, _view.TargetPosition, 10);
        _view.HideContent.MoveY(-World.Current.CanvasSize.Y / 2 - 500, 20, Ease.Linear);
    }

    /// <summary>Brings the gun back to its normal size.</summary>
    public void ToNormalState()
    {
        if (!_view.Exists())
            return;
        Zoom(1, _view.OriginalPosition, 3);
        _view.HideContent.MoveY(_view.HideOriginalPosition, 3, Ease.Linear);
    }

    protected override Task DoFill(MoneyGunWindowView view)
    {
        view.Apply.Object.SetActive(false);
        _api.Audio.PlayMoneyGunTrack();
        _context.Events.UI.OnScreenReady.OnNext(ViewType);
        Gun.NeedToShowAlert = false;
        _context.Events.MoneyGun.OnAlertNeedChanged.OnNext(false);
        _api.Input.EnableTouch();
        view.ClickHandler += OnMoneyClick;
        view.ResetTapCount += OnResetMultiplier;
        ShowSum();
        view.Close.ReBind(Leave);
        view.Apply.ReBind(Leave);
        _collector.Add(ReactiveBehavior.TimerRepeatEverySeconds(OnSecondTick));
        Gun.SpentTime = 0;
        _context.Services.Analytic.OnMoneyGunOpen();
        _openTime = GameClock.UtcNow;
        view.MultiplierText.Text = GetTapIncome(0).ToReadableString(whole: false);
        _stepDt = StepMax;
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        // The window may have been closed from outside, without DoHide.
        if (IsRoundRunning)
            EndRound();
        _collect?.Invoke();
    }

    private void Leave() => DoHide().Forget("closing the money gun");

    private void EndRound()
    {
        _api.Audio.PlayGameMusics();
        (_view.ClickHandler, _view.ResetTapCount) = (null, null);
        RecordTime();
    }

    private void RecordTime() => (Gun.SpentTime, _openTime) = ((long)(GameClock.UtcNow - _openTime).TotalSeconds, GameClock.UtcNow);

    /// <summary>Pays the money that was shot since the last payment. A save calls this in the middle of a round, too.</summary>
    private void Collect()
    {
        _collect = null;
        if (IsRoundRunning)
            RecordTime();
        if (Gun.EarnedMoney > 0)
            _api.Reward.ApplyMoneyGunReward();
        ShowSum();
    }

    private void ShowSum() => _view.MoneyText.Text = Gun.EarnedMoney.ToReadableString(whole: false);

    private void ShowEnergy()
    {
        _view.CanTap = Gun.Energy > 0;
        _view.ProgressBar.SetAnimated((float)Gun.Energy / Gun.MaxEnergy, "");
    }

    /// <summary>Shows that the reward for a shot has risen.</summary>
    private void ShowRisenReward()
    {
        _stepDt = StepMax;
        ActivateParticles(TapCount / StepMax - 1);
        if (TapCount != _previousTapCount)
            ChangeMultiplierText(GetTapIncome(TapCount).ToReadableString(whole: false));
        _previousTapCount = TapCount;
        if (!_scaleState)
            ToScaleState();
        _scaleState = true;
    }

    private void Zoom(float scale, float height, float seconds)
    {
        _view.ScaleContent.StopAnimations();
        _view.HideContent.StopAnimations();
        _view.ScaleContent.ScaleTo(scale, seconds, Ease.Linear);
        _view.ScaleContent.MoveY(height, seconds, Ease.Linear);
    }
}
