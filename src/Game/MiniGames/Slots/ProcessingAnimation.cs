namespace Tovlin.MiniGames.Slots;

/// <summary>An animated number, which its owner updates in every frame.</summary>
public interface IProcessingAnimation
{
    Action? OnFinished { get; set; }

    Action<float>? OnValueChanged { get; set; }

    void Update(float deltaTime);
}

/// <summary>The speeds and times of a rotation that starts, runs and stops. Times are in seconds.</summary>
public sealed class ProcessingAnimationSettings
{
    /// <summary>The value of one full turn.</summary>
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

/// <summary>A value that speeds up, runs and stops at a given place of a turn. Slowing down covers at least half a turn.</summary>
public abstract class ProcessingAnimation : IProcessingAnimation
{
    /// <summary>
    /// The speed of the animation's clock. It shortens the time of the run, but doesn't raise <see
    /// cref="ProcessingAnimationSettings.ActiveSpeed"/>.
    /// </summary>
    public float TimeScale = 1;
    public float CurrentValue;

    /// <summary>The place within a turn where the value stops.</summary>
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

    /// <summary>The current value without the part of the last turn.</summary>
    public float CurrentValueBase => Timing.FullCycleValue * MathF.Truncate(CurrentValue / Timing.FullCycleValue);

    protected float NextStop => EndValueMod + Timing.FullCycleValue + CurrentValueBase;

    /// <summary>The final value if <see cref="Complete"/> is called before the value slows down.</summary>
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
        Notify();
    }

    public void Complete()
    {
        if (_finished)
            return;
        (_finished, CurrentTime, ElapsedPercentage) = (true, FullTime, 1);
        CurrentValue = _finishing ? _endValue : EarlyStop;
        Notify();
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

    private void Notify()
    {
        OnValueChanged?.Invoke(CurrentValue);
        if (_finished)
            OnFinished?.Invoke();
    }
}

/// <summary>The rotation of a reel, where a full turn is 1.</summary>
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

/// <summary>A rotation in which a full turn can have any value, as its settings say.</summary>
public sealed class ProcessingAnimationFullValue : ProcessingAnimation
{
    public ProcessingAnimationSettings ProcessingAnimationSettings => _processingAnimationSettings;

    protected override float EarlyStop => NextStop;
}
