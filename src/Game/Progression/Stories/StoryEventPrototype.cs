namespace Tovlin.Progression.Stories;

/// <summary>A short scene with a question and up to three answers. The id is the text key of the question.</summary>
public sealed class StoryEventPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The guest.</summary>
    public string Key { get; set; } = "";

    /// <summary>The key of the guest's picture.</summary>
    public string Face => $"{Key}.face";

    /// <summary>What the guest says first: a text key or an emoji.</summary>
    public string RightCharacterSpeech { get; set; } = "";

    public string LeftCharacterSpeech { get; set; } = "";

    /// <summary>Lower ones are tried first.</summary>
    public int Priority { get; set; }

    /// <summary>Read together as one condition.</summary>
    public List<ConditionJsonPrototype> Conditions { get; set; } = [];

    public List<ConditionPrototypeBase> TypedConditions { get; set; } = [];

    /// <summary>The answers, in the order of their buttons.</summary>
    public List<StoryActionPrototype> Actions { get; set; } = [];

    /// <summary>It never comes by itself.</summary>
    public bool Manual { get; set; }

    /// <summary>One that is called may come again.</summary>
    public bool Repeatable { get; set; }

    /// <summary>It comes with a job.</summary>
    public bool WorkChoice { get; set; }

    public bool RemoveCharacter { get; set; }

    /// <summary>"Relations:" and an id brings that partner along.</summary>
    public string InteractStart { get; set; } = "";

    /// <summary>The story that follows at once.</summary>
    public string RunStoryInTheEnd { get; set; } = "";

    public string DaskEmotion { get; set; } = "";

    /// <summary>What the guest feels, a <see cref="CharacterEmotionType"/>, when that can't be told from the answers.</summary>
    public string RelationEmotion { get; set; } = "";

    /// <summary>From this job on it no longer comes; 0 for always.</summary>
    public int CancellingWorkLevel { get; set; }
}

/// <summary>When a story is due.</summary>
public sealed class ConditionJsonPrototype
{
    /// <summary>A tutorial that must be done.</summary>
    public string TutorialId { get; set; } = "";

    /// <summary>"education_stat", "job_stat" or "relation".</summary>
    public string StatType { get; set; } = "";

    /// <summary>A level, or the id of a thing.</summary>
    public string StatValue { get; set; } = "";

    /// <summary>Time of the game from here to the story.</summary>
    public int DelayMonths { get; set; }

    public int DelayDays { get; set; }

    /// <summary>Game triggers that must have fired; those with "!" must not.</summary>
    public List<string> Triggers { get; set; } = [];
}
