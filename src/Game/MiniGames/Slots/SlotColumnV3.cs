using System.Numerics;

namespace Tovlin.MiniGames.Slots;

/// <summary>A reel: a strip of symbols that moves behind a window. The "edges" are ranges of the spin's progress, from 0 to 1.</summary>
public sealed class SlotColumnV3 : Behaviour
{
    private const float HurriedTimeScale = 10;

    /// <summary>The symbols of the strip, from top to bottom.</summary>
    public readonly List<string> iconId = ["safe", "popcorn", "gift", "burger", "jackpot", "energy", "money", "spin_coin"];

    public Image SlotImage = null!;
    public Image BlurImage = null!;
    public float progress;
    public Vector2 BlurStartEdge = new(0, 0.1f);
    public Vector2 BlurEndEdge = new(0.45f, 0.75f);

    // The last reel spins longer if the others show the same symbol, and is enlarged towards the end.
    public Ease WinScaleMode = Ease.InCubic;
    public float WinScaleCoef = 0.3f;
    public Vector2 WinScaleEdge = new(0.85f, 0.98f);
    public float WinScale = 1.1f;
    public Ease WinEndTimeMode = Ease.Linear;
    public float WinActiveTimeMultiplier = 1.3f;
    public float WinEndTimeMultiplier = 2;

    public Ease StartMode = Ease.InCubic;
    public float StartTimeCoef = 0.3f;
    public float StartTime = 0.4f;

    /// <summary>The speed in lengths of the strip per second.</summary>
    public float ActiveSpeed = 1;
    public float ActiveTime = 1;
    public Ease EndMode = Ease.OutBack;
    public float EndTimeCoef = 1.70158f;
    public float EndTime = 0.4f;

    /// <summary>Receives the progress of the spin from 0 to 1, and its full time in seconds.</summary>
    public Action<float, float>? OnProgressChanged;

    private ProcessingAnimationValue? _processingAnimationValue;
    private bool _slowDown;
    private bool _isWin;

    private float RandomOffset => OffsetForIndex(Chance.Shared.Next(iconId.Count));

    public float OffsetForIndex(int index) => (iconId.Count - index - 0.5f) / iconId.Count - 0.5f;

    public void Prepare() => SetOffset(RandomOffset);

    /// <summary>Spins the reel and stops it at this symbol of the strip; -1 stops it at a random one.</summary>
    public void Spin(int index, bool slowDown, bool isWin, Action onComplete)
    {
        _processingAnimationValue?.Complete();
        (_slowDown, _isWin, progress) = (slowDown, isWin, 0);
        var run = _processingAnimationValue = new()
        {
            CurrentValue = SlotImage.TextureOffset.Y,
            EndValueMod = index == -1 ? RandomOffset : OffsetForIndex(index),
            ActiveSpeed = ActiveSpeed,
            StartTime = StartTime,
            StartTimeMode = StartMode,
            StartCoef = StartTimeCoef,
            ActiveTime = ActiveTime * (slowDown ? WinActiveTimeMultiplier : 1),
            EndTimeMode = slowDown ? WinEndTimeMode : EndMode,
            EndCoef = EndTimeCoef,
            EndTime = EndTime * (slowDown ? WinEndTimeMultiplier : 1),
        };
        run.OnValueChanged = value =>
        {
            progress = run.ElapsedPercentage;
            SetOffset(value);
            OnProgressChanged?.Invoke(progress, run.FullTime);
        };
        run.OnFinished = () => Stop(run, onComplete);
    }

    public void ForceFinish() => _processingAnimationValue?.TimeScale = HurriedTimeScale;

    protected override void OnFrame()
    {
        if (_processingAnimationValue is null)
            return;
        World.StayLively();
        _processingAnimationValue.Update((float)Time.Delta);
        BlurImage.Alpha = ProgressWithin(BlurStartEdge) - ProgressWithin(BlurEndEdge);
        SlotImage.Placement.LocalScale = new(_slowDown ? SlowDownScale() : 1);
    }

    private void Stop(ProcessingAnimationValue run, Action onComplete)
    {
        SetOffset(run.EndValueMod);
        progress = 0;
        OnProgressChanged?.Invoke(1, run.FullTime);
        _processingAnimationValue = null;
        if (_isWin)
            Placement.PunchScale(0.04f, 0.25f, 1, 0.1f);
        onComplete();
    }

    private float SlowDownScale() => progress <= WinScaleEdge.Y
        ? float.Lerp(1, WinScale, EasingFunctions.EaseByType(WinScaleMode, ProgressWithin(WinScaleEdge), WinScaleCoef))
        : float.Lerp(WinScale, 1, ProgressWithin(new(WinScaleEdge.Y, 1)));

    private float ProgressWithin(Vector2 edge) => Math.Clamp((progress - edge.X) / (edge.Y - edge.X), 0, 1);

    private void SetOffset(float offset) => SlotImage.TextureOffset = BlurImage.TextureOffset = new(0, offset);
}
