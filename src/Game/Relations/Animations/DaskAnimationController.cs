namespace Tovlin.Relations.Animations;

/// <summary>Stands wherever the hero is shown, with a figure for each step of his age.</summary>
public sealed class DaskAnimationController : Component
{
    public UIButton? Button;

    /// <summary>The figures of the template, from young to old.</summary>
    [Wired]
    private List<DaskAnimation> _animationByAge = null!;

    private DaskAnimation? _cached;

    /// <summary>Where the template has one figure only, it serves both steps.</summary>
    public SerializableDictionary<int, DaskAnimation> AnimationByAge => field ??= new()
    {
        [PlayerUtils.YoungStep] = _animationByAge[0],
        [PlayerUtils.GrownStep] = _animationByAge[^1],
    };

    public int CurrentAge { get; private set; } = PlayerUtils.YoungStep;

    /// <summary>The figure of the present age; the others are hidden.</summary>
    public DaskAnimation Animation
    {
        get
        {
            var figure = AnimationByAge.GetValueOrDefault(CurrentAge) ?? AnimationByAge[PlayerUtils.GrownStep];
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
