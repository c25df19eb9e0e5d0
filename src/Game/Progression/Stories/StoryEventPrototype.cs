namespace Tovlin.Progression.Stories;

/// <summary>A short scene with a question and up to three answers. The id is also the text key of the question.</summary>
public sealed class StoryEventPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The key of the guest.</summary>
    public string Key { get; set; } = "";

    /// <summary>The key of the guest's picture.</summary>
    public string Face => $"{Key}.face";

    /// <summary>What the guest says first: a text key or an emoji.</summary>
    public string RightCharacterSpeech { get; set; } = "";

    /// <summary>Unused.</summary>
    public string LeftCharacterSpeech { get; set; } = "";

    /// <summary>Stories with a lower number are checked first.</summary>
    public int Priority { get; set; }

    /// <summary>When the story is due. The entries are joined into one condition.</summary>
    public List<ConditionJsonPrototype> Conditions { get; set; } = [];

    public List<ConditionPrototypeBase> TypedConditions { get; set; } = [];

    /// <summary>The answers, in the order of their buttons.</summary>
    public List<StoryActionPrototype> Actions { get; set; } = [];

    /// <summary>Whether the story comes only when another feature starts it.</summary>
    public bool Manual { get; set; }

    /// <summary>Whether a manual story can come more than once in a life.</summary>
    public bool Repeatable { get; set; }

    /// <summary>Whether the story belongs to a job and comes when the hero takes that.</summary>
    public bool WorkChoice { get; set; }

    public bool RemoveCharacter { get; set; }

    /// <summary>"Relations:" with an id: this partner comes instead of the guest.</summary>
    public string InteractStart { get; set; } = "";

    /// <summary>The id of the story that follows immediately; empty if there is none.</summary>
    public string RunStoryInTheEnd { get; set; } = "";

    public string DaskEmotion { get; set; } = "";

    /// <summary>What the guest feels, a <see cref="CharacterEmotionType"/>; empty if the answers tell it.</summary>
    public string RelationEmotion { get; set; } = "";

    /// <summary>The job level from which the story doesn't come; 0 if it always can.</summary>
    public int CancellingWorkLevel { get; set; }
}

/// <summary>A part of the conditions under which a story is due.</summary>
public sealed class ConditionJsonPrototype
{
    /// <summary>The id of a tutorial that the player must have finished.</summary>
    public string TutorialId { get; set; } = "";

    /// <summary>"education_stat", "job_stat" or "relation".</summary>
    public string StatType { get; set; } = "";

    /// <summary>A level, or the id of a thing.</summary>
    public string StatValue { get; set; } = "";

    /// <summary>How long the story waits after its conditions are met, in time of the game's calendar.</summary>
    public int DelayMonths { get; set; }

    public int DelayDays { get; set; }

    /// <summary>Game triggers that must have fired. Those that begin with "!" must not have fired.</summary>
    public List<string> Triggers { get; set; } = [];
}
