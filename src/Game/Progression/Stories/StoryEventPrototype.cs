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

    /// <summary>A word that stories have in common when they are told alike.</summary>
    public string Plot { get; set; } = "";

    /// <summary>Lower ones are tried first.</summary>
    public int Priority { get; set; }

    /// <summary>Read together as one condition.</summary>
    public List<ConditionJsonPrototype> Conditions { get; set; } = [];

    public List<ConditionPrototypeBase> TypedConditions { get; set; } = [];

    /// <summary>How long it takes from the day on which all is as it asks; none when it is due at once.</summary>
    public ConditionJsonPrototype? Delay => Conditions is [.., var last] && last.DelayMonths + last.DelayDays > 0 ? last : null;

    /// <summary>It waits for one of these.</summary>
    public bool ComesOf(IEnumerable<string> triggers) => Conditions.Exists(one => one.Triggers.Intersect(triggers).Any());

    /// <summary>The answers, in the order of their buttons.</summary>
    public List<StoryActionPrototype> Actions { get; set; } = [];

    /// <summary>
    /// Without money there would be only one answer, and nothing to choose. So he may give time to live for what he can't pay.
    /// </summary>
    public bool TakesTime => Actions.Count(answer => answer is { Enabled: true, Money: >= 0 } or { Enabled: true, CantPayAction: > 0 }) < 2;

    /// <summary>It never comes by itself.</summary>
    public bool Manual { get; set; }

    /// <summary>One that is called may come again.</summary>
    public bool Repeatable { get; set; }

    /// <summary>It comes with a job.</summary>
    public bool WorkChoice { get; set; }

    /// <summary>The player has been told of the bill that its first answer pays, so its day and sum stand below his income.</summary>
    public bool IsAnnounced { get; set; }

    /// <summary>Its day is the only one: nobody goes before it, and no page keeps the guest out. So it is with an announced bill.</summary>
    public bool IsPunctual { get; set; }

    /// <summary>It can't be put off. The plate of bills and the page of love tell the player the day.</summary>
    public bool HasItsDay => IsAnnounced || IsPunctual || PartnerUntilThen == PartnerState.Away;

    /// <summary>It comes at the end of a life, so it doesn't wait until the guest before is forgotten.</summary>
    public bool IsFarewell { get; set; }

    /// <summary>What he takes now stays with him all his life, so he is asked once more.</summary>
    public bool IsForLife { get; set; }

    /// <summary>A later story for which the guest asks him to save up. Until then the prices of its answers stay in sight.</summary>
    public string SavesFor { get; set; } = "";

    /// <summary>How the partner is from the moment at which this story is on its way until it has been told.</summary>
    public PartnerState PartnerUntilThen { get; set; }

    /// <summary>A picture of what stands in the room from then until the story has been told.</summary>
    public string PledgeUntilThen { get; set; } = "";

    /// <summary>A picture of what the guest has with him.</summary>
    public string Brings { get; set; } = "";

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
