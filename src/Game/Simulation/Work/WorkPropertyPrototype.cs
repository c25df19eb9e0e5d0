namespace Tovlin.Simulation.Work;

public sealed class WorkPropertyPrototype : EduEnvWorkPrototype
{
    private Dictionary<PropertyType, RequirementPrototype>? _groupedRequirement;

    public WorkPropertyPrototype() => Type = PropertyType.Work;

    /// <summary>The salary of a month, before anything raises it.</summary>
    public float Monthly { get; set; }

    /// <summary>Months in this job before the next one may be taken.</summary>
    public int Experience { get; set; }

    public WorkCategory Category { get; set; }

    /// <summary>The story that begins with the job.</summary>
    public string RunStory { get; set; } = "";

    public string ExtraWork { get; set; } = "";

    public HashSet<string> RequiredTriggersSet { get; set; } = [];

    public float MaxBankDeposit { get; set; }

    public float MaxCashback { get; set; }

    /// <summary>Game triggers that fire when the job is taken.</summary>
    public string[] Triggers { get; set; } = [];

    /// <summary>What the main screen's advert pays while this job is held.</summary>
    public float AdRewardMoney { get; set; }

    public List<SimpleRewardPrototype> OnStart { get; set; } = [];

    public List<RequirementPrototype> Requirements { get; set; } = [];

    /// <summary>The requirements by their kind; a job asks for each kind once.</summary>
    public Dictionary<PropertyType, RequirementPrototype> GroupedRequirement =>
        _groupedRequirement ??= Requirements.ToDictionary(requirement => requirement.Type);
}

/// <summary>What a job asks for.</summary>
public sealed class RequirementPrototype
{
    public string ID { get; set; } = "";

    public PropertyType Type { get; set; }

    public int Value { get; set; }

    public int Level => Value;
}
