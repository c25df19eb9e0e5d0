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

        /// <summary>The job's monthly pay without boosts.</summary>
        public float Salary;

        /// <summary>How many months the hero has worked in this job.</summary>
        public int Experience;
        public int NeedExperience;

        /// <summary>Whether the hero meets all requirements of the next job except the experience in this one.</summary>
        public bool IsWorkReady;
        public WorkCategory Category;
        public float MaxCashback;
        public float MaxDeposit;
        public bool IsLossWarning;
        public bool IsLossWork;

        /// <summary>The job's monthly pay with all boosts. <see cref="WorkService"/> keeps it up to date.</summary>
        public float ModifiedSalary;
        public float AdRewardMoney;
        public int MaxAvailableCategory;
        public WorkPropertyPrototype? Current;
        public Dictionary<string, WorkPropertyPrototype> All = [];
        public Dictionary<int, WorkPropertyPrototype> AllByLevel = [];
        public List<string> EducationAdviceCompleteForWork = [];

        public bool HasWork => Current is not null;

        /// <summary>Whether the hero has to work longer in this job before he can take the next one.</summary>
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

    /// <summary>Events with a job pass null when the hero has none.</summary>
    public sealed class Events
    {
        public Subject<WorkPropertyPrototype?> OnWorkChanged = new();
        public Subject<WorkPropertyPrototype?> OnWorkExpirienseChanged = new();
        public Subject<float> OnSalaryUpdated = new();
        public Subject<WorkPropertyPrototype?> OnWorkExperienceSpeedUp = new();
        public Subject<bool> OnWorkReadyChanged = new();
    }
}
