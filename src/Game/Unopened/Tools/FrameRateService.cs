using R3;

namespace Tovlin.Unopened.Tools;

public interface IFrameRateService
{
    ReadOnlyReactiveProperty<int> FPSAverage { get; }

    ReadOnlyReactiveProperty<int> FPS { get; }
}

/// <summary>Measures and shows the number of frames per second while it is active.</summary>
public sealed class FrameRateService : Behaviour, IFrameRateService
{
    /// <summary>How many frames there are between two samples for the average.</summary>
    public float averageFrameTicker;

    /// <summary>The average is calculated from this number of samples plus one.</summary>
    public float fpsPoolCount;
    public int targetFrameRate;
    public Label? frameCounter;

    private readonly ReactiveProperty<int> _average = new();
    private readonly ReactiveProperty<int> _fps = new();
    private readonly Queue<int> _fpsList = [];
    private int _ticker;

    public ReadOnlyReactiveProperty<int> FPSAverage => _average;

    public ReadOnlyReactiveProperty<int> FPS => _fps;

    public bool UpdateTextCounter
    {
        get;
        set
        {
            field = value;
            frameCounter.OrNull()?.Object.SetActive(value);
        }
    }

    protected override void OnFrame()
    {
        if (!UpdateTextCounter || Time.UnscaledDelta <= 0)
            return;
        var fps = _fps.Value = (int)(1 / (float)Time.UnscaledDelta);
        frameCounter.OrNull()?.Text = "FPS: " + fps;
        if (averageFrameTicker > ++_ticker)
            return;
        if (_fpsList.Count > fpsPoolCount)
            _fpsList.TryDequeue(out _);
        _fpsList.Enqueue(fps);
        _average.Value = (int)_fpsList.Average();
        _ticker = 0;
    }
}
