/*
 * Checks on the hero's job and courses. Init passes the table's value to Read, and CheckCondition
 * compares the result with the current state, so Init must come first.
 */
namespace Tovlin.Simulation.Conditions;

public sealed class WorkLevelCondition : GameCondition
{
    private int _level;

    public override bool CheckCondition() => State.Work.Level >= _level;

    protected override void Read(object? value)
    {
        // A failed parse sets the level to 0, so the condition then holds from work level 0 on.
        if (!IsNumber(value, out _level))
            Log.Error($"WorkLevelCondition {Text(value)} / {value} is not a valid level.");
    }
}

/// <summary>Whether the hero is about to lose his job.</summary>
public sealed class WorkLossCondition : GameCondition
{
    public override bool CheckCondition() => State.Ftue.Completed && State.Work.IsLossWarning;
}

public sealed class EducationCompletedCondition : GameCondition
{
    private string _id = "";

    /// <summary>
    /// An id that the course table lacks gives false, not an error.
    /// </summary>
    public override bool CheckCondition() => Context.Services.Education.IsCompletedEducation(_id);

    protected override void Read(object? value) => _id = Text(value);
}

/// <summary>Whether the hero has finished this course or a higher one.</summary>
public sealed class EducationEventCondition : GameCondition
{
    private int _level;

    public override bool CheckCondition() => State.Education.CompletedLevel >= _level;

    protected override void Read(object? value)
    {
        var id = Text(value);
        // Courses are compared by level, so a finished level 3 also satisfies a condition that
        // names the course of level 2.
        _level = Context.StaticData.Education.Repository.Get(id)?.Level
            ?? throw new FormatException($"{GetType().Name}: there is no course \"{id}\"");
    }
}
