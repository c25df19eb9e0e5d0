namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The flying game. Points are added while the goose is inside the band, and taken away outside. The player needs twelve points in ten
/// seconds.
/// </summary>
public sealed class SubGameFlapperWindowService(Context context, GameApi api, UiService ui)
    : SubGameScreenService<SubGameFlapperWindowView>(context, api, ui)
{
    private const int TargetScore = 12;
    private const float TiltBySpeed = 22;

    private readonly Sweep _band = new();
    private float _timer;
    private bool _go;
    private int _score;
    private float _scoreTimer;
    private float _verticalVelocity;

    public override ViewType ViewType => TovlinViewType.SubGameFlapperWindowView;

    public Task<bool> Show(Action? cbOnComplete) => Play(new SubGameFlapperWindowView.Data(), Run, cbOnComplete);

    /// <summary>Starts the game without a story, so winning or losing has no effect.</summary>
    public void _Show() => Show(null).Forget("flying");

    public Task<bool> TestRun(SubGameFlapperWindowView view) => PlayOn(view, Run);

    /// <summary>Sets the upward speed; while the band sinks, to half of it.</summary>
    public void Flap() => _verticalVelocity = _view.FlapForce * (_band.IsBackwards ? 0.5f : 1);

    protected override Task Init()
    {
        _view.HideResult();
        _view.FxPlus1.Alpha = _view.FxMinus1.Alpha = 0;
        _view.GameContainer.Alpha = _view.TapToStart.Alpha = 1;
        (_timer, _go, _score, _scoreTimer, _verticalVelocity, _band.IsBackwards) = (9.99f, false, 0, 0, 0, false);
        (_view.PinSlider.Value, _view.BoundsSlider.Value) = (0.3f, 0);
        UpdateTimeText();
        UpdateScoreText();
        return Task.CompletedTask;
    }

    protected override void OnTap(PointerEvent e)
    {
        base.OnTap(e);
        if (!_go)
            return;
        Flap();
        _view.Wings.Play("Flap");
        Api.PlaySound("WingBeat");
    }

    protected override void Update(float seconds)
    {
        _band.Update(seconds);
        if (!_go)
            return;
        UpdateTimer(seconds);
        UpdateScore(seconds);
        ApplyGravity(seconds);
        _go = _timer > 0;
    }

    private async Task<bool> Run()
    {
        await Init();
        _band.DoSlide(_view.BoundsSlider, _view.BoundsSpeed);
        await WaitTap();
        Api.Audio.PlayTapSound();
        _go = true;
        _view.TapToStart.FadeTo(0, 0.1f);
        var win = await WaitForEnd(() => _score >= TargetScore, () => _timer > 0);
        _go = false;
        _band.StopSlide();
        await Wait(400);
        _view.SlidedrFill?.ColorTo(_view.SuccessColor, 0.2f);
        await Wait(800);
        AnimateResultText(_view, win);
        _view.GameContainer.FadeTo(0, 0.3f);
        await Wait(200);
        await WaitTap();
        return win;
    }

    private void UpdateTimer(float seconds)
    {
        _timer = Math.Max(0, _timer - seconds);
        UpdateTimeText();
    }

    private void UpdateTimeText() => _view.Timer.Text = TimeText(_timer);

    private void UpdateScore(float seconds)
    {
        _scoreTimer -= seconds;
        if (_scoreTimer >= 0)
            return;
        _scoreTimer += _view.ScoreTimeout;
        var isInside = _view.IsPinInside;
        _score = Math.Max(0, _score + (isInside ? 1 : -1));
        AddFx(isInside, UpdateScoreText);
    }

    /// <summary>Shows a point that is added or taken away.</summary>
    /// <param name="isInside">Whether the goose is inside the band.</param>
    /// <param name="onShown">Called when the point can be seen.</param>
    private void AddFx(bool isInside, Action onShown)
    {
        var (template, value) = isInside ? (_view.FxPlus1, 1) : (_view.FxMinus1, -1);
        FloatValue(template, value, _view.FxYOffset, (0.2f, 0.3f, 0.3f, 0.1f));
        Tween.Later(0.2f, onShown).BoundTo(_view);
    }

    private void UpdateScoreText() => _view.ResultSlider.Value = (float)_score / TargetScore;

    /// <summary>Keeps accelerating at the bottom end, too, until the next flap resets the speed.</summary>
    private void ApplyGravity(float seconds)
    {
        _verticalVelocity += _view.Gravity * seconds;
        _view.PinSlider.Value += _verticalVelocity * seconds;
        _view.Pin.LocalRotation = new(0, 0, Math.Max(_verticalVelocity, -1) * TiltBySpeed);
    }
}
