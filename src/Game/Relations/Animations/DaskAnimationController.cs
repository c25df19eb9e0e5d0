namespace Tovlin.Relations.Animations;

/// <summary>Shows the hero in a view. It has a figure for each step of his age.</summary>
public sealed class DaskAnimationController : Component
{
    public UIButton? Button;

    /// <summary>The figures of the template, from young to old.</summary>
    [Wired]
    private List<DaskAnimation> _animationByAge = null!;

    private DaskAnimation? _cached;

    /// <summary>The figure for each step of age. If the template has only one, both steps use it.</summary>
    public SerializableDictionary<int, DaskAnimation> AnimationByAge => field ??= new()
    {
        [PlayerUtils.YoungStep] = _animationByAge[0],
        [PlayerUtils.GrownStep] = _animationByAge[^1],
    };

    public int CurrentAge { get; private set; } = PlayerUtils.YoungStep;

    /// <summary>The figure for the present age. Reading this shows it and hides the last one.</summary>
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
