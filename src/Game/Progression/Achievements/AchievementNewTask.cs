using System.Globalization;
using R3;

namespace Tovlin.Progression.Achievements;

/// <summary>
/// Checks whether the player has reached an achievement. The table gives the name of the class without "AchievementTask".
/// </summary>
public interface IAchievementNewTask
{
    void Init(Context context, object? value);

    /// <summary>Whether the player has reached the target.</summary>
    bool Check();

    /// <summary>Emits whenever <see cref="Check"/> may have a new result.</summary>
    Observable<Unit> Bind();
}

public abstract class AchievementNewTask : IAchievementNewTask
{
    protected Events _events = null!;
    protected DynamicData _dynamic = null!;

    /// <summary>The number that the player must reach; 0 if the table has no whole number.</summary>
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
