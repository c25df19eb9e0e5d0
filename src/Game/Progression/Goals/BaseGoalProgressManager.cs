using R3;

namespace Tovlin.Progression.Goals;

/// <summary>
/// Counts the progress of one goal from events in the game. The table gives the name of the class and the number to reach.
/// </summary>
public abstract class BaseGoalProgressManager
{
    private IDisposable? _source;

    /// <summary>The place where the player can work on the goal.</summary>
    public virtual GoalTarget Target => GoalTarget.None;

    protected Context Context { get; private set; } = null!;

    protected GoalEntity Goal { get; private set; } = null!;

    protected GoalProgress Progress => Goal.Progress;

    public void Init(Context context, GoalEntity goal)
    {
        Context = context;
        Goal = goal;
        _source = Bind().Subscribe(Update);
    }

    /// <summary>Starts counting from 0 again, with this number to reach.</summary>
    public virtual void ResetTarget(string value)
    {
        Progress.Start = 0;
        Progress.Current = 0;
        SetEnd(value);
    }

    public void SetEnd(string value) => Progress.End = value.ToDouble();

    public virtual void UpdateProgress()
    {
        Progress.ProgressRatio = Progress switch
        {
            { End: > 0 } => (float)Math.Clamp(Progress.Current / Progress.End, 0, 1),
            { Current: > 0 } => 1,
            _ => 0,
        };
        Progress.ProgressString = $"{Progress.Current.ToReadableString()}/{Progress.End.ToReadableString()}";
    }

    /// <summary>Tells the goal service about the progress. If the goal is reached, completes it, once.</summary>
    public virtual void OnProgress()
    {
        if (Goal.Status != GoalStatus.Active)
            return;
        if (Progress.ProgressRatio >= 1)
        {
            Goal.Status = GoalStatus.Completed;
            Context.Services.Goal.OnGoalReady(Goal);
        }
        else
        {
            Context.Services.Goal.OnGoalProgress(Goal);
        }
    }

    public void Clear() => _source?.Dispose();

    /// <summary>Emits whenever the goal makes progress.</summary>
    protected abstract Observable<double> Bind();

    protected virtual void Update(double value) => MoveTo(Progress.Current + value);

    protected void MoveTo(double current)
    {
        Progress.Current = current;
        UpdateProgress();
        OnProgress();
    }
}

/// <summary>For goals that ask for a state, such as a level. What the player reached before the goal began counts, too.</summary>
public abstract class StateGoal : BaseGoalProgressManager
{
    public override void ResetTarget(string value)
    {
        base.ResetTarget(value);
        Progress.Current = Read();
    }

    protected abstract double Read();

    protected override void Update(double value) => MoveTo(Read());
}

/// <summary>For goals that have no number: the player has reached them or he hasn't.</summary>
public abstract class YesNoGoal : StateGoal
{
    /// <summary>The id or the level that the table asks for.</summary>
    protected string Wanted { get; private set; } = "";

    public override void ResetTarget(string value)
    {
        Wanted = value;
        base.ResetTarget(value);
        Progress.End = 1;
    }

    protected abstract bool IsReached();

    protected override double Read() => IsReached() ? 1 : 0;
}
