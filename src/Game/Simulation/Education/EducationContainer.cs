using R3;

namespace Tovlin.Simulation.Education;

public enum EducationState
{
    None = 0,
    Active = 1,
    Paused = 2,

    /// <summary>The course is finished, and its exam is still to be passed.</summary>
    Unexam = 3,
    Completed = 4,
}

/// <summary>The course that the hero takes now or took last.</summary>
public sealed class EducationDynamic
{
    public required EducationPropertyPrototype Prototype;
    public int MonthsLeft;
}

/// <summary>The data of education.</summary>
public static class EducationContainer
{
    public sealed class Static
    {
        public const string Path = "Education";

        public CollectionRepository<EducationPropertyPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        public EducationDynamic? Current;
        public EducationState State;

        /// <summary>The level of the highest course that the hero has finished; 0 for none.</summary>
        public int CompletedLevel;

        public bool ActiveOrPaused => State is EducationState.Active or EducationState.Paused;
    }

    public sealed class Persistent
    {
        public string? Current;
        public int MonthsLeft;
        public EducationState State;
    }

    public sealed class Events
    {
        public Subject<Unit> OnEducationDurationChange = new();
        public Subject<Unit> OnEducationChange = new();
    }
}
