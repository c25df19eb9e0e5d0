using R3;

namespace Tovlin.Simulation.Work;

/// <summary>The data of jobs.</summary>
public static class WorkContainer
{
    public sealed class Static
    {
        public const string Path = "Works";

        public CollectionRepository<WorkPropertyPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        public int Level;

        /// <summary>What the job pays a month, before anything raises it.</summary>
        public float Salary;

        /// <summary>Months in this job.</summary>
        public int Experience;
        public int NeedExperience;

        /// <summary>Everything but the job itself is as the next job wants it.</summary>
        public bool IsWorkReady;
        public WorkCategory Category;
        public float MaxCashback;
        public float MaxDeposit;
        public bool IsLossWarning;
        public bool IsLossWork;

        /// <summary>What the job pays a month, with all that raises it. <see cref="WorkService"/> keeps it up to date.</summary>
        public float ModifiedSalary;
        public float AdRewardMoney;
        public int MaxAvailableCategory;
        public WorkPropertyPrototype? Current;
        public Dictionary<string, WorkPropertyPrototype> All = [];
        public Dictionary<int, WorkPropertyPrototype> AllByLevel = [];
        public List<string> EducationAdviceCompleteForWork = [];

        public bool HasWork => Current is not null;

        /// <summary>The job isn't mastered yet.</summary>
        public bool IsExperienceShort => Experience < NeedExperience;
    }

    public sealed class Persistent
    {
        public string? Id;
        public int Experience;
        public bool IsLossWarning;
        public bool IsLossWork;
        public int MaxAvailableCategory;
        public List<string> EducationAdviceCompleteForWork = [];
    }

    /// <summary>The job that they tell is null when there is none.</summary>
    public sealed class Events
    {
        public Subject<WorkPropertyPrototype?> OnWorkChanged = new();
        public Subject<WorkPropertyPrototype?> OnWorkExpirienseChanged = new();
        public Subject<float> OnSalaryUpdated = new();
        public Subject<WorkPropertyPrototype?> OnWorkExperienceSpeedUp = new();
        public Subject<bool> OnWorkReadyChanged = new();
    }
}
