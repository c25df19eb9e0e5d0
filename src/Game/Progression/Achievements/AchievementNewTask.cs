using System.Globalization;
using R3;

namespace Tovlin.Progression.Achievements;

/// <summary>What an achievement measures. The table names the class without its "AchievementTask".</summary>
public interface IAchievementNewTask
{
    void Init(Context context, object? value);

    /// <summary>The target is reached.</summary>
    bool Check();

    /// <summary>Tells when it is worth measuring again.</summary>
    Observable<Unit> Bind();
}

public abstract class AchievementNewTask : IAchievementNewTask
{
    protected Events _events = null!;
    protected DynamicData _dynamic = null!;

    /// <summary>0 when the table holds no whole number.</summary>
    public int Target { get; private set; }

    public virtual void Init(Context context, object? value)
    {
        (_events, _dynamic) = (context.Events, context.DynamicData);
        if (int.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var target))
            Target = target;
    }

    public abstract bool Check();

    public abstract Observable<Unit> Bind();
}
