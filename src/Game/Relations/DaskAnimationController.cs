namespace Tovlin.Relations;

/// <summary>Stands wherever the hero is shown, with a figure for each step of his age.</summary>
public sealed class DaskAnimationController : Component
{
    /// <summary>The figures from young to old. Where there is one only, he keeps it for life.</summary>
    public List<DaskAnimation> AnimationByAge = null!;

    public Button? Button;

    private DaskAnimation? _cached;

    public int CurrentAge { get; private set; } = PlayerUtils.YoungStep;

    /// <summary>The figure of the present age; the others are hidden.</summary>
    public DaskAnimation Animation
    {
        get
        {
            var step = CurrentAge == PlayerUtils.YoungStep ? 0 : 1;
            var figure = AnimationByAge[Math.Min(step, AnimationByAge.Count - 1)];
            if (figure == _cached)
                return figure;
            _cached?.Reset();
            _cached.Deactivate();
            figure.Activate();
            return _cached = figure;
        }
    }

    public void UpdateAge(int age) => CurrentAge = age;
}
