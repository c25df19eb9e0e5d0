namespace Tovlin.MiniGames.Slots;

/// <summary>A number that its owner moves on in every frame.</summary>
public interface IProcessingAnimation
{
    Action? OnFinished { get; set; }

    Action<float>? OnValueChanged { get; set; }

    void Update(float deltaTime);
}

/// <summary>How something that turns speeds up, runs and stops. Times are seconds.</summary>
public sealed class ProcessingAnimationSettings
{
    /// <summary>The length of one turn.</summary>
    public float FullCycleValue = 1;
    public float ActiveSpeed = 0.5f;
    public Ease StartTimeMode = Ease.InCubic;
    public float StartCoef = 0.3f;
    public float StartTime = 0.4f;
    public float ActiveTime = 1;
    public Ease EndTimeMode = Ease.OutBack;
    public float EndCoef = 1.70158f;
    public float EndTime = 0.4f;
}

/// <summary>A value that speeds up, runs, and stops on a place within a turn, never less than half a turn ahead.</summary>
public abstract class ProcessingAnimation : IProcessingAnimation
{
    /// <summary>Shortens the run without making the motion faster.</summary>
    public float TimeScale = 1;
    public float CurrentValue;

    /// <summary>Where within a turn it stops.</summary>
    public float EndValueMod;
    public float CurrentTime;

    protected readonly ProcessingAnimationSettings _processingAnimationSettings = new();

    private bool _finishing;
    private bool _finished;
    private float _endValue;
    private float _startValue;

    public Action? OnFinished { get; set; }

    public Action<float>? OnValueChanged { get; set; }

    public float FullTime => Timing.StartTime + Timing.ActiveTime + Timing.EndTime;

    public float ElapsedPercentage { get; private set; }

    /// <summary>The whole turns in the value.</summary>
    public float CurrentValueBase => Timing.FullCycleValue * MathF.Truncate(CurrentValue / Timing.FullCycleValue);

    protected float NextStop => EndValueMod + Timing.FullCycleValue + CurrentValueBase;

    /// <summary>Where it stops when it is completed before it has begun to slow down.</summary>
    protected abstract float EarlyStop { get; }

    private ProcessingAnimationSettings Timing => _processingAnimationSettings;

    public void Update(float deltaTime)
    {
        if (_finished)
            return;
        CurrentTime += TimeScale * deltaTime;
        ElapsedPercentage = CurrentTime / FullTime;
        var way = Timing.ActiveSpeed * deltaTime;
        if (CurrentTime <= Timing.StartTime)
            CurrentValue += EasingFunctions.EaseByType(Timing.StartTimeMode, CurrentTime / Timing.StartTime, Timing.StartCoef) * way;
        else if (CurrentTime >= Timing.StartTime + Timing.ActiveTime)
            SlowDown();
        else
            CurrentValue += way;
        Tell();
    }

    public void Complete()
    {
        if (_finished)
            return;
        (_finished, CurrentTime, ElapsedPercentage) = (true, FullTime, 1);
        CurrentValue = _finishing ? _endValue : EarlyStop;
        Tell();
    }

    private void SlowDown()
    {
        if (!_finishing)
        {
            (_finishing, _startValue, _endValue) = (true, CurrentValue, NextStop);
            if (_endValue - CurrentValue < Timing.FullCycleValue / 2)
                _endValue += Timing.FullCycleValue;
        }

        _finished = CurrentTime >= FullTime;
        var share = (CurrentTime - Timing.ActiveTime - Timing.StartTime) / Timing.EndTime;
        var eased = EasingFunctions.EaseByType(Timing.EndTimeMode, share, Timing.EndCoef);
        CurrentValue = _finished ? _endValue : float.Lerp(_startValue, _endValue, eased);
    }

    private void Tell()
    {
        OnValueChanged?.Invoke(CurrentValue);
        if (_finished)
            OnFinished?.Invoke();
    }
}

/// <summary>The motion of a reel: one turn is 1.</summary>
public sealed class ProcessingAnimationValue : ProcessingAnimation
{
    public ref float ActiveSpeed => ref _processingAnimationSettings.ActiveSpeed;

    public ref Ease StartTimeMode => ref _processingAnimationSettings.StartTimeMode;

    public ref float StartCoef => ref _processingAnimationSettings.StartCoef;

    public ref float StartTime => ref _processingAnimationSettings.StartTime;

    public ref float ActiveTime => ref _processingAnimationSettings.ActiveTime;

    public ref Ease EndTimeMode => ref _processingAnimationSettings.EndTimeMode;

    public ref float EndCoef => ref _processingAnimationSettings.EndCoef;

    public ref float EndTime => ref _processingAnimationSettings.EndTime;

    protected override float EarlyStop => EndValueMod + (CurrentValue < 0.5f ? CurrentValue : CurrentValueBase);
}

/// <summary>The same motion with turns of any length.</summary>
public sealed class ProcessingAnimationFullValue : ProcessingAnimation
{
    public ProcessingAnimationSettings ProcessingAnimationSettings => _processingAnimationSettings;

    protected override float EarlyStop => NextStop;
}
