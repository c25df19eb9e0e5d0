namespace Tovlin.Simulation.Work;

public sealed class WorkPropertyPrototype : EduEnvWorkPrototype
{
    private Dictionary<PropertyType, RequirementPrototype>? _groupedRequirement;

    public WorkPropertyPrototype() => Type = PropertyType.Work;

    /// <summary>The monthly salary without boosts.</summary>
    public float Monthly { get; set; }

    /// <summary>How many months the hero must work in this job before he can take the next one.</summary>
    public int Experience { get; set; }

    public WorkCategory Category { get; set; }

    /// <summary>The id of the story that starts when the hero takes the job.</summary>
    public string RunStory { get; set; } = "";

    public string ExtraWork { get; set; } = "";

    public HashSet<string> RequiredTriggersSet { get; set; } = [];

    /// <summary>The largest deposit that the hero can open while he has this job.</summary>
    public float MaxBankDeposit { get; set; }

    /// <summary>The most cashback that the bank collects while the hero has this job.</summary>
    public float MaxCashback { get; set; }

    /// <summary>The game triggers that fire when the hero takes the job.</summary>
    public string[] Triggers { get; set; } = [];

    /// <summary>How much money the advert on the main screen gives while the hero has this job.</summary>
    public float AdRewardMoney { get; set; }

    public List<SimpleRewardPrototype> OnStart { get; set; } = [];

    public List<RequirementPrototype> Requirements { get; set; } = [];

    /// <summary>The requirements by their kind. A job has at most one of each kind.</summary>
    public Dictionary<PropertyType, RequirementPrototype> GroupedRequirement =>
        _groupedRequirement ??= Requirements.ToDictionary(requirement => requirement.Type);
}

/// <summary>A requirement of a job.</summary>
public sealed class RequirementPrototype
{
    public string ID { get; set; } = "";

    public PropertyType Type { get; set; }

    public int Value { get; set; }

    public int Level => Value;
}
