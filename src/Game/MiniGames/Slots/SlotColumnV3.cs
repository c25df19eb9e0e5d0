using System.Numerics;

namespace Tovlin.MiniGames.Slots;

/// <summary>One reel: a strip of symbols that runs behind a window. Edges are shares of the time of a spin.</summary>
public sealed class SlotColumnV3 : Behaviour
{
    private const float HurriedTimeScale = 10;

    /// <summary>The symbols of the strip, from the top.</summary>
    public readonly List<string> iconId = ["safe", "popcorn", "gift", "burger", "jackpot", "energy", "money", "spin_coin"];

    public Image SlotImage = null!;
    public Image BlurImage = null!;
    public float progress;
    public Vector2 BlurStartEdge = new(0, 0.1f);
    public Vector2 BlurEndEdge = new(0.45f, 0.75f);

    // A reel that may complete a row takes its time, and swells at the end.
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

    /// <summary>Lengths of the strip in a second.</summary>
    public float ActiveSpeed = 1;
    public float ActiveTime = 1;
    public Ease EndMode = Ease.OutBack;
    public float EndTimeCoef = 1.70158f;
    public float EndTime = 0.4f;

    /// <summary>Hears the share of the spin that is over, and its full time.</summary>
    public Action<float, float>? OnProgressChanged;

    private ProcessingAnimationValue? _processingAnimationValue;
    private bool _slowDown;
    private bool _isWin;

    private float RandomOffset => OffsetForIndex(Chance.Shared.Next(iconId.Count));

    public float OffsetForIndex(int index) => (iconId.Count - index - 0.5f) / iconId.Count - 0.5f;

    public void Prepare() => SetOffset(RandomOffset);

    /// <summary>Runs, and stops on this place of the strip; -1 is any.</summary>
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
        BlurImage.Alpha = Passed(BlurStartEdge) - Passed(BlurEndEdge);
        SlotImage.Placement.LocalScale = new(_slowDown ? Swelling() : 1);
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

    private float Swelling() => progress <= WinScaleEdge.Y
        ? float.Lerp(1, WinScale, EasingFunctions.EaseByType(WinScaleMode, Passed(WinScaleEdge), WinScaleCoef))
        : float.Lerp(WinScale, 1, Passed(new(WinScaleEdge.Y, 1)));

    private float Passed(Vector2 edge) => Math.Clamp((progress - edge.X) / (edge.Y - edge.X), 0, 1);

    private void SetOffset(float offset) => SlotImage.TextureOffset = BlurImage.TextureOffset = new(0, offset);
}
